// The publisher's other games on two tabs: tournament games and store games.
#pragma once
#include "packages/services/promotion/CrossPromotionBase.h"
#include "packages/services/promotion/ScrollCrossPromotionPanel.h"
#include "packages/widgets/VNToggle.h"

namespace VelmorGames {
class ScrollCrossPromotion : public CrossPromotionBase {
public:
    using Action = std::function<void()>;
    // Whether the tab for tournament games may be shown.
    static bool ShowHeadToHeadTab();
    static void SetShowHeadToHeadTab(bool isShown);  // unused in Brisel

    void OnCreate() override;
    void SetCloseButtonAction(Action closeAction) { _closeButtonAction = std::move(closeAction); }
    void OnClickCloseButton();
    bool GetAppList() override;
    Engine::Task<> ShowAppList() override;
    void OnValueChanged(bool isChange, int arrIndex);

private:
    std::vector<Engine::Ref<Widgets::VNToggle>> toggles;
    std::vector<Engine::Ref<ScrollCrossPromotionPanel>> scrollCpPanels;  // in the order of the toggles
    CampaignData::Apps _skillzAppListDatas, _storeAppListDatas;
    int _toggleTab = 0;
    Action _closeButtonAction;

    BOOST_DESCRIBE_CLASS(ScrollCrossPromotion, (CrossPromotionBase), (OnClickCloseButton), (),
                         (toggles, scrollCpPanels))
};
}  // namespace VelmorGames

// The maker's other games on two tabs: those with tournaments, and those of the store.
#pragma once
#include "packages/services/promotion/CrossPromotionBase.h"
#include "packages/services/promotion/ScrollCrossPromotionPanel.h"
#include "packages/widgets/toggles/VNToggle.h"

namespace VelmorGames {
class ScrollCrossPromotion : public CrossPromotionBase {
public:
    using Action = std::function<void()>;
    // Whether the games with tournaments may be shown at all.
    static bool ShowHeadToHeadTab();
    static void SetShowHeadToHeadTab(bool isShown);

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

// The list of one tab: new games first, then the others below their own heading. It is built once, and
// becomes visible when all icons are loaded.
#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/layout/Layout.h"
#include "packages/services/promotion/CampaignHelper.h"
#include "packages/services/promotion/ScrollAppElement.h"

namespace VelmorGames {
class ScrollCrossPromotionPanel : public Engine::Component {
public:
    void OnFrame() override;
    void SetCpData(const CampaignData::Apps& appList);
    Engine::Task<> SetUI();
    // Called when the content has scrolled. The position is between 0 and 1; outside of that, the player
    // pulls the list beyond its end.
    void ScrollValueChanged(Engine::Vector2 value);

private:
    Engine::Task<> UpdatePromotionViewRoutine();
    Engine::Task<> RequestMoreGames();
    Engine::Task<> AllowMoreGames();
    void ShowHeadings();
    ScrollAppElement& AddElement(const CampaignAppDescription& app);

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::ScrollView> scrollRect;
    Engine::Ref<ScrollAppElement> templateElement;
    Engine::Ref<Engine::SceneObject> newObject, bestObject;  // headings
    Engine::Ref<Engine::LayoutElement> moreLayout;
    Engine::Ref<Engine::SceneObject> moreTransform;  // separates the new games from the others
    bool _reqMoreGames = false;
    float _seenOffset = 0;
    CampaignHelper::Apps _appList;
    std::vector<Engine::Ref<ScrollAppElement>> _appElements;

    BOOST_DESCRIBE_CLASS(ScrollCrossPromotionPanel, (Engine::Component), (), (),
                         (canvasGroup, scrollRect, templateElement, newObject, bestObject, moreLayout,
                          moreTransform))
};
}  // namespace VelmorGames

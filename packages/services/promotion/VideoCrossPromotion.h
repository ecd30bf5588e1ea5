// A short film about one of the maker's other games. It is fetched once and kept, and runs only when this game
// has been played for a while.
#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "packages/services/promotion/CampaignDescriptionSpreadController.h"
#include "packages/services/promotion/CrossPromotionBase.h"
#include "packages/widgets/video/VideoPlayer.h"

namespace VelmorGames {
class VideoCrossPromotion : public CrossPromotionBase {
public:
    using FadeAction = std::function<void(float)>;

    void OnCreate() override;
    void OnDisable() override;
    bool ExistAppData() const { return CampaignHelper::NotNullAndAny(_campaignAppDescs); }
    bool GetAppList() override;
    Engine::Task<> ShowAppList() override;

    // 0 is not there, 1 is there. Without an action of one's own it fades at once.
    void SetFadeAnimation(float value);
    void OverrideFadeAction(FadeAction action) { _hookingCanvasFadeAction = std::move(action); }
    void ClearFadeAction() { _hookingCanvasFadeAction = nullptr; }
    void Stop();
    void OnSingleButtonClick();

private:
    Engine::Task<> DownloadPromotionSourceRoutine(std::string appName, std::string url);
    bool SetVideoPlayer();
    Engine::Task<> PlayVideo();

    Engine::Ref<CampaignDescriptionSpreadController> campaignDescriptionSpreadController;
    Engine::Ref<Engine::SceneObject> rootObj;  // what is seen, below the component's own object
    Engine::Ref<Engine::Image> videoImage;     // on the object of the player
    Engine::Ref<Widgets::VideoPlayer> videoPlayer;
    Engine::Ref<Engine::Text> titleText;
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    CampaignData::Apps _campaignAppDescs;
    CampaignAppDescription _pickedVideoAppsData;
    FadeAction _hookingCanvasFadeAction;
    std::string _loadLocalPath;

    BOOST_DESCRIBE_CLASS(VideoCrossPromotion, (CrossPromotionBase), (OnSingleButtonClick), (),
                         (campaignDescriptionSpreadController, rootObj, videoImage, videoPlayer, titleText,
                          canvasGroup))
};
}  // namespace VelmorGames

// A short video about one of the publisher's other games. It is downloaded once and cached, and plays only
// after this game has been played for a while.
#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "extras/services/CampaignDescriptionSpreadController.h"
#include "extras/widgets/video/VideoPlayer.h"
#include "packages/services/promotion/CrossPromotionBase.h"

namespace VelmorGames {
class VideoCrossPromotion : public CrossPromotionBase {
public:
    using FadeAction = std::function<void(float)>;

    void OnCreate() override;
    void OnDisable() override;
    bool ExistAppData() const { return CampaignHelper::NotNullAndAny(_campaignAppDescs); }
    bool GetAppList() override;
    Engine::Task<> ShowAppList() override;

    // 0 is hidden, 1 is visible. Without a fade action, the change is immediate.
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
    Engine::Ref<Engine::SceneObject> rootObj;  // the visible part, below the component's own object
    Engine::Ref<Engine::Image> videoImage;     // on the object of the video player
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

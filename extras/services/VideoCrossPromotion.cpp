/*
 * Advertises another game: takes the first entry of the list from ServerConnector, shows its title
 * and plays its video from a local copy. GetAppList must run first, since ShowAppList only reads
 * the list stored by it. ShowAppList then obtains the video, waits until ServerConnector allows
 * playback and starts it. A failed download is only logged; PlayVideo notices it because no video
 * is prepared. _promotionState tells Stop whether a video has been prepared.
 */
#include "extras/services/VideoCrossPromotion.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "extras/services/CampaignHelper.h"
#include "packages/services/web/ServerConnector.h"
#include "packages/services/web/ServerHelper.h"

namespace VelmorGames {
using namespace Engine;
ENGINE_COMPONENT(VideoCrossPromotion)

static constexpr double DOWNLOAD_TIMEOUT = 120;  // seconds

void VideoCrossPromotion::OnCreate() {
    SetFadeAnimation(0);
    rootObj->SetActive(false);
}

void VideoCrossPromotion::OnDisable() { Stop(); }
void VideoCrossPromotion::OnSingleButtonClick() { CampaignHelper::Open(_pickedVideoAppsData); }

void VideoCrossPromotion::SetFadeAnimation(float value) {
    if (_hookingCanvasFadeAction)
        _hookingCanvasFadeAction(value);
    else
        canvasGroup->opacity = value;
}

void VideoCrossPromotion::Stop() {
    // Before a video is prepared there is nothing to fade out, so an early OnDisable has no
    // effect.
    if (_promotionState != PromotionState::ResponsePromotionData) return;
    SetFadeAnimation(0);
    videoPlayer->Stop();
}

bool VideoCrossPromotion::GetAppList() {
    _campaignAppDescs = ServerConnector::Instance().GetVideoAppsData();
    if (!ExistAppData()) WriteLine(NO_DATA);
    return ExistAppData();
}

Task<> VideoCrossPromotion::ShowAppList() {
    if (!ExistAppData()) {
        WriteLine(NO_DATA);
        co_return;
    }
    campaignDescriptionSpreadController->SetCampaignListBySpreadMethod(*_campaignAppDescs);
    _pickedVideoAppsData = _campaignAppDescs->front();
    titleText->SetText(_pickedVideoAppsData.name);
    rootObj->SetActive(true);
    _promotionState = PromotionState::RequestPromotionApps;
    co_await DownloadPromotionSourceRoutine(_pickedVideoAppsData.name, _pickedVideoAppsData.videoUrl);
    if (!ServerConnector::Instance().CanPlayVideoPromotion()) {
        WriteLine("동영상 프로모션을 재생 할 수 있는 플레이 시간이 안됬음.");
        co_await ServerConnector::Instance().WaitForVideoCheckSeconds();
    }
    co_await PlayVideo();
}

// The texts are taken by value because a coroutine keeps its own copies while it waits; references
// could dangle.
Task<> VideoCrossPromotion::DownloadPromotionSourceRoutine(std::string appName, std::string url) {
    const auto file = CampaignHelper::CacheFolder() / (CampaignHelper::FileNameOf(appName) + ".mp4");
    _loadLocalPath = file.string();
    videoPlayer->SetAddress(_loadLocalPath);  // stops the previous video
    // A cached file that cannot be played is deleted by SetVideoPlayer, and control falls through
    // to a new download.
    if (std::filesystem::exists(file) && SetVideoPlayer()) {
        WriteLine("이미 다운로드한 비디오를 불러옴");
        co_return;
    }
    const WebReply reply =
        co_await ServerHelper::SendAsync({.address = url, .body = {}, .headers = {}}, DOWNLOAD_TIMEOUT);
    if (!reply.Ok()) {
        WriteLine(reply.Arrived() ? url + " is not a video" : reply.error);
        co_return;
    }
    if (const Result<> saved = CampaignHelper::SaveVideoToFile(file, reply.body); !saved)
        WriteLine(saved.Why());
    else if (!SetVideoPlayer())
        WriteLine(url + " is not a video");
}

// Deletes the file if it cannot be played.
bool VideoCrossPromotion::SetVideoPlayer() {
    constexpr int WIDTH = 191, HEIGHT = 255;  // pixels
    videoPlayer->SetTargetSize(WIDTH, HEIGHT);
    videoPlayer->Prepare();
    if (!videoPlayer->IsPrepared()) {
        // With an error code, remove does not throw if the file cannot be deleted.
        std::error_code ignored;
        std::filesystem::remove(_loadLocalPath, ignored);
        return false;
    }
    _promotionState = PromotionState::ResponsePromotionData;
    // Transparent until PlayVideo starts the video, which may be much later.
    videoImage->SetColor({1, 1, 1, 0});
    return true;
}

Task<> VideoCrossPromotion::PlayVideo() {
    co_await WaitUntil([this] { return IsOn(); });
    // Checked after the wait; this also ends the routine after a failed download.
    if (!videoPlayer->IsPrepared()) co_return;
    SetFadeAnimation(1);
    videoPlayer->Play();
    videoImage->SetColor({1, 1, 1, 1});
}
}  // namespace VelmorGames

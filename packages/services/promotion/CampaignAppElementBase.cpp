#include "packages/services/promotion/CampaignAppElementBase.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "engine/render/LivePictures.h"
#include "engine/render/PictureTools.h"
#include "engine/templates/ComponentType.h"
#include "packages/services/promotion/CampaignHelper.h"
#include "packages/services/web/ServerHelper.h"

namespace VelmorGames {
using namespace Engine;
ENGINE_COMPONENT(CampaignAppElementBase)
ENGINE_COMPONENT(ADIconController)

namespace {
constexpr const char* CONTENT_NETWORK =
    "cdn.velmor.example";       // there an icon keeps its address when it changes
constexpr int ICON_SIZE = 256;  // pixels

void WriteLine(const std::string& line) { App().WriteLog(LogChannel::Plain, line); }
}  // namespace

Task<> CampaignAppElementBase::SetUp(CampaignAppDescription app) {
    _appDescription = std::move(app);
    appNameLabel->SetText(_appDescription.name);
    co_await DownloadIconRoutine(_appDescription.iconUrl, _appDescription.iconChangeCount);
}

void CampaignAppElementBase::OnSingleButtonClick() { CampaignHelper::Open(_appDescription); }

bool CampaignAppElementBase::Show(const Picture& icon) {
    const Asset<Sprite> sprite = App().Get<LivePictures>().Add(icon);
    if (sprite) iconImage->sprite = sprite;
    return !icon.pixels.empty();
}

Task<> CampaignAppElementBase::DownloadIconRoutine(std::string url, int updateCount) {
    const std::string id = _appDescription.bundleID;
    if (url.empty() || !CampaignHelper::IsBundleId(id)) co_return;
    const auto file =
        CampaignHelper::CacheFolder() / CampaignHelper::ConvertFileName(id + ".png", updateCount);
    const bool hadOlder = CampaignHelper::IsUpdateSource(id + ".png", updateCount);
    const bool isOnNetwork = url.find(CONTENT_NETWORK) != std::string::npos;
    Preferences& preferences = App().device.Preferences();
    const bool isCurrent = isOnNetwork ? !hadOlder : preferences.GetString(id) == url;
    if (isCurrent && Show(CampaignHelper::LoadTextureFromFile(file))) co_return;

    const WebAnswer answer = co_await ServerHelper::SendAsync({.address = url, .body = {}, .headers = {}});
    const Picture icon = answer.Ok() ? DecodePicture(answer.body) : Picture();
    if (icon.pixels.empty()) {
        WriteLine(answer.Arrived() ? url + " is no icon" : answer.error);
        co_return;
    }
    const Picture scaled = CampaignHelper::ScaleTexture(icon, ICON_SIZE, ICON_SIZE);
    Show(scaled);
    if (const Result<> saved = CampaignHelper::SaveTextureToFile(file, scaled); !saved) {
        WriteLine(saved.Why());
        co_return;
    }
    if (!isOnNetwork) preferences.SetString(id, url);
}

void ADIconController::OnCreate() {
    Owner().SetActive(false);
    Owner().SetActive(true);
}
}  // namespace VelmorGames

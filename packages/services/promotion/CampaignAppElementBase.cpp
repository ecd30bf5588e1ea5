/*
 * Fills in one promoted game: SetUp keeps the description, writes the name and then waits for the
 * icon. The icon routine first decides whether the cached file still matches the server's icon and
 * shows it if so; otherwise it downloads, scales, shows and saves a new one. For icons outside the
 * content network, a preference under the game's id holds the address of the saved picture. A
 * failed download is logged and leaves the image as it was.
 */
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

namespace {
// Icons there keep their address when they change; elsewhere, a changed icon has a new address.
constexpr const char* CONTENT_NETWORK = "cdn.velmor.example";
constexpr int ICON_SIZE = 256;                            // pixels
constexpr int DISPLAY_SIZE = LivePictures::CELL * 2 - 2;  // with its border it fills 2 x 2 cells, not 3 x 3

void WriteLine(const std::string& line) { App().WriteLog(LogChannel::Plain, line); }
}  // namespace

Task<> CampaignAppElementBase::SetUp(CampaignAppDescription app) {
    _appDescription = std::move(app);
    appNameLabel->SetText(_appDescription.name);
    co_await DownloadIconRoutine(_appDescription.iconUrl, _appDescription.iconChangeCount);
}

void CampaignAppElementBase::OnSingleButtonClick() { CampaignHelper::Open(_appDescription); }

// Returns false only for an empty picture. When there is no space left it still returns true,
// because downloading the same icon again would not help.
bool CampaignAppElementBase::Show(const Bitmap& icon) {
    if (icon.pixels.empty()) return false;
    constexpr float SIZE = ICON_SIZE;
    const Asset<Sprite> sprite =
        App().Get<LivePictures>().Add(Scaled(icon, DISPLAY_SIZE, DISPLAY_SIZE), {SIZE, SIZE});
    if (sprite)
        iconImage->sprite = sprite;
    else
        WriteLine("no space for the icon of " + _appDescription.name + "; its placeholder stays");
    return true;
}

Task<> CampaignAppElementBase::DownloadIconRoutine(std::string url, int updateCount) {
    const std::string id = _appDescription.bundleID;
    if (url.empty() || !CampaignHelper::IsBundleId(id)) co_return;
    const auto file =
        CampaignHelper::CacheFolder() / CampaignHelper::ConvertFileName(id + ".png", updateCount);
    // This call also deletes the older files, so it runs for both kinds of address.
    const bool hadOlderVersion = CampaignHelper::IsUpdateSource(id + ".png", updateCount);
    const bool isOnContentNetwork = url.find(CONTENT_NETWORK) != std::string::npos;
    Preferences& preferences = App().device.Preferences();
    // On the content network, a leftover file with a lower count is the sign of a change.
    // Elsewhere the stored address must equal the new one.
    const bool isCurrent = isOnContentNetwork ? !hadOlderVersion : preferences.GetString(id) == url;
    if (isCurrent && Show(CampaignHelper::LoadTextureFromFile(file))) co_return;

    const WebReply reply = co_await ServerHelper::SendAsync({.address = url, .body = {}, .headers = {}});
    const Bitmap icon = reply.Ok() ? DecodePicture(reply.body) : Bitmap();
    if (icon.pixels.empty()) {
        WriteLine(reply.Arrived() ? url + " is not an icon" : reply.error);
        co_return;
    }
    const Bitmap scaled = CampaignHelper::ScaleTexture(icon, ICON_SIZE, ICON_SIZE);
    Show(scaled);
    if (const Result<> saved = CampaignHelper::SaveTextureToFile(file, scaled); !saved) {
        WriteLine(saved.Why());
        co_return;
    }
    // Stored only once the file is in place. Stored earlier, it would let an older file of the
    // same name pass as current after a failed save.
    if (!isOnContentNetwork) preferences.SetString(id, url);
}
}  // namespace VelmorGames

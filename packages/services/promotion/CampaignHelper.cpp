/*
 * Orders the promoted games, opens their links and looks after the icon cache. The name of a
 * cached picture joins the application id and the change count, so a higher count leads to a new
 * file, and the check for older versions clears out those with lower counts. Loading returns an
 * empty picture for a file that cannot be read or decoded, which the icon view takes as a reason
 * to download.
 */
#include "packages/services/promotion/CampaignHelper.h"
#include <algorithm>
#include "engine/base/Files.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "engine/core/Application.h"
#include "engine/render/PictureTools.h"

namespace VelmorGames {
using namespace Engine;
namespace fs = std::filesystem;

namespace {
bool IsPlain(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '.' ||
           c == '_' || c == '-';
}
}  // namespace

CampaignHelper::Apps CampaignHelper::OrderByWeight(Apps apps) {
    std::stable_sort(apps.begin(), apps.end(),
                     [](const auto& a, const auto& b) { return a.weight > b.weight; });
    return apps;
}

void CampaignHelper::Open(const CampaignAppDescription& app) {
    if (!app.link.empty()) App().device.OpenUrl(app.link);
}

// ---- files

fs::path CampaignHelper::CacheFolder() { return fs::path(App().device.DataFolder()) / "Cache"; }

bool CampaignHelper::IsBundleId(const std::string& id) {
    const bool isOwnEntry = id.starts_with("zantor.");  // preferences of the backend session
    // The search for a dot comes before id[0], so an empty id is refused before its first
    // character is read. "com.a.game" passes, while "game", ".." and "a/b.c" do not.
    return id.find('.') != std::string::npos && id[0] != '.' && !isOwnEntry &&
           std::all_of(id.begin(), id.end(), IsPlain);
}

// Only the last dot starts the extension: "com.a.game.png" with count 3 becomes
// "com.a.game_3.png".
std::string CampaignHelper::ConvertFileName(const std::string& fileName, int updateCount) {
    const fs::path file = fileName;
    return fmt::format("{}_{}{}", file.stem().string(), updateCount, file.extension().string());
}

bool CampaignHelper::IsUpdateSource(const std::string& fileName, int updateCount) {
    const fs::path wanted = fileName;
    const std::string begin = wanted.stem().string() + "_", end = wanted.extension().string();
    // Collected first and deleted after the loop, since it is unspecified whether a running
    // directory iterator notices such changes.
    std::vector<fs::path> older;
    std::error_code ignored;  // a missing folder contains none
    for (const auto& entry : fs::directory_iterator(CacheFolder(), ignored)) {
        const std::string name = entry.path().filename().string();
        // The name must be longer than both ends together, which leaves at least one character for
        // the number and keeps the ends from overlapping.
        if (name.size() <= begin.size() + end.size() || !name.starts_with(begin) || !name.ends_with(end))
            continue;
        const std::string number = name.substr(begin.size(), name.size() - begin.size() - end.size());
        // The digits test spares files of other ids, such as com.a.game_x_2.png when com.a.game is
        // wanted. A number that ParseInt rejects counts as updateCount, so its file stays.
        if (IsDigits(number) && ParseInt(number).ValueOr(updateCount) < updateCount)
            older.push_back(entry.path());
    }
    for (const fs::path& file : older) fs::remove(file, ignored);
    return !older.empty();
}

// ---- pictures

Bitmap CampaignHelper::LoadTextureFromFile(const fs::path& fullPath) {
    const auto bytes = ReadFile(fullPath);
    if (!bytes) return {};
    Bitmap picture = DecodePicture(*bytes);
    std::error_code ignored;
    if (picture.pixels.empty()) fs::remove(fullPath, ignored);
    return picture;
}

Bitmap CampaignHelper::ScaleTexture(const Bitmap& source, int targetWidth, int targetHeight) {
    return Scaled(source, targetWidth, targetHeight);
}

Result<> CampaignHelper::SaveTextureToFile(const fs::path& fullPath, const Bitmap& texture) {
    // The picture is first written under another name, so a write that breaks off leaves no
    // partial picture under the name that is looked up.
    const fs::path temporary = fullPath.string() + ".new";
    std::error_code ignored;  // writing the picture fails then
    fs::create_directories(fullPath.parent_path(), ignored);
    if (!WritePng(texture, temporary)) return Failure{temporary.string() + " cannot be written"};
    return MoveFile(temporary, fullPath);
}
}  // namespace VelmorGames

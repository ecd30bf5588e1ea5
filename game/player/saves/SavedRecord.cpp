/*
 * Copies a damaged section text to a file with owner-only access and logs the reason. LoadRecord
 * calls it after salvaging the readable fields; a failed copy is just logged, so loading goes on.
 */
#include "game/player/saves/SavedRecord.h"
#include "engine/base/Crypto.h"
#include "engine/base/Files.h"
#include "engine/core/Application.h"

namespace Brisel::ViewModel {
void KeepDamagedCopy(const std::string& json, const std::string& why) {
    const std::filesystem::path folder = std::filesystem::path(Engine::App().device.DataFolder()) / "damaged";
    const std::string name = Engine::ToHex(Engine::Md5(json)) + ".json";  // equal texts share a file
    Log::Error("SavedRecord", why + "; the text is copied to damaged/" + name);
    const auto kept = Engine::ReplaceFile(folder / name, json, Engine::FileAccess::OWNER_ONLY);
    if (!kept) Log::Error("SavedRecord", kept.Why());
}
}  // namespace Brisel::ViewModel

/*
 * Keeps the player's id both in memory and in encrypted preferences. LoadUID fills the copy in
 * memory and has to run before UID can return an id saved in an earlier run; SetNewUID and
 * DeleteUID update both places. The login state has no copy in memory and is read from the
 * preferences each time.
 */
#include "packages/services/identity/LoginHelper.h"
#include "packages/logging/Log.h"
#include "packages/utility/storage/EncryptedPlayerPrefs.h"

namespace VelmorGames {
using Utility::EncryptedPlayerPrefs;

namespace {
constexpr auto CATEGORY = "LoginHelper";
constexpr auto KeyUID = "KEY_UNIQUE_ID", KeyLoginState = "KEY_LOGIN_STATE";
struct Login {
    std::string uniqueId;
};
// Returns a reference into the app's own object, so assigning to the result changes the current
// id.
std::string& UniqueId() { return Engine::App().Get<Login>().uniqueId; }
}  // namespace

std::string LoginHelper::UID() { return UniqueId(); }

void LoginHelper::LoadUID(const std::string& defaultId) {
    UniqueId() = EncryptedPlayerPrefs::GetString(KeyUID, defaultId);
    if (UniqueId().empty())
        Log::Warning(CATEGORY, "기존에 저장된 UID가 잘못되어 기본값(" + defaultId + ")으로 설정되었다.");
    Log::Verbose(CATEGORY, "Loaded Uid : {0}", UniqueId());
}

void LoginHelper::SetNewUID(const std::string& id) {
    Log::Verbose(CATEGORY, "SetNewUID = {0}", id);
    UniqueId() = id;
    EncryptedPlayerPrefs::SetString(KeyUID, id);
}

void LoginHelper::DeleteUID() {
    UniqueId().clear();
    // Overwrites the saved id with an empty one; the key itself is not removed.
    EncryptedPlayerPrefs::SetString(KeyUID, "");
}

LoginState LoginHelper::State() {
    // The state is saved as a number, so renumbering the enumerators would change the meaning of
    // saved values.
    return static_cast<LoginState>(EncryptedPlayerPrefs::GetInt(KeyLoginState));
}
void LoginHelper::SetLoginState(LoginState state) {
    EncryptedPlayerPrefs::SetInt(KeyLoginState, static_cast<int>(state));
}
}  // namespace VelmorGames

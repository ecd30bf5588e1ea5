// The player's id for the platform's services, and how the player has signed in there. Both are saved on the
// device.
#pragma once
#include <string>

namespace VelmorGames {
enum class LoginState { None, Guest, PlatformAuth };

class LoginHelper {
public:
    static std::string UID();  // empty until it has been loaded
    static LoginState State();
    // Loads the saved id. Without one it uses the default, which is not saved.
    static void LoadUID(const std::string& defaultId);
    static void SetNewUID(const std::string& id);
    static void DeleteUID();
    static void SetLoginState(LoginState state);
    static bool IsGuest() { return State() == LoginState::Guest; }
    static bool IsPlatformAuth() { return State() == LoginState::PlatformAuth; }
};
}  // namespace VelmorGames

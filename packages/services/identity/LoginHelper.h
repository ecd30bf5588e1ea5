// Under which id the platform's services know the player, and how he has signed in there. Both outlive the
// run.
#pragma once
#include <string>

namespace VelmorGames {
enum class LoginState { None, Guest, PlatformAuth };

class LoginHelper {
public:
    static std::string UID();  // empty until it has been loaded
    static LoginState State();
    // What is stored, or else the default, which is not stored.
    static void LoadUID(const std::string& defaultId);
    static void SetNewUID(const std::string& id);
    static void DeleteUID();
    static void SetLoginState(LoginState state);
    static bool IsGuest() { return State() == LoginState::Guest; }
    static bool IsPlatformAuth() { return State() == LoginState::PlatformAuth; }
};
}  // namespace VelmorGames

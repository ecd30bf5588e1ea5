/*
 * Simulates logins without contacting a service: the identity and login state go to LoginHelper,
 * and callbacks run before the call returns.
 */
#include "extras/services/EditorGameAdapter.h"
#include "packages/logging/Log.h"
#include "packages/services/identity/LoginHelper.h"

namespace VelmorGames {
bool EditorGameAdapter::IsGuestUser() const { return LoginHelper::IsGuest(); }

void EditorGameAdapter::Initialize() {
    Log::Verbose("EditorGameAdapter", "EditorGameAdapter Initialize");
    _isLoggedIn = false;
}

void EditorGameAdapter::LoginGuest(const std::string& id, Callback callback) {
    LoginHelper::SetLoginState(LoginState::Guest);
    LoginHelper::SetNewUID(id);
    if (callback) callback(true);
}

// Sets the flag before LoginGuest runs the callback, so the callback already sees IsLoggedIn as
// true.
void EditorGameAdapter::Login(const std::string& id, Callback callback) {
    _isLoggedIn = true;
    LoginGuest(id, std::move(callback));
}

// The lambda refers to this call's parameter, which works only as long as LoginGuest calls it
// immediately and does not store it.
void EditorGameAdapter::Login(const std::string& id, LoginCallback callback) {
    Login(id, Callback([&callback](bool done) {
              if (callback) callback(done, "");
          }));
}

void EditorGameAdapter::Logout() {
    _isLoggedIn = false;
    LoginHelper::DeleteUID();
    LoginHelper::SetLoginState(LoginState::None);
}
}  // namespace VelmorGames

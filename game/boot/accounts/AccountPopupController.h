// A guest's progress hangs on his device: one button ties it to an account. Whoever has one sees that it is safe,
// and can log out.
#pragma once
#include "game/battle/InGameManager.h"
#include "game/player/PlayerViewModel.h"
#include "packages/navigation/views/PopupController.h"
#include "packages/zantor/session/LoginProvider.h"

namespace Brisel {
class AccountPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnCreate() override;
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnClick_Close();
    void OnClick_ConnectGoogle();
    void OnClick_ConnectApple();
    void OnClick_Logout();

private:
    void Connect(ZantorSDK::LoginProvider provider);
    // Both go on when the popup is gone.
    static Engine::Task<> SetConnectAccount(std::function<void()> onSuccess,
                                            ZantorSDK::LoginProvider provider);
    static Engine::Task<> Logout(std::function<void()> restart);
    void OnSuccess_Connect();

    Engine::Ref<Engine::Button> btnBlind, btnClose, btnConnectGoogle, btnConnectApple, btnLogout;
    Engine::Ref<Engine::SceneObject> connectObj, disConnectObj, googleIconObj, appleIconObj;
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<InGameManager> _inGameManager;
    std::function<void()> _didAction;  // once he is linked
    std::function<void()> _onSuccessConnect, _actionRestartGame;

    BOOST_DESCRIBE_CLASS(AccountPopupController, (PopupController), (), (),
                         (btnBlind, btnClose, btnConnectGoogle, btnConnectApple, btnLogout, connectObj,
                          disConnectObj, googleIconObj, appleIconObj))
};
}  // namespace Brisel

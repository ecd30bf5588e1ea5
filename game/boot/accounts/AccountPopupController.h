// Links a guest's progress to an account, so that it is not lost with the device. If an account is linked,
// the popup shows it and offers a logout. Parameters: "pause_popup", a popup that also shows the account;
// "action", called after an account was linked.
#pragma once
#include "game/battle/InGameManager.h"
#include "packages/navigation/views/PopupController.h"
#include "packages/zantor/session/LoginProvider.h"

namespace Brisel {
class PausePopupController;

class AccountPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnCreate() override;
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnClick_ConnectGoogle();
    void OnClick_ConnectApple();
    void OnClick_Logout();

private:
    void Connect(ZantorSDK::LoginProvider provider);
    // Both continue after the popup has closed.
    static Engine::Task<> SetConnectAccount(std::function<void()> onSuccess,
                                            ZantorSDK::LoginProvider provider);
    static Engine::Task<> Logout(std::function<void()> restart);
    void OnSuccess_Connect();

    Engine::Ref<Engine::Button> btnConnectGoogle, btnConnectApple;
    Engine::Ref<Engine::SceneObject> connectObj, disConnectObj, googleIconObj, appleIconObj;
    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<PausePopupController> _pausePopupController;
    std::function<void()> _didAction;
    std::function<void()> _onSuccessConnect, _actionRestartGame;

    BOOST_DESCRIBE_CLASS(AccountPopupController, (PopupController),
                         (OnClick_ConnectGoogle, OnClick_ConnectApple, OnClick_Logout), (),
                         (btnConnectGoogle, btnConnectApple, connectObj, disConnectObj, googleIconObj,
                          appleIconObj))
};
}  // namespace Brisel

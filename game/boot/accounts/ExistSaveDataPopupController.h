// The account that the player wants to link has a save already. He sees both, that of this device and that of the
// account, and keeps one; or closes, and nothing has changed.
#pragma once
#include "engine/ui/Text.h"
#include "game/battle/InGameManager.h"
#include "game/player/PlayerViewModel.h"
#include "packages/navigation/views/PopupController.h"
#include "packages/zantor/session/LoginProvider.h"
#include "Protos/account.pb.h"

namespace Brisel {
class ExistSaveDataPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnCreate() override;
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnClick_UseNowData();
    void OnClick_UseServerData();

private:
    struct Login {
        ZantorSDK::LoginProvider provider = ZantorSDK::LoginProvider::Guest;
        std::string key;
    };
    void ShowServerData();
    // Both go on when the popup is gone.
    static Engine::Task<> KeepNowData(Login login, std::function<void()> onSuccess);
    static Engine::Task<> ChangeToServerData(Login login, std::function<void()> restart);

    Engine::Ref<Engine::Text> textSaveDataInfo, textSaveDataMaxInfo;
    Engine::Ref<Engine::Text> textServerDataInfo, textServerDataMaxInfo, textServerSaveTimeInfo;
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<InGameManager> _inGameManager;
    Login _login;
    Zantor::Protos::V1::Account::GetReply _getAccountReply;
    std::function<void()> _didOnSuccessConnect, _actionRestartGame;

    BOOST_DESCRIBE_CLASS(ExistSaveDataPopupController, (PopupController),
                         (OnClick_UseNowData, OnClick_UseServerData), (),
                         (textSaveDataInfo, textSaveDataMaxInfo, textServerDataInfo, textServerDataMaxInfo,
                          textServerSaveTimeInfo))
};
}  // namespace Brisel

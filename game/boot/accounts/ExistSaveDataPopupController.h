// Opens when the login that the player wants to link already has a save. It shows that save and the one of
// this device, and the player keeps one of them. Closing the popup changes nothing.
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
    // Both continue after the popup has closed.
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

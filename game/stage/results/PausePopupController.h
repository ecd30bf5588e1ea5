// In a fight: pauses the game, and offers to continue or to give up. In idle play, which continues behind it:
// settings, account and the return to the base camp. Parameter: "game_page".
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
// Forward declarations are enough here, since the class holds both types only through Ref; the
// .cpp includes their headers.
class GamePageController;
class GameSettingController;

class PausePopupController : public VelmorGames::Navigation::PopupController {
public:
    void SetGiveUp();  // call after the player has confirmed
    // Nothing watches the account type, so call this again if it changes while the popup is open.
    void RefreshAccountInfo();
    // Call again after the cheat flag changes, since the text shows its state.
    void SetVersionInfo();

    // The ten OnClick_ handlers are repeated in BOOST_DESCRIBE_CLASS below; a new or renamed one
    // has to be entered there too, or it cannot be found by name.
    void OnClick_Close();
    void OnClick_GiveUp();
    void OnClick_Language();
    void OnClick_BaseCamp();
    void OnClick_Account();
    void OnClick_ConnectedAccount();
    void OnClick_DeleteAccount();
    void OnClick_TermsOfService();
    void OnClick_CopyMemberID();
    void OnClick_Cheat();

    void OnCreate() override;
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;
    void OnBackground(const std::string& viewName) override;
    Engine::Task<> OnForegroundingAsync(std::string viewName) override;

private:
    // The only setup that may pause the game; ShowForIdle leaves time alone.
    void ShowForStage();
    void ShowForIdle();
    void ShowMemberId();
    void FadeWindow(float opacity);
    // Can stay private although a callback calls it, because that lambda is written inside
    // OnClick_BaseCamp.
    void Action_GoBaseCamp();

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    // At most one of them is active, depending on the game mode.
    Engine::Ref<Engine::SceneObject> buttonsObjForAuto, buttonsObjForStage;
    Engine::Ref<Engine::CanvasGroup> window;  // all except the dimmed background
    Engine::Ref<GameSettingController> gameSettingController;
    Engine::Ref<Engine::Button> btnBaseCamp, btnAccount, btnGiveUp, btnCheat;
    Engine::Ref<Engine::SceneObject> connectedAccountObj, appleIconObj, googleIconObj, memberIdAreaObj;
    Engine::Ref<Engine::Text> textVersion, textMemberID;

    // Empty until OnPush.
    Engine::Ref<GamePageController> _gamePageController;
    // Written by ShowForStage, read by OnPop.
    bool _hasPausedTime = false;
    std::string _memberID;

    // The last group lists the references that no method here assigns, so they have to be filled
    // from outside. The fields missing from it are injected or set in code.
    BOOST_DESCRIBE_CLASS(PausePopupController, (PopupController),
                         (OnClick_Close, OnClick_GiveUp, OnClick_Language, OnClick_BaseCamp, OnClick_Account,
                          OnClick_ConnectedAccount, OnClick_DeleteAccount, OnClick_TermsOfService,
                          OnClick_CopyMemberID, OnClick_Cheat),
                         (),
                         (window, buttonsObjForAuto, buttonsObjForStage, gameSettingController, btnBaseCamp,
                          btnAccount, btnGiveUp, btnCheat, connectedAccountObj, appleIconObj, googleIconObj,
                          memberIdAreaObj, textVersion, textMemberID))
};
}  // namespace Brisel

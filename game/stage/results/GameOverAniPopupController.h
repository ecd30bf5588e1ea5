// The hero has fallen on a floor. He folds into his parcel, a line is spoken, and the player decides: up again, for
// a video or on his very first floor for nothing; a floor down; or home. Three videos last until he has been home,
// or has paid for three more. Parameter: "hero".
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GameOverAniEventController;
class GamePageController;
class HeroController;
class InGameManager;

class GameOverAniPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnEvent_Text();
    Engine::Task<> ShowButtonsSoon();
    void SetShowButtons();
    void SetActiveTouchBlock(bool active) { touchBlockObj->SetActive(active); }
    void Close();

    void OnClick_FreeRevive();
    void OnClick_Ad();
    void OnClick_ReviveLock();
    void OnClick_ReturnIdle();
    Engine::Task<> OnClick_BaseCamp();

    // ---- for developers
    void OnClick_CheatResetRevive();
    void OnClick_CheatSubRevive();
    void OnClick_CheatRevive();
    void OnClock_AddCoin(int add);

    void OnCreate() override;
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    GamePageController& Page() const;
    void SetActiveButtons(bool active);
    void CheckBtnAdStatus();
    void CheckReviveCostStatus();
    void OnSuccess_Ad();
    void Action_GoBaseCamp();

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::SceneObject> topCurrencyObj, skeletonTransform, touchBlockObj, cheatObj;
    Engine::Ref<Engine::Text> textInfo, textReviveInfo, textReviveOpenCost;
    std::vector<Engine::Ref<Engine::SceneObject>> buttonsObj;  // on the very first floor, and later
    Engine::Ref<Engine::Button> btnReturnIdle, btnAd, btnReviveLock;
    Engine::Ref<GameOverAniEventController> _gameOverAniEventController;
    Engine::Ref<HeroController> _heroController;
    Engine::Ref<PopupController> _baseCampQuestion;
    bool _isLeaving = false;

    BOOST_DESCRIBE_CLASS(GameOverAniPopupController, (PopupController),
                         (OnClick_FreeRevive, OnClick_Ad, OnClick_ReviveLock, OnClick_ReturnIdle,
                          OnClick_BaseCamp, OnClick_CheatResetRevive, OnClick_CheatSubRevive,
                          OnClick_CheatRevive, OnClock_AddCoin),
                         (),
                         (topCurrencyObj, skeletonTransform, touchBlockObj, cheatObj, textInfo,
                          textReviveInfo, textReviveOpenCost, buttonsObj, btnReturnIdle, btnAd,
                          btnReviveLock))
};
}  // namespace Brisel

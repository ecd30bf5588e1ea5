// Shown when the hero is defeated on a floor. The player chooses to revive the hero, to return to the floor
// below, or to go to camp. Reviving takes a rewarded ad, but is free on the very first floor. There are three
// revives; going to camp or paying coins restores them. Parameter: "hero".
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GameOverAniEventController;
class GamePageController;
class HeroController;

class GameOverAniPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnEvent_Text();
    Engine::Task<> ShowButtonsSoon();
    void SetShowButtons();
    void SetActiveTouchBlock(bool active) { touchBlockObj->SetActive(active); }  // unused in Brisel
    void Close();

    void OnClick_FreeRevive();
    void OnClick_Ad();
    void OnClick_ReviveLock();  // buys new revives for coins
    void OnClick_ReturnIdle();
    Engine::Task<> OnClick_BaseCamp();

    // ---- cheat panel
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

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::SceneObject> topCurrencyObj, skeletonTransform, touchBlockObj, cheatObj;
    Engine::Ref<Engine::Text> textInfo, textReviveInfo, textReviveOpenCost;
    std::vector<Engine::Ref<Engine::SceneObject>> buttonsObj;  // for the very first floor, and for all others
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

#include "game/stage/StagePopups.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/player/PlayerViewModel.h"
#include "game/stage/GamePageController.h"
#include "game/stage/manual/ManualModeController.h"
#include "game/stage/UsualPurchases.h"

namespace Brisel {
using namespace Engine;
using Helper::DialogResult;
using Helper::NavigationHelper;
using Helper::Popup;

static void AnswerAtOnce(GamePageController& page, Popup popup) {
    switch (popup) {
        case Popup::ManualTutorialPopup:
            App().project.Resolve<ViewModel::PlayerViewModel>().SetPlayedTutorial(true);
            return page.manualModeController->StartGame(false);
        case Popup::BossBoxOpenPopup:
            return page.SetStatus(eInGameStatus::Result);
        case Popup::StageClearResultPopup:
            return page.SetStatus(eInGameStatus::StageClear);
        case Popup::StageClearRewardPopup:
            UsualPurchases().Make();
            return page.Battle().heroManager->heroController->weaponManager->CheckRefreshWeapon();
        case Popup::GameOverAniPopup:
            return page.GoIdleModeFromGiveUp();
        default:
            return;
    }
}

Task<DialogResult> AskStagePopup(GamePageController& page, Popup popup, Helper::Parameters& parameters) {
    parameters.Set("game_page", Ref(&page));
    if (App().resources.Exists("View/" + ToText(popup) + ".xml"))
        co_return co_await NavigationHelper::WaitForPopPushPopup(popup, parameters);
    NavigationHelper::DespawnParam(&parameters);
    AnswerAtOnce(page, popup);
    co_return DialogResult::Close;
}

void PushStagePopup(GamePageController& page, Popup popup, Helper::Parameters& parameters) {
    AskStagePopup(page, popup, parameters).Forget();
}
}  // namespace Brisel

#include "game/stage/StagePopups.h"
#include "game/player/PlayerViewModel.h"
#include "game/stage/GamePageController.h"
#include "game/stage/manual/ManualModeController.h"

namespace Brisel {
using namespace Engine;
using Helper::DialogResult;
using Helper::NavigationHelper;
using Helper::Popup;

// The lesson before the very first fight.
static void AnswerAtOnce(GamePageController& page, Popup popup) {
    if (popup != Popup::ManualTutorialPopup) return;
    App().project.Resolve<ViewModel::PlayerViewModel>().SetPlayedTutorial(true);
    page.manualModeController->StartGame(false);
}

Task<DialogResult> AskStagePopup(GamePageController& page, Popup popup, Helper::Parameters& parameters) {
    parameters.Set("game_page", Ref(&page));
    if (NavigationHelper::HasView(popup))
        co_return co_await NavigationHelper::WaitForPopPushPopup(popup, parameters);
    NavigationHelper::DespawnParam(&parameters);
    AnswerAtOnce(page, popup);
    co_return DialogResult::Close;
}

void PushStagePopup(GamePageController& page, Popup popup, Helper::Parameters& parameters) {
    AskStagePopup(page, popup, parameters).Forget();
}
}  // namespace Brisel

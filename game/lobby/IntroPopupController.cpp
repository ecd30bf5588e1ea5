/*
 * Plays the intro and records how far the player got. OnPush starts the animation, whose events
 * come back through OnEvent_Text to show or hide sentences. Its end, the back key and a skip meet
 * in OnSkip, which closes the popup and hands control to the lobby page. A replay takes the same
 * route but reports and saves nothing.
 */
#include "game/lobby/IntroPopupController.h"
#include "engine/animation/Animator.h"
#include "engine/templates/ComponentType.h"
#include "game/lobby/IntroAniEventController.h"
#include "game/lobby/LobbyPageController.h"
#include "game/player/PlayerViewModel.h"
#include "game/services/AnalyticsHelper.h"

namespace Brisel {
ENGINE_COMPONENT(IntroPopupController)

void IntroPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    lobbyPageController = parameters.GetValue<Engine::Ref<LobbyPageController>>("lobby_page");
    // Must come before the trigger, because the events of the started animation need the popup.
    skeletonTitleTransform->Init(*this);
    skeletonTitleTransform->Owner().Need<Engine::Animator>().SetTrigger("Opening");
    OnEvent_Text(-1, false);
}

bool IntroPopupController::IsReplay() const { return _playerViewModel->playerData.IsPlayedIntro; }

void IntroPopupController::OnEvent_Text(int textIndex, bool active) {
    if (textIndex == -1) {
        for (const auto& text : textArr) text->SetActive(active);
        return;
    }
    textArr.at(static_cast<std::size_t>(textIndex))->SetActive(active);
    // Hidden sentences, replays and late events change neither introIndex nor analytics.
    if (!active || IsReplay() || _isOver) return;
    introIndex = textIndex;
    AnalyticsHelper::Tutorial(textIndex + 1);  // sentences count from 1 there
}

// The first time, also reports the skipped sentences to analytics, and continues to the game.
void IntroPopupController::OnSkip() {
    // The end of the animation and a skip can both arrive; only the first gets through.
    if (std::exchange(_isOver, true)) return;
    const bool isReplay = IsReplay();
    OnClickClose();
    if (isReplay) return lobbyPageController->SetActive(true);
    // The index counts from 0 and sentences from 1, so + 2 is the first one not shown: skipped at
    // index 1, it reports 3, 4 and 5.
    for (int sentence = introIndex + 2; sentence <= std::ssize(textArr); ++sentence)
        AnalyticsHelper::Tutorial(sentence);
    _playerViewModel->SetPlayedIntro(true);
    lobbyPageController->CheckGoSelectDefaultEquipment();
}
}  // namespace Brisel

/*
 * Plays the same banner for a boss's arrival and defeat, with a different animation and text for
 * each. PlayAni shows the figure and sets a timer that hides it; the figure's animation calls back
 * through the event controller to start the text.
 */
#include "game/stage/cutins/BossTextAni.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/services/AudioHelper.h"
#include "game/stage/cutins/BossTextAniEventController.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using Helper::AudioHelper;
using Helper::LocalizeHelper;
using VelmorGames::TweenExt;
ENGINE_COMPONENT(BossTextAni)
ENGINE_COMPONENT(BossTextAniEventController)

void BossTextAniEventController::TextOn() { _bossTextAni->StartTextAni(); }

void BossTextAni::Init() {
    // Must happen before the first animation, since TextOn reaches the banner through this
    // reference.
    bossTextAniEventController->Init(*this);
    SetActive(false);
}

void BossTextAni::PlayAni(bool isAppear) {
    SetActive(true);
    infoAni->Owner().SetActive(false);
    if (isAppear) {
        // Only an arrival changes the music; a defeat leaves it playing.
        AudioHelper::StopNowBgm();
        AudioHelper::Play(Helper::Bgm::bgm_boss_01);
    }
    SetPlayAni(isAppear ? "BossOn" : "BossOff");
    textInfo->SetText(LocalizeHelper::FromGame(isAppear ? "KEY_BOSS_WARNING" : "KEY_BOSS_CLEAR"));
    CancelCalls(&BossTextAni::SetHide);  // the previous banner may still be visible
    CallAfter(static_cast<double>(showDuration), &BossTextAni::SetHide);
}

void BossTextAni::StartTextAni() {
    infoAni->Owner().SetActive(true);
    TweenExt::DORestartAll(*infoAni);
}
}  // namespace Brisel

/*
 * Shows an object with its animation, adds a text half a second later and hides both after two
 * seconds, all through delayed calls set up in PlayAni.
 */
#include "extras/game/BossClearAni.h"
#include "engine/templates/ComponentType.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using VelmorGames::TweenExt;
ENGINE_COMPONENT(BossClearAni)

void BossClearAni::Init() {
    SetActive(false);
    textObj->SetActive(false);
}

void BossClearAni::PlayAni() {
    constexpr double TEXT_DELAY = 0.5, DURATION = 2;  // seconds
    SetActive(true);
    SetPlayAni("BossOff");
    CallAfter(TEXT_DELAY, &BossClearAni::StartTextAni);
    // The text is thus visible for 1.5 seconds.
    CallAfter(DURATION, &BossClearAni::Init);
}

void BossClearAni::StartTextAni() {
    textObj->SetActive(true);
    TweenExt::DORestartAll(*textAni);
}
}  // namespace Brisel

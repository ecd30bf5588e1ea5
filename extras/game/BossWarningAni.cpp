/*
 * Shows an object with its animation and changes the music; two seconds later Init hides the
 * object but leaves the music as it is.
 */
#include "extras/game/BossWarningAni.h"
#include "engine/templates/ComponentType.h"
#include "game/services/AudioHelper.h"

namespace Brisel {
using Helper::AudioHelper;
ENGINE_COMPONENT(BossWarningAni)

void BossWarningAni::PlayAni() {
    constexpr double DURATION = 2;  // seconds
    SetActive(true);
    AudioHelper::StopNowBgm();
    AudioHelper::Play(Helper::Bgm::bgm_boss_01);
    SetPlayAni("BossOn");
    CallAfter(DURATION, &BossWarningAni::Init);
}
}  // namespace Brisel

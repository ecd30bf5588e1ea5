/*
 * Runs the defeat animation on a timer: PlayAni shows the object and starts the figure, the text
 * follows after half a second, and Init hides both after two seconds. Init is thus both the first
 * setup and the end of each run.
 */
#include "game/stage/cutins/BossClearAni.h"
#include "engine/animation/Animator.h"
#include "engine/templates/ComponentType.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using VelmorGames::TweenExt;
ENGINE_COMPONENT(BossClearAni)

void BossClearAni::OnCreate() { _animator = skeletonTransform->Get<Engine::Animator>(); }

void BossClearAni::Init() {
    SetActive(false);
    textObj->SetActive(false);
}

void BossClearAni::PlayAni() {
    constexpr double UNTIL_TEXT = 0.5, LENGTH = 2;  // seconds
    SetActive(true);
    SetPlayAni("BossOff");
    CallAfter(UNTIL_TEXT, &BossClearAni::StartTextAni);
    CallAfter(LENGTH, &BossClearAni::Init);
}

void BossClearAni::StartTextAni() {
    textObj->SetActive(true);
    // Rewinding comes first, because tweens that have already finished would not play a second
    // time.
    TweenExt::DORewindAll(*textAni);
    TweenExt::DOPlayAll(*textAni);
}

void BossClearAni::SetPlayAni(const std::string& aniName) {
    if (_animator) _animator->Play(aniName);
}

void BossClearAni::SetDirectTrigger(const std::string& triggerName) {
    if (_animator) _animator->SetTrigger(triggerName);
}

void BossClearAni::SetActive(bool active) { Owner().SetActive(active); }
}  // namespace Brisel

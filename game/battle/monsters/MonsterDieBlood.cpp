/*
 * Starts a randomly chosen animation on Init and gives the object back when the animation event
 * arrives through MonsterDieBloodAniEventController.
 */
#include "game/battle/monsters/MonsterDieBlood.h"
#include "engine/animation/Animator.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterDieBloodAniEventController.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(MonsterDieBlood)
ENGINE_COMPONENT(MonsterDieBloodAniEventController)

void MonsterDieBloodAniEventController::OnEventAni() { dieBlood->OnEventAni(); }

static const std::string GROUP = "DieBloodGroupIndex";

void MonsterDieBlood::Init() { SetDirectTrigger("DieBlood"); }

void MonsterDieBlood::SetDirectTrigger(const std::string& triggerName) {
    // Yields 0, 1 or 2, as the upper bound is exclusive. The group is set before the trigger, so
    // the animator already has it when the trigger fires.
    _animator->SetInteger(GROUP, VelmorGames::Utility::Util::RandomRange(0, 3));
    _animator->SetTrigger(triggerName);
}
void MonsterDieBlood::OnEventAni() { _inGameManager->Despawn(&Owner()); }
}  // namespace Brisel

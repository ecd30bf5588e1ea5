#include "game/stage/manual/StageBossModeInfo.h"
#include "engine/templates/ComponentType.h"
#include "game/helpers/RunBookkeeping.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using VelmorGames::TweenExt;
ENGINE_COMPONENT(StageBossModeInfo)

namespace {
constexpr float BETWEEN_STEPS = 10;  // seconds
}

void StageBossModeInfo::SetActive(bool active) {
    Owner().SetActive(active);
    SetActiveAni(active);
    _isFlowForBoss = active;
    _flowTimeForBoss.Restart();
}

void StageBossModeInfo::SetActiveAni(bool active) {
    TweenExt::DORewindAll(*ani);
    if (active) TweenExt::DOPlayAll(*ani);
}

void StageBossModeInfo::OnStep() {
    if (!_isFlowForBoss || !_flowTimeForBoss.Step(BETWEEN_STEPS)) return;
    _flowTimeForBoss.Restart();
    Helper::RunBookkeeping::AddBossModeMonsterAtkUpCount();
}
}  // namespace Brisel

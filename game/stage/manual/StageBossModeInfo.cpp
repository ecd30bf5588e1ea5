/*
 * Raises the attack count of the monsters at a fixed interval while boss mode runs. SetActive
 * shows or hides the display and restarts the timer, whereas SetActiveFlowTimeForBoss only halts
 * or continues the count.
 */
#include "game/stage/manual/StageBossModeInfo.h"
#include "engine/templates/ComponentType.h"
#include "game/run/RunState.h"
#include "game/tables/Constants.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using VelmorGames::TweenExt;
ENGINE_COMPONENT(StageBossModeInfo)

void StageBossModeInfo::SetActive(bool active) {
    Owner().SetActive(active);
    SetActiveAni(active);
    _isFlowForBoss = active;
    _flowTimeForBoss.Restart();
}

void StageBossModeInfo::SetActiveAni(bool active) {
    // Rewinds when switching off, too, so that the animation does not stop halfway.
    TweenExt::DORewindAll(*ani);
    if (active) TweenExt::DOPlayAll(*ani);
}

void StageBossModeInfo::OnStep() {
    constexpr float SECONDS = MasterData::Constants::MONSTER_ATK_UP_TIME_TERM_FOR_BOSS_MODE;
    if (_isFlowForBoss && _flowTimeForBoss.Every(SECONDS))
        Helper::RunState::Get().AddBossModeMonsterAtkUpCount();
}
}  // namespace Brisel

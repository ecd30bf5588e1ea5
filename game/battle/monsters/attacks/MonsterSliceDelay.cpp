/*
 * Takes the warning time and damage from the monster and passes them to the overload that shows
 * the warning.
 */
#include "game/battle/monsters/attacks/MonsterSliceDelay.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/tables/stage/MonsterTable.h"

namespace Brisel {
ENGINE_COMPONENT(MonsterSliceDelay)

void MonsterSliceDelay::Init(const MonsterController& monster) {
    Init(monster.Row().SliceDelayAttackTerm, monster.GetWeaponAtk());
}
}  // namespace Brisel

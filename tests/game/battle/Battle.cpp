/*
 * Registers the test page and the dummy monster as engine components under their type names; the
 * XML in Battle.h creates the monster by that name.
 */
#include "tests/game/battle/Battle.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/physics/RigidBody.h"
#include "game/battle/BaseMiniHpBar.h"
#include "game/battle/bosses/BaseMonsterBoss.h"
#include "game/battle/monsters/attacks/MonsterWeaponAction.h"
#include "game/battle/monsters/MonsterAbility.h"
#include "game/battle/monsters/MonsterDeath.h"
#include "game/battle/monsters/MonsterMovement.h"

namespace Brisel {
ENGINE_COMPONENT(TestPage)
ENGINE_COMPONENT(DummyMonster)
}  // namespace Brisel

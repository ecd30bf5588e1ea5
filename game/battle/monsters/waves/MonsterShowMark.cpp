/*
 * Shows a mark and turns it into a monster. Init stores the monster's index, sizes the mark from
 * the monster's table row and starts the animation; the events of that animation then come back
 * through OnEventAni, which spawns the monster and despawns the mark.
 */
#include "game/battle/monsters/waves/MonsterShowMark.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/monsters/waves/MonsterShowMarkAniEventController.h"
#include "game/tables/stage/MonsterTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(MonsterShowMark)
ENGINE_COMPONENT(MonsterShowMarkAniEventController)

namespace {
const std::string ANIMATION = "000MonsterShowMark/MonsterShowMark";
constexpr float BOSS_SCALE = 3, SCALE_TO_MONSTER = 0.65f;
}  // namespace

void MonsterShowMark::Init(int monsterIndex) {
    _monsterIndex = monsterIndex;
    const auto* row = MasterData::Extension::TableExtension::GetMonsterTable(monsterIndex);
    const bool isBoss = row && row->MonsterType == MasterData::MonsterType::Boss;
    // A boss enlarges the whole object, any other monster only the figure inside it. A
    // MonsterStatusEffectScale.x of 2 gives a figure of 1.3. Without a table row both scales are
    // 1. Both are set each time, so no size remains from an earlier Init.
    const float scale = isBoss ? BOSS_SCALE : 1;
    GetTransform().SetLocalScale(Vector3(scale, scale, 1));
    // Scaled to the monster: larger marks would overlap if a group appears.
    const float size = isBoss || !row ? 1 : row->MonsterStatusEffectScale.x * SCALE_TO_MONSTER;
    skeletonTransform->transform.SetLocalScale({size, size, 1});
    SetPlayAni(ANIMATION);
}

void MonsterShowMark::OnEventAni(MonsterAniEvent aniEvent) {
    // The monster is created before the mark is despawned, because it takes the mark's position.
    // While the time flow is off, either event removes the mark, so it does not wait for its end
    // event.
    MonsterManager& manager = *_inGameManager->monsterManager;
    if (aniEvent == MonsterAniEvent::MonsterCreate)
        manager.CreateMonsterFromMark(_monsterIndex, GetTransform().LocalPosition());
    if (aniEvent == MonsterAniEvent::MonsterShowMarkEnd || !manager.GetFlowTime())
        _inGameManager->Despawn(&Owner());
}
}  // namespace Brisel

#include "game/battle/drops/DropItem.h"
#include "engine/animation/Figure.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/drops/DropItemRangeCollider.h"
#include "game/battle/InGameManager.h"
#include "game/player/PlayerViewModel.h"
#include "game/tables/stage/DropItemTable.h"

namespace Brisel {
ENGINE_COMPONENT(DropItem)

namespace {
constexpr int BELOW_MONSTERS = -1, ABOVE_MONSTERS = 1;  // sorting layers
constexpr int BELOW_HERO = -3;  // order in the layer; also below the life bars of bosses
}  // namespace

void DropItem::Init(const MasterData::DropItemTable& dropItemTable) {
    GetTransform().SetLocalScale(Engine::Vector3(1, 1, 1));
    _dropItemTable = &dropItemTable;
    SetSkin(dropItemTable.SkinName);
    SetPlayAni(dropItemTable.AniNameIdle);
    // Hearts and boss boxes are drawn above the monsters, so that a crowd does not hide them.
    using MasterData::DropItemType;
    const DropItemType type = dropItemTable.DropItemType;
    const bool isPrecious = type == DropItemType::Hp || type == DropItemType::BossBox;
    _skeleton->layer = isPrecious ? ABOVE_MONSTERS : BELOW_MONSTERS;
    _skeleton->order = isPrecious ? BELOW_HERO : 1;
}
}  // namespace Brisel

#include "game/battle/drops/DropItem.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/drops/DropItemRangeCollider.h"
#include "game/battle/InGameManager.h"
#include "game/player/PlayerViewModel.h"
#include "game/tables/stage/DropItemTable.h"

namespace Brisel {
ENGINE_COMPONENT(DropItem)

void DropItem::Init(const MasterData::DropItemTable& dropItemTable) {
    GetTransform().SetLocalScale(Engine::Vector3(1, 1, 1));
    _dropItemTable = &dropItemTable;
    SetSkin(dropItemTable.SkinName);
    SetPlayAni(dropItemTable.AniNameIdle);
}
}  // namespace Brisel

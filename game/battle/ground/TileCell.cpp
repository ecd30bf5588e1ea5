/*
 * Gives one ground plate its skin, its animation triggers and sometimes a cracked edge, whose
 * picture follows a counter shared through RunState.
 */
#include "game/battle/ground/TileCell.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/animation/SceneValues.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "game/run/RunState.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(TileCell)

void TileCell::OnCreate() {
    _skeleton = skeletonTransform->Get<Figure>();
    _animator = skeletonTransform->Get<Animator>();
}

void TileCell::SetSkin(const std::string& skinName) {
    _skeleton->SetSkin(skinName);
    _skeleton->SetToSetupPose();
}

void TileCell::SetBreakTile() {
    constexpr int CHANCE = 20, CRACKS = 13;
    if (VelmorGames::Utility::Util::RandomRange(0, 100) >= CHANCE) return;
    SceneObject* edge = skeletonTransform->FindChild("TileEdgy000");
    // A figure without this slot stays whole and does not use up a number of the counter.
    if (!edge) return;
    int& placed = Helper::RunState::Get().breakTileIndex;
    // The pictures run from 001 to 013 and then repeat: a counter of 12 gives TileEdgy013, and 13
    // gives TileEdgy001.
    SetSpriteOf(*edge, App().resources.Load<Sprite>(Format("Ui/Ground/TileEdgy{0:D3}", placed % CRACKS + 1)));
    ++placed;
}

void TileCell::SetDirectTrigger(const std::string& triggerName) {
    if (_animator) _animator->SetTrigger(triggerName);
}
}  // namespace Brisel

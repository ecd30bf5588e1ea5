/*
 * Dresses the battle background from the row of a stage: light animation, centre stone, and one
 * tinted ground out of several. The game mode decides first, and a boss floor only matters in
 * manual play.
 */
#include "game/battle/ground/BackGroundController.h"
#include "engine/animation/Animator.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/templates/ComponentType.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/ColorHelper.h"

namespace Brisel {
using namespace Engine;
using MasterData::GameMode;
ENGINE_COMPONENT(BackGroundController)

void BackGroundController::OnCreate() { _animator = smokeTransform->Get<Animator>(); }

Task<> BackGroundController::SetBackground(GameMode gameMode, int stage) {
    const MasterData::StageTable& row = MasterData::Extension::TableExtension::GetStageTable(stage);
    const bool isBoss = row.StageClearCondition == MasterData::StageClearCondition::BossKill;
    if (gameMode == GameMode::Manual) {
        _animator->Play("Scale");
        SetStone(isBoss ? BgStoneType::StageBoss : BgStoneType::StageNormal);
    } else {
        _animator->Play("Rotate");
        SetStone(BgStoneType::Idle);
    }
    const Color tint = Helper::ColorHelper::GetTint(row.BgColor);
    for (int i = 0; i < std::ssize(bgRenderers); ++i) {
        SpriteRenderer& ground = *bgRenderers[static_cast<std::size_t>(i)];
        // BgType counts from 1 and the list from 0, so BgType 3 shows bgRenderers[2]. A value
        // outside the list hides every ground.
        const bool isShown = i == row.BgType - 1;
        ground.Owner().SetActive(isShown);
        if (isShown) ground.color = tint;
    }
    co_return;
}

void BackGroundController::SetStone(BgStoneType bgStoneType) {
    // The order of the stones must match the enum: StageBoss is 2 and shows the third stone.
    for (std::size_t i = 0; i < stones.size(); ++i)
        stones[i]->SetActive(i == static_cast<std::size_t>(bgStoneType));
}
}  // namespace Brisel

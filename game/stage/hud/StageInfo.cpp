/*
 * Switches between three label objects and writes the floor number into the one for the current
 * mode. SetStage stores the floor before it writes the text, because SetStageTextInfo reads the
 * stored number and can therefore also run alone.
 */
#include "game/stage/hud/StageInfo.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/run/RunState.h"
#include "game/stage/manual/StageBossModeInfo.h"
#include "game/stage/manual/StageTimeInfo.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using MasterData::GameMode;
ENGINE_COMPONENT(StageInfo)

void StageInfo::SetStage(GameMode gameMode, int stage) {
    SetActive(true);
    _stage = stage;
    SetStageTextInfo();
    // Manual wins over the floor number; otherwise floor 0 is the base camp. The result is an
    // index into modeObjs, so that list must follow the order of Look.
    const Look look = gameMode == GameMode::Manual ? MANUAL : stage != 0 ? IDLE : BASE_CAMP;
    for (std::size_t i = 0; i < modeObjs.size(); ++i) modeObjs[i]->SetActive(i == look);
    if (look == MANUAL) SetBossMode(false);
}

void StageInfo::SetStageTextInfo() {
    const std::string text = Engine::Format(Helper::LocalizeHelper::FromGame("X_Floor"), _stage);
    // The mode comes from RunState and not from SetStage's argument, so RunState must be up to
    // date before SetStage is called.
    const GameMode gameMode = Helper::RunState::Get().gameMode;
    if (gameMode == GameMode::Manual)
        textStageForManual->SetText(text);
    else if (gameMode == GameMode::Auto && _stage != 0)
        textStageForIdle->SetText(text);
}

void StageInfo::SetBossMode(bool isBossMode) {
    timeModeObj->SetActive(!isBossMode);
    stageBossModeInfo->SetActive(isBossMode);
}
}  // namespace Brisel

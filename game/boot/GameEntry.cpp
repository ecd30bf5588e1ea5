#include "game/boot/GameEntry.h"
#include "game/player/equipment/FirstOutfit.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunState.h"

namespace Brisel {
using Engine::App;
using Helper::RunState;

void GameEntry::Prepare() {
    FirstOutfit::Complete();
    ChooseMode();
    // Nobody is there to read the hints to the first floor.
    App().project.Resolve<ViewModel::PlayerViewModel>().SetPlayedTutorial(true);
}

// A new player fights for the first floor. Everybody else goes on in idle play, a floor lower if he has left
// one unbeaten.
void GameEntry::ChooseMode() {
    auto& player = App().project.Resolve<ViewModel::PlayerViewModel>();
    const ViewModel::StageData& stage = player.stageData;
    const bool isNew = stage.SelectStage == 1 && !stage.IsStageClear && stage.BaseCampCount < 2;
    if (!isNew && !stage.IsStageClear) player.SetSelectStage(std::max(0, stage.SelectStage - 1));
    RunState::Get().gameMode = isNew ? MasterData::GameMode::Manual : MasterData::GameMode::Auto;
}
}  // namespace Brisel

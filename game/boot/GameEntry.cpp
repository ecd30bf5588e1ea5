#include "game/boot/GameEntry.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunState.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
using Engine::App;
using Helper::DataHelper;
using Helper::RunState;

void GameEntry::Prepare() {
    EquipPlayer();
    ChooseMode();
    // Nobody is there to read the hints to the first floor.
    App().project.Resolve<ViewModel::PlayerViewModel>().SetPlayedTutorial(true);
}

// A new one begins with the hero and the weapon that need no choice. The choice of a hero is the device's: on
// another device he keeps the one he had.
void GameEntry::EquipPlayer() {
    auto& equipment = App().project.Resolve<ViewModel::EquipmentViewModel>();
    if (!equipment.GetHeroModelData(DataHelper::HeroIndex())) {
        const auto* hero = equipment.GetEquippedHeroModelData();
        DataHelper::SetHeroIndex(
            hero ? hero->HeroIndex : MasterData::Extension::TableExtension::GetDefaultHeroTable().HeroIndex);
    }
    equipment.SetEquipHero(DataHelper::HeroIndex());
    if (!equipment.GetHeroEquipmentEquippedModelData(MasterData::EquipmentType::HeroWeapon))
        equipment.AddHeroEquipmentModelData(RunState::DefaultWeaponEquipmentIndex[0], true);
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

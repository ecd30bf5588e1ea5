/*
 * Runs the hero's death as one timed sequence. Die halts the fight, lets the animation play, swaps
 * the weapon for the gravestone and then hands over to the battle page, where the game mode
 * decides what follows. In manual play the equipment is asked for a revival before the game-over
 * dialog opens. The number of revivals used is kept in HeroFlags, not in this component.
 */
#include "game/battle/hero/HeroDeath.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/controls/VelmorVariableJoystick.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/HeroFlags.h"
#include "game/services/AudioHelper.h"
#include "game/tables/hero/SpecialAbilityTable.h"

namespace Brisel {
using namespace Engine;
using Helper::HeroFlags;
using MasterData::GameMode;
using Special = MasterData::EquipmentSpecialAbilityType;
ENGINE_COMPONENT(HeroDeath)

void HeroDeath::OnCreate() { _hero = &Owner().Need<HeroController>(); }

Task<> HeroDeath::Die() {
    StopFight();
    // The two waits add up to 3.2 seconds between the end of the fight and the next screen.
    co_await Delay(1.2, _inGameManager->Token());  // length of the animation "Die"
    _hero->SetActiveGraveStoneAni(true);
    _hero->SetShowWeaponMeshRenderer(false);
    co_await Delay(2, _inGameManager->Token());  // the player sees the gravestone
    ContinueAfterDeath();
}

void HeroDeath::StopFight() {
    // Set before the rest: HeroManager::OnStep returns while it is true, so movement, regeneration
    // and area damage stop.
    _hero->isDie = true;
    _inGameManager->SetActiveJoystick(false);
    if (_inGameManager->joystick) _inGameManager->joystick->Init();
    _inGameManager->monsterManager->StopAllMonsterForHeroDie();
    _hero->DisableContact();
    _inGameManager->EndCameraAni();
    _hero->SetTrailing(false);
    _hero->SetDirectTrigger("Die");
    _playerViewModel->SetStageClear(true);  // the floor is over, though not won
    Helper::AudioHelper::Play(Helper::Fx::character_die);
    _inGameManager->Page().OnHeroDied();
}

void HeroDeath::ContinueAfterDeath() {
    BattlePage& page = _inGameManager->Page();
    if (page.GetGameMode() == GameMode::Auto) return page.RestartIdleModePlay();
    // Modes other than Auto and Manual end here, with neither a revival nor a dialog.
    if (page.GetGameMode() != GameMode::Manual) return;
    const auto [isRevived, hpRate] = CheckReviveEquipmentSpecialAbility();
    if (!isRevived) return page.OpenGameOver(*_hero);
    // Has to follow the check, which sets this value to 0 at its start.
    HeroFlags::Get().startHpRateForSpecialRevive = hpRate;
    page.ReviveHeroFromStageMode();
}

// The first revival needs ReviveAndStartHpRate, the second one ReviveAndStartHpMax as well.
std::pair<bool, float> HeroDeath::CheckReviveEquipmentSpecialAbility() {
    HeroFlags& flags = HeroFlags::Get();
    flags.startHpRateForSpecialRevive = 0;
    const auto* row = _equipmentViewModel->CheckEquippedGradeSpecialData(Special::ReviveAndStartHpRate);
    if (!row || flags.reviveCountForEquipmentSpecialAbility > 1) return {false, 0};
    // With a count of 0 the first row is used and the count becomes 1. With 1 the second row
    // replaces it and the count becomes 2, after which the test above refuses.
    if (flags.reviveCountForEquipmentSpecialAbility == 1)
        row = _equipmentViewModel->CheckEquippedGradeSpecialData(Special::ReviveAndStartHpMax);
    if (!row) return {false, 0};
    ++flags.reviveCountForEquipmentSpecialAbility;
    return {true, row->SpecialAbilityValue};
}
}  // namespace Brisel

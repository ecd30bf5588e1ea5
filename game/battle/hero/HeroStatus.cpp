// How the hero comes and goes: his statuses, and the two long ones, stepping out of the parcel and folding
// back into it.
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "game/battle/BaseMiniHpBar.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/controls/VelmorVariableJoystick.h"
#include "game/battle/effects/ParticleAndDestroy.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/services/AudioHelper.h"
#include "game/tables/hero/SpecialAbilityTable.h"

namespace Brisel {
using namespace Engine;
using Helper::AudioHelper;
using Helper::Fx;
using Helper::RunState;
using MasterData::GameMode;
using Special = MasterData::EquipmentSpecialAbilityType;

// HeroManager calls this in each walking step, so an unchanged status must return early or the
// animation would be triggered anew every time. A defeated hero accepts no status until isDie is
// cleared. Appear and Die are started without waiting, so the call returns while their sequences
// are still under way.
void HeroController::SetStatus(CharacterStatus status) {
    if (isDie || status == _status) return;
    _status = status;
    RunState::Get().isHeroIdle = status == CharacterStatus::Idle;
    // The variant is chosen when the status changes; a fever that begins in the middle of a status
    // does not switch the animation here.
    const bool isFever = RunState::Get().isHeroFever;
    switch (status) {
        case CharacterStatus::Idle:
            return SetDirectTrigger(isFever ? "IdleFever" : "Idle");
        case CharacterStatus::Move:
            return SetDirectTrigger(isFever ? "WalkFever" : "Walk");
        case CharacterStatus::Dash:
            return SetDirectTrigger("Dash");
        case CharacterStatus::Appear:
            return Appear().Forget();
        case CharacterStatus::Die:
            // If defeat is disabled, _status is Die all the same, but isDie stays false, so the
            // next different status is accepted.
            if (!isDisableDie) Die().Forget();
            return;
        default:
            // None triggers no animation. It only replaces the stored status, which lets the same
            // status be set again afterwards.
            return;
    }
}

void HeroController::EndSequences() {
    // Tasks end before the overrides are cleared, so that a running sequence cannot add new ones
    // afterwards.
    EndTasks();
    _skeleton->ClearOverrides();
}

Task<> HeroController::Appear() {
    // Remembered for the death sequence: StopFight and FollowDeath decide by this value and do not
    // ask the page again.
    gameMode = Page().GetGameMode();
    _nowFever = GetStartNowFever();
    Page().SetFever(_nowFever);
    // StopFight cancels the delayed call that ends the protection after a hit. Without this line,
    // a hero defeated during that protection would come back still protected.
    _isEnableDamage = true;
    SetActiveGraveStoneAni(false);
    _inGameManager->ResetCameraFov();
    isAppearShow = RunState::Get().IsHeroAppear = false;
    SetShowHeroMeshRenderer(Owner(), false, true);

    // The request is used up even in manual play, where the effect appears anyway, so it cannot
    // carry over to a later entrance.
    const bool isAsked = std::exchange(RunState::Get().isShowHeroAppearEffect, false);
    if (isAsked || gameMode == GameMode::Manual) {
        AudioHelper::Play(Fx::character_appear);
        co_await Delay(0.01, _inGameManager->Token());
        SceneObject& effect =
            _inGameManager->LoadEffect("Hero_Dragon_Appear", *_inGameManager->projectileParent);
        effect.transform.SetPosition(GetTransform().Position());
        effect.Need<ParticleAndDestroy>().Play(*_inGameManager, true);
        // The hero stays hidden for 0.71 seconds here, against 0.1 in the other branch; both then
        // wait another 0.5 before he may act.
        co_await Delay(0.7, _inGameManager->Token());
    } else {
        co_await Delay(0.1, _inGameManager->Token());
    }

    SetShowHeroMeshRenderer(Owner(), true, true);
    SetDirectTrigger(RunState::Get().isHeroFever ? "IdleFever" : "Idle");
    _inGameManager->StartCameraAni();
    co_await Delay(0.5, _inGameManager->Token());
    // Has to stay last, because HeroManager::OnStep moves the hero as soon as isAppearShow is
    // true.
    isAppearShow = RunState::Get().IsHeroAppear = true;
}

Task<> HeroController::Die() {
    StopFight();
    co_await Delay(1.2, _inGameManager->Token());
    SetActiveGraveStoneAni(true);
    SetShowWeaponMeshRenderer(false);
    co_await Delay(2, _inGameManager->Token());
    FollowDeath();
}

void HeroController::StopFight() {
    // From here on SetStatus returns early, so no later status can replace the death animation.
    isDie = true;
    _inGameManager->SetActiveJoystick(false);
    if (_inGameManager->joystick) _inGameManager->joystick->Init();
    _inGameManager->monsterManager->StopAllMonsterForHeroDie();
    CancelCalls(&HeroController::SetActiveBodyToBodyColliderActive);
    bodyCollider->SetActiveCollider(false);
    baseMiniHpBar->SetActive(false);
    Page().SetActiveFeverButton(false);
    _inGameManager->EndCameraAni();
    SetTrailing(false);
    // Triggered directly, since the status is already Die and isDie blocks SetStatus.
    SetDirectTrigger("Die");
    _playerViewModel->SetStageClear(true);
    AudioHelper::Play(Fx::character_die);
    // Each mode locks its own controls on the page; in other modes they are left alone.
    if (gameMode == GameMode::Manual) {
        Page().SetPauseBtnInteractable(false);
        Page().SetActiveJoystickMoveNotifyObj(false);
        Page().StopStageTimers();
    } else if (gameMode == GameMode::Auto) {
        Page().SetInteractableNextStage(false);
    }
}

void HeroController::FollowDeath() {
    if (gameMode == GameMode::Auto) return Page().RestartIdleModePlay();
    if (gameMode != GameMode::Manual) return;
    // Closed before the outcome is known, so that neither the game-over dialog nor the revived
    // fight starts with a pause popup open.
    Page().ClosePausePopups();
    const auto [isRevived, hpRate] = CheckReviveEquipmentSpecialAbility();
    if (!isRevived) return Page().OpenGameOver(*this);
    RunState::Get().startHpRateForSpecialRevive = hpRate;
    Page().ReviveHeroFromStageMode();
}

// Once by the first ability, a second time if the other one is there as well.
std::pair<bool, float> HeroController::CheckReviveEquipmentSpecialAbility() {
    RunState& run = RunState::Get();
    // Cleared first, so that a refused revival leaves no share from an earlier one.
    run.startHpRateForSpecialRevive = 0;
    const auto* row = _equipmentViewModel->CheckEquippedGradeSpecialData(Special::ReviveAndStartHpRate);
    // The first ability is required for both revivals: without it, the second one alone does
    // nothing.
    if (!row || run.reviveCountForEquipmentSpecialAbility > 1) return {false, 0};
    if (run.reviveCountForEquipmentSpecialAbility == 1)
        row = _equipmentViewModel->CheckEquippedGradeSpecialData(Special::ReviveAndStartHpMax);
    if (!row) return {false, 0};
    // Counted only when a revival is granted. The count goes from 0 to 1 to 2, and at 2 the test
    // above refuses.
    ++run.reviveCountForEquipmentSpecialAbility;
    return {true, row->SpecialAbilityValue};
}

void HeroController::ResetGameData() {
    _equipmentViewModel->ClearAllStageEquipment();
    _playerViewModel->SetCurrency(MasterData::CurrencyType::Gpoint, 0);
    // The page is given the amount separately, in addition to the player's data, so both have to
    // be set to 0.
    Page().SetCurrencyAmount(MasterData::CurrencyType::Gpoint, 0);
    _playerViewModel->SetBaseCampStageData();
}
}  // namespace Brisel

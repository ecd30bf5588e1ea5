/*
 * Runs the hero's status, hit points and fever, and publishes the last two through the values of
 * InGameManager. Init prepares equipment, stats and weapons before the hero appears; SetStatus
 * then picks the animation or starts the entrance or death sequence. Monster contact passes a
 * short damage lock and AddHp, which handles dodging, before CommonAddHp changes the hit points.
 * Damage taken also fills the fever, and a full gauge readies the dash button. HeroFlags shares
 * the idle, dash and fever states with these steps.
 */
#include "game/battle/hero/HeroController.h"
#include "engine/animation/Figure.h"
#include "engine/base/Numbers.h"
#include "engine/render/AfterImage.h"
#include "engine/render/Particles.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseMiniHpBar.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/controls/DashButtonController.h"
#include "game/battle/controls/VelmorVariableJoystick.h"
#include "game/battle/hero/HeroDeath.h"
#include "game/battle/hero/HeroDropItemCheckCollider.h"
#include "game/battle/hero/HeroEntrance.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/SpecialAbilities.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/HeroFlags.h"
#include "game/services/AudioHelper.h"
#include "game/services/VibrationHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/hero/SpecialAbilityTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
using namespace Engine;
using Helper::AudioHelper;
using Helper::DataHelper;
using Helper::Fx;
using Helper::HeroFlags;
using Helper::RunState;
using Helper::SpecialAbilities;
using MasterData::AbilityType;
using MasterData::GameMode;
using Special = MasterData::EquipmentSpecialAbilityType;
namespace Constants = MasterData::Constants;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(HeroController)

void HeroController::OnCreate() {
    BaseCharacter::OnCreate();
    _entrance = &Owner().Need<HeroEntrance>();
    _death = &Owner().Need<HeroDeath>();
}

void HeroController::Init(HeroManager& heroManager) {
    _heroManager = &heroManager;
    // The hero's equipment is chosen first, because the stats set by SetTotalAbility are read from
    // it.
    _equipmentViewModel->SetEquipHero(DataHelper::HeroIndex());
    SetHeroTable();
    InitCommon();
    // Must come before SetTotalAbility, which sets the range of this collider.
    heroDropItemCheckCollider->Init(*this);
    SetTotalAbility();
    weaponManager->Init(*this);
    // SetStatus ignores a status that is already set. Without this reset, a second Init of a hero
    // still in Appear would not start the entrance.
    _status = CharacterStatus::None;
    SetStatus(CharacterStatus::Appear);
    baseMiniHpBar->SetActive(false);
    InitFever();
}

// ---- status

void HeroController::SetStatus(CharacterStatus status) {
    // Once isDie is set, no further status is accepted. A repeated status is dropped too, so
    // callers may set it each step without restarting the animation.
    if (isDie || status == _status) return;
    _status = status;
    HeroFlags::Get().isHeroIdle = status == CharacterStatus::Idle;
    const bool isFever = HeroFlags::Get().isHeroFever;
    switch (status) {
        case CharacterStatus::Idle:
            return SetDirectTrigger(isFever ? "IdleFever" : "Idle");
        case CharacterStatus::Move:
            return SetDirectTrigger(isFever ? "WalkFever" : "Walk");
        case CharacterStatus::Dash:
            return SetDirectTrigger("Dash");
        case CharacterStatus::Appear:
            ResetForRun();
            return _entrance->Appear().Forget();
        case CharacterStatus::Die:
            // With isDisableDie the status still becomes Die, but the death sequence does not
            // start.
            if (!isDisableDie) _death->Die().Forget();
            return;
        default:
            return;
    }
}

void HeroController::ResetForRun() {
    SetNowFever(GetStartNowFever());
    // A run may end during the damage lock after a hit; the next one must not begin with it.
    _isEnableDamage = true;
    SetActiveGraveStoneAni(false);
}

// The entrance and the death run tasks of their own, so all three components are stopped. The
// effects are reset last, when no task can change them any more.
void HeroController::CancelSequences() {
    EndTasks();
    _entrance->EndTasks();
    _death->EndTasks();
    _skeleton->ResetEffects();
}

// A call while the ability is active changes nothing, not even its time: an ability of 5 s that is
// triggered again after 3 s still ends at 5 s.
Task<> HeroController::ActivateAbilityFor(SpecialAbility type, float value, float seconds) {
    if (SpecialAbilities::IsActiveEquipmentSpecialAbilityType(type)) co_return;
    SpecialAbilities::AddActiveEquipmentSpecialAbilityType(type, value);
    co_await Delay(seconds);
    SpecialAbilities::RemoveActiveEquipmentSpecialAbilityType(type);
}

void HeroController::StartDash(Vector3 direction) {
    // While this flag is set, CheckBodyColliderEnter ignores monsters, so the hero can dash
    // through them.
    HeroFlags::Get().isHeroDash = true;
    HeroFlags::Get().heroDashDir = direction;
    SetStatus(CharacterStatus::Dash);
}

void HeroController::EndDash() {
    HeroFlags::Get().isHeroDash = false;
    SetStatus(CharacterStatus::Idle);
}

// ---- stats

void HeroController::SetHeroTable() {
    heroTable = &TableExtension::GetHeroTableFromHeroIndex(DataHelper::HeroIndex());
    SetSkin(heroTable->SkinName);
}

void HeroController::SetTotalAbility() {
    flowHpGenerationTime.Restart();
    SetDropItemGetRange();
    SetMaxHp();
    SetMoveSpeed();
    SetHpRegenerationTime();
}

void HeroController::SetMaxHp() { InitHp(_equipmentViewModel->GetMaxHp()); }

void HeroController::SetDropItemGetRange() {
    const float base = _equipmentViewModel->GetDefaultAbilityValue(AbilityType::GetRangeRate);
    heroDropItemCheckCollider->SetRange(
        _equipmentViewModel->GetCalculateTotalAbilityValue(AbilityType::GetRangeRate, base));
}

void HeroController::SetHpRegenerationTime() {
    hpRegenerationTime = _equipmentViewModel->GetHpRegenerationTime();
}

// The bonus for low hit points goes into the calculation together with the equipment. The result
// never falls below the minimum of the table, whatever the abilities add up to.
float HeroController::GetMoveSpeed() const {
    float extra = 0;
    if (IsHalfDownHp())
        if (const auto* row =
                _equipmentViewModel->CheckEquippedGradeSpecialData(Special::HpHalfBelowThenAddSpeedRate))
            extra = row->SpecialAbilityValue;
    const float base = _equipmentViewModel->GetDefaultAbilityValue(AbilityType::SpeedRate);
    return std::max(_equipmentViewModel->GetCalculateTotalAbilityValue(AbilityType::SpeedRate, base, extra),
                    TableExtension::GetLimitMinAbility(AbilityType::SpeedRate));
}

// ---- hit points

bool HeroController::IsImmortal() const { return RunState::Get().cheatIsHeroNodie && DataHelper::IsCheat(); }

// A positive value heals and a negative one hurts. Healing also works during fever, while damage
// is dropped then and whenever the step loop is not active. Zero takes the healing path without a
// floating number.
void HeroController::AddHp(int add, bool isCri, bool, bool) {
    if (_inGameManager->isClear || isDie) return;
    if (add >= 0) {
        if (add > 0) SetFloatingDamage(add, isCri);
        return CommonAddHp(add);
    }
    if (!_heroManager->IsActiveStepLoop() || HeroFlags::Get().isHeroFever) return;
    // A dodge ends the hit here: no loss, no vibration and no fever points.
    if (_equipmentViewModel->CheckDodge()) {
        SetFloatingDamage(0, false, /*isDodge=*/true);
        return CheckSpecialAbilityForDodge();
    }
    ShowDamage(add, isCri);
    AddFever(Constants::ADD_FEVER_POINT_FOR_HERO_DAMAGE);
    // An immortal hero still shows the hit and gains fever; only the loss becomes 0.
    CommonAddHp(IsImmortal() ? 0 : add);
}

// Differs from AddHp in that area damage cannot be dodged and gives no fever points. Fever blocks
// positive values here as well.
void HeroController::AddHpForAreaDamage(int add, bool isCri) {
    if (_inGameManager->isClear || !_heroManager->IsActiveStepLoop() || HeroFlags::Get().isHeroFever) return;
    if (add >= 0) return CommonAddHp(add);
    ShowDamage(add, isCri);
    CommonAddHp(IsImmortal() ? 0 : add);
}

void HeroController::ShowDamage(int add, bool isCri) {
    SetFloatingDamage(add, isCri);
    SetHit();
    App().Get<Helper::VibrationHelper>().HitHero();
}

void HeroController::CommonAddHp(int add) {
    _nowHp = std::clamp(_nowHp + static_cast<float>(add), 0.0f, _maxHp);
    // With a maximum of 500 the floor is 100: a hit of 50 at 120 hit points leaves 100, not 70.
    if (_inGameManager->Page().IsTutorialActive())
        _nowHp = std::max(_nowHp, _maxHp / 5);  // the hero cannot be defeated during a tutorial
    baseMiniHpBar->SetHp(_nowHp);
    OnHpChanged();
}

void HeroController::OnHpChanged() { _inGameManager->values.heroHp.Set(_nowHp); }

void HeroController::CheckDie() {
    // The exact comparison works because the clamp in CommonAddHp returns exactly 0 for any larger
    // loss. On a cleared floor the hero stays alive even at 0.
    if (!_inGameManager->isClear && _nowHp == 0) SetStatus(CharacterStatus::Die);
}

// Expects a negative value. The damage lock starts before AddHp, so a hit that is dodged or
// ignored during fever also protects the hero for a moment.
void HeroController::SetDamageFromMonster(int add) {
    if (!_isEnableDamage) return;
    BodyColliderHideAndShow();
    auto raised = static_cast<float>(add);
    // Each raise builds on the one before: at a rate of 10, two raises turn -100 into -110 and
    // then -121.
    for (int i = 0; i < RunState::Get().bossModeMonsterAtkUpCount; ++i)
        raised = raised + raised * Constants::MONSTER_ATK_UP_RATE_FOR_BOSS_MODE * 0.01f;
    AddHp(Truncate(raised));
}

// Protects the hero from further damage for a moment after each hit.
void HeroController::BodyColliderHideAndShow() {
    _isEnableDamage = false;
    bodyCollider->SetActiveCollider(false);
    // A call left from an earlier hit would end the new protection too soon.
    CancelCalls(&HeroController::SetActiveBodyToBodyColliderActive);
    CallAfter(_inGameManager->gameSettingsInstaller->heroDamageTerm,
              &HeroController::SetActiveBodyToBodyColliderActive);
}

void HeroController::SetActiveBodyToBodyColliderActive() {
    _isEnableDamage = true;
    bodyCollider->SetActiveCollider(true);
    bodyCollider->SetActiveStayArmed(true);
}

void HeroController::DisableContact() {
    // Without this, a pending call from the last hit would switch the collider on again.
    CancelCalls(&HeroController::SetActiveBodyToBodyColliderActive);
    bodyCollider->SetActiveCollider(false);
    baseMiniHpBar->SetActive(false);
}

void HeroController::CheckBodyColliderEnter(BaseCharacter& monster) {
    if (isDie || HeroFlags::Get().isHeroDash) return;
    // The minus sign makes the damage a loss for AddHp.
    SetDamageFromMonster(
        -_equipmentViewModel->GetTotalDamage(static_cast<float>(monster.GetBodyAtk()), IsMaxHp()));
}

// Staying in contact is handled like a new touch; the lock in SetDamageFromMonster limits it to
// one hit per heroDamageTerm.
void HeroController::CheckBodyColliderStay(BaseCharacter& monster) { CheckBodyColliderEnter(monster); }

void HeroController::CheckSpecialAbilityForDodge() {
    const auto* recover = _equipmentViewModel->CheckEquippedGradeSpecialData(Special::DodgeThenRecoverHp);
    // The heal has to be guarded here, because ActivateAbilityFor only guards its own entry. The
    // entry carries the value 0 and serves as a mark that the cooldown is running.
    if (recover && !SpecialAbilities::IsActiveEquipmentSpecialAbilityType(Special::DodgeThenRecoverHp)) {
        AddHp(Truncate(recover->SpecialAbilityValue));
        ActivateAbilityFor(Special::DodgeThenRecoverHp, 0, recover->CoolDownTime).Forget();  // as cooldown
    }
    const auto* strengthen =
        _equipmentViewModel->CheckEquippedGradeSpecialData(Special::DodgeThenAddDamageRate);
    // Needs no such check: ActivateAbilityFor ignores a dodge while the bonus is active.
    // CoolDownTime is the duration of the bonus here.
    if (strengthen)
        ActivateAbilityFor(Special::DodgeThenAddDamageRate, strengthen->SpecialAbilityValue,
                           strengthen->CoolDownTime)
            .Forget();
}

// ---- fever

void HeroController::InitFever() {
    _maxFever = Constants::MAX_FEVER_AMOUNT;
    SetNowFever(0);
    ResetFeverTime(/*resetFeverValue=*/false);
}

void HeroController::SetNowFever(int fever) {
    _nowFever = fever;
    _inGameManager->values.fever.Set(fever);
}

// Only manual play up to the given stage starts with half a gauge; idle play and later stages
// start empty.
int HeroController::GetStartNowFever() const {
    const bool isFight = _inGameManager->Page().GetGameMode() == GameMode::Manual;
    const int stage = _playerViewModel->stageData.SelectStage;
    return isFight && stage <= Constants::START_STAGE_HAVE_FEVER_HALF ? _maxFever / 2 : 0;
}

void HeroController::AddFever(int add) {
    // Points earned during fever are lost, so the gauge cannot refill before the fever ends.
    if (HeroFlags::Get().isHeroFever) return;
    SetNowFever(std::min(_nowFever + add, _maxFever));
    if (_nowFever == _maxFever)
        if (DashButtonController* button = DashButton(); button && !button->IsReadyFever())
            button->SetReadyFever();
}

void HeroController::StartFever(bool isFromRevive) {
    HeroFlags& flags = HeroFlags::Get();
    flags.isHeroFever = true;
    flags.isHeroDash = false;
    // The short time applies only to a revive with a special start rate; any other fever lasts the
    // full time.
    const bool isShort = isFromRevive && flags.startHpRateForSpecialRevive > 0;
    flags.FEVER_TIME = isShort ? Constants::FEVER_TIME_FOR_SPECIAL_ABILITY_REVIVE : Constants::FEVER_TIME;
    AudioHelper::Play(Fx::character_fever);
    _inGameManager->Page().PlayFeverStartAni(*heroTable);
    SetFeverStatus(true);
    // A fever from a revive does not heal through this ability.
    if (isFromRevive) return;
    // The value is a percentage of the maximum: 5 with 800 hit points heals 40. AddHp accepts it
    // although the fever has begun, because it is positive.
    if (const auto* row = _equipmentViewModel->CheckEquippedGradeSpecialData(Special::FeverThenAddHpRate))
        AddHp(Truncate(_maxHp * row->SpecialAbilityValue / 100));
}

// InitFever passes false, which leaves the dash button alone; true also empties the gauge and
// tells the button that the fever is over.
void HeroController::ResetFeverTime(bool resetFeverValue) {
    if (resetFeverValue) {
        SetNowFever(0);
        if (DashButtonController* button = DashButton()) button->SetEndFeverTime();
    }
    flowFeverTime.Restart();
    HeroFlags::Get().isHeroFever = false;
    ShowFever(false);
}

void HeroController::SetFeverStatus(bool isFever) {
    ShowFever(isFever);
    // The status itself does not change, so SetStatus would not switch the animation. Only walking
    // and standing have a fever version here.
    if (_status == CharacterStatus::Move) SetDirectTrigger(isFever ? "WalkFever" : "Walk");
    if (_status == CharacterStatus::Idle) SetDirectTrigger(isFever ? "IdleFever" : "Idle");
}

void HeroController::ShowFever(bool isFever) {
    _inGameManager->values.isFever.Set(isFever);
    feverObj->SetActive(isFever);
}

// Null if the joystick or its button is absent, so callers check the result.
DashButtonController* HeroController::DashButton() const {
    const auto& joystick = _inGameManager->joystick;
    return joystick ? joystick->dashButtonController.Get() : nullptr;
}

// ---- appearance

void HeroController::SetShowHeroMeshRenderer(SceneObject& parentObj, bool isShow, bool containWeapon) {
    SetRenderersEnabled(parentObj, isShow);
    if (containWeapon) SetShowWeaponMeshRenderer(isShow);
}

void HeroController::SetShowWeaponMeshRenderer(bool isShow) {
    weaponManager->SetShowMeshRenderer(weaponManager->Owner(), isShow);
}

void HeroController::SetActiveGraveStoneAni(bool active) {
    graveStoneAni->Owner().SetActive(active);
    if (active) graveStoneAni->Play();
}

void HeroController::SetTrailing(bool isTrailing) {
    // Repeated calls stop here, so the dust appears once at the start of a trail. Without an
    // afterImage there is no dust either.
    if (!afterImage || isTrailing == afterImage->IsTrailing()) return;
    afterImage->SetTrailing(isTrailing);
    if (isTrailing)  // the dash begins with a puff of dust
        _inGameManager->CreateHitEffect(skeletonTransform->transform.Position(), "Hit_MonsterDie");
}

// ---- cheats

void HeroController::Cheat_Fever() {
    // Adding the whole maximum fills the gauge from any level, as AddFever caps the sum.
    if (DataHelper::IsCheat()) AddFever(_maxFever);
}
void HeroController::Cheat_HeroDie() {
    // Takes the normal path of damage, so a dodge, fever or the immortal cheat can still prevent
    // the loss.
    if (DataHelper::IsCheat()) AddHp(-Truncate(_nowHp));
}
}  // namespace Brisel

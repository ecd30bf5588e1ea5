/*
 * Drives the hero through a battle scene. Init ties the manager to the hero, the joystick and the
 * camera, RestartSetting puts the hero back to the start, and Play and Stop switch the step loop.
 * Each step then counts fever time and either dashes or walks, sets the status, heals and checks
 * the distance from the origin. Walk leaves its direction in the joystick fields, which
 * UpdateStatus reads, so their order matters. In idle play _isAutoMoveStop links the target search
 * to the movement of the following steps.
 */
#include "game/battle/hero/HeroManager.h"
#include <fmt/format.h>
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "engine/render/Camera.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/controls/VelmorVariableJoystick.h"
#include "game/battle/drops/BaseDropItem.h"
#include "game/battle/drops/DropItemManager.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/Nearest.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/SpecialAbilities.h"
#include "game/run/HeroFlags.h"
#include "game/tables/Constants.h"
#include "packages/logging/Log.h"
#include "packages/utility/KX_Util.h"

namespace Brisel {
using namespace Engine;
using Helper::HeroFlags;
using MasterData::GameMode;
namespace Constants = MasterData::Constants;
ENGINE_COMPONENT(HeroManager)

namespace {
constexpr const char* LOG = "HeroManager";
constexpr float AREA_DAMAGE_RATE = 0.05f, AREA_DAMAGE_INTERVAL = 1;  // share of all hit points; seconds
float StepTime() { return static_cast<float>(App().time.step); }
}  // namespace

// ---- start and end of a fight

void HeroManager::Init(HeroController& hero) {
    heroController = &hero;
    SetActiveCamera(true);
    _joystick = _inGameManager->joystick;
    // MoveHero and RestartSetting place the camera again and need its original depth.
    _inGameCameraZ = ingameCamera->GetTransform().Position().z;
    // Visible height at the depth of the field: at a distance of 10 and a field of view of 60
    // degrees it is 2 * 10 * tan(30°), about 11.5. It is only logged.
    const float height = 2 * std::abs(_inGameCameraZ) * std::tan(ingameCamera->fieldOfView / 2 * RADIANS);
    const Vector2 screen = App().device.ScreenSize();
    Log::Verbose(LOG, fmt::format("Camera H : {}, W: {}", height, height * screen.x / screen.y));
    hero.CancelSequences();
    // If the last scene was closed during a fight, its bonuses may still be active.
    Helper::SpecialAbilities::ClearActiveEquipmentSpecialAbilityTypeList();
    hero.Init(*this);
    heroMoveTransform = &hero.Owner();
    _isAutoMoveStop = true;
}

void HeroManager::Play() {
    _isAreaDamage = false;
    // Rounded up, so that even a hero with few hit points loses at least 1: 250 hit points give
    // 12.5 and thus 13.
    _areaDamageValue = Truncate(std::ceil(heroController->startHp * AREA_DAMAGE_RATE));
    Log::Verbose(LOG, fmt::format("Play heroController.startHp{}, _areaDamageValue: {}",
                                  heroController->startHp, _areaDamageValue));
    if (IsIdlePlay()) _flowFindAutoTargetTime.Restart();
    _isActiveStepLoop = true;
}

void HeroManager::Stop() {
    // Has no effect on a defeated hero, since SetStatus returns while isDie is true; the death
    // animation is kept.
    heroController->SetStatus(CharacterStatus::Idle);
    _isActiveStepLoop = false;
}

void HeroManager::ClearStage() {
    Stop();
    // Ends body contact until RestartSetting enables the collider again.
    heroController->bodyCollider->SetActiveCollider(false);
}

void HeroManager::RestartSetting() {
    heroController->CancelSequences();
    ingameCamera->GetTransform().SetPosition({0, 0, _inGameCameraZ});
    heroMoveTransform->transform.SetPosition({});
    // Must come before the calls of SetStatus, which ignore a hero whose isDie is still true.
    heroController->isDie = heroController->isDisableDie = false;
    heroController->ResetFeverTime();
    heroController->SetStatus(CharacterStatus::None);  // so that a cancelled entrance restarts
    heroController->SetStatus(CharacterStatus::Appear);
    // Restores full hit points, so a lower share for a revival has to be set with RestartHpRate
    // afterwards.
    heroController->SetTotalAbility();
    heroController->bodyCollider->SetActiveCollider(true);
    heroController->weaponManager->CheckRefreshWeapon();
    Helper::SpecialAbilities::ClearActiveEquipmentSpecialAbilityTypeList();
    _isAutoMoveStop = true;
}

void HeroManager::RestartHpRate(float hpRate) { heroController->SetHpRate(hpRate); }
void HeroManager::SetActiveCamera(bool active) { ingameCamera->SetEnabled(active); }

// ---- one step

void HeroManager::OnStep() {
    const bool isDash = HeroFlags::Get().isHeroDash;
    // A dash passes even when the loop is inactive, but the next test still stops it for a
    // defeated hero or an unfinished entrance.
    if (!heroController || (!_isActiveStepLoop && !isDash)) return;
    if (heroController->isDie || !heroController->isAppearShow) return;
    CountFever();
    heroController->SetTrailing(isDash);
    // During a dash the hero neither regenerates nor takes area damage, and his status stays as it
    // is.
    if (isDash) return Dash();
    Walk();
    UpdateStatus();
    UpdateHpGeneration();
    CheckDamageArea(heroMoveTransform->transform.Position());
}

void HeroManager::CountFever() {
    if (!HeroFlags::Get().isHeroFever) return;
    const bool isOver = heroController->flowFeverTime.Step(HeroFlags::Get().FEVER_TIME);
    // Published before the test for the end, so the last value is passed on as well.
    _inGameManager->values.feverTime.Set(heroController->flowFeverTime.Seconds());
    if (!isOver) return;
    heroController->ResetFeverTime();
    heroController->SetFeverStatus(false);
}

void HeroManager::Dash() {
    const Vector2 direction = HeroFlags::Get().heroDashDir.XY();
    MoveHero(direction * (StepTime() * Constants::HERO_DASH_SPEED));
    // A vertical dash has x = 0 and turns the hero to the right, whereas Face(0) would leave him
    // as he was.
    Face(direction.x >= 0 ? 1 : -1);
}

bool HeroManager::IsIdlePlay() const { return _inGameManager->Page().GetGameMode() == GameMode::Auto; }
bool HeroManager::IsAutoDriven() const { return IsIdlePlay() && !(_joystick && _joystick->isPress); }

void HeroManager::Walk() {
    const bool isAutoDriven = IsAutoDriven();
    // Steering by hand clears the stop, so that after the release the hero walks on towards the
    // last target until the next search decides.
    if (IsIdlePlay() && !isAutoDriven) _isAutoMoveStop = false;
    const Vector2 direction = ReadDirection(isAutoDriven);
    float speed = heroController->GetMoveSpeed();
    if (HeroFlags::Get().isHeroFever)
        speed += KX_Util::GetPercentageValue(speed, Constants::FEVER_SPEED_UP_RATE);
    const bool isStanding = isAutoDriven && _isAutoMoveStop;
    // Standing still also goes through MoveHero, with a zero offset, so the camera and the limits
    // are applied all the same.
    MoveHero(isStanding ? Vector2() : direction * (StepTime() * speed));
    Face(_joystickHorizontal);
}

// The joystick sets only the direction: the hero always moves at full speed.
Vector2 HeroManager::ReadDirection(bool isAutoDriven) {
    _joystickHorizontal = _joystick ? _joystick->Horizontal() : 0;
    _joystickVertical = _joystick ? _joystick->Vertical() : 0;
    if (!isAutoDriven) return Vector2{_joystickHorizontal, _joystickVertical}.Normalized();
    // A target at (3, 4) from the hero gives the direction (0.6, 0.8) and, unless he is stopped, a
    // horizontal value of 1.
    const Vector2 offset =
        (autoModeHeroTargetTransform->transform.Position() - heroMoveTransform->transform.Position()).XY();
    // While stopped, the value stays at that of the joystick; at 0, Face keeps the last side.
    if (!_isAutoMoveStop) _joystickHorizontal = offset.x > 0 ? 1 : -1;
    return offset.Normalized();
}

void HeroManager::MoveHero(Vector2 offset) {
    const Vector2 from = heroMoveTransform->transform.Position().XY();
    const Vector2 to = _inGameManager->characterLimit.Clamp(from + offset);
    heroMoveTransform->transform.SetPosition({to, 0});
    // The camera has limits of its own, so it can stop at an edge while the hero walks on.
    ingameCamera->GetTransform().SetPosition({_inGameManager->cameraLimit.Clamp(to), _inGameCameraZ});
}

void HeroManager::Face(float side) {
    if (side != 0)
        heroController->charRotationTransform->transform.SetLocalEulerAngles({0, side > 0 ? 0.0f : -180, 0});
}

void HeroManager::UpdateStatus() {
    // Under automatic control the joystick fields hold the side to face, not the input, so the
    // stop flag has to answer instead.
    const bool isStill =
        IsAutoDriven() ? _isAutoMoveStop : _joystickHorizontal == 0 && _joystickVertical == 0;
    heroController->SetStatus(isStill ? CharacterStatus::Idle : CharacterStatus::Move);
    if (IsIdlePlay()) UpdateCheckAutoTarget();
}

// ---- targets in idle play

void HeroManager::UpdateCheckAutoTarget() {
    // The search does not run in every step; in between, the hero keeps heading for the position
    // stored last, even if the monster has moved.
    if (!_flowFindAutoTargetTime.Every(_findAutoTargetTime)) return;
    // A monster within reach of a weapon is fought from where the hero stands, so no new target is
    // chosen.
    if (heroController->weaponManager->CheckExistMonsterInAllWeaponArea()) {
        _isAutoMoveStop = true;
        return;
    }
    const auto& monsters = _inGameManager->monsterManager->monsterList;
    // Measured from the centre of the field, so that the hero returns to it.
    const MonsterController* monster = Nearest(monsters, GetTransform().Position());
    if (monster) autoModeHeroTargetTransform->transform.SetPosition(monster->GetTransform().Position());
    // Drop items are looked for only if there is no monster. With neither, the hero stops.
    _isAutoMoveStop = !monster && !SetAutoHeroTargetDropItemPos();
}

bool HeroManager::SetAutoHeroTargetDropItemPos() {
    const auto& items = _inGameManager->dropItemManager->dropItemList;
    // Unlike monsters, items are measured from the hero himself, so he collects the closest one
    // first.
    const BaseDropItem* item = Nearest(items, heroMoveTransform->transform.Position());
    if (item) autoModeHeroTargetTransform->transform.SetPosition(item->GetTransform().Position());
    return item;
}

// ---- regeneration and area damage

void HeroManager::UpdateHpGeneration() {
    if (!heroController->flowHpGenerationTime.Every(heroController->hpRegenerationTime)) return;
    // A hero without life is about to be defeated, which fast regeneration would always prevent.
    if (heroController->GetNowHp() == 0) return;
    const float amount =
        _equipmentViewModel->GetTotalAbility(MasterData::AbilityType::HpRegenerationAmountValue);
    // The fraction is dropped: 2.9 heals 2 hit points.
    heroController->AddHp(Truncate(amount));
}

void HeroManager::CheckDamageArea(Vector3 heroPos) {
    // Stores the new state and returns the previous one. A distance of exactly damageAreaRadius
    // already counts as outside.
    const bool wasOutside = std::exchange(_isAreaDamage, damageAreaRadius <= heroPos.Length());
    if (!_isAreaDamage) return;
    // The step in which the hero crosses the border hurts at once, without asking the timer. After
    // that he is hurt once per interval: on leaving, then about 1 second later, and so on. Coming
    // back inside and leaving again hurts at once again.
    if (wasOutside && !_flowTimeForAreaDamage.Step(AREA_DAMAGE_INTERVAL)) return;
    _flowTimeForAreaDamage.Restart();
    heroController->AddHpForAreaDamage(-_areaDamageValue, false);
}
}  // namespace Brisel

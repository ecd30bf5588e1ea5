/*
 * Takes a battle through its floors: InitGame binds the page and prepares joystick, hero and
 * monsters, Play starts them, ClearStage ends the fight and ClearField removes what is left on the
 * ground. Objects are spawned through the prefab system by category and template name, and Despawn
 * hands them back to it. Work that spans several frames depends either on routines of this
 * component, which move the camera and watch the page, or on the cancellation token, which
 * CreateCTS renews only after CancelCTS.
 */
#include "game/battle/InGameManager.h"
#include "engine/base/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/controls/VelmorVariableJoystick.h"
#include "game/battle/drops/DropItemManager.h"
#include "game/battle/effects/HitEffect.h"
#include "game/battle/ground/BackGroundController.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/weapons/bullets/BaseProjectile.h"
#include "game/battle/weapons/hits/PoisoningPool.h"
#include "game/tables/Constants.h"
#include "packages/utility/PrefabSystem.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using VelmorGames::Utility::Util;
namespace Constants = MasterData::Constants;
ENGINE_COMPONENT(InGameManager)

// ---- a floor

void InGameManager::InitGame(BattlePage& page) {
    // Stop the battle when its page is destroyed: objects spawned later would belong to the next scene.
    if (!gamePage)
        StartRoutine([this] {
            if (!gamePage) Owner().SetActive(false);
            return Owner().IsActive();
        });
    // Assigned after the test above, which relies on the old value: while an earlier page still
    // exists, its watching routine goes on and no second one is started.
    gamePage = &page;
    CreateCTS();
    Helper::RunState::Get().gradeColors = gameSettingsInstaller->gradeColors;
    joystick = page.GetJoystick();
    if (joystick) joystick->InitGame(*this);
    // The joystick stays off until Play, so the hero cannot be steered while the floor is being
    // prepared.
    SetActiveJoystick(false);
    CreateHero();
    monsterManager->Init();
}

void InGameManager::CreateHero() {
    // A hero that already exists is initialised again instead of being spawned a second time.
    if (heroManager->heroController) return heroManager->Init(*heroManager->heroController);
    SceneObject& hero = LoadCharacter("Hero", *heroManager->heroParent);
    hero.SetName("Hero");
    heroManager->Init(hero.Need<HeroController>());
}

void InGameManager::Play() {
    // Reset before the managers start, because no monsters appear while it is set.
    isClear = false;
    SetActiveJoystick(true);
    heroManager->Play();
    monsterManager->Play();
}

void InGameManager::ClearStage() {
    isClear = true;
    SetActiveJoystick(false);
    if (joystick) joystick->Init();
    heroManager->ClearStage();
    monsterManager->ClearStage();
}

void InGameManager::ClearField() {
    dropItemManager->DestroyDropItemAll();
    dropItemManager->DestroyDropItemBossBoxAll();
    DestroyEtcAll();
    // Hit effects go too, since CreateHitEffect spawns them below the same parent as the bullets.
    DespawnAllBelow(*projectileParent);
}

void InGameManager::SetActiveJoystick(bool active) {
    if (!joystick) return;
    joystick->Owner().SetActive(active);
    if (active) joystick->SetShow(false);
}

// ---- cancellation

void InGameManager::CreateCTS() {
    // A source that has not been cancelled is kept, so delays that are already running and new
    // ones share a token across floors.
    if (_cts) return;
    _cts.emplace();
    _token = _cts->Token();
}

void InGameManager::CancelCTS() {
    if (!_cts) return;
    // Moved out so that a continuation which calls CreateCTS finds no source and makes a new one.
    // Were the reset to come after Cancel, it would discard that new source. The token stays the
    // cancelled one until CreateCTS runs.
    CancellationSource ended = std::move(*_cts);
    _cts.reset();  // first, because cancelled tasks continue inside Cancel
    ended.Cancel();
}

// ---- camera. cameraFovValues.x applies outside play, y during play.

void InGameManager::ResetCameraFov() { inGameCamera->fieldOfView = cameraFovValues.x; }
void InGameManager::StartCameraAni() { LerpFieldOfView(&Vector2::y, 2); }
void InGameManager::EndCameraAni() { LerpFieldOfView(&Vector2::x, 1); }

// Interpolates relative to cameraFovValues, because they change when the window is resized.
void InGameManager::LerpFieldOfView(float Vector2::*toFOV, float seconds) {
    // The start is stored as a ratio to x, which must not be zero. Say x is 60, y is 50 and the
    // view is at 60, so the ratio is 1. If a resize changes them to 66 and 55, the view halfway
    // towards y is 60.5, between 66 and 55.
    StartRoutine([this, from = inGameCamera->fieldOfView / cameraFovValues.x, toFOV, seconds,
                  counter = 0.0f]() mutable {
        counter += static_cast<float>(App().time.frameLength);
        // The last frame usually overshoots the duration; clamping makes it end exactly on the
        // target. 2.01 of 2 seconds counts as 1.
        inGameCamera->fieldOfView =
            Lerp(from * cameraFovValues.x, cameraFovValues.*toFOV, Clamp01(counter / seconds));
        return counter < seconds;
    });
}

// ---- battle objects

SceneObject& InGameManager::LoadCharacter(const std::string& name, SceneObject& parent) {
    return _prefabSystem->Spawn("Character", name, &parent);
}
SceneObject& InGameManager::LoadHeroEquipment(const std::string& name, SceneObject& parent) {
    return _prefabSystem->Spawn("Character", name, &parent);
}
SceneObject& InGameManager::LoadDropItem(const std::string& name, SceneObject& parent) {
    return _prefabSystem->Spawn("Character", name, &parent);
}
SceneObject& InGameManager::LoadFloatingDamage(const std::string& name, SceneObject& parent) {
    return _prefabSystem->Spawn("Character", name, &parent);
}
SceneObject& InGameManager::LoadProjectile(const std::string& name, SceneObject& parent) {
    return _prefabSystem->Spawn("Character", name, &parent);
}
SceneObject& InGameManager::LoadEffect(const std::string& name, SceneObject& parent) {
    return _prefabSystem->Spawn("Effect", name, &parent);
}

void InGameManager::Despawn(Ref<SceneObject> object) {
    if (object && !object->IsParked()) _prefabSystem->Despawn(object);
}

// Pooled objects leave the parent at once, all others at the end of the frame.
void InGameManager::DespawnAllBelow(const SceneObject& parent) {
    const auto& children = parent.Children();
    // Counts down because a pooled child leaves the list during the loop. Counting up, the next
    // child would move into the freed place and be skipped. With no children the condition fails
    // before the index is used.
    for (std::size_t i = children.size(); i-- > 0;) Despawn(children[i].get());
}

void InGameManager::CreateHitEffect(Vector3 pos, const std::string& hitEffectName) {
    // The name "none" stands for no effect and must not reach the prefab system as a template
    // name.
    if (hitEffectName == "none") return;
    SceneObject& effect = LoadEffect(hitEffectName, *projectileParent);
    effect.transform.SetPosition(pos);
    effect.Need<HitEffect>().Play(*this);
}

// ---- objects that no other manager tracks

void InGameManager::CreatePoisoningPool(Vector3 pos, float attackDuration, float attackDamage) {
    SceneObject& pool = LoadProjectile("PoisoningPool", *etcParent);
    pool.SetName("PoisoningPool");
    // Listed so that DestroyEtcAll can remove the pool if the field is cleared while it is still
    // there.
    etcList.emplace_back(&pool);
    pool.transform.SetPosition(pos);
    pool.Need<PoisoningPool>().Init(*this, Constants::POISION_POOL_DURATION, Constants::POISION_POOL_RADIUS,
                                    attackDuration, attackDamage);
}

void InGameManager::DestroyEtc(SceneObject& item) {
    std::erase(etcList, &item);
    Despawn(&item);
}

void InGameManager::DestroyEtcAll() {
    // The list is emptied before the first object is despawned, so a call of DestroyEtc in the
    // meantime cannot change the sequence being looped over.
    for (const auto& item : std::exchange(etcList, {})) Despawn(item);
}

void InGameManager::ClearFloatingDamageParent() {
    // The order can start from 0 again because the texts below the parent, which hold the higher
    // numbers, are destroyed as well.
    damageFloatingOrderIndex = 0;
    for (const auto& text : floatingDamageParent->Children()) text->Destroy();
}

// ---- bullets that burst out of a monster

void InGameManager::CreateSpecialEffectProjectile(BaseCharacter& monster, float damage, int projectileAmount,
                                                  const std::string& projectileName) {
    const Vector3 origin = monster.GetTransform().Position();
    const float distance = Constants::WEAPON_SPECIAL_EFFECT_PROJECTILE_DISTANCE;
    // The upper limit keeps the search for free angles finite. An amount of zero or less gives no
    // angles, and so no bullets.
    PickBurstAngles(std::min(projectileAmount, Constants::WEAPON_SPECIAL_EFFECT_PROJECTILE_MAX_AMOUNT));
    for (const int angle : _specialEffectProjectileAngleList) {
        const float radians = static_cast<float>(angle) * RADIANS;
        SceneObject& bullet = LoadProjectile(projectileName, *projectileParent);
        bullet.SetName(projectileName);
        bullet.transform.SetPosition(origin);
        // The last argument is an offset from the origin with the length of the distance: an angle
        // of 90 degrees points straight up, at about (0, distance, 0).
        bullet.Need<BaseProjectile>().Init(
            monster, Truncate(damage), Constants::WEAPON_SPECIAL_EFFECT_PROJECTILE_SPEED, distance, origin,
            {std::cos(radians) * distance, std::sin(radians) * distance, 0});
    }
}

// Picks random angles with a minimum spacing. The loop ends because the maximum number of them always fits.
void InGameManager::PickBurstAngles(int count) {
    auto& angles = _specialEffectProjectileAngleList;
    angles.clear();
    while (std::ssize(angles) < count) {
        const int angle = Util::RandomRange(1, 360);
        // With a spacing of 30, for example, a picked angle of 100 rules out 71 to 129, while 70
        // and 130 remain free.
        const bool isFree = std::none_of(angles.begin(), angles.end(), [angle](int other) {
            return std::abs(angle - other) < Constants::WEAPON_SPECIAL_EFFECT_PROJECTILE_MIN_ANGLE_SPACING;
        });
        // A rejected angle is dropped and the loop draws again, so the number of draws varies but
        // the number of angles does not.
        if (isFree) angles.push_back(angle);
    }
}
}  // namespace Brisel

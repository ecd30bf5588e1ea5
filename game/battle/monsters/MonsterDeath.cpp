/*
 * Takes a defeated monster from its fatal hit to its removal from the floor. Die gives out fever,
 * drops and parting projectiles, clears what still marks the monster, then starts DestroyAsync,
 * which pushes the body if needed, hides it and hands it to MonsterManager. SetLastHit and
 * SetKnockbackDie have to come before Die, because the drops and the push read what they store.
 * DespawnFromAllDestoryAsync is the shorter path for emptying a floor and leaves out rewards and
 * kill counts.
 */
#include "game/battle/monsters/MonsterDeath.h"
#include "engine/physics/RigidBody.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/drops/DropItemManager.h"
#include "game/battle/effects/ParticleAndDestroy.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/MirroredAim.h"
#include "game/battle/monsters/attacks/MonsterWeaponAction.h"
#include "game/battle/monsters/MonsterAbility.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/weapons/barrels/BaseWeaponProjectileMulti.h"
#include "game/player/equipment/SpecialAbilities.h"
#include "game/tables/stage/MonsterSpecialAbilityTable.h"
#include "game/tables/stage/MonsterTable.h"
#include "packages/logging/Log.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using MasterData::EquipmentSpecialAbilityType;
using MasterData::MonsterSpecialAbilityType;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(MonsterDeath)

namespace {
const std::string HIT_EFFECT = "Hit_MonsterDie", BOSS_EFFECT = "Boss_Die";
constexpr float PUSH_TIME = 0.5f;          // seconds
constexpr float BEFORE_DESPAWNING = 0.1f;  // seconds

// Logs an exception, so that the monster still disappears: otherwise it would block the floor.
template <class F>
void RunAndLogFailure(const F& part) {
    // A std::exception ends only the rest of this part, and the caller then carries on. If the
    // drops fail in Die, for example, the projectiles are skipped but the removal still starts.
    try {
        part();
    } catch (const std::exception& failure) {
        Log::Warning("MonsterController", fmt::format("DestroyAsync Exception: {}", failure.what()));
    }
}
}  // namespace

void MonsterDeath::OnCreate() {
    _monster = &Owner().Need<MonsterController>();
    _statuses = &Owner().Need<MonsterStatuses>();
    _ability = &Owner().Need<MonsterAbility>();
    _weaponAction = &Owner().Need<MonsterWeaponAction>();
    _rigidbody2D = &Owner().Need<RigidBody>();
}

// The direction and strength of the last push may stay as they are, because they are read only
// while _isKnockbackDie is set.
void MonsterDeath::Init() {
    _equipmentSpecialAbilityType = EquipmentSpecialAbilityType::None;
    _isKnockbackDie = false;
}

void MonsterDeath::SetKnockbackDie(Vector3 direction, float knockBack) {
    _isKnockbackDie = true;
    _lastDir = direction;
    _lastRealKnockBack = knockBack;
}

void MonsterDeath::Die() {
    HeroController& hero = *_inGameManager->heroManager->heroController;
    // Copied before the removal starts, so the blood appears where the monster was hit and not
    // where a push carries it.
    const Vector3 place = GetTransform().Position();
    RunAndLogFailure([&] {
        hero.AddFever(_monster->Row().FeverPoint);
        _statuses->CheckPoisoningPool();
        _monster->SetPlayAni(_monster->Row().AniNameIdle);
        _inGameManager->CreateHitEffect(_monster->GetRandomHitPos(), HIT_EFFECT);
        CreateDropItems();
        FireProjectiles();
    });
    // From here on the steps stand outside the guarded part, so they run even when a reward has
    // failed.
    _statuses->InitSpecialStatus();
    _ability->ClearSpecialAbilityBuffParent();
    _weaponAction->HideRushMark();
    DestroyAsync().Forget();
    _monster->GetMonsterManager()->CreateDieBlood(hero.GetTransform().Position(), place);
}

void MonsterDeath::CreateDropItems() {
    const bool isFight = _inGameManager->Page().GetGameMode() == MasterData::GameMode::Manual;
    // Leaves before the bonus drop as well. Idle play has no such limit.
    if (isFight && _monster->GetMonsterManager()->GetRemainTime() <= 0) return;  // the floor's time is up
    DropItemManager& drops = *_inGameManager->dropItemManager;
    if (_monster->CheckMonsterSpecialAbilityType(MonsterSpecialAbilityType::DropItemAfterDie)) {
        const auto range = _monster->MonsterSpecialAbilityTable()->RandomMinMaxValue;
        // The upper bound is exclusive, hence the + 1: a range of 2 to 4 calls RandomRange(2, 5)
        // and gives 2, 3 or 4 coins.
        const int amount = Util::RandomRange(static_cast<int>(range.min), static_cast<int>(range.max) + 1);
        for (int i = 0; i < amount; ++i) drops.CreateDropItemCoin(*_monster);
    } else {
        drops.CreateDropItem(*_monster);
    }
    // Comes on top of either branch above, so a monster that scattered coins can still leave a
    // regular drop.
    if (_equipmentSpecialAbilityType == EquipmentSpecialAbilityType::AddDropItem)
        drops.CreateDropItem(*_monster);
}

void MonsterDeath::FireProjectiles() {
    if (!_monster->CheckMonsterSpecialAbilityType(MonsterSpecialAbilityType::DieAndProjectile)) return;
    const HeroController& hero = *_inGameManager->heroManager->heroController;
    // The parent is turned towards the hero and the bullet amount is set before the aim points are
    // read below.
    AimMirrored(projectileMultiRotationParent->transform, hero.bodyCollider->GetTransform().Position());
    baseWeaponProjectileMulti->SetBulletAmount(
        static_cast<int>(_monster->MonsterSpecialAbilityTable()->Value1));
    baseWeaponProjectileMulti->Init();
    for (const auto& target : baseWeaponProjectileMulti->GetTargetTransforms())
        _weaponAction->FireProjectile(target->transform.Position());
}

// Shared by both ways of removal. The collider goes off at once, although the body may stay
// visible while it is pushed.
void MonsterDeath::MarkAsDead() {
    _monster->isDie = true;
    _monster->bodyCollider->SetActiveCollider(false);
}

Task<> MonsterDeath::DestroyAsync() {
    MarkAsDead();
    MonsterManager& manager = *_monster->GetMonsterManager();
    // The dead monster stays in monsterList until the end of this task, so it has to be marked
    // first: the search for a new target skips dying monsters.
    if (_inGameManager->Page().GetGameMode() == MasterData::GameMode::Auto &&
        manager.targetMonsterForIdleMode == _monster) {
        Log::Verbose("MonsterManager", "DestroyAsync monsterCreateIndex: {0}", _monster->createIndex);
        manager.SetTargetMonsterForIdleMode(/*targetMonsterDie=*/true);
    }
    // The push ends before the boss effect and the hiding, so the effect plays where the body
    // comes to rest. Removal takes about 0.6 seconds with a push and 0.1 without.
    if (_isKnockbackDie) co_await PushAway();
    if (_monster->IsMonsterBoss()) RunAndLogFailure([&] { ShowBossDie(); });
    Owner().SetActive(false);
    co_await Delay(BEFORE_DESPAWNING, _inGameManager->Token());
    // The kill is counted here, after the delay, and not at the moment of the hit.
    _monster->GetMonsterManager()->DestroyMonsterFromDie(_monster.Get());
}

Task<> MonsterDeath::PushAway() {
    // The strength of the hit is converted a second time here, so knockBackDieMin matters most.
    const GameSettingsInstaller& settings = *_inGameManager->gameSettingsInstaller;
    // Only the upper end is capped. With a converted value of 2, a minimum of 3 and a maximum of
    // 4, the push is min(5, 4) = 4.
    const float push = std::min(
        Helper::SpecialAbilities::GetKnockBackValueFromData(_lastRealKnockBack) + settings.knockBackDieMin,
        settings.knockBackDieMax);
    _monster->SetFreeze(false);
    _rigidbody2D->AddImpulse(_lastDir.XY() * push);
    _monster->SetKnockbackDie(PUSH_TIME).Forget();
    co_await Delay(PUSH_TIME, _inGameManager->Token());
    // Stops what is left of the impulse, so the body does not slide on after the push.
    _rigidbody2D->SetVelocity({});
}

void MonsterDeath::ShowBossDie() {
    // The effect hangs below projectileParent and not below the boss, so it keeps playing when the
    // boss is deactivated.
    SceneObject& effect = _inGameManager->LoadEffect(BOSS_EFFECT, *_inGameManager->projectileParent);
    effect.transform.SetPosition(GetTransform().Position());
    effect.Need<ParticleAndDestroy>().Play(*_inGameManager);
}

void MonsterDeath::DespawnFromAllDestoryAsync() {
    MarkAsDead();
    Owner().SetActive(false);
    // The delayed removal matters to DestroyMonsterAll, which calls this while it loops over
    // monsterList: erasing the monster at once would invalidate that loop. It ends in
    // DestroyMonster, so no kill is counted.
    DespawnAsync().Forget();
    _inGameManager->CreateHitEffect(GetTransform().Position(), HIT_EFFECT);
}

Task<> MonsterDeath::DespawnAsync() {
    co_await Delay(BEFORE_DESPAWNING, _inGameManager->Token());
    _monster->GetMonsterManager()->DestroyMonster(_monster.Get());
}
}  // namespace Brisel

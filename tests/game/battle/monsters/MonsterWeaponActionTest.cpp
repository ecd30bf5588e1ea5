/*
 * Lets monsters attack by shooting, rushing and delayed slices, and checks the timing of each
 * phase, the damage to the hero and what is left after a defeat or an error. An attack begins
 * after the weapon cooldown, so most tests first run a little over one second and then measure
 * from there. Bullets and slices are counted through the arena's monster weapon list. Monsters and
 * weapons are reused objects, which is why some tests look for effects of an earlier use.
 */
#include <gmock/gmock.h>
#include "engine/physics/RigidBody.h"
#include "game/battle/monsters/attacks/MonsterSliceDelay.h"
#include "tests/game/battle/monsters/Arena.h"
using namespace Brisel;
using namespace MasterData;
using Engine::Vector2;

namespace {
// Equal minimum and maximum cooldowns leave nothing to chance: the monster takes aim after one
// second, and the tests can count time from there.
Cells Shooter(const char* amount) {
    return {{"MoveSpeed", "1"},         {"WeaponActionType", "Shoot"}, {"MinWeaponCoolDown", "1"},
            {"MaxWeaponCoolDown", "1"}, {"WeaponSpeed", "2"},          {"FireAmount", amount},
            {"WeaponAtk", "7"}};
}
// A rush needs the hero within 4 units and runs at 300 % of the move speed, so at 2 * 3 = 6 units
// a second.
Cells Rusher() {
    return {{"MoveSpeed", "2"},         {"WeaponActionType", "Rush"}, {"MinWeaponCoolDown", "1"},
            {"MaxWeaponCoolDown", "1"}, {"RushCheckDistance", "4"},   {"RushMoveSpeedRate", "300"}};
}
std::size_t Weapons(const Arena& arena) { return arena.monsters->monsterWeaponList.size(); }
// Puts a slice into the battle without a monster. It has to be entered in the weapon list, or
// Weapons would not count it and DestroyMonsterWeaponAll would not reach it.
MonsterSliceDelay& CreateSlice(Arena& arena, float secondsUntilHit) {
    auto& object = arena.battle->LoadProjectile("MonsterSliceDelay", *arena.battle->projectileParent);
    arena.monsters->AddMonsterWeaponList(object);
    auto& slice = object.Need<MonsterSliceDelay>();
    slice.Init(secondsUntilHit, 5);
    return slice;
}
}  // namespace

TEST(MonsterShooting, StopsMonsterFromAimToRecovery) {
    struct Case {
        const char* amount;
        double blocked;  // seconds
        std::size_t bullets;
    };
    // One bullet blocks the monster for 2 s and each further one for 0.75 s more, so three take 2
    // + 2 * 0.75 = 3.5 s. With no bullets the 2 s remain. The checks come 0.1 s before and after
    // that end.
    for (const Case& one : {Case{"1", 2, 1}, {"3", 3.5, 3}, {"0", 2, 0}}) {
        Arena arena;
        arena.PlaceHero({-6, 0});
        auto& monster = arena.AddMoving(arena.AddKind(Shooter(one.amount)), {2, 0});
        arena.Run(1.05);  // it takes aim
        const Vector2 place = Arena::CentreOf(monster);
        arena.Run(one.blocked - 0.1);
        EXPECT_EQ(Weapons(arena), one.bullets) << one.amount;
        EXPECT_EQ(Arena::CentreOf(monster), place) << one.amount;
        arena.Run(0.2);
        EXPECT_NE(Arena::CentreOf(monster), place) << one.amount;
    }
}

TEST(MonsterShooting, KeepsMonsterInPlaceAfterPush) {
    Arena arena;
    arena.PlaceHero({-6, 0});
    auto& monster = arena.AddMoving(arena.AddKind(Shooter("1")), {2, 0});
    arena.Run(1.05);  // it takes aim
    const Vector2 place = Arena::CentreOf(monster);
    monster.Owner().Need<Engine::RigidBody>().SetVelocity({2, 0});
    // At 2 units a second the push could carry the monster 1.8 units in this time; hardly any of
    // it may show.
    arena.Run(0.9);
    EXPECT_NEAR(Arena::CentreOf(monster).x, place.x, 0.05f);
}

TEST(MonsterShooting, BulletFliesToHeroPositionAndDamagesHero) {
    Arena arena;
    arena.PlaceHero({-2, 0});
    arena.AddMoving(arena.AddKind(Shooter("1")), {2, 0});
    arena.Run(2.1);
    ASSERT_EQ(Weapons(arena), 1u);
    const auto bullet = arena.monsters->monsterWeaponList.front();
    EXPECT_EQ(arena.hero->GetNowHp(), arena.hero->GetMaxHp());
    // The monster walks from 2 to about 1 before it aims. The remaining 3 units take a bullet of
    // speed 2 about 1.5 s, so it must have hit by now.
    arena.Run(1.7);
    EXPECT_EQ(arena.hero->GetNowHp(), arena.hero->GetMaxHp() - 7);
    EXPECT_TRUE(bullet->IsParked());
}

TEST(MonsterShooting, IsCancelledByDefeatAndDoesNotBlockReusedMonster) {
    Arena arena;
    arena.PlaceHero({-6, 0});
    const int kind = arena.AddKind(Shooter("1"));
    auto& monster = arena.AddMoving(kind, {2, 0});
    arena.Run(1.2);
    monster.AddHp(-1000);
    // Long enough for the defeated monster to return to its pool, so that the next one of this
    // kind is the same object.
    arena.Run(0.15);
    auto& reused = arena.AddMoving(kind, {2, 0});
    ASSERT_EQ(&reused, &monster);
    // Shorter than the reused monster's own cooldown of one second, so a bullet seen here could
    // only come from the cancelled shot.
    arena.Run(0.5);
    EXPECT_EQ(Weapons(arena), 0u);
    EXPECT_LT(Arena::CentreOf(reused).x, 1.7f);  // and it moves
}

TEST(MonsterShooting, ReportsFailedBulletAndLetsMonsterMoveOn) {
    Arena arena;
    arena.PlaceHero({-6, 0});
    auto& monster = arena.AddMoving(arena.AddKind(Shooter("1")), {2, 0});
    auto& pools = arena.play.app.project.Resolve<VelmorGames::Utility::PrefabSystem>();
    // Replaced after the monster is added, so that the error strikes the bullet and not the
    // creation of the monster.
    pools.InstantiateDelegates = [](auto&&...) -> Engine::SceneObject& {
        throw std::runtime_error("no bullets");
    };
    // Covers the cooldown of one second and the two seconds for which a shot blocks, so the
    // monster must be free again even though its shot failed.
    arena.Run(3.1);
    const Vector2 place = Arena::CentreOf(monster);
    arena.Run(0.2);
    EXPECT_NE(Arena::CentreOf(monster), place);
    EXPECT_THAT(arena.play.Errors(), testing::ElementsAre(testing::HasSubstr("no bullets")));
}

TEST(MonsterRush, GoesPastWarnedPositionAndIgnoresStatusEffects) {
    Arena arena;
    arena.PlaceHero({-3, 0});
    auto& monster = arena.AddMoving(arena.AddKind(Rusher()), {0, 0});
    // Almost no speed keeps the monster 3 units from the hero during the cooldown. The real speed
    // is set before the rush, which multiplies it.
    monster.SetMoveSpeed(0.001f);  // until the cooldown is over
    arena.Run(1.05);
    const float start = Arena::CentreOf(monster).x;
    monster.SetMoveSpeed(2);
    arena.PlaceHero({-3, 5});  // after the target is fixed
    arena.Run(0.4);
    EXPECT_EQ(Arena::CentreOf(monster).x, start);
    arena.Run(0.35);
    // The rush has lasted about a quarter of a second: 6 * 0.25 = 1.5.
    EXPECT_NEAR(Arena::CentreOf(monster).x, -1.5f, 0.3);  // at 6 units a second
    // Neither status may take hold in the middle of a rush, not even one that kills at once.
    monster.SetSpecialStatus(EquipmentSpecialAbilityType::Frozen, 5, 0, 0);
    monster.SetSpecialStatus(EquipmentSpecialAbilityType::InstantDeath, 0, 0, 0);
    EXPECT_FALSE(monster.Statuses().IsSpecialStatus());
    EXPECT_FALSE(monster.IsDie());
    arena.Run(0.45);
    // The warned position was -3, and the rush carries the monster about one unit past it.
    EXPECT_NEAR(Arena::CentreOf(monster).x, -4, 0.25);
}

TEST(MonsterRush, WarningEndsIfMonsterIsDefeated) {
    Arena arena;
    arena.PlaceHero({-3, 0});
    auto& monster = arena.AddMoving(arena.AddKind(Rusher()), {0, 0});
    const auto* mark = monster.Owner().FindChild("RushMark");
    while (!mark->IsActive()) arena.Steps(1);
    EXPECT_EQ(mark->Need<Engine::Figure>().CurrentEffects().hitEffectBlend, 1);  // shows its colour
    monster.SetDamage(-1000, false, 100, {}, EquipmentSpecialAbilityType::None);
    EXPECT_TRUE(monster.Owner().IsActive());  // the body slides away
    // The mark belongs to the monster's object, which stays active for now, so the mark must be
    // hidden separately.
    EXPECT_FALSE(mark->IsActive());
}

TEST(MonsterRush, DoesNotStartOutOfRangeOrWithStatusEffect) {
    // The first hero is 5 units away, beyond the check distance of 4. The second is within it, but
    // the monster burns.
    for (const bool isHot : {false, true}) {
        Arena arena;
        arena.PlaceHero({isHot ? -3.0f : -5.0f, 0});
        auto& monster = arena.AddMoving(arena.AddKind(Rusher()), {0, 0});
        // At its usual speed of 2 the monster would come within range after half a second and
        // spoil the first case.
        monster.SetMoveSpeed(0.001f);
        if (isHot) monster.SetSpecialStatus(EquipmentSpecialAbilityType::Burn, 5, 1, 0);
        arena.Run(2);
        EXPECT_EQ(monster.GetStatus(), CharacterStatus::Move) << isHot;
    }
}

// The cooldown lies anywhere between 1 and 9 seconds, so the test waits for the slice to appear
// and measures from there. The monster stands 6 units from the hero, which shows that the slice is
// placed by the hero's position.
TEST(MonsterSlice, HitsOnceNearHeroPosition) {
    Arena arena;
    arena.PlaceHero({-2, 1});
    arena.AddMoving(arena.AddKind({{"MoveSpeed", "0.01"},
                                   {"WeaponActionType", "SliceDelay"},
                                   {"MinWeaponCoolDown", "1"},
                                   {"MaxWeaponCoolDown", "9"},
                                   {"SliceDelayDistance", "0.5"},
                                   {"SliceDelayAttackTerm", "0.8"},
                                   {"WeaponAtk", "10"}}),
                    {4, 0});
    const float full = arena.hero->GetMaxHp();
    while (Weapons(arena) == 0) arena.Steps(1);
    const Vector2 slice = arena.monsters->monsterWeaponList.front()->transform.Position().XY();
    EXPECT_LE(std::abs(slice.x + 2), 0.5f);
    EXPECT_LE(std::abs(slice.y - 1), 0.5f);
    // The hit is due 0.8 s after the slice appears: no damage at 0.75 s, 10 at 1.15 s, and by 1.45
    // s the slice is gone without a second hit.
    arena.Run(0.75);
    EXPECT_EQ(arena.hero->GetNowHp(), full);
    arena.Run(0.4);
    EXPECT_EQ(arena.hero->GetNowHp(), full - 10);
    arena.Run(0.3);
    EXPECT_EQ(Weapons(arena), 0u);
    EXPECT_EQ(arena.hero->GetNowHp(), full - 10);
}

TEST(MonsterSlice, IsNotRemovedByTimerOfEarlierUse) {
    Arena arena;
    const auto& first = CreateSlice(arena, 1);
    arena.Run(1.2);  // it has hit and will be removed soon
    arena.monsters->DestroyMonsterWeaponAll();
    ASSERT_EQ(&CreateSlice(arena, 1), &first);
    // The second use is still waiting for its hit at 1 s, whereas a removal left over from the
    // first use would fall into this time.
    arena.Run(0.8);
    EXPECT_EQ(Weapons(arena), 1u);
}

TEST(MonsterSlice, CompletesWarningHalfSecondBeforeHit) {
    Arena arena;
    const Engine::SceneObject& warning = *CreateSlice(arena, 2).Owner().Find("Warning");
    const auto progress = [&] { return warning.Need<Engine::Animator>().Now().time; };
    // For a hit at 2 s the warning must be complete at 1.5 s. It is sampled at 1.4 and 1.55 s, and
    // its disappearance at 1.95 and 2.05 s.
    arena.Run(1.4);
    EXPECT_LT(progress(), 1);
    arena.Run(0.15);
    EXPECT_EQ(progress(), 1);
    arena.Run(0.4);
    EXPECT_TRUE(warning.IsActive());
    arena.Run(0.1);
    EXPECT_FALSE(warning.IsActive());
}

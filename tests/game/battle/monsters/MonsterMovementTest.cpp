/*
 * Moves monsters through a simulated battle and checks how far and in which direction they go:
 * towards the hero, away from it, to random targets, under status effects and while the hero is
 * defeated. A test builds its own Arena, adds a monster from table cells or a known boss, advances
 * the time by steps or seconds and compares centre positions. Expected distances are speed times
 * time, so start positions and speeds are chosen to make the right behaviour differ clearly from
 * the wrong one.
 */
#include <gmock/gmock.h>
#include "engine/animation/Animator.h"
#include "tests/game/battle/monsters/Arena.h"
using namespace Brisel;
using namespace MasterData;
using Ability = EquipmentSpecialAbilityType;
using Engine::Vector2;

namespace {
// Must equal the time that one arena step advances, because the expected distances are computed as
// speed times STEP.
constexpr float STEP = 1 / 60.0f;

// Really advances the arena, so repeated calls measure successive steps. The result is a length
// without direction.
float DistanceInOneStep(Arena& arena, MonsterController& monster) {
    const Vector2 before = Arena::CentreOf(monster);
    arena.Steps(1);
    return Engine::Distance(before, Arena::CentreOf(monster));
}
std::string Clip(const MonsterController& monster) {
    return monster.skeletonTransform->Need<Engine::Animator>().StateName();
}
}  // namespace

TEST(MonsterMovement, FollowsHeroUntilClose) {
    struct Case {
        float distance;
        const char* speed;
        float moved;
    };
    // At speed 2 a step covers 2/60, about 0.033. At 0.1 from the hero the monster is close enough
    // and stays. At speed 30 a step could cover 0.5, but only 0.2 is left, so it must end at the
    // hero and not beyond.
    for (const Case& one : {Case{3, "2", 2 * STEP}, {0.1f, "2", 0}, {0.2f, "30", 0.2f}}) {
        Arena arena;
        arena.PlaceHero({0, 0});
        auto& monster = arena.AddMoving(arena.AddKind({{"MoveSpeed", one.speed}}), {one.distance, 0});
        EXPECT_NEAR(DistanceInOneStep(arena, monster), one.moved, 0.001) << one.distance;
    }
}

TEST(MonsterMovement, IsSlowedByFrozenAndSlowDownAndStoppedByLightning) {
    Arena arena;
    auto& monster = arena.AddMoving(arena.AddKind({{"MoveSpeed", "2"}}), {5, 0});
    monster.SetSpecialStatus(Ability::Frozen, 9, 0, 0);
    // The factors multiply while both statuses are in force: Frozen leaves 30 % of speed 2, which
    // is 0.6, and SlowDown leaves 60 % of that, 0.36.
    EXPECT_NEAR(DistanceInOneStep(arena, monster), 0.6f * STEP, 1e-4);
    monster.SetSpecialStatus(Ability::SlowDown, 9, 0, 0);
    EXPECT_NEAR(DistanceInOneStep(arena, monster), 0.36f * STEP, 1e-4);
    monster.SetSpecialStatus(Ability::Lightning, 9, 0, 0);
    EXPECT_EQ(DistanceInOneStep(arena, monster), 0);
}

TEST(MonsterMovement, KeepsPreferredDistanceToHero) {
    struct Case {
        float distance, moved;  // movement away from the hero in one step
        const char* clip;
    };
    // Around the preferred distance of 3, the monster backs off at 2.9, stands at 3.1 and returns
    // at 3.4, where the movement is negative.
    for (const Case& one : {Case{2.9f, STEP, "Move"}, {3.1f, 0, "Idle"}, {3.4f, -STEP, "Move"}}) {
        Arena arena;
        arena.PlaceHero({0, 0});
        const int kind =
            arena.AddKind({{"MoveSpeed", "1"}, {"MonsterMoveType", "Escape"}, {"EscapeDistance", "3"}});
        auto& monster = arena.Add(kind, {one.distance, 0});
        arena.Run(0.5);
        // The monster may have moved in the half second before, so it is put back to make the
        // distance exact for the measured step.
        monster.GetTransform().SetPosition({one.distance, 0});
        monster.SetMoveSpeed();  // checks the distance again at once
        monster.SetMoveSpeed(1);
        arena.Steps(1);
        EXPECT_NEAR(Arena::CentreOf(monster).x - one.distance, one.moved, 1e-4) << one.distance;
        EXPECT_EQ(Clip(monster), one.clip) << one.distance;
    }
}

TEST(MonsterMovement, PausesAtPreferredDistanceEvenIfHeroApproaches) {
    Arena arena;
    arena.PlaceHero({0, 0});
    const int kind =
        arena.AddKind({{"MoveSpeed", "1"}, {"MonsterMoveType", "Escape"}, {"EscapeDistance", "3"}});
    auto& monster = arena.AddMoving(kind, {3.1f, 0});
    // One step is enough to start the pause at 3.1. The hero then comes within 2.1, yet the
    // monster must stay for 0.4 s more. As 0.2 units take 0.2 s at speed 1, the pause has to end
    // by about 0.7 s.
    arena.Steps(1);
    arena.PlaceHero({1, 0});
    arena.Run(0.4);
    EXPECT_NEAR(Arena::CentreOf(monster).x, 3.1f, 0.02);
    arena.Run(0.5);
    EXPECT_GT(Arena::CentreOf(monster).x, 3.3f);
}

TEST(MonsterMovement, SelectsNewRandomTargetAfterTimeout) {
    Arena arena;
    const int kind = arena.AddKind({{"MoveSpeed", "0.1"}, {"MonsterMoveType", "Random"}});
    arena.PlaceHero({0, -8});
    auto& monster = arena.AddMoving(kind, {0, 0});
    // Prescribed after the monster is added, so that its creation cannot use up these numbers. At
    // speed 0.1 the target at 5 is 50 s away, so the timeout, not an arrival, must turn the
    // monster round.
    arena.play.app.random.Prescribe({5, 0, -5, 0});  // first to the right, then to the left
    arena.Run(4.9);
    const float farthest = Arena::CentreOf(monster).x;
    EXPECT_GT(farthest, 0.4f);
    arena.Run(3);
    EXPECT_LT(Arena::CentreOf(monster).x, farthest - 0.1f);
}

TEST(MonsterMovement, BringsBossBackIntoItsArea) {
    for (const float heroPlace : {7.0f, 4.65f}) {  // too near; at the preferred distance
        Arena arena;
        // Monsters stand still while the hero is defeated, so the hero has to survive the four
        // seconds.
        arena.hero->isDisableDie = true;
        arena.PlaceHero({heroPlace, 0});
        auto& boss = arena.AddMoving(GRAMOPHONE, {8.8f, 0});
        // The boss is 1.8 from the hero in the first case and would flee outwards; in the second
        // it is 4.15 away and would pause. Both must yield to the return into the area.
        boss.SetMoveType(MonsterMoveType::Escape, 4);
        arena.Run(4);
        EXPECT_LT(std::abs(Arena::CentreOf(boss).x), 8.5f) << heroPlace;
    }
}

TEST(MonsterMovement, EndsPauseOfBossIfMoveTypeChanges) {
    Arena arena;
    arena.PlaceHero({0, 0});
    auto& boss = arena.AddMoving(GRAMOPHONE, {4.15f, 0});
    boss.SetMoveType(MonsterMoveType::Escape, 4);
    arena.Run(0.4);
    EXPECT_EQ(Arena::CentreOf(boss).x, 4.15f);
    // The boss is still in its pause at 4.15, just over the distance of 4. The new type must end
    // it early enough to cover 0.65 units within a second.
    boss.SetMoveType(MonsterMoveType::Follow, 0);
    arena.Run(1);
    EXPECT_LT(Arena::CentreOf(boss).x, 3.5f);
}

TEST(MonsterMovement, StopsWithStatusEffectsWhileHeroIsDefeated) {
    Arena arena;
    auto& monster = arena.AddMoving(arena.AddKind({{"MoveSpeed", "1"}}), {5, 0});
    monster.SetSpecialStatus(Ability::Burn, 5, 3, 0);
    arena.hero->isDie = true;
    const float hp = monster.GetNowHp();
    const Vector2 place = Arena::CentreOf(monster);
    arena.Run(2);
    EXPECT_EQ(Arena::CentreOf(monster), place);
    EXPECT_EQ(monster.GetNowHp(), hp);
    arena.hero->isDie = false;
    // The burn was set before the defeat and costs hit points again afterwards, so it is suspended
    // with the movement and not dropped.
    arena.monsters->MoveAllMonsterForHeroRevive();
    arena.Run(1);
    EXPECT_NE(Arena::CentreOf(monster), place);
    EXPECT_LT(monster.GetNowHp(), hp);
}

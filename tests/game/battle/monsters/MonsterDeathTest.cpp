/*
 * Checks what the defeat of a monster leaves behind: drops, fever points and kills, and that it is
 * removed even if its last ability cannot work. The hero stands far away where drops are counted.
 * Drops are checked directly after the fatal hit, whereas removal from the monster list needs a
 * short run.
 */
#include <gmock/gmock.h>
#include "tests/game/battle/monsters/Arena.h"
using namespace Brisel;
using namespace MasterData;
using Ability = EquipmentSpecialAbilityType;
using testing::IsEmpty;
using testing::SizeIs;

TEST(MonsterDeath, DropsItemUnlessTimeIsUp) {
    struct Case {
        GameMode mode;
        float remainTime;
        Ability lastHit;
        std::size_t drops;
    };
    // Time that is up prevents the drop only in manual mode. AddDropItem as the last hit adds a
    // second item.
    const Case cases[] = {{GameMode::Manual, 9, Ability::None, 1},
                          {GameMode::Manual, 9, Ability::AddDropItem, 2},
                          {GameMode::Manual, 0, Ability::None, 0},
                          {GameMode::Auto, 0, Ability::None, 1}};
    for (const Case& one : cases) {
        Arena arena(Arena::STAGE, one.mode);
        arena.page->remainTime = one.remainTime;
        arena.PlaceHero({-8, 0});
        auto& monster = arena.Add(arena.AddKind({{"FeverPoint", "4"}}), {5, 0});
        const int fever = arena.hero->GetNowFever();
        monster.SetDamage(-1000, false, 0, {}, one.lastHit);
        EXPECT_THAT(arena.drops->dropItemList, SizeIs(one.drops));
        // The fever points are granted even if nothing drops.
        EXPECT_EQ(arena.hero->GetNowFever(), fever + 4);
    }
}

TEST(MonsterDeath, DropsSeveralCoinsWithDropItemAfterDie) {
    Arena arena;
    arena.PlaceHero({-8, 0});
    const int tin =
        arena.AddKind({}, {{"MonsterSpecialAbilityType", "DropItemAfterDie"}, {"RandomMinMaxValue", "2|4"}});
    std::set<std::size_t> counts;
    for (int i = 0; i < 40; ++i) {
        // Without this the count would include the coins of earlier monsters.
        arena.drops->DestroyDropItemAll();
        arena.Add(tin, {5, 0}).AddHp(-1000);
        counts.insert(arena.drops->dropItemList.size());
        arena.Steps(10);
    }
    // Both ends of the range occur. The set is sorted, so the order here is fixed.
    EXPECT_THAT(counts, testing::ElementsAre(2, 3, 4));
}

TEST(MonsterDeath, CompletesEvenIfBulletsFail) {
    Arena arena;
    // The template of the bell has no aim points for bullets.
    auto& bell = arena.Add(
        arena.AddKind({}, {{"MonsterSpecialAbilityType", "DieAndProjectile"}, {"Value1", "5"}}), {5, 0});
    bell.AddHp(-1000);
    arena.Run(0.2);
    EXPECT_THAT(arena.monsters->monsterList, IsEmpty());
    // The monster has left the list but its object is parked, so the reference can still be read.
    EXPECT_TRUE(bell.Owner().IsParked());
}

TEST(MonsterDeath, BringsNoDropsOrKillsWhenFloorEnds) {
    Arena arena;
    for (int i = 0; i < 3; ++i) arena.Add(arena.AddKind(), {static_cast<float>(i), 5});
    // The monsters disappear without being defeated, so they neither drop anything nor count as
    // kills.
    arena.battle->ClearStage();
    arena.Run(0.2);
    EXPECT_THAT(arena.monsters->monsterList, IsEmpty());
    EXPECT_THAT(arena.drops->dropItemList, IsEmpty());
    EXPECT_EQ(Helper::RunState::Get().counters.monsterNormalKillAmount, 0);
}

/*
 * Checks what a monster gets when it enters the battle: hit points and body damage computed from
 * its own row and the stage's rates, its colour, later damage bonuses and the jump of a summoned
 * monster. Stage cells go into the Arena's constructor and monster cells into AddKind, so both
 * must be chosen before the monster is added.
 */
#include <gmock/gmock.h>
#include "engine/animation/Figure.h"
#include "tests/game/battle/monsters/Arena.h"
using namespace Brisel;
using namespace MasterData;

TEST(MonsterSetUp, ComputesStatsFromMonsterAndStageTables) {
    struct Case {
        Cells stage, row;
        float hp;
        int atk;
    };
    // Hit points lose their fraction, 99.9 becoming 99, while damage is rounded: 25 * 1.1 = 27.5
    // gives 28.
    const Case cases[] = {
        {{{"MonsterHpUpRate", "15"}}, {{"Hp", "100"}}, 115, 0},
        {{}, {{"Hp", "99.9"}}, 99, 0},
        {{{"MonsterBodyAtkUpRate", "10"}}, {{"AtkBody", "25"}}, 100, 28},
        {{{"MonsterBodyAtkUpRate", "6"}}, {{"AtkBody", "25"}}, 100, 26},  // 26.5, rounded to even
    };
    for (const Case& one : cases) {
        Arena arena(Arena::STAGE, GameMode::Manual, one.stage);
        auto& monster = arena.Add(arena.AddKind(one.row), {3, 3});
        EXPECT_EQ(monster.GetMaxHp(), one.hp);
        EXPECT_EQ(monster.GetBodyAtk(), one.atk);
        EXPECT_THAT(arena.play.Errors(), testing::IsEmpty());
    }
}

TEST(MonsterSetUp, UsesSeparateStageRatesForBosses) {
    // The ordinary rate of 900 would give ten times the hit points, so using it for a boss by
    // mistake could not go unnoticed.
    Arena arena(
        Arena::STAGE, GameMode::Manual,
        {{"BossMonsterHpUpRate", "50"}, {"BossMonsterBodyAtkUpRate", "100"}, {"MonsterHpUpRate", "900"}});
    auto& boss = arena.Add(TRAIN, {0, 4});
    EXPECT_EQ(boss.GetMaxHp(), boss.Row().Hp * 1.5f);
    EXPECT_EQ(boss.GetBodyAtk(), boss.Row().AtkBody * 2);
}

TEST(MonsterSetUp, ReportsInvalidColourAndKeepsDrawnOne) {
    // The first colour has five digits and cannot be read; the error must name this one alone.
    Arena arena(Arena::STAGE, GameMode::Manual, {{"MonsterBodyColor", "B2F0C|FFE795"}});
    const auto& figure = *arena.Add(arena.AddKind(), {3, 3}).Owner().GetBelow<Engine::Figure>();
    EXPECT_EQ(figure.SlotColor("Body"), Engine::Color());
    EXPECT_THAT(arena.play.Errors(),
                testing::ElementsAre("[E] [KX_Util] GetColorWithColorCode colorCode: B2F0C"));
}

TEST(MonsterSetUp, AddsAuraAndBossModeBonusesToDamage) {
    Arena arena;
    auto& monster = arena.Add(arena.AddKind({{"AtkBody", "20"}}), {3, 3});
    monster.SetActiveMonsterSpecialEffect(MonsterSpecialAbilityType::MagicPower, true, 50);
    Helper::RunState::Get().bossModeMonsterAtkUpCount = 2;
    // The aura adds 50 %, then each of the two boss mode counts adds 10 % to the result so far,
    // and the fraction of 36.3 is lost.
    EXPECT_EQ(monster.GetBodyAtk(), 36);  // 20, 30, 33, 36.3
    monster.SetActiveMonsterSpecialEffect(MonsterSpecialAbilityType::MagicPower, false, 0);
    Helper::RunState::Get().bossModeMonsterAtkUpCount = 0;
    EXPECT_EQ(monster.GetBodyAtk(), 20);
}

TEST(MonsterSetUp, SummonedMonsterJumpsAsideAndWaits) {
    Arena arena;
    arena.PlaceHero({0, -8});
    arena.monsters->CreateWaveMonster(arena.AddKind({{"MoveSpeed", "1"}}), {2, 2}, true);
    auto& monster = *arena.monsters->monsterList.back();
    // The jump ends one unit away, level with or above the start. The monster then waits until at
    // least 0.97 s before it walks down to the hero.
    arena.Run(0.52);
    const auto landing = Arena::CentreOf(monster);
    EXPECT_NEAR(Engine::Distance(landing, {2, 2}), 1, 0.01);
    EXPECT_GE(landing.y, 2 - 0.01);
    arena.Run(0.45);
    EXPECT_NEAR(Engine::Distance(Arena::CentreOf(monster), landing), 0, 0.01);
    arena.Run(0.3);
    EXPECT_LT(Arena::CentreOf(monster).y, landing.y - 0.1);
}

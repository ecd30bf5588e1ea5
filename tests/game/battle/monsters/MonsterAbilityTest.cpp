/*
 * Checks the special abilities of monsters in a real battle. Each test builds its own Arena, adds
 * a kind of monster whose table cells select one ability, lets time pass and compares hit points,
 * status, speed or the lists of the monster manager. Kinds have 100 hit points unless a cell says
 * otherwise. Many checks come in pairs just before and just after the expected moment, so changing
 * one delay shifts all later ones in the same test.
 */
#include <gmock/gmock.h>
#include "tests/game/battle/monsters/Arena.h"
using namespace Brisel;
using namespace MasterData;
using Engine::Vector2;
using testing::SizeIs;

TEST(MonsterAbilities, AbsoluteDefenceStartsAtHitPointLimit) {
    Arena arena;
    auto& monster =
        arena.AddMoving(arena.AddKind({{"MoveSpeed", "1"}},
                                      {{"MonsterSpecialAbilityType", "AbsoluteDefence"}, {"Value1", "30"}}),
                        {6, 0});
    // This leaves 31, one above the limit in Value1; the next point reaches 30 exactly and starts
    // the defence.
    monster.AddHp(-69);
    EXPECT_EQ(monster.GetStatus(), CharacterStatus::Move);
    monster.AddHp(-1);
    EXPECT_EQ(monster.GetStatus(), CharacterStatus::Attack);
    const Vector2 place = Arena::CentreOf(monster);
    // The push of 300 must not move the monster, but the damage still counts: 30 - 10 = 20.
    monster.SetDamage(-10, false, 300, {}, EquipmentSpecialAbilityType::None);
    arena.Run(1);
    EXPECT_EQ(Arena::CentreOf(monster), place);
    EXPECT_EQ(monster.GetNowHp(), 20);
}

TEST(MonsterAbilities, AbsoluteDefenceLastsIfStartedBeforeFirstMove) {
    Arena arena;
    auto& monster =
        arena.Add(arena.AddKind({{"MoveSpeed", "1"}},
                                {{"MonsterSpecialAbilityType", "AbsoluteDefence"}, {"Value1", "30"}}),
                  {6, 0});
    // Shorter than the 0.5 s that AddMoving waits, so the hit comes before the first move. That
    // move must not end the defence.
    arena.Run(0.2);
    monster.AddHp(-80);
    arena.Run(1.5);
    EXPECT_EQ(Arena::CentreOf(monster), Vector2(6, 0));
    EXPECT_EQ(monster.GetStatus(), CharacterStatus::Attack);
}

TEST(MonsterAbilities, IncreaseSpeedStopsAtDoubleSpeed) {
    Arena arena;
    auto& monster = arena.AddMoving(
        arena.AddKind({{"MoveSpeed", "0.01"}},
                      {{"MonsterSpecialAbilityType", "IncreaseSpeed"}, {"Value1", "1"}, {"Value2", "20"}}),
        {6, 0});
    // Three increases by 20 % of the original speed: 0.01 + 3 * 0.002 = 0.016. They do not
    // compound, which would give 0.01728. The fifth reaches the double speed, and the later ones
    // change nothing.
    arena.Run(3.02);
    EXPECT_NEAR(monster.GetMoveSpeed(), 0.016, 1e-5);
    arena.Run(7);
    EXPECT_NEAR(monster.GetMoveSpeed(), 0.02, 1e-5);
}

TEST(MonsterAbilities, MagicHealHealsOthersInPulses) {
    Arena arena;
    const int kind = arena.AddKind();
    // The floor determines the strength of the healing: 3 + 2 * 7 = 17 for each pulse, so 50
    // becomes 67 and then 84. The Arena selects its own stage when it is built, so this must
    // follow.
    arena.player->SetSelectStage(7);
    auto& box = arena.Add(
        arena.AddKind(
            {{"PrefabName", "Monster_MusicBox"}},
            {{"MonsterSpecialAbilityType", "MagicHeal"}, {"Value1", "2"}, {"RandomMinMaxValue", "1|1"}}),
        {4, 0});
    // This one is 1.5 units from the box and is healed; the other is 3 units away and is not. The
    // box does not heal itself.
    auto& near = arena.Add(kind, {5.5f, 0});
    auto& far = arena.Add(kind, {4, 3});
    for (auto* monster : {&box, &near, &far}) monster->AddHp(-50);
    arena.Run(0.9);
    EXPECT_EQ(near.GetNowHp(), 50);  // no pulse yet
    arena.Run(0.3);
    EXPECT_EQ(near.GetNowHp(), 67);  // by 3, and 2 for each floor
    arena.Run(1.1);
    EXPECT_EQ(near.GetNowHp(), 84);
    EXPECT_EQ(box.GetNowHp(), 50);
    EXPECT_EQ(far.GetNowHp(), 50);
}

TEST(MonsterAbilities, MagicPowerStrengthensMonstersInside) {
    Arena arena;
    const int lantern =
        arena.AddKind({{"PrefabName", "Monster_Lantern"}, {"AtkBody", "10"}},
                      {{"MonsterSpecialAbilityType", "MagicPower"}, {"Value1", "2"}, {"Value2", "50"}});
    auto& first = arena.Add(lantern, {3, 0});
    auto& second = arena.Add(lantern, {6, 0});
    // It stands 1.5 units from both lanterns. Its attack rises by the 50 % of Value2 to 15, not to
    // 20, because auras do not add up. The lantern itself stays at 10.
    auto& neighbour = arena.Add(arena.AddKind({{"AtkBody", "10"}}), {4.5f, 0});
    arena.Steps(2);
    EXPECT_EQ(neighbour.GetBodyAtk(), 15);
    EXPECT_EQ(first.GetBodyAtk(), 10);
    // Only the first lantern is still near, so its defeat below must end the effect.
    second.GetTransform().SetPosition({6, 8});
    arena.Steps(2);
    EXPECT_EQ(neighbour.GetBodyAtk(), 15);  // one aura is enough
    first.AddHp(-1000);
    arena.Run(0.2);
    EXPECT_EQ(neighbour.GetBodyAtk(), 10);
}

TEST(MonsterAbilities, MonsterCreatorSummonsOthersEvenIfDefeated) {
    for (const bool isDefeated : {false, true}) {
        Arena arena;
        arena.PlaceHero({0, -8});
        const int summoned = arena.AddKind();
        auto& cuckoo = arena.AddMoving(
            arena.AddKind({{"MoveSpeed", "0.1"}}, {{"MonsterSpecialAbilityType", "MonsterCreatorA"},
                                                   {"Value1", "2"},
                                                   {"Value2", "3"},
                                                   {"Value3", std::to_string(summoned)}}),
            {0, 0});
        // The first summoned monster comes between 2.9 and 3.1 s, and all three of Value2 have
        // come by 4.2 s.
        arena.Run(2.9);
        EXPECT_THAT(arena.monsters->monsterList, SizeIs(1));
        arena.Run(0.2);
        EXPECT_THAT(arena.monsters->monsterList, SizeIs(2));
        if (isDefeated) cuckoo.AddHp(-1000);
        arena.Run(1.1);
        // The list holds the cuckoo and three others. If it was defeated after the first one, it
        // has left the list, but the remaining two still came.
        EXPECT_THAT(arena.monsters->monsterList, SizeIs(isDefeated ? 3 : 4));
        if (isDefeated) continue;
        arena.Run(2.2);  // it has walked for less than two seconds since
        EXPECT_EQ(cuckoo.GetStatus(), CharacterStatus::Move);
        arena.Run(0.3);
        EXPECT_EQ(cuckoo.GetStatus(), CharacterStatus::Idle);
    }
}

TEST(MonsterAbilities, CrashAndDieDefeatsMonsterOnContact) {
    Arena arena;
    auto& egg = arena.AddMoving(arena.AddKind({{"MoveSpeed", "1"}, {"AtkBody", "12"}},
                                              {{"MonsterSpecialAbilityType", "CrashAndDie"}}),
                                {2, 0});
    // The contact is made by moving the hero next to the monster, so two frames are enough.
    arena.PlaceHero({1.6f, 0});
    arena.Steps(2);
    EXPECT_TRUE(egg.IsDie());
    // The monster's body attack counts although the contact defeats it.
    EXPECT_EQ(arena.hero->GetNowHp(), arena.hero->GetMaxHp() - 12);
}

TEST(MonsterAbilities, DieAndProjectileFiresBulletsAtHero) {
    Arena arena;
    arena.PlaceHero({-4, 0});
    auto& globe =
        arena.Add(arena.AddKind({{"PrefabName", "Monster_Globe"}, {"WeaponSpeed", "3"}, {"WeaponAtk", "9"}},
                                {{"MonsterSpecialAbilityType", "DieAndProjectile"}, {"Value1", "5"}}),
                  {0, 0});
    globe.AddHp(-1000);
    // The bullets exist as soon as the hit points reach zero, without another frame.
    ASSERT_THAT(arena.monsters->monsterWeaponList, SizeIs(5));
    arena.Run(1);
    // All bullets fly towards the hero on the left. At a speed of 3 they cover about 3 units in
    // this second; the bound leaves room for their spread.
    for (const auto& flake : arena.monsters->monsterWeaponList)
        EXPECT_LT(flake->transform.Position().x, -1.5f);
    arena.Run(0.4);
    // The hero loses the damage of a single bullet although five were fired.
    EXPECT_EQ(arena.hero->GetNowHp(), arena.hero->GetMaxHp() - 9);
}

/*
 * Each test sets a boss against a hero in a Duel and counts the attacks that are in play after a
 * given time. The boss's hit points decide its pattern, so SetHpRate() is the way to reach later
 * ones. Attacks are found in monsters->monsterWeaponList by the component they carry. Run() takes
 * seconds and Steps() single steps of 1/60 s; loops of Steps(1) wait for events whose time is not
 * fixed. The last test plays long fights with a careful and a careless player and compares how
 * often each is hit.
 */
#include <gmock/gmock.h>
#include "engine/animation/Animator.h"
#include "game/battle/bosses/BaseMonsterBoss.h"
#include "game/battle/monsters/attacks/MonsterCircleDelay.h"
#include "game/battle/monsters/attacks/MonsterMovingSliceDelay.h"
#include "game/battle/monsters/attacks/MonsterSliceDelay.h"
#include "game/battle/weapons/bullets/BaseProjectile.h"
#include "tests/game/battle/bosses/Dodger.h"
using namespace Brisel;
using namespace MasterData;
using Engine::Vector2;

namespace {
constexpr Vector2 HERO{0, -4};

// One boss with 1000 hit points, near the centre of the field and above the hero.
struct Duel : Arena {
    MonsterController& boss;
    explicit Duel(int monsterIndex)
        : Arena(STAGE, GameMode::Manual, {{"BossMonsterHpUpRate", "900"}}), boss(Add(monsterIndex, {0, 1})) {
        // The hero has to survive long attacks; a test that needs him to fall clears this flag
        // first.
        hero->isDisableDie = true;
        PlaceHero(HERO);
    }
    // One percent is 10 of the 1000 hit points, and only the difference is added: going from 60 to
    // 59.9 percent takes 1 point, going from 29 to 40 adds 110. A rate of 0 defeats the boss.
    void SetHpRate(float percent) { boss.AddHp(static_cast<int>(percent * 10 - boss.GetNowHp())); }
    MonsterBossPatternType Pattern() { return boss.Owner().Need<BaseMonsterBoss>().Pattern(); }

    template <class Attack>
    std::vector<Vector2> Places() const {
        // Collects the positions of those objects in play that carry the given component, in the
        // order of the list. Other kinds of attack are skipped.
        std::vector<Vector2> places;
        for (const auto& weapon : monsters->monsterWeaponList)
            if (weapon->Get<Attack>()) places.push_back(weapon->transform.Position().XY());
        return places;
    }
    template <class Attack>
    std::size_t Count() const {
        return Places<Attack>().size();
    }
};
}  // namespace

TEST(Bosses, ChangePatternWithHitPoints) {
    using enum MonsterBossPatternType;
    struct Case {
        int monsterIndex;
        std::vector<std::pair<float, MonsterBossPatternType>> patterns;  // by percent of hit points
    };
    // The rates of a case are applied to the same boss one after the other, so their order
    // matters. The train returns to its second pattern when healed to 40 percent, while the
    // gramophone stays in its second even at 90. The boiler jumps from the first straight to the
    // third.
    const Case cases[] = {
        {TRAIN, {{60, Pattern_1}, {59.9f, Pattern_2}, {30, Pattern_2}, {29, Pattern_3}, {40, Pattern_2}}},
        {GRAMOPHONE, {{50, Pattern_1}, {49, Pattern_2}, {90, Pattern_2}}},
        {BOILER, {{61, Pattern_1}, {20, Pattern_3}}},
        {CLOCK, {{75, Pattern_1}, {74, Pattern_2}, {49, Pattern_3}, {24, Pattern_4}}},
        {CASTLE, {{50, Pattern_1}, {1, Pattern_2}}},
        {BASKET, {{50, Pattern_1}, {49, Pattern_2}}}};
    for (const Case& one : cases) {
        Duel duel(one.monsterIndex);
        for (const auto& [hpRate, pattern] : one.patterns) {
            duel.SetHpRate(hpRate);
            EXPECT_EQ(duel.Pattern(), pattern) << one.monsterIndex << " at " << hpRate;
        }
    }
}

TEST(NightTrain, FiresNineRingsForwardAfterWindUp) {
    Duel duel(TRAIN);
    // The boss is already attacking but has fired nothing yet; the rings must appear within the
    // next 0.3 s.
    duel.Run(1.55);
    EXPECT_EQ(duel.boss.GetStatus(), CharacterStatus::Attack);
    EXPECT_EQ(duel.Count<BaseProjectile>(), 0u);
    duel.Run(0.3);
    const auto rings = duel.Places<BaseProjectile>();
    ASSERT_EQ(rings.size(), 9u);
    // The hero is below the boss, so no ring may lie noticeably above the boss's centre.
    for (const Vector2 ring : rings) EXPECT_LE(ring.y, Arena::CentreOf(duel.boss).y + 0.2f);
}

TEST(NightTrain, RushesOnlyFromSecondPatternOn) {
    Duel duel(TRAIN);
    duel.PlaceHero({0, -2});
    // Returns the highest speed within 360 steps, or 6 s. The distance of one step times 60 gives
    // units per second, so 0.05 units in a step are a speed of 3.
    const auto topSpeed = [&] {
        float speed = 0;
        for (int i = 0; i < 360; ++i) {
            const Vector2 before = Arena::CentreOf(duel.boss);
            duel.Steps(1);
            speed = std::max(speed, Engine::Distance(before, Arena::CentreOf(duel.boss)) * 60);
        }
        return speed;
    };
    EXPECT_LT(topSpeed(), 1);
    duel.SetHpRate(50);
    EXPECT_GT(topSpeed(), 3);
    EXPECT_GE(duel.Count<BaseProjectile>(), 2u);  // steam to both sides
}

TEST(NightTrain, PatternChangeDoesNotStopRush) {
    Duel duel(TRAIN);
    duel.PlaceHero({0, -2});
    duel.SetHpRate(40);
    const auto speedInNextStep = [&] {
        const Vector2 before = Arena::CentreOf(duel.boss);
        duel.Steps(1);
        return Engine::Distance(before, Arena::CentreOf(duel.boss)) * 60;
    };
    while (speedInNextStep() < 3) continue;
    // The hit points fall in the middle of the rush, which starts the third pattern while the boss
    // is moving fast.
    duel.SetHpRate(29);
    EXPECT_EQ(duel.Pattern(), MonsterBossPatternType::Pattern_3);
    // The first step after the change is not judged; the one after it must still show the speed of
    // a rush.
    speedInNextStep();
    EXPECT_GT(speedInNextStep(), 3);
}

TEST(NightTrain, OtherBossDoesNotBlockRush) {
    Duel duel(TRAIN);
    // The second boss stands between the train and the hero, right in the path of the rush.
    duel.Add(CASTLE, {0, -3});
    duel.SetHpRate(50);
    const auto& action = duel.boss.Owner().Need<MonsterWeaponAction>();
    while (!action.IsRushing()) duel.Steps(1);
    // If the other boss held the train up, the rush would still be going on after this time.
    duel.Run(2.5);
    EXPECT_FALSE(action.IsRushing());
}

TEST(NightTrain, RushCancelledDuringWarningFiresNothing) {
    Duel duel(TRAIN);
    duel.SetHpRate(50);
    const auto* mark = duel.boss.Owner().FindChild("RushMark");
    while (!mark->IsActive()) duel.Steps(1);
    // Giving the boss another way to move while the mark is shown cancels the rush before it
    // starts. The mark has to disappear as well.
    duel.boss.SetMoveType(MonsterMoveType::Follow, 0);
    duel.Run(1);
    EXPECT_EQ(duel.Count<BaseProjectile>(), 0u);
    EXPECT_FALSE(mark->IsActive());
}

TEST(NightTrain, StopsFiringWhenHeroHasFallen) {
    Duel duel(TRAIN);
    duel.SetHpRate(50);
    while (duel.Count<BaseProjectile>() == 0) duel.Steps(1);
    // The hero must be able to die before his hit points are taken, or the loop below would wait
    // for a fall that cannot happen.
    duel.hero->isDisableDie = false;
    duel.hero->AddHp(-duel.hero->GetNowHp());
    while (!duel.hero->isDie) duel.Steps(1);
    const std::size_t before = duel.Count<BaseProjectile>();
    duel.Run(1);
    // Bullets already in flight may end, so the number may shrink, but it must not grow.
    EXPECT_LE(duel.Count<BaseProjectile>(), before);
}

TEST(Gramophone, DropsRingOfRecordsAndLaterScattersThem) {
    Duel duel(GRAMOPHONE);
    duel.Run(1.7);
    const auto ring = duel.Places<MonsterCircleDelay>();
    ASSERT_EQ(ring.size(), 6u);
    for (const Vector2 record : ring) EXPECT_NEAR(Engine::Distance(record, HERO), 2.1f, 0.01f);
    // The first loop waits until the records of the old pattern are gone. Otherwise they would be
    // counted among the nine scattered ones.
    duel.SetHpRate(40);
    while (duel.Count<MonsterCircleDelay>() > 0) duel.Steps(1);  // the last ring
    while (duel.Count<MonsterCircleDelay>() == 0) duel.Steps(1);
    const auto scattered = duel.Places<MonsterCircleDelay>();
    ASSERT_EQ(scattered.size(), 9u);
    for (std::size_t i = 0; i < scattered.size(); ++i)
        for (std::size_t j = 0; j < i; ++j) EXPECT_GE(Engine::Distance(scattered[i], scattered[j]), 1.9f);
}

TEST(OldBoiler, StopsAndFiresThreeRings) {
    Duel duel(BOILER);
    duel.Run(1.1);
    const Vector2 place = Arena::CentreOf(duel.boss);
    duel.Run(1.2);
    // The boss must stand exactly still from 1.1 to 2.3 s while the rings are fired, and must have
    // moved again by 3.1 s.
    EXPECT_EQ(Arena::CentreOf(duel.boss), place);
    EXPECT_EQ(duel.Count<BaseProjectile>(), 30u);
    duel.Run(0.8);
    EXPECT_NE(Arena::CentreOf(duel.boss), place);
}

TEST(CrownClock, GrowsArmsOfPermanentBullets) {
    Duel duel(CLOCK);
    // The first arms exist before any time has passed. Later patterns add to them: 6 more bullets
    // at 70 percent and 3 more at 40.
    EXPECT_EQ(duel.Count<BaseProjectile>(), 8u);
    duel.SetHpRate(70);
    EXPECT_EQ(duel.Count<BaseProjectile>(), 14u);
    duel.SetHpRate(40);
    EXPECT_EQ(duel.Count<BaseProjectile>(), 17u);
    duel.Run(1.5);
    // Puts the hero on one of the bullets. He must lose hit points, yet the count stays at 17, as
    // these bullets are not used up by a hit.
    duel.PlaceHero(duel.Places<BaseProjectile>().front());
    duel.Steps(2);
    EXPECT_LT(duel.hero->GetNowHp(), duel.hero->GetMaxHp());
    EXPECT_EQ(duel.Count<BaseProjectile>(), 17u);
    duel.SetHpRate(20);
    duel.Run(2.1);
    EXPECT_EQ(duel.Count<MonsterSliceDelay>(), 4u);
    duel.SetHpRate(0);
    duel.Run(0.2);
    // Clearing the attacks after the boss's defeat must cause no error, even though its arms were
    // meant to last.
    duel.monsters->DestroyMonsterWeaponAll();
    EXPECT_THAT(duel.play.Errors(), testing::IsEmpty());
}

TEST(TinCastle, FiresBothGunsBeforeItMovesOn) {
    Duel duel(CASTLE);
    duel.Run(1.1);
    const Vector2 place = Arena::CentreOf(duel.boss);
    duel.Run(2.5);
    // All shots are still in play at 3.6 s, so the count covers both guns. The boss keeps its
    // place from 1.1 s until then.
    EXPECT_EQ(duel.Count<BaseProjectile>(), 14u);  // seven shots of each
    for (const Vector2 shot : duel.Places<BaseProjectile>())
        EXPECT_GT(std::abs(shot.x), 1);  // the lane between the guns is free
    EXPECT_EQ(Arena::CentreOf(duel.boss), place);
    duel.Run(1);
    EXPECT_NE(Arena::CentreOf(duel.boss), place);
}

TEST(SewingBasket, SendsSlicesAndLaterSpawnsMonsters) {
    Duel duel(BASKET);
    duel.Run(1.2);
    EXPECT_EQ(duel.Count<MonsterMovingSliceDelay>(), 4u);
    duel.SetHpRate(40);
    // The monsters are counted 10.5, 20.1 and 20.6 s after the change of pattern. The number may
    // grow only between the last two.
    duel.Run(10.5);
    EXPECT_EQ(duel.monsters->monsterList.size(), 4u);
    duel.Run(9.6);
    EXPECT_EQ(duel.monsters->monsterList.size(), 4u);  // the cooldown of 10 s starts after the last of them
    duel.Run(0.5);
    EXPECT_GT(duel.monsters->monsterList.size(), 4u);
}

TEST(Bosses, StopAttackingWhenDefeated) {
    // Counting through the bosses relies on their indices being consecutive from TRAIN to BASKET.
    for (int monsterIndex = TRAIN; monsterIndex <= BASKET; ++monsterIndex) {
        Duel duel(monsterIndex);
        duel.Run(1.05);  // during the wind-up
        duel.SetHpRate(0);
        // Counted after the defeat, so that an attack the boss had only prepared would show up as
        // an increase.
        const std::size_t attacks = duel.monsters->monsterWeaponList.size();
        duel.Run(2);
        EXPECT_LE(duel.monsters->monsterWeaponList.size(), attacks) << monsterIndex;
        EXPECT_THAT(duel.monsters->monsterList, testing::IsEmpty()) << monsterIndex;
    }
}

TEST(Bosses, ContinueAfterFailedAttack) {
    Duel duel(BASKET);
    auto& pools = duel.play.app.project.Resolve<VelmorGames::Utility::PrefabSystem>();
    // Makes every creation through this hook fail, so the boss's attack is interrupted by an
    // exception.
    pools.InstantiateDelegates = [](auto&&...) -> Engine::SceneObject& {
        throw std::runtime_error("no seams");
    };
    duel.Run(1.2);
    EXPECT_EQ(duel.Count<MonsterMovingSliceDelay>(), 0u);
    pools.InstantiateDelegates = nullptr;
    // With the hook removed, the boss has to attack again by itself; one failed attack must not
    // end its routine.
    duel.Run(2.6);
    EXPECT_GT(duel.Count<MonsterMovingSliceDelay>(), 0u);
}

TEST(Bosses, RarelyHitPlayerWhoEvadesButOftenOneWhoDoesNot) {
    constexpr int SECONDS = 40;
    // Plays one fight of 40 s and returns the number of steps in which the hero was hurt. The same
    // seeds are used for both kinds of player.
    const auto hitsIn = [](int monsterIndex, unsigned seed, bool isCareful) {
        Duel duel(monsterIndex);
        duel.play.app.random.SetSeed(seed);
        Dodger player(duel);
        int hits = 0;
        for (int step = 0; step < SECONDS * 60; ++step) {
            // Once a second the boss loses 1000 / 40 - 1 = 24 hit points. That makes 960 in the
            // whole fight, so it gets down to 4 percent but is not defeated by this loss.
            if (step % 60 == 59) duel.boss.AddHp(-1000 / SECONDS + 1);  // it passes through all patterns
            if (isCareful)
                player.Step();
            else
                duel.PlaceHero({3 * std::sin(static_cast<float>(step) * 0.011f),
                                3 * std::cos(static_cast<float>(step) * 0.007f)});
            duel.Steps(1);
            // Several hits in one step count as one. The hero is healed to full afterwards, so
            // that the next step is compared with full hit points again.
            hits += duel.hero->GetNowHp() < duel.hero->GetMaxHp();
            duel.hero->SetHpRate(100);
        }
        return hits;
    };
    for (int monsterIndex = TRAIN; monsterIndex <= BASKET; ++monsterIndex) {
        int careful = 0, careless = 0;
        for (unsigned seed = 1; seed <= 3; ++seed) {
            careful += hitsIn(monsterIndex, seed, true);
            careless += hitsIn(monsterIndex, seed, false);
        }
        // Three fights make 120 s for each boss: the careful player may be hit about once in 15 s,
        // while the careless one must be hit at least once in 5 s on average.
        EXPECT_LE(careful, 8) << monsterIndex;
        EXPECT_GE(careless, 24) << monsterIndex;
    }
}

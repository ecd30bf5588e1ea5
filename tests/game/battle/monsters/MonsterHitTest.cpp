/*
 * Checks how a monster reacts to hits and to status effects such as burning, freezing or
 * lightning. The fixture gives each test a new arena and one monster with 100 hit points that
 * already moves. Hits go through SetDamage if the push matters and through AddHp if only the hit
 * points do. Effects tick once per second, so the delays end slightly before or after whole
 * seconds.
 */
#include <gmock/gmock.h>
#include "game/player/equipment/SpecialAbilities.h"
#include "tests/game/battle/monsters/Arena.h"
using namespace Brisel;
using namespace MasterData;
using Ability = EquipmentSpecialAbilityType;
using testing::ElementsAre;

namespace {
struct MonsterHit : testing::Test {
    Arena arena;
    // Members are initialised in the order of their declaration, so the arena must stay above this
    // pointer.
    MonsterController* monster = &arena.AddMoving(arena.AddKind({{"MoveSpeed", "1"}}), {6, 0});

    // SetDamage expects a negative change, while the tests pass positive damage.
    void Hit(int damage, float push = 100) { monster->SetDamage(-damage, false, push, {}, Ability::None); }
    void Burn(float ticks, float damage) { monster->SetSpecialStatus(Ability::Burn, ticks, damage, 0); }
    // The hit points after each of these delays.
    std::vector<float> HpAfter(std::initializer_list<double> waits) {
        std::vector<float> hp;
        // The delays add up: 0.95 and 0.1 read the hit points after 0.95 and 1.05 s.
        for (const double seconds : waits) {
            arena.Run(seconds);
            hp.push_back(monster->GetNowHp());
        }
        return hp;
    }
};
}  // namespace

TEST_F(MonsterHit, PushesMonsterAwayBeforeItMovesAgain) {
    Hit(30, 300);
    EXPECT_EQ(monster->GetNowHp(), 70);
    arena.Run(0.12);
    EXPECT_GT(Arena::CentreOf(*monster).x, 6.1f);
    arena.Run(0.1);
    const float pushed = Arena::CentreOf(*monster).x;
    arena.Run(0.5);
    EXPECT_LT(Arena::CentreOf(*monster).x, pushed);  // it approaches the hero again
}

TEST_F(MonsterHit, PushesBodyAwayIfFatalDuringKnockback) {
    Hit(10);
    arena.Run(0.05);
    // The first hit left 90, so this one is fatal while the monster is still being pushed.
    Hit(90);
    arena.Run(0.2);
    // Measured 0.2 s after the fatal hit, so the body must still be sliding after that.
    const float x = Arena::CentreOf(*monster).x;
    arena.Run(0.2);
    EXPECT_GT(Arena::CentreOf(*monster).x, x + 0.1f);
}

TEST_F(MonsterHit, PushesBodyAwayIfFirstHitIsFatal) {
    const float x = Arena::CentreOf(*monster).x;
    Hit(100);
    arena.Run(0.2);
    EXPECT_GT(Arena::CentreOf(*monster).x, x + 0.1f);
}

TEST_F(MonsterHit, DefeatsMonsterAtZeroHitPoints) {
    Hit(99, 0);
    EXPECT_FALSE(monster->IsDie());
    EXPECT_EQ(monster->GetNowHp(), 1);
    Hit(1);
    EXPECT_TRUE(monster->IsDie());
    // The kill is not counted with the fatal hit, but by the time the body has left the list.
    EXPECT_EQ(Helper::RunState::Get().counters.monsterNormalKillAmount, 0);
    arena.Run(0.8);
    EXPECT_EQ(Helper::RunState::Get().counters.monsterNormalKillAmount, 1);
    EXPECT_THAT(arena.monsters->monsterList, testing::IsEmpty());
}

TEST_F(MonsterHit, BurnDamagesEverySecondAndIsReplacedOnlyByStrongerOne) {
    // Three ticks of 5 bring 100 down to 85, and the last delay shows that no fourth follows.
    Burn(3, 5);
    EXPECT_THAT(HpAfter({0.95, 0.1, 1, 1, 2}), ElementsAre(100, 95, 90, 85, 85));
    Burn(2, 5);
    EXPECT_THAT(HpAfter({1.05}), ElementsAre(80));
    // The running effect has one tick left. The hit points stop at 75, so the nine ticks were not
    // taken over.
    Burn(9, 5);  // no stronger
    EXPECT_THAT(HpAfter({1, 2}), ElementsAre(75, 75));
    Burn(9, 5);
    // The stronger effect replaces the other nine ticks completely: a single tick of 6 leaves 69.
    Burn(1, 6);
    EXPECT_THAT(HpAfter({1.05, 2}), ElementsAre(69, 69));
}

TEST_F(MonsterHit, FractionalAndZeroTickCountsEnd) {
    // 1.5 ticks are rounded up to two, and zero still gives one: 100 - 2 * 5 - 1 = 89.
    Burn(1.5f, 5);
    monster->SetSpecialStatus(Ability::Poisoning, 0, 1, 0);
    EXPECT_THAT(HpAfter({5}), ElementsAre(89));  // two ticks of Burn, one of Poisoning
    EXPECT_FALSE(monster->Statuses().IsSpecialStatus());
}

TEST_F(MonsterHit, BleedingMayDealDoubleDamage) {
    // With a chance of 100 each tick is doubled. The fraction is dropped first: 4.9 becomes 4,
    // doubled 8; doubling first would give 9.
    monster->SetSpecialStatus(Ability::Bleeding, 2, 4.9f, 100);
    EXPECT_THAT(HpAfter({1.05, 1}), ElementsAre(92, 84));
}

TEST_F(MonsterHit, LightningCannotRepeatDuringTolerance) {
    const auto isDazed = [&] { return monster->Statuses().Has(BaseCharacter::Lightning); };
    monster->SetSpecialStatus(Ability::Lightning, 2, 0, 0);
    arena.Run(1.95);
    EXPECT_TRUE(isDazed());
    arena.Run(0.55);
    EXPECT_FALSE(isDazed());
    // The first effect has ended, but 2.5 s after its start the monster still resists. The attempt
    // after 3.1 s succeeds.
    monster->SetSpecialStatus(Ability::Lightning, 2, 0, 0);
    EXPECT_FALSE(isDazed());
    arena.Run(0.6);
    monster->SetSpecialStatus(Ability::Lightning, 2, 0, 0);
    EXPECT_TRUE(isDazed());
}

TEST_F(MonsterHit, FrozenRestartsWhenAppliedAgain) {
    monster->SetSpecialStatus(Ability::Frozen, 1.5f, 0, 0);
    arena.Run(1);
    // The full 1.5 s start again, so the monster is frozen until 2.5 s, not 1.5 s, after the first
    // application.
    monster->SetSpecialStatus(Ability::Frozen, 1.5f, 0, 0);
    arena.Run(1.45);
    EXPECT_TRUE(monster->Statuses().Has(BaseCharacter::Frozen));
    arena.Run(0.1);
    EXPECT_FALSE(monster->Statuses().Has(BaseCharacter::Frozen));
}

TEST_F(MonsterHit, PoisonedMonsterLeavesPuddleOfOriginalStrength) {
    monster->SetSpecialStatus(Ability::Poisoning, 3, 4, 0);
    arena.Run(1.05);
    monster->AddHp(-1000);
    ASSERT_EQ(arena.battle->etcList.size(), 1u);
    auto& other = arena.Add(arena.AddKind(), Arena::CentreOf(*monster));
    arena.Run(1.2);
    EXPECT_TRUE(other.Statuses().Has(BaseCharacter::PoisoningPool));
    // One tick of the puddle takes the same 4 as the poison of the defeated monster.
    EXPECT_EQ(other.GetNowHp(), 96);
}

TEST_F(MonsterHit, HealingStopsAtMaximum) {
    monster->AddHp(-5);
    monster->AddHp(10);
    EXPECT_EQ(monster->GetNowHp(), 100);
}

TEST_F(MonsterHit, CriticalHitRaisesAttackSpeedEvenIfMonsterIsDefeated) {
    const auto isQuick = [] {
        return Helper::SpecialAbilities::IsActiveEquipmentSpecialAbilityType(Ability::CriThenAddAtkSpeedRate);
    };
    monster->AddHp(-1, true);
    EXPECT_FALSE(isQuick());
    arena.Equip(1303002);  // Key Ring: 4 s
    monster->AddHp(-1, true);
    arena.Run(2);
    // The bonus from the first critical hit ends between 3.9 and 4.1 s. A restart here would keep
    // it until 6 s.
    monster->AddHp(-1000, true);  // does not restart the bonus
    arena.Run(1.9);
    EXPECT_TRUE(isQuick());
    arena.Run(0.2);
    EXPECT_FALSE(isQuick());
}

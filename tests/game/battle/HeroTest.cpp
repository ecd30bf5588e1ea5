/*
 * Checks the hero in battle: damage, defeat and revival, fever, dash, movement, and the effects of
 * equipment. Most tests put on items first, start the battle, change hit points or place monsters,
 * then run a measured time and compare values. Several rely on time limits, so the seconds are
 * chosen just before or after the moment when something ends. The last test covers the numbers
 * that rise above characters.
 */
#include "engine/physics/Collider.h"
#include "engine/render/WorldText.h"
#include "game/battle/drops/BaseDropItem.h"
#include "game/player/equipment/SpecialAbilities.h"
#include "game/run/HeroFlags.h"
#include "tests/game/battle/Battle.h"

using namespace Brisel;
using Engine::Vector3;
using Helper::HeroFlags;
using Helper::RunState;
using MasterData::GameMode;
using Special = MasterData::EquipmentSpecialAbilityType;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {
constexpr int CLOVER_ARMOUR = 1305001, PARCEL_COAT = 1305002, GEAR_BELT = 1306001, RAIN_BOOTS = 1507001;
constexpr int WORK_GLOVE = 1504001, OVEN_MITT = 1504002;
}  // namespace

TEST(Hero, SurvivesIfHealedBeforeTheHealthBarIsEmpty) {
    Battle battle;
    HeroController& hero = battle.Start().Hero();
    EXPECT_EQ(hero.GetNowHp(), 100);
    // Reaching 0 does not defeat the hero at once; the health bar has to run empty first. Healing
    // after 0.1 seconds comes in time, while 0.3 seconds without it are too long.
    hero.AddHp(-100);
    battle.Run(0.1);
    hero.AddHp(+5);  // healed in time
    battle.Run(0.3);
    EXPECT_FALSE(hero.isDie);
    hero.AddHp(-5);
    battle.Run(0.3);
    EXPECT_TRUE(hero.isDie);
    EXPECT_THAT(battle.play.Errors(), IsEmpty());
}

TEST(Hero, IsDefeatedDespiteFastRegeneration) {
    Battle battle;
    HeroController& hero = battle.Start().Hero();
    hero.AddHp(-50);
    hero.hpRegenerationTime = 0.1f;
    battle.Run(0.3);
    EXPECT_GT(hero.GetNowHp(), 50);
    // Regeneration goes on while the bar empties, but unlike the healing in the previous test it
    // must not save the hero.
    hero.AddHp(-100);
    battle.Run(0.3);
    EXPECT_TRUE(hero.isDie);
}

TEST(Hero, StartsEachFightWithFullHealthBar) {
    Battle battle;
    HeroController& hero = battle.Start().Hero();
    hero.AddHp(-100);
    // Long enough for the bar to run empty. No frame passes between the restart and the check, so
    // both parts must be full again immediately.
    battle.Run(1);
    battle.root->heroManager->RestartSetting();
    for (const char* bar : {"Front", "Back"})
        EXPECT_EQ(hero.baseMiniHpBar->Owner().Find(bar)->transform.LocalScale().x, 1) << bar;
}

TEST(Hero, IsProtectedAfterHitAndTakesMoreDamageInBossMode) {
    Battle battle;
    HeroController& hero = battle.Start().Hero();
    RunState::Get().bossModeMonsterAtkUpCount = 2;
    hero.SetDamageFromMonster(-20);
    // Comes in the same moment as the first hit and is ignored. After 0.55 seconds the protection
    // is over, and the third hit counts.
    hero.SetDamageFromMonster(-20);
    EXPECT_EQ(hero.GetNowHp(), 100 - 24);  // 20 x 1.1 x 1.1, truncated
    battle.Run(0.55);
    hero.SetDamageFromMonster(-20);
    EXPECT_EQ(hero.GetNowHp(), 100 - 48);
}

TEST(Hero, TakesRepeatedContactDamageExceptDuringDash) {
    Battle battle;
    HeroController& hero = battle.Start().Hero();
    // Half a unit away, the monster's body overlaps the hero from the start.
    battle.AddMonster({0.5f, 0, 0}).contactAtk = 10;
    battle.Run(0.1);
    EXPECT_EQ(hero.GetNowHp(), 90);
    // Two more hits fall into this time, so contact hurts about every half second.
    battle.Run(1.1);
    EXPECT_EQ(hero.GetNowHp(), 70);
    HeroFlags::Get().isHeroDash = true;  // no contact damage during a dash
    // Would be long enough for another hit without the dash.
    battle.Run(0.6);
    EXPECT_EQ(hero.GetNowHp(), 70);
}

// A monster that the hero has dashed into does no contact damage until the hero has taken other damage.
TEST(Hero, DashesThroughMonstersWithoutDamage) {
    Battle battle;
    HeroController& hero = battle.Start().Hero();
    battle.AddMonster({2, 0, 0}).contactAtk = 10;
    battle.root->monsterManager->monsterList.clear();  // so that the hero does not attack it
    hero.StartDash({1, 0, 0});
    battle.Run(0.49);
    // The dash has ended, yet the monster must stay harmless during the following second.
    hero.EndDash();
    battle.Run(1);
    EXPECT_TRUE(hero.IsMaxHp());
    hero.SetDamageFromMonster(-5);
    battle.Run(0.6);
    // The 5 points of the other hit plus 10 from the monster, which can hurt again once the
    // protection after that hit is over.
    EXPECT_EQ(hero.GetNowHp(), hero.GetMaxHp() - 15);
}

TEST(Hero, CannotBeDefeatedDuringTutorial) {
    Battle battle;
    // Set before the battle starts. The hit would leave 10 points, but they stop at 20.
    battle.page->isTutorial = true;
    HeroController& hero = battle.Start().Hero();
    hero.AddHp(-90);
    EXPECT_EQ(hero.GetNowHp(), 20);  // the minimum during tutorials
}

TEST(Hero, FillsFeverGaugeAndTakesNoDamageDuringFever) {
    Battle battle;
    HeroController& hero = battle.Start().Hero();
    hero.AddFever(298);
    // The hit fills the gauge further, from 298 to its limit of 300, and leaves 90 hit points.
    hero.AddHp(-10);
    EXPECT_EQ(battle.root->values.fever.Get(), 300);
    hero.StartFever();
    // Ignored during fever, whereas healing still works: 90 + 4 = 94.
    hero.AddHp(-50);
    hero.AddHp(+4);
    EXPECT_EQ(hero.GetNowHp(), 94);
    EXPECT_FLOAT_EQ(Helper::SpecialAbilities::CheckFeverDamage(10), 20);
    // Fever lasts about 7 seconds: still on after 6.9, over after 7.1, and the gauge is then
    // empty.
    battle.Run(6.9);
    EXPECT_TRUE(HeroFlags::Get().isHeroFever);
    battle.Run(0.2);
    EXPECT_FALSE(HeroFlags::Get().isHeroFever);
    EXPECT_EQ(hero.GetNowFever(), 0);
}

TEST(Hero, StartsFirstFloorsWithHalfFeverGauge) {
    for (const auto& [mode, stage, expected] :
         {std::tuple{GameMode::Manual, 5, 150}, {GameMode::Manual, 6, 0}, {GameMode::Auto, 5, 0}}) {
        Battle battle(mode);
        battle.Start();
        // Battle selects stage 10 itself, so the stage is changed afterwards and the restart
        // applies it. Half of 300 is given up to stage 5, and in manual mode only.
        battle.player->SetSelectStage(stage);
        battle.root->heroManager->RestartSetting();
        EXPECT_EQ(battle.Hero().GetNowFever(), expected) << stage;
    }
}

TEST(Hero, HealsByDodgingOnlyOncePerCooldown) {
    Battle battle;
    battle.Equip(PARCEL_COAT);
    HeroController& hero = battle.Start().Hero();
    hero.CommonAddHp(-50);
    const auto dodge = [&] {
        // Fixes the next random draw at 0, which makes the dodge succeed.
        battle.play.app.random.Prescribe({0});
        hero.AddHp(-30);
    };
    const float hp = hero.GetNowHp();
    dodge();
    // The 30 points are not lost, and the coat heals 5.
    EXPECT_EQ(hero.GetNowHp(), hp + 5);
    dodge();
    // The second dodge avoids the damage too, but heals nothing because the ability is still
    // active. It ends within the 6.1 seconds below.
    EXPECT_EQ(hero.GetNowHp(), hp + 5);
    EXPECT_TRUE(Helper::SpecialAbilities::IsActiveEquipmentSpecialAbilityType(Special::DodgeThenRecoverHp));
    battle.Run(6.1);
    EXPECT_FALSE(Helper::SpecialAbilities::IsActiveEquipmentSpecialAbilityType(Special::DodgeThenRecoverHp));
}

TEST(Hero, IsRevivedByEquipmentAtMostTwice) {
    struct Case {
        std::vector<int> items;
        std::vector<std::string> expected;
    };
    // Without items the first defeat ends the game. One item revives once, and a restart does not
    // renew it, as the second "game over" shows. Two items revive twice.
    for (const Case& c :
         {Case{{}, {"game over"}}, Case{{CLOVER_ARMOUR}, {"revive", "game over", "game over"}},
          Case{{CLOVER_ARMOUR, GEAR_BELT}, {"revive", "revive", "game over"}}}) {
        Battle battle;
        for (const int item : c.items) battle.Equip(item);
        battle.Start();
        for (std::size_t death = 0; death < c.expected.size(); ++death) {
            battle.Hero().SetStatus(CharacterStatus::Die);
            // Covers the defeat sequence up to its call of the page. The later 1.4 seconds
            // complete the entrance after the restart.
            battle.Run(3.3);
            battle.root->heroManager->RestartSetting();
            battle.Run(1.4);
        }
        EXPECT_EQ(battle.page->log, c.expected);
    }
}

TEST(Hero, DefeatSequenceIsCancelledByRestart) {
    Battle battle(GameMode::Auto);
    HeroController& hero = battle.Start().Hero();
    hero.SetStatus(CharacterStatus::Die);
    // Stops in the middle of the sequence, which would otherwise reach the page by 3.3 seconds.
    battle.Run(1.5);
    battle.root->heroManager->RestartSetting();
    battle.root->Play();
    // Runs well past the moment when the old sequence would have reported, so an empty log proves
    // that it was cancelled.
    battle.Run(4);
    EXPECT_THAT(battle.page->log, IsEmpty());
    EXPECT_FALSE(hero.isDie);
    EXPECT_TRUE(hero.isAppearShow);
    EXPECT_EQ(hero.GetNowHp(), 100);
    // A new defeat must still run to its end. In automatic mode it restarts idle play instead of
    // opening the game over page.
    hero.SetStatus(CharacterStatus::Die);
    battle.Run(3.3);
    EXPECT_THAT(battle.page->log, ElementsAre("restart idle"));
}

TEST(Hero, TakesDamageEverySecondOutsideSafeArea) {
    Battle battle;
    HeroController& hero = battle.Start().Hero();
    battle.PlaceHero({8.5f, 0, 0});
    battle.Run(0.05);
    // The first 5 points are lost as soon as the hero is outside, the next after a second.
    EXPECT_EQ(hero.GetNowHp(), 95);
    battle.Run(1);
    EXPECT_EQ(hero.GetNowHp(), 90);
    // Steps back inside and out again. The damage comes at once on leaving, without waiting for
    // the rest of the second: 90 - 5 = 85.
    for (const float x : {0.0f, 8.9f}) {
        battle.PlaceHero({x, 0, 0});
        battle.Run(0.05);
    }
    EXPECT_EQ(hero.GetNowHp(), 85);
}

TEST(Hero, WalksToMonsterNearestToCentreInIdlePlay) {
    Battle battle(GameMode::Auto);
    HeroController& hero = battle.Start().Hero();
    battle.PlaceHero({4, 0, 0});
    // Eight units from the hero but four from the centre; the other monster is four from the hero
    // and eight from the centre.
    DummyMonster& near = battle.AddMonster({-4, 0, 0});
    battle.AddMonster({8, 0, 0});  // nearer to the hero
    battle.Run(1);
    EXPECT_LT(hero.GetTransform().Position().x, 3);
    EXPECT_EQ(hero.GetStatus(), CharacterStatus::Move);
    battle.Run(4);
    // By now the hero has reached the monster, stands still and hits it.
    EXPECT_EQ(hero.GetStatus(), CharacterStatus::Idle);
    EXPECT_THAT(near.hits, testing::Not(IsEmpty()));
}

TEST(Hero, RunsFasterInFeverAndWithBootsAtHalfHitPoints) {
    Battle battle(GameMode::Auto);
    battle.Equip(RAIN_BOOTS);
    HeroController& hero = battle.Start().Hero();
    const float whole = hero.GetMoveSpeed();
    // Brings the hero down to half its points, where the boots begin to work.
    hero.CommonAddHp(-static_cast<int>(hero.GetMaxHp() / 2));
    EXPECT_GT(hero.GetMoveSpeed(), whole * 1.1f);
    hero.StartFever();
    battle.AddMonster({7, 0, 0});
    // Lets the hero start walking, so that the measured stretch has an even speed.
    battle.Run(0.4);
    const float from = hero.GetTransform().Position().x;
    battle.Run(0.5);
    // Distance in half a second: speed x 1.5 x 0.5. The factor of 1.5 for fever is not part of
    // GetMoveSpeed, so the test applies it.
    EXPECT_NEAR(hero.GetTransform().Position().x - from, hero.GetMoveSpeed() * 1.5f / 2, 0.01f);
}

// Negative values of relics add up without a limit.
TEST(Hero, KeepsValidStatsWithManyNegativeRelics) {
    using MasterData::AbilityType;
    constexpr int SPRING = 3500023, ROOK = 3400019, SNOW = 3500025, MARBLE = 3200009;
    constexpr int BLEEDING_KNIFE = 1301022, SKATES_THAT_MAKE_DAMAGE_OF_SPEED = 1307002;
    Battle battle(GameMode::Auto, BLEEDING_KNIFE);
    battle.Equip(SKATES_THAT_MAKE_DAMAGE_OF_SPEED);
    for (const int relic : {SPRING, ROOK, SNOW, MARBLE})
        for (int i = 0; i < 25; ++i)
            battle.stats->AddStageEquipmentModelData(MasterData::EquipmentType::StageRelic, relic);
    HeroController& hero = battle.Start().Hero();
    const float speed = battle.stats->GetTotalAbility(AbilityType::SpeedRate);
    EXPECT_LT(speed, 0);
    // The relics give 25 x 30 = 750. The skates add the speed rate, which is negative here and so
    // lowers the damage.
    EXPECT_EQ(battle.stats->GetTotalAbility(AbilityType::DamageRate), 25 * 30 + speed);
    // The knock-back stops at 0 instead of turning negative.
    EXPECT_EQ(battle.stats->GetTotalWeaponAbility(battle.Weapon().Row(), AbilityType::KnockBackValue), 0);
    DummyMonster& monster = battle.AddMonster({6, 0, 0});
    battle.Run(1);
    // The hero still walks towards the monster, although the speed rate is below zero.
    EXPECT_GT(hero.GetTransform().Position().x, 0.5f);
    battle.Run(15);
    // Damage is negative, so a value of 0 or more would mean a hit that does nothing or heals.
    EXPECT_THAT(monster.hits, testing::AllOf(testing::Not(IsEmpty()), testing::Each(testing::Lt(0))));
    EXPECT_THAT(monster.statusValues,
                testing::Contains(testing::Pair(3, 0)));  // 0: bleeding does not heal it
    // Losing a single point is enough for defeat, so the relics have left the hero with no more
    // than one.
    hero.CommonAddHp(-1);
    battle.Run(0.3);
    EXPECT_TRUE(hero.isDie);
}

TEST(Hero, GlovesRaiseDamageAfterDodgeOrHealInFever) {
    Battle dodging;
    dodging.Equip(PARCEL_COAT);  // the hero cannot dodge without it
    dodging.Equip(OVEN_MITT);
    HeroController& dodger = dodging.Start().Hero();
    dodging.play.app.random.Prescribe({0});
    dodger.AddHp(-30);
    EXPECT_TRUE(
        Helper::SpecialAbilities::IsActiveEquipmentSpecialAbilityType(Special::DodgeThenAddDamageRate));
    // The bonus from the dodge has run out after 5.1 seconds.
    dodging.Run(5.1);
    EXPECT_FALSE(
        Helper::SpecialAbilities::IsActiveEquipmentSpecialAbilityType(Special::DodgeThenAddDamageRate));

    Battle fever;
    fever.Equip(WORK_GLOVE);
    HeroController& hero = fever.Start().Hero();
    hero.CommonAddHp(-50);
    // Read after the loss of 50, so there is room for the healing of a fifth of the maximum,
    // rounded down, when fever starts.
    const float hp = hero.GetNowHp();
    hero.StartFever();
    EXPECT_EQ(hero.GetNowHp(), hp + std::floor(hero.GetMaxHp() / 5));
}

TEST(DamageNumbers, DistinguishDamageHealingAndDodge) {
    Battle battle;
    HeroController& hero = battle.Start().Hero();
    DummyMonster& monster = battle.AddMonster({0, 5, 0});
    struct Case {
        BaseCharacter& character;
        int change;
        bool isDodge;
        const char *part, *text;
    };
    // The texts are named by a running number. It is read once here and raised with each lookup,
    // as each call in the loop creates one text.
    int number = battle.root->damageFloatingOrderIndex;
    // A change of 0 counts as healing and shows "+0". A dodge has no number, hence the null text.
    for (const Case& c : {Case{hero, -35, false, "HeroSub", "35"},
                          {hero, 20, false, "HeroAdd", "+20"},
                          {monster, -7, false, "MonsterSub", "7"},
                          {monster, 0, false, "MonsterAdd", "+0"},
                          {hero, 0, true, "Dodge", nullptr}}) {
        c.character.SetFloatingDamage(c.change, false, c.isDodge);
        Engine::SceneObject* text =
            battle.root->floatingDamageParent->Find("FloatingDamage_" + std::to_string(number++));
        ASSERT_TRUE(text) << c.part;
        // Collects the active parts, since the text object contains one for each kind and exactly
        // one may be visible.
        std::vector<std::string> shown;
        for (const auto& part : text->Find("Rise")->Children())
            if (part->IsActiveSelf()) shown.push_back(part->Name());
        EXPECT_THAT(shown, ElementsAre(c.part));
        if (c.text) EXPECT_EQ(text->Find(c.part)->Need<Engine::WorldText>().GetText(), c.text);
        if (c.isDodge)
            EXPECT_EQ(text->Find("Fan")->transform.Position(), hero.floatingDamagePos->transform.Position());
    }
}

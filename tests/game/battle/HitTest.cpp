/*
 * These tests shoot at dummy monsters standing at fixed places and check which of them record
 * hits, changes of hit points, statuses or a kill. Most use a StageWeaponBattle, whose weapon
 * stays silent until Fire() and whose bullets then advance with Run(seconds). The others use a
 * plain Battle, where the weapon attacks by itself or an effect is created through root. Tests
 * that depend on chance queue their rolls with Prescribe() before the shot, as the rolls are
 * consumed while the battle runs. Bullets are counted as children of root->projectileParent, so
 * the count drops when a bullet ends.
 */
#include <set>
#include "game/battle/weapons/bullets/BaseProjectile.h"
#include "game/battle/weapons/hits/PoisoningPool.h"
#include "game/tables/TableExtension.h"
#include "tests/game/battle/Battle.h"

using namespace Brisel;
using Engine::Vector3;
using Special = MasterData::EquipmentSpecialAbilityType;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {
// The hero has a single stage weapon, which fires only when the test calls Fire().
struct StageWeaponBattle : Battle {
    explicit StageWeaponBattle(int equipmentIndex) {
        AddStageWeapon(equipmentIndex);
        Start();
        Hero().SetStatus(CharacterStatus::Idle);
        root->heroManager->SetActiveStepLoop(false);
        // Weapon(0) names two different weapons here. Destroying the hero's own weapon moves the
        // added stage weapon from index 1 to index 0, so the pointer must be taken afterwards.
        Hero().weaponManager->DestroyWeapon(&Weapon(0));
        weapon = &Weapon(0);
        // Disabling the weapon and its reach keeps it from attacking by itself, which would add
        // hits that the tests do not expect.
        weapon->SetEnabled(false);
        weapon->Owner().Find("Reach")->SetActive(false);
    }
    // Setting both flags makes the shot count as the first of a new attack. A test that wants a
    // further shot of the same attack calls weapon->FireProjectile() directly and leaves the flags
    // as they are.
    void Fire(Vector3 from, Vector3 to) {
        weapon->enableHpSteal = weapon->enableSpecialProjectile = true;
        weapon->FireProjectile(from, to);
    }
    std::size_t Bullets() { return root->projectileParent->Children().size(); }
    HeroWeapon* weapon;
};
}  // namespace

TEST(Hits, PiercingArrowHitsThreeMonsters) {
    StageWeaponBattle bow(2102010);
    std::vector<DummyMonster*> row;
    // The monsters stand at x = 0 to 4 and the arrow comes from x = -1, so it passes them in index
    // order and must end after index 2.
    for (int i = 0; i < 5; ++i) row.push_back(&bow.AddMonster({static_cast<float>(i), 5, 0}));
    for (int shot = 1; shot <= 2; ++shot) {  // the second shot reuses the pooled arrow
        bow.Fire({-1, 5, 0}, {0, 5, 0});
        bow.Run(1);
        // Hits add up over both shots, so a reused arrow that still remembered its earlier targets
        // would leave the count at 1.
        EXPECT_THAT(row[0]->hits, SizeIs(shot));
        EXPECT_THAT(row[2]->hits, SizeIs(shot));
        EXPECT_THAT(row[3]->hits, IsEmpty());
    }
    EXPECT_EQ(bow.Bullets(), 0u);
}

TEST(Hits, BulletsAndEffectsEndWhenFieldIsCleared) {
    StageWeaponBattle bow(2102010);
    std::set<std::size_t> partsOfArrow;
    for (int shot = 0; shot < 2; ++shot) {
        bow.Fire({-1, 5, 0}, {0, 5, 0});
        // The number of child objects is noted for both shots. If reuse added a part again, the
        // set would hold two different sizes.
        partsOfArrow.insert(bow.root->projectileParent->Children().front()->Children().size());
        bow.root->CreateHitEffect({}, "Hit_Near");
        // No time passes between the shot and this call, so the arrow is still in flight when the
        // field is cleared.
        bow.root->ClearField();
        EXPECT_EQ(bow.Bullets(), 0u);
    }
    EXPECT_THAT(partsOfArrow, SizeIs(1));  // the reused arrow has a single trail, too
}

TEST(Hits, BouncingRivetFliesToNearestLivingMonster) {
    StageWeaponBattle gun(2502004);
    DummyMonster& first = gun.AddMonster({1, 5, 0});
    // Seen from the first target, this monster is 1 unit away and the next one 2 units. A search
    // that ignored hit points would choose this one.
    DummyMonster& defeated = gun.AddMonster({1, 4, 0}, 0);  // nearest
    DummyMonster& next = gun.AddMonster({1, 7, 0});
    gun.play.app.random.Prescribe({99, 99, 0, 0, 0, 0, 0, 0});  // no critical hit, then all rolls succeed
    gun.Fire({0, 5, 0}, {1, 5, 0});
    gun.Run(1);
    EXPECT_THAT(first.hits, testing::Not(IsEmpty()));
    EXPECT_THAT(next.hits, testing::Not(IsEmpty()));
    EXPECT_THAT(defeated.hits, IsEmpty());
}

TEST(Hits, ExtraBulletsAreFiredOncePerAttackAndSkipHitMonster) {
    StageWeaponBattle cards(2102009);
    DummyMonster& monster = cards.AddMonster({0, 5, 0});
    const auto before = cards.Bullets();
    cards.Fire({-0.6f, 5, 0}, {0, 5, 0});
    cards.Fire({-0.6f, 5, 0}, {0, 5, 0});
    // Stops at the first frame in which both cards have hit, so that the check below sees the
    // extra bullets before they end.
    for (int i = 0; i < 6 && monster.hits.size() < 2; ++i) cards.Run(1 / 60.0);
    EXPECT_TRUE(cards.root->projectileParent->Find("SpecialEffectProjectile1002"));
    cards.Run(0.6);
    EXPECT_THAT(monster.hits, SizeIs(2));
    EXPECT_THAT(monster.changes, SizeIs(2));  // no hits by extra bullets
    EXPECT_EQ(cards.Bullets(), before);
}

TEST(Hits, StealHitPointsOncePerAttack) {
    StageWeaponBattle syringe(2102011);
    syringe.AddStageWeapon(2101012);  // two medical weapons
    const DummyMonster& monster = syringe.AddMonster({0, 5, 0});
    // The hero must have lost hit points first, so that there is room for the gain to show.
    syringe.Hero().CommonAddHp(-50);
    const float hp = syringe.Hero().GetNowHp();
    for (int attack = 1; attack <= 2; ++attack) {
        for (int i = 0; i < 40; ++i) syringe.play.app.random.Prescribe({0});  // every roll succeeds
        syringe.Fire({-0.6f, 5, 0}, {0, 5, 0});
        // This second shot belongs to the same attack, so it hits but steals nothing: 2 hits and 1
        // point after the first attack, 4 hits and 2 points after the second.
        syringe.weapon->FireProjectile({-0.6f, 5, 0}, {0, 5, 0});
        syringe.Run(0.5);
        EXPECT_THAT(monster.hits, SizeIs(2 * attack));
        EXPECT_EQ(syringe.Hero().GetNowHp(), hp + static_cast<float>(attack));
    }
}

TEST(Hits, DealNormalDamageIfMonsterIsImmuneToInstantDeath) {
    struct Case {
        const char* name;
        bool isBoss, isImmune;
        bool isKilled;
    };
    for (const Case& c : {Case{"monster", false, false, true},
                          {"in full rush", false, true, false},
                          {"boss", true, false, false}}) {
        Battle battle;
        battle.AddStageWeapon(2101009);  // Spring Glove
        battle.Start();
        battle.Hero().weaponManager->DestroyWeapon(&battle.Weapon(0));
        DummyMonster& monster = battle.AddMonster({-2.2f, -1.2f, 0});
        monster.isBoss = c.isBoss;
        monster.isImmune = c.isImmune;
        // Every roll succeeds.
        for (int i = 0; i < 40; ++i) battle.play.app.random.Prescribe({0});
        battle.Run(0.5);
        EXPECT_EQ(monster.GetNowHp() == 0, c.isKilled) << c.name;
        // Instant death records no hit, while a spared monster takes a normal one. An empty list
        // must therefore coincide with the kill.
        EXPECT_EQ(monster.hits.empty(), c.isKilled) << c.name;
    }
}

TEST(Hits, ExplosionDamagesEachMonsterOnce) {
    StageWeaponBattle cannon(2102013);
    DummyMonster& inside = cannon.AddMonster({0.5f, 5, 0});
    DummyMonster& outside = cannon.AddMonster({3, 5, 0});
    cannon.weapon->EffectSpecialExplosion({0, 5, 0}, 120, 30.9f);
    cannon.Run(1);
    // Exactly one change is allowed, so damage dealt twice would fail. The fraction is dropped:
    // 30.9 becomes 30.
    EXPECT_THAT(inside.changes, ElementsAre(-30));
    EXPECT_THAT(outside.changes, IsEmpty());
    EXPECT_EQ(cannon.Bullets(), 0u);
}

TEST(Hits, PuddlePoisonsMonstersInsideForThreeSeconds) {
    Battle battle;
    battle.Start();
    DummyMonster& monster = battle.AddMonster({0, 5, 0});
    battle.root->CreatePoisoningPool({0, 5, 0}, 3, 7);
    battle.Run(0.1);
    EXPECT_THAT(monster.statuses, ElementsAre(Special::PoisoningPool));
    EXPECT_THAT(monster.statusValues, ElementsAre(std::pair(3.0f, 7.0f)));
    // The monster leaves the puddle, which must end its status although the puddle itself still
    // exists.
    monster.GetTransform().SetPosition({0, 8, 0});
    battle.Run(0.1);
    EXPECT_EQ(monster.endedStatuses, 1);
    // The checks lie on both sides of the lifetime of 3 s: the puddle is still listed after 2.9 s
    // and gone after 3.1 s.
    battle.Run(2.7);
    EXPECT_THAT(battle.root->etcList, SizeIs(1));
    battle.Run(0.2);
    EXPECT_THAT(battle.root->etcList, IsEmpty());
}

TEST(Hits, BurstHasAtMostTenBulletsWithMinimumAngle) {
    Battle battle;
    battle.Start();
    DummyMonster& monster = battle.AddMonster({0, 5, 0});
    battle.root->CreateSpecialEffectProjectile(monster, 5, 12, "SpecialEffectProjectile1002");
    std::vector<float> angles;
    for (const auto& bullet : battle.root->projectileParent->Children()) {
        const Vector3 direction = bullet->transform.Forward();
        // Brings each angle into the range from 0 to below 360: straight down gives -90 + 360 =
        // 270, straight up 90 + 360 = 450, which wraps to 90.
        angles.push_back(std::fmod(std::atan2(direction.y, direction.x) / Engine::RADIANS + 360, 360.0f));
    }
    ASSERT_THAT(angles, SizeIs(10));
    std::sort(angles.begin(), angles.end());
    // After sorting, only neighbours need comparing. The limit leaves 0.1 degrees for rounding
    // below a spacing of 20.
    for (std::size_t i = 1; i < angles.size(); ++i) EXPECT_GT(angles[i] - angles[i - 1], 19.9f);
}

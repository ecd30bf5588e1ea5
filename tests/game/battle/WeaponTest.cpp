/*
 * Most of these tests place monsters around the hero, let the weapons attack by themselves for
 * some seconds and then count hits. Weapon(0) is the hero's own weapon and stage weapons follow
 * from index 1. Equipment is chosen before Start(), which builds the weapons from it; later
 * changes go through weaponManager. Several tests compare the hits before and after such a change,
 * to show that attacks go on or stop.
 */
#include <set>
#include "engine/animation/Tween.h"
#include "game/battle/weapons/bullets/BaseProjectile.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"
#include "tests/game/battle/Battle.h"

using namespace Brisel;
using Engine::Vector3;
using MasterData::EquipmentType;
using Special = MasterData::EquipmentSpecialAbilityType;
using testing::Contains;
using testing::Each;
using testing::IsEmpty;
using testing::Not;

namespace {
constexpr int GONG_MALLET = 1101005, HERO_BOW = 1102010, STAGE_BOW = 2102010;

// Monsters in a circle around the hero, so that each weapon has one in range.
std::vector<DummyMonster*> Surround(Battle& battle, float distance, int count = 12) {
    std::vector<DummyMonster*> all;
    for (int i = 0; i < count; ++i) {
        // Spreads the monsters evenly: with 12 of them the step is 30 degrees, so index 3 stands
        // straight above the hero.
        const float a = static_cast<float>(i) * 2 * Engine::PI / static_cast<float>(count);
        all.push_back(&battle.AddMonster(Vector3(std::cos(a), std::sin(a), 0) * distance));
    }
    return all;
}
std::size_t HitsOf(const std::vector<DummyMonster*>& monsters) {
    std::size_t hits = 0;
    for (const DummyMonster* monster : monsters) hits += monster->hits.size();
    return hits;
}
}  // namespace

TEST(Weapons, OfAllKindsHitMonstersInRange) {
    std::set<int> lines;
    {
        Battle battle;
        // The table is read while a battle exists, and only the numbers are kept, because that
        // battle is gone before the loop below makes its own.
        for (const auto* row : MasterData::Extension::TableExtension::GetHeroEquipmentTableList())
            if (row->Grade == 5 && !row->AniNameAttack.empty()) lines.insert(row->EquipmentIndex);
    }
    EXPECT_FALSE(lines.empty());
    for (const int line : lines) {
        // The first digit tells the kinds apart: 1102010 is a hero weapon, 2102010 a stage weapon.
        const bool isHeroWeapon = line < 2'000'000;
        Battle battle(MasterData::GameMode::Manual, isHeroWeapon ? line : PAPER_KNIFE);
        if (!isHeroWeapon) battle.AddStageWeapon(line);
        battle.Start();
        const HeroWeapon& weapon = battle.Weapon(isHeroWeapon ? 0 : 1);
        ASSERT_EQ(weapon.Row().EquipmentIndex, line);
        // Removes the knife that accompanies a stage weapon, so that only the tested weapon can
        // hit. A hero weapon is alone, so there is nothing to remove.
        battle.Hero().weaponManager->DestroyWeapon(isHeroWeapon ? nullptr : &battle.Weapon(0));
        const auto monsters = Surround(battle, 2.2f);
        battle.Run(5);
        // A second hit and a second attack are required, because a weapon stuck after its first
        // attack would pass a check for one.
        EXPECT_GE(HitsOf(monsters), 2u) << line;
        EXPECT_GE(weapon.GetWeaponData().attackCount, 2) << line;
        EXPECT_THAT(battle.play.Errors(), IsEmpty()) << line;
    }
}

TEST(Weapons, PaperKnifeIsCriticalOnEveryFifthAttack) {
    Battle battle;
    HeroWeapon& knife = battle.Start().Weapon();
    for (int attack = 1; attack <= 10; ++attack) {
        // Each change to Attack counts as one attack, without any time passing. The flag must be
        // on for attacks 5 and 10 and off again for those between.
        knife.SetStatus(WeaponStatus::Attack);
        EXPECT_EQ(knife.GetWeaponData().isActiveSpecialEffect_CriRate100, attack % 5 == 0) << attack;
    }
}

TEST(Weapons, AttackAgainAfterRebuildDuringAttack) {
    Battle battle;
    battle.Start();
    auto monsters = Surround(battle, 2);
    battle.Run(0.05);  // the knife is in its lunge
    battle.Hero().weaponManager->CheckRefreshWeapon();
    // The weapon is fetched only after the rebuild, and it must not keep the offset of the
    // interrupted lunge.
    HeroWeapon& knife = battle.Weapon();
    EXPECT_EQ(knife.Owner().Find("Skeleton")->transform.LocalPosition(), Vector3());
    const std::size_t before = HitsOf(monsters);
    battle.Run(3);
    EXPECT_GE(HitsOf(monsters), before + 2);
    EXPECT_EQ(battle.Hero().weaponManager->Weapons().size(), 1u);
}

TEST(Weapons, ChangingHeroWeaponKeepsStageWeapons) {
    Battle battle;
    battle.AddStageWeapon(STAGE_BOW);
    battle.Start();
    const HeroWeapon* bow = &battle.Weapon(1);
    battle.stats->SetUnEquipHeroEquipmentModelData(EquipmentType::HeroWeapon);
    battle.Equip(GONG_MALLET);
    battle.Hero().weaponManager->SetChangeHeroWeapon();
    EXPECT_EQ(battle.Weapon(0).Row().EquipmentIndex, GONG_MALLET);
    // Comparing addresses shows that the bow is still the same object and was not built anew.
    EXPECT_EQ(&battle.Weapon(1), bow);
    EXPECT_EQ(battle.Hero().weaponManager->Weapons().size(), 2u);
}

// A save of a newer version may have more weapons than there are slots.
TEST(Weapons, AreLimitedToAvailableSlots) {
    Battle battle;
    for (int i = 0; i < 8; ++i) battle.AddStageWeapon(STAGE_BOW);
    battle.Start();
    // Eight stage weapons and the hero's own make nine, of which six remain.
    EXPECT_EQ(battle.Hero().weaponManager->Weapons().size(), 6u);
}

TEST(Weapons, ReachBossBehindNearerMonsterAndStopWhenHeroIsDefeated) {
    Battle battle;
    battle.Start();
    // About 2.9 units from the hero, while the other monster is only 1 unit away. Aiming at the
    // nearest monster alone would never hit the boss.
    DummyMonster& boss = battle.AddMonster({2.6f, 1.2f, 0});
    battle.AddMonster({-1, 0, 0});  // nearer to the hero, but out of the knife's range
    boss.isBoss = true;
    battle.Run(1);
    EXPECT_THAT(boss.hits, Not(IsEmpty()));
    battle.Hero().SetStatus(CharacterStatus::Die);
    // Lets an attack that is already under way finish before the hits are counted.
    battle.Run(0.5);
    const auto hits = boss.hits.size();
    battle.Run(2);
    EXPECT_EQ(boss.hits.size(), hits);
}

TEST(Weapon, BulletsCompleteFlightAfterWeaponIsRemoved) {
    Battle battle(MasterData::GameMode::Manual, HERO_BOW);
    battle.Start();
    battle.AddMonster({3.5f, 0, 0});
    const auto flying = [&] { return battle.root->projectileParent->GetBelow<BaseProjectile>() != nullptr; };
    // Waits at most 300 frames, about 5 s, and stops as soon as an arrow is in the air, so that
    // the bow is removed during its flight.
    for (int frame = 0; frame < 300 && !flying(); ++frame) battle.play.Frames(1);
    ASSERT_TRUE(flying());
    battle.Hero().weaponManager->DestroyAllWeapons();
    battle.Run(2);
    EXPECT_FALSE(flying());
}

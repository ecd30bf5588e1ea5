/*
 * Checks the stat totals, weapon damage, saves and growth costs that EquipmentViewModel and
 * PlayerViewModel work out from rule tables. The Stats fixture writes a few table rows, binds the
 * two view models to the project of a fresh Play and equips hero 1. A test then changes equipment,
 * growth or saved data and compares the totals, which are cached between changes, with sums worked
 * out from those rows. A changed cell in the fixture therefore moves the expected numbers of
 * several tests.
 */
#include <gmock/gmock.h>
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/SpecialAbilities.h"
#include "game/player/equipment/StartingEquipment.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/run/HeroFlags.h"
#include "game/tables/TableExtension.h"
#include "tests/game/player/ScriptedSaveBackend.h"
#include "tests/game/player/SmallTables.h"
#include "tests/Play.h"
using namespace MasterData;
using namespace Brisel;
using Brisel::Helper::HeroFlags;
using Brisel::Helper::SpecialAbilities;
using SpecialAbility = EquipmentSpecialAbilityType;

namespace {
// Indexes of rows written below. BOW and HORN must stay consecutive, because
// AreUpToDateAfterEachChange draws a number from BOW to HORN.
constexpr int KNIFE = 1001, BOW = 1002, HORN = 1003, RING = 2001, RELIC = 3001;

struct Stats : testing::Test {
    Play play;
    ViewModel::PlayerViewModel player;
    ViewModel::EquipmentViewModel* equipment = nullptr;

    Stats() {
        // Abilities and values are parallel lists split by a bar: MaxHpValue gets 20 and SpeedRate
        // 10. With the default of 100 in the next table, MaxHpValue starts at 120.
        Rows<HeroTable>({"1 1 1 1 Hero A 1 K I M D D 6 MaxHpValue|SpeedRate 20|10"});
        Rows<DefaultAbilityValueTable>({"1 AtkValue 2 0 0", "2 MaxHpValue 100 0 0", "3 AtkSpeedRate 0 0.1 0",
                                        "4 DodgeRate 0 0 60", "5 DefenceValue 0 0 0", "6 SpeedRate 3 0 0",
                                        "7 HpRegenerationAmountValue 1 0 0", "8 HpStealAmountValue 1 0 0",
                                        "9 GetRangeRate 1 0 0"});
        const std::string weapon = " _ W S K I A ";
        // The last two cells name rows of SpecialAbilityTable: the item's special abilities, then
        // those unlocked grade by grade. The knife is of grade 2, so it has both 2 and 3 and gets
        // the 4 NearDamageValue of row 3. The ring is of grade 1, so it has 4 while 5 stays
        // locked.
        Rows<HeroEquipmentTable>(
            {"1 1 HeroWeapon 1001 1 2 0 0 0 _ W S K I A Near Prod 0 none Knife|Gun "
             "WeaponAtkValue|WeaponNearDamageRate|CoolDownTime|RangeValue|CriRate|CriDamageRate "
             "8|50|2|100|5|150 1 2|3",
             "2 1 StageWeapon 1002 2 1 0 0 0 _ W S K I A Far Shoot 0 none Knife|None "
             "WeaponAtkValue|WeaponFarDamageRate|RangeValue 5|100|300 1|0 _",
             "3 1 StageWeapon 1003 3 1 0 0 0 _ W S K I A Far Shoot 0 none Gun|Knife WeaponAtkValue 5 _ _",
             "4 1 HeroRing 2001 4 1 0 0 0 _ W S K I A None None 0 none None|None None 0 1 4|5"});
        Rows<StageRelicTable>({"1 1 StageRelic 3001 1 5 1 0 1 _ K Relic|None AtkValue 3"});
        Rows<SpecialAbilityTable>({"1 1 AddMaxHp MaxHpValue 1 0 0 0 7 0 0 none 0",
                                   "2 2 None None 0 0 0 0 0 0 0 none 0",
                                   "3 3 GradeNearDamageValue NearDamageValue 1 0 0 0 4 0 0 none 0",
                                   "4 4 SpeedRatePerAddDamageRate None 0 0 0 0 1 0 0 none 0",
                                   "5 5 GradeCriRate CriRate 1 0 0 0 50 0 0 none 0"});
        // Six values for each of the three abilities, picked by the number of held weapons of the
        // Knife family. For FarDamageValue one weapon gives 0, two give 2 and three give 5.
        Rows<WeaponFeatureSetTable>(
            {"1 Knife FarDamageValue|CriRate|None 0|2|5|9|9|9|0|1|2|3|4|5|0|0|0|0|0|0"});
        Rows<PlayerGrowthTable>({"1 AtkValue S Gold 100"});
        // Level 1 adds 0 and levels 2 to 50 add 3 each. The price grows by 10 percent a level from
        // the 100 above.
        Rows<PlayerGrowthValueTable>({"1 AtkValue 1 1 0 10", "2 AtkValue 2 50 3 10"});
        // The tables are filled and the player is bound before the equipment is resolved and
        // initialized, so that SetEquipHero finds hero 1.
        play.app.project.Bind(player);
        play.app.project.BindSingle<ViewModel::EquipmentViewModel>();
        player.Initialize();
        equipment = &play.app.project.Resolve<ViewModel::EquipmentViewModel>();
        equipment->Initialize();
        equipment->SetEquipHero(1);
    }
    float Total(AbilityType type) { return equipment->GetTotalAbility(type); }
    // The index must be one of the rows written, because the result of the lookup is dereferenced.
    const HeroEquipmentTable& Row(int index) {
        return *Extension::TableExtension::GetHeroEquipmentTable(index);
    }
};
}  // namespace

TEST_F(Stats, AddUpHeroEquipmentRelicsAndGrowth) {
    EXPECT_EQ(Total(AbilityType::AtkValue), 2);
    EXPECT_EQ(Total(AbilityType::MaxHpValue), 120);
    player.SetPlayerGrowthLevel(AbilityType::AtkValue, 3);
    // Level 3 counts two steps of 3, for levels 2 and 3.
    EXPECT_EQ(Total(AbilityType::AtkValue), 2 + 6);
    equipment->AddStageEquipmentModelData(EquipmentType::StageRelic, RELIC);
    equipment->AddStageEquipmentModelData(EquipmentType::StageRelic, RELIC);
    // Equal relics share one entry that counts them, yet both add their 3 to AtkValue.
    EXPECT_EQ(equipment->StageEquipmentList().size(), 1u);
    EXPECT_EQ(Total(AbilityType::AtkValue), 8 + 2 * 3);
    equipment->AddHeroEquipmentModelData(KNIFE, true);
    // Special ability 1 of the knife adds 7 to the 120. The bow brings the same ability and adds
    // another 7 below.
    EXPECT_EQ(Total(AbilityType::MaxHpValue), 127);
    EXPECT_EQ(Total(AbilityType::NearDamageValue), 4);  // unlocked by grade 2
    equipment->AddStageEquipmentModelData(EquipmentType::StageWeapon, BOW);
    EXPECT_EQ(Total(AbilityType::MaxHpValue), 134);
    EXPECT_EQ(Total(AbilityType::FarDamageValue), 2);  // two weapons of the same family
    // The horn has Knife as its second family, which counts as well, so it is the third weapon of
    // the set.
    equipment->AddStageEquipmentModelData(EquipmentType::StageWeapon, HORN);
    EXPECT_EQ(Total(AbilityType::FarDamageValue), 5);
    // The hero's knife and the growth stay: one Knife weapon gives 0 again, and AtkValue falls
    // back to 2 + 6.
    equipment->ClearAllStageEquipment();
    EXPECT_EQ(Total(AbilityType::FarDamageValue), 0);
    EXPECT_EQ(Total(AbilityType::AtkValue), 8);
}

TEST_F(Stats, CountOnlyGradeAbilitiesOfARing) {
    equipment->AddHeroEquipmentModelData(RING, true);
    EXPECT_EQ(Total(AbilityType::MaxHpValue), 120);  // its special abilities do not count
    EXPECT_EQ(Total(AbilityType::CriRate), 0);       // unlocked by grade 2
    // Ability 4 turns SpeedRate into DamageRate one to one, and the hero's row has a SpeedRate of
    // 10.
    EXPECT_EQ(Total(AbilityType::DamageRate), 10);
}

TEST_F(Stats, IgnoreSavedHeroThatTablesLack) {
    equipment->LoadHeroDataFromServer(R"([{"HeroIndex":9,"Level":0,"IsHave":true,"IsEquipped":true}])");
    EXPECT_EQ(equipment->GetEquippedHeroModelData(), nullptr);
    equipment->SetEquipHero(1);
    EXPECT_EQ(Total(AbilityType::MaxHpValue), 120);
    EXPECT_EQ(equipment->HeroList().size(), 2u);  // the missing hero stays in the save
}

TEST_F(Stats, MergeTwoEqualWeaponsIntoNextGrade) {
    Rows<HeroEquipmentTable>(
        {"5 1 StageWeapon 1101 7 1 1 0 0 _ W S K I A Far Shoot 0 none Knife|None WeaponAtkValue 5 _ _",
         "6 1 StageWeapon 1102 7 2 1 0 0 _ W S K I A Far Shoot 0 none Knife|None WeaponAtkValue 9 _ _"});
    for (const int index : {1101, 1101, BOW, BOW})
        equipment->AddStageEquipmentModelData(EquipmentType::StageWeapon, index);
    // Refers to the live list, so held[1] shows the upgrade made below.
    const auto& held = equipment->StageEquipmentList();
    const std::string selected = *held[0].UniqueID;
    // The selected item is no partner for itself. Two items of 1101 are held, which leaves one, so
    // a merge that needs two partners is refused.
    EXPECT_FALSE(equipment->CheckEnableMerge(1101, 2, selected));
    EXPECT_FALSE(equipment->CheckEnableMerge(BOW, 1, *held[2].UniqueID));  // bows cannot be merged
    const auto* partner = equipment->GetStageEquipmentForMergeTarget(1101, 1, selected);
    ASSERT_EQ(partner, &held[1]);
    // Turns the partner into 1102 at its place in the list. The selected item is then the last
    // 1101 and has no partner left.
    equipment->UpgradeStageEquipment(*partner);
    EXPECT_EQ(held[1].EquipmentIndex, 1102);
    EXPECT_FALSE(equipment->CheckEnableMerge(1101, 1, selected));
}

TEST_F(Stats, IncludeSavedItemsWithoutUniqueId) {
    // A null id and a missing one both have to be replaced on loading, because items are looked up
    // by id. The value() at the end would throw if none had been given.
    equipment->LoadHeroEquipmentDataFromServer(
        R"([{"UniqueID":null,"EquipmentType":0,"EquipmentIndex":1001,"Grade":2}])");
    equipment->LoadStageEquipmentDataFromServer(R"([{"EquipmentType":20,"EquipmentIndex":1002}])");
    // Equips the knife from the save instead of adding another, so the list keeps its single
    // entry.
    StartingEquipment::Equip(KNIFE);
    EXPECT_EQ(equipment->HeroEquipmentList().size(), 1u);
    EXPECT_TRUE(equipment->GetHeroEquipmentEquippedModelData(EquipmentType::HeroWeapon));
    EXPECT_TRUE(equipment->GetStageEquipmentTableData(equipment->StageEquipmentList()[0].UniqueID.value()));
}

TEST_F(Stats, SupportBillionsOfEqualRelics) {
    equipment->LoadStageEquipmentDataFromServer(
        R"([{"EquipmentType":21,"EquipmentIndex":3001,"Amount":2000000000}])");
    // 2,000,000,000 relics with 3 each make 6e9, which is beyond a 32-bit int. The base value of 2
    // vanishes, as floats of this size are 512 apart.
    EXPECT_FLOAT_EQ(Total(AbilityType::AtkValue), 6e9f);
}

// Selecting an unknown item in the inventory would end the game.
TEST_F(Stats, HideUnknownItemsButKeepThemInTheSave) {
    ScriptedSaveBackend backend;
    KX_ServerDataManager::Instance().SetBackend(&backend);
    equipment->LoadHeroEquipmentDataFromServer(
        R"([{"UniqueID":"new","EquipmentType":0,"EquipmentIndex":9001,"IsEquip":true}])");
    equipment->LoadStageEquipmentDataFromServer(
        R"([{"UniqueID":"new","EquipmentType":21,"EquipmentIndex":9002}])");
    EXPECT_TRUE(equipment->HeroEquipmentList().empty() && equipment->StageEquipmentList().empty());
    // Adding known items makes both lists be saved again. The hidden entries must survive that.
    equipment->AddHeroEquipmentModelData(KNIFE, true);
    equipment->AddStageEquipmentModelData(EquipmentType::StageRelic, RELIC);
    play.Frames(10);
    EXPECT_THAT(backend.slots["HeroEquipmentData"], testing::HasSubstr("\"new\""));
    EXPECT_THAT(backend.slots["StageEquipmentData"], testing::HasSubstr("\"new\""));
    // Clearing has to drop the hidden items too, hence the empty array.
    equipment->ClearAllStageEquipment();  // a new climb starts without equipment
    play.Frames(10);
    EXPECT_EQ(backend.slots["StageEquipmentData"], "[]");
}

TEST_F(Stats, ReportBetterWeaponInInventory) {
    EXPECT_FALSE(equipment->CheckExistUpgradeWeaponMoreThanEquipped());
    // Added without being equipped. While the slot is empty, the knife counts as an upgrade; once
    // equipped, it is not better than itself.
    const std::string knife = *equipment->AddHeroEquipmentModelData(KNIFE).UniqueID;
    EXPECT_TRUE(equipment->CheckExistUpgradeWeaponMoreThanEquipped());
    equipment->SetEquipHeroEquipmentModelData(EquipmentType::HeroWeapon, knife);
    EXPECT_TRUE(equipment->IsHeroEquipped(knife));
    EXPECT_FALSE(equipment->CheckExistUpgradeWeaponMoreThanEquipped());
}

// Totals are cached, so a change must clear the cache. The loop reads 35 totals after a random
// change, then forces a new calculation and compares the two.
TEST_F(Stats, AreUpToDateAfterEachChange) {
    Engine::Random& random = play.app.random;
    for (int i = 0; i < 300; ++i) {
        // The upper end of Range is excluded: this draws 0 to 5, and the weapon below is BOW or
        // HORN.
        switch (random.Range(0, 6)) {
            case 0:
                equipment->AddStageEquipmentModelData(EquipmentType::StageRelic, RELIC);
                break;
            case 1:
                equipment->AddStageEquipmentModelData(EquipmentType::StageWeapon,
                                                      random.Range(BOW, HORN + 1));
                break;
            case 2:
                equipment->ClearAllStageEquipment();
                break;
            case 3:
                equipment->AddHeroEquipmentModelData(random.Range(0, 2) ? RING : KNIFE, random.Range(0, 2));
                break;
            case 4:
                equipment->ClearAllHeroEquipment();
                break;
            case 5:
                player.AddPlayerGrowthLevel(AbilityType::AtkValue, 1);
                break;
        }
        std::vector<float> cached, fresh;
        for (int stat = 0; stat < 35; ++stat) cached.push_back(Total(static_cast<AbilityType>(stat)));
        // Changes no total, but clears the cache.
        player.SetPlayerGrowthLevel(AbilityType::CostRate, 1);
        for (int stat = 0; stat < 35; ++stat) fresh.push_back(Total(static_cast<AbilityType>(stat)));
        ASSERT_EQ(cached, fresh);
    }
}

TEST_F(Stats, AreScaledByRatesOfWeapon) {
    equipment->AddHeroEquipmentModelData(KNIFE, true);
    const HeroEquipmentTable& knife = Row(KNIFE);
    // The 4 is the knife's NearDamageValue, scaled by its WeaponNearDamageRate of 50 percent: 8 +
    // 2 = 10. The damage below equals that plus the hero's AtkValue of 2.
    EXPECT_EQ(equipment->GetTotalWeaponAtkValue(knife), 8 + 4 * 0.5f);
    EXPECT_EQ(equipment->GetTotalWeaponDamageValue(knife), 12);
    SpecialAbilities::AddActiveEquipmentSpecialAbilityType(SpecialAbility::DodgeThenAddDamageRate, 50);
    // Keeps the first value.
    SpecialAbilities::AddActiveEquipmentSpecialAbilityType(SpecialAbility::DodgeThenAddDamageRate, 90);
    EXPECT_EQ(equipment->GetTotalWeaponDamageValue(knife), 18);
    EXPECT_EQ(equipment->GetTotalWeaponAbility(knife, AbilityType::CoolDownTime), 2);
    // Taking 99 percent off the knife's 2 would leave 0.02.
    SpecialAbilities::AddActiveEquipmentSpecialAbilityType(SpecialAbility::CriThenAddAtkSpeedRate, 99);
    // Limited to the minimum.
    EXPECT_FLOAT_EQ(equipment->GetTotalWeaponAbility(knife, AbilityType::CoolDownTime), 0.1f);
    EXPECT_EQ(equipment->GetTotalWeaponAbility(knife, AbilityType::DodgeRate), 0);
}

TEST_F(Stats, DrawOneRandomNumberPerHitAndDoubleDamageInFever) {
    equipment->AddHeroEquipmentModelData(KNIFE, true);
    WeaponData knife(&Row(KNIFE));
    // The knife's CriRate is 5, so a draw of 4 is critical and a draw of 5 is not. Its
    // CriDamageRate of 150 makes 18 of 12.
    play.app.random.Prescribe({4, 5});
    EXPECT_EQ(equipment->GetFinalWeaponDamageValue(knife, false), std::pair(18.0f, true));
    EXPECT_EQ(equipment->GetFinalWeaponDamageValue(knife, false), std::pair(12.0f, false));
    // Makes even a draw of 99 critical. The number is still drawn, as the count of 3 shows, which
    // keeps later draws independent of this effect.
    knife.isActiveSpecialEffect_CriRate100 = true;
    play.app.random.Prescribe({99});
    EXPECT_TRUE(equipment->GetFinalWeaponDamageValue(knife, false).second);
    EXPECT_EQ(play.app.random.Draws(), 3);
    EXPECT_EQ(SpecialAbilities::CheckFeverDamage(12), 12);
    HeroFlags::Get().isHeroFever = true;
    EXPECT_EQ(SpecialAbilities::CheckFeverDamage(12), 24);
}

TEST_F(Stats, ReduceDamageByDefenceWithoutHealing) {
    const auto taken = [&](int defence) {
        PlayerGrowthValueTable::Manager();
        Play other;
        // The temporary string lives until Rows returns, and Rows has split the line by then.
        Rows<HeroTable>({("1 1 1 1 Hero A 1 K I M D D 6 DefenceValue " + std::to_string(defence)).c_str()});
        ViewModel::PlayerViewModel who;
        other.app.project.Bind(who);
        other.app.project.BindSingle<ViewModel::EquipmentViewModel>();
        auto& model = other.app.project.Resolve<ViewModel::EquipmentViewModel>();
        model.Initialize();
        model.SetEquipHero(1);
        return model.GetTotalDamage(100, false);
    };
    // The values follow 100 × 30 / (30 + defence): 60 gives 33.3, reported as 33, and -15 gives
    // 200. At -30 the divisor is 0 and below that it is negative, which would heal, so the damage
    // is held at 1000.
    EXPECT_EQ(taken(0), 100);
    EXPECT_EQ(taken(30), 50);
    EXPECT_EQ(taken(60), 33);
    EXPECT_EQ(taken(-15), 200);
    EXPECT_EQ(taken(-30), 1000);
    EXPECT_EQ(taken(-90), 1000);
}

TEST_F(Stats, AddUpGrowthCostsAndLimitLevelByReachedFloor) {
    const auto& growth = *Extension::TableExtension::GetPlayerGrowthTable(AbilityType::AtkValue);
    const auto& values =
        Extension::TableExtension::GetPlayerGrowthValueTableListFromAbility(AbilityType::AtkValue);
    // Level n costs 100 × 1.1 to the power of n: 121 for level 2 and 133.1 for level 3, counted as
    // 133. Two steps make 254.
    EXPECT_EQ(player.GetGrowthCostForNext(growth, values, 1, 1), 121);
    EXPECT_EQ(player.GetGrowthCostForNext(growth, values, 1, 2), 254);
    EXPECT_EQ(player.GetGrowthCostForNext(growth, values, 1, 0), 0);
    EXPECT_EQ(player.GetMaxLevel(values, 1), 3);
    EXPECT_EQ(player.GetMaxLevel(values, 30), 50);
    EXPECT_FALSE(player.CheckEnablePlayerGrowthUp());  // the stat has no entry yet
    // Called for its side effect: reading the level creates the entry that the check above lacked.
    // The 121 gold then pay exactly for level 2.
    player.GetPlayerGrowthLevel(AbilityType::AtkValue);
    player.AddCurrency(CurrencyType::Gold, 121, true);
    EXPECT_TRUE(player.CheckEnablePlayerGrowthUp());
    player.SetPlayerGrowthLevel(AbilityType::AtkValue, 3);
    EXPECT_FALSE(player.CheckEnablePlayerGrowthUp());
}

TEST_F(Stats, LimitGrowthCostToLargestInt) {
    Rows<PlayerGrowthTable>({"2 MaxHpValue S Gold 2000000000"});
    Rows<PlayerGrowthValueTable>({"3 MaxHpValue 1 50 1 0"});
    const auto& growth = *Extension::TableExtension::GetPlayerGrowthTable(AbilityType::MaxHpValue);
    const auto& values =
        Extension::TableExtension::GetPlayerGrowthValueTableListFromAbility(AbilityType::MaxHpValue);
    // At 0 percent growth each level costs 2,000,000,000. One still fits in an int, whose largest
    // value is 2,147,483,647; ten would make 20,000,000,000 and are held at that value.
    EXPECT_EQ(player.GetGrowthCostForNext(growth, values, 5, 1), 2000000000);
    EXPECT_EQ(player.GetGrowthCostForNext(growth, values, 5, 10), std::numeric_limits<int>::max());
}

TEST_F(Stats, ResetDamagedGrowthLevelToOne) {
    player.LoadGrowthDataFromServer(R"([{"abilityType":1,"level":-7}])");
    // The damaged entry has to be kept and its level put right; at(0) would throw if it had been
    // dropped.
    const AbilityType ability = player.GrowthValues().at(0).abilityType;
    EXPECT_EQ(player.GetPlayerGrowthLevel(ability), 1);
}

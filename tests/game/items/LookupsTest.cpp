/*
 * Checks the texts and pictures that Lookups makes from table rows, grades and names. Before each
 * test the fixture fills three tiny tables, binds and initializes the player and equipment view
 * models, and equips hero 1. The rows depend on each other: the equipment rows name special
 * abilities by number, and the ability text mixes in the hero's stats. A change to one row can
 * therefore alter the text that another test expects.
 */
#include <gmock/gmock.h>
#include "engine/render/Sprite.h"
#include "game/items/Lookups.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunState.h"
#include "game/tables/hero/SpecialAbilityTable.h"
#include "game/tables/TableExtension.h"
#include "tests/game/player/SmallTables.h"
#include "tests/Play.h"
using namespace MasterData;
using Brisel::Helper::Lookups;
using Brisel::Helper::RunState;

namespace {
struct LookupsTest : testing::Test {
    Play play;
    Brisel::ViewModel::PlayerViewModel player;
    Brisel::ViewModel::EquipmentViewModel* equipment = nullptr;

    LookupsTest() {
        Rows<HeroTable>({"1 1 1 1 Hero A 1 K I M D D 6 ElementalDamageValue 15"});
        Rows<HeroEquipmentTable>(
            {"1 1 HeroWeapon 1001 1 1 0 0 0 weapon-knife W S K I A Near Prod 0 none Knife|None "
             "WeaponFarDamageRate|WeaponEngineeringRate|WeaponNearDamageRate|WeaponRangeRate "
             "50|70|20|0 0|1 _",
             "2 1 HeroWeapon 1002 2 1 0 0 0 _ W S K I A Near Prod 0 none Knife|None "
             "WeaponEngineeringRate 70 2|3 _"});
        Rows<SpecialAbilityTable>({"1 1 Penetrate None 0 0 0 0 1000 0 0 none 0",
                                   "2 2 Penetrate None 0 0 0 0 2 0 0 none 0",
                                   "3 3 Burn None 0 10 0 0 4 0 50 none 0"});
        play.app.project.Bind(player);
        play.app.project.BindSingle<Brisel::ViewModel::EquipmentViewModel>();
        player.Initialize();
        equipment = &play.app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
        equipment->Initialize();
        equipment->SetEquipHero(1);
    }
    // Dereferences the lookup at once, so the index must be one of the rows above, 1001 or 1002.
    const HeroEquipmentTable& Row(int index) {
        return *Extension::TableExtension::GetHeroEquipmentTable(index);
    }
};
}  // namespace

TEST_F(LookupsTest, FormatsStatsByType) {
    const auto format = Lookups::GetAbilityValueToString;
    EXPECT_EQ(format(AbilityType::CoolDownTime, 1.25f), "1.25s");
    EXPECT_EQ(format(AbilityType::AtkValue, 1234.6f), "1,235");
    EXPECT_EQ(format(AbilityType::CriRate, 12.5f), "12.5");
    // The list is indexed by grade, so grade 2 takes the third color, opaque red, which the tag
    // spells as FF0000FF.
    RunState::Get().gradeColors = {{}, {}, {1, 0, 0, 1}};
    EXPECT_EQ(Lookups::GetGradeText(2, true, true), "<color=#FF0000FF>[Uncommon grade]</color>");
    EXPECT_EQ(Lookups::GetEquipmentGradeAndName(2, "Horn"), "<color=#FF0000FF>Uncommon</color> Horn");
}

TEST_F(LookupsTest, ListsStatsThatIncreaseWeaponDamage) {
    // The row has the rates 50, 70, 20 and 0. The engineering rate of 70 and the range rate of 0
    // do not appear in the text.
    EXPECT_EQ(Lookups::GetWeaponAtkInfoForTmpSprite(Row(1001)),
              "<sprite name=\"FarDamageValue\"> 50% <sprite name=\"NearDamageValue\"> 20%");
    EXPECT_EQ(Lookups::GetWeaponAtkInfoForTmpSprite(Row(1002)), std::nullopt);
}

TEST_F(LookupsTest, ExplainsSpecialAbilitiesWithHeroStats) {
    // Each ability after the first slot starts a new line, even if the first slot is empty.
    EXPECT_EQ(Lookups::GetSpecialAbilityExplain(Row(1001), *equipment), "\nFlies on through everyone.");
    // The burn adds 50% of the hero's 15 to its own 10, which makes 17.5 and is shown as 17.
    EXPECT_EQ(Lookups::GetSpecialAbilityExplain(Row(1002), *equipment),
              "Flies on through 2 more.\n"
              "Can heat a monster: 17 damage a second for 4 s (50% Weather damage).");
}

TEST_F(LookupsTest, LoadsOnlyPackedPictures) {
    EXPECT_TRUE(Lookups::GetCurrencySprite(CurrencyType::Coin));
    EXPECT_TRUE(Lookups::GetEquipmentSprite(EquipmentType::HeroWeapon, 1001));
    EXPECT_TRUE(Lookups::GetBottomMenuIconSprite(0));
    EXPECT_TRUE(Lookups::GetEquipmentDefaultIconSprite(5));
    EXPECT_TRUE(Lookups::GetFlagImage("uk"));  // the default flag, if there is no other
    // A path that leads out of the flag folder must give the same default flag as an unknown name.
    EXPECT_EQ(Lookups::GetFlagImage("../../Art/hero-parcel-lid"), Lookups::GetFlagImage("nowhere"));
    // Unlike the flags, this lookup has no default picture to fall back on, so the result is
    // empty.
    EXPECT_FALSE(Lookups::GetShopSprite("../Flag/_velmor"));
}

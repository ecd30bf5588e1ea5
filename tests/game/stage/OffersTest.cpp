// The offers of the workshop, on every floor and for heroes with different weapons.
#include <gmock/gmock.h>
#include <set>
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/StageOffers.h"
#include "game/tables/AllTables.h"
#include "game/tables/TableExtension.h"
#include "tests/game/player/SmallTables.h"
#include "tests/journeys/StageGame.h"
#include "tests/Play.h"

using Brisel::StageOffers;
using MasterData::EquipmentType;
namespace TableExtension = MasterData::Extension::TableExtension;

namespace {
constexpr int CARDS = 4;
// Counts the weapons among the offers of a row. The cast gives an int, to match the int limits and
// totals of the tests.
int WeaponsIn(const StageOffers::Row& row) {
    return static_cast<int>(std::count_if(row.begin(), row.end(), [](const auto& offer) {
        return offer.equipmentType == EquipmentType::StageWeapon;
    }));
}
}  // namespace

TEST(Offers, AreFourDifferentItemsWithAnyWeaponsHeld) {
    StageGame game({.mode = GameMode::Auto, .stage = 4});
    game.device.recordsCalls = false;
    auto& equipment = game.app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
    const auto& weapons = TableExtension::GetStageEquipmentTableList();
    constexpr int ROWS = 10'000;
    int drawn = 0, drawnLater = 0;
    for (int i = 0; i < ROWS; ++i) {
        // Every 50 rows the hero gets a new set of weapons. The upper bound of Range is excluded,
        // as its use as an index shows, so the hero gets 0 to 5 picks, and the same weapon may be
        // picked twice.
        if (i % 50 == 0) {
            equipment.ClearAllStageEquipment();
            for (int held = game.app.random.Range(0, 6); held > 0; --held)
                equipment.AddStageEquipmentModelData(EquipmentType::StageWeapon,
                                                     weapons[static_cast<std::size_t>(game.app.random.Range(
                                                                 0, static_cast<int>(weapons.size())))]
                                                         ->EquipmentIndex);
        }
        // Floors run from 1 to 30 and start again: i = 29 gives 30 and i = 30 gives 1.
        const int stage = 1 + i % 30;
        const bool isFirst = i % 2 == 0;
        const auto row = StageOffers(equipment, stage).Draw(CARDS, isFirst);
        // A set keeps equal indices once, so it reaches four entries only if all cards differ.
        std::set<int> indices;
        for (const auto& offer : row) indices.insert(offer.equipmentIndex);
        ASSERT_EQ(indices.size(), CARDS) << stage;
        ASSERT_FALSE(indices.contains(0)) << stage;
        // First rows up to floor 10 must hold at least two weapons. They stay out of the totals
        // below, because this minimum would push the share of weapons above one half.
        if (isFirst && stage <= 10) {
            ASSERT_GE(WeaponsIn(row), 2) << stage;
        } else {
            drawnLater += WeaponsIn(row);
            drawn += CARDS;
        }
    }
    // 1,670 of the 10,000 rows are such early first rows, so the share comes from 8,330 rows or
    // 33,320 cards. With that many cards, 0.02 leaves ample room for chance.
    EXPECT_NEAR(static_cast<double>(drawnLater) / drawn, 0.5, 0.02);
}

// Tables without relics, and with fewer weapons than cards.
TEST(Offers, StayEmptyIfTablesHaveTooFewItems) {
    Play play;
    Rows<MasterData::HeroEquipmentTable>(
        {"1 1 StageWeapon 2001 1 1 1 9 4 weapon-horn W S K I A Near Prod 0 none "
         "Knife|None WeaponAtkValue 7 0 _"});
    Rows<MasterData::StageEquipmentAppearTable>({"1 1 1 100 0 100"});
    Brisel::ViewModel::PlayerViewModel player;
    // The player is bound and initialized before the equipment model is resolved and initialized.
    play.app.project.Bind(player);
    play.app.project.BindSingle<Brisel::ViewModel::EquipmentViewModel>();
    player.Initialize();
    auto& equipment = play.app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
    equipment.Initialize();
    const auto row = StageOffers(equipment, 1).Draw(CARDS, true);
    // The row keeps its full length: the only weapon takes the first card and the other three have
    // type None.
    ASSERT_EQ(row.size(), CARDS);
    EXPECT_EQ(row[0].equipmentIndex, 2001);
    for (std::size_t i = 1; i < row.size(); ++i) EXPECT_EQ(row[i].equipmentType, EquipmentType::None);
    EXPECT_EQ(StageOffers::DrawRelic(1), nullptr);
}

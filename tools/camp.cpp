// Runs a weak and a strong hero in the camp of a floor, in the real game. Prints for each the gold, monsters
// and defeats per minute, and the longest time without monsters. tools/camp runs it for all floors.
// Usage: camp FLOOR MINUTES
#include <fmt/format.h>
#include <cstdio>
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/AllTables.h"
#include "game/tables/TableExtension.h"
#include "tests/journeys/StageGame.h"
#include "tools/balance-report/TypicalHero.h"

namespace {
using namespace MasterData::Extension;

// Holds plain sums while the game runs; SimulateCamp divides them by the minutes at the end.
struct Camp {
    double gold = 0, monsters = 0, defeats = 0;  // per minute
    double longestAlone = 0;                     // seconds
};

// Hero equipment must be owned before it can be equipped, by the unique ID that adding it returns.
// Weapons and relics are only added. A weapon line and the hero's grade together select the row.
void Arm(StageGame& game, const Balance::TypicalHero& hero) {
    auto& equipment = game.app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
    for (const auto* item : hero.equipped) {
        const auto& owned = equipment.AddHeroEquipmentModelData(item->EquipmentIndex, false);
        equipment.SetEquipHeroEquipmentModelData(item->EquipmentType, std::string(*owned.UniqueID));
    }
    for (const int line : hero.WEAPONS)
        equipment.AddStageEquipmentModelData(
            MasterData::EquipmentType::StageWeapon,
            TableExtension::GetStageEquipmentTable(line, hero.grade)->EquipmentIndex);
    for (const auto* relic : hero.relics)
        equipment.AddStageEquipmentModelData(MasterData::EquipmentType::StageRelic, relic->EquipmentIndex);
    for (const auto* stat : TableExtension::GetPlayerGrowthTableList())
        game.Player().AddPlayerGrowthLevel(stat->AbilityType, hero.growth);
}

// Builds a game of its own for each call, so nothing carries over from the weak hero to the strong
// one.
Camp SimulateCamp(int floor, int better, double minutes) {
    StageGame game({.mode = MasterData::GameMode::Auto, .stage = floor});
    game.device.recordsCalls = false;
    Arm(game, Balance::TypicalHero::On(floor, better));
    game.Run(5);  // until the hero has appeared
    game.Hero().weaponManager->CheckRefreshWeapon();

    Camp camp;
    // Taken after arming and the first seconds, so that only gold earned in the measured time
    // counts.
    const int before = game.Player().Gold();
    double alone = 0;
    int newest = 0;
    for (const double end = game.device.Seconds() + minutes * 60; game.device.Seconds() < end;) {
        const bool wasAlive = !game.Hero().isDie;
        game.app.RunFrame();
        // Counts the change from alive to dead; the frames in which the hero stays dead add
        // nothing.
        camp.defeats += wasAlive && game.Hero().isDie;
        const auto& monsters = game.Monsters().monsterList;
        if (game.Hero().isDie) newest = 0;  // the index restarts after a defeat
        for (const auto& monster : monsters) {
            if (game.Hero().isDie || monster->createIndex <= newest) continue;
            // Adds the gap between indexes, not one per monster, so that monsters which came and
            // died unseen within a frame count too. If the newest was 4 and the list shows 7,
            // three are added, and a 6 later in the list is skipped.
            camp.monsters += monster->createIndex - newest;
            newest = monster->createIndex;
        }
        // Starts again from zero when a monster is there or the hero has not appeared, so revival
        // does not count as waiting.
        alone = monsters.empty() && HeroFlags::Get().IsHeroAppear ? alone + game.app.time.step : 0;
        camp.longestAlone = std::max(camp.longestAlone, alone);
    }
    camp.gold = (game.Player().Gold() - before) / minutes;
    camp.monsters /= minutes;
    camp.defeats /= minutes;
    // Errors go to the error stream and leave the table row on the standard output intact.
    for (const std::string& error : game.errors) fmt::print(stderr, "{}\n", error);
    return camp;
}
}  // namespace

int main(int count, char** arguments) {
    if (count < 3) return fmt::print(stderr, "camp FLOOR MINUTES\n"), 1;
    const int floor = std::atoi(arguments[1]);
    // Must be above zero, since each rate is divided by it.
    const double minutes = std::atof(arguments[2]);
    const Camp weak = SimulateCamp(floor, -1, minutes);
    const Camp strong = SimulateCamp(floor, 1, minutes);
    // Prints one row without a heading: the floor, then the weak and the strong hero with gold,
    // monsters, defeats and longest wait.
    fmt::print("{:5}", floor);
    for (const Camp& camp : {weak, strong})
        fmt::print(" | {:6.0f} {:8.0f} {:7.2f} {:5.1f}", camp.gold, camp.monsters, camp.defeats,
                   camp.longestAlone);
    fmt::print("\n");
}

// Saves a thumbnail of each floor's battlefield during idle play. Usage: map-pictures [LEVEL]
#include <fmt/format.h>
#include <cstdio>
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "tests/journeys/StageGame.h"
#include "tools/MapPictures.h"

// The function-level try also covers the parsing of LEVEL, so an argument that is not a number
// prints its error and ends with code 1.
int main(int count, char** arguments) try {
    const int level = count > 1 ? std::stoi(arguments[1]) : 1;
    // The number of floors is known only from the tables, which are read once the first game
    // exists. Starting at 1 lets the loop run once, and the value read there then sets its end.
    int last = 1;
    for (int stage = 1; stage <= last; ++stage) {
        StageGame game({.mode = GameMode::Auto, .stage = stage, .screen = {640, 1138}});
        last = MasterData::Extension::TableExtension::GetStageLastTable().StageNumber;
        game.Run(2);
        game.device.Draw(game.device.screenSize);
        MapPictures::ScreenShot(game.page->Owner(), level, stage);
    }
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
}

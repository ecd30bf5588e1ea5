// Takes the screenshots of the README in the real game: the lobby, and after a few floors a crowded fight and
// the workshop. Usage: pictures FOLDER
#include <cstdio>
#include "game/tables/Constants.h"
#include "tests/journeys/ScreenDriver.h"
#include "tests/journeys/UsualPurchases.h"

namespace {
// Plays the game on its own and saves three pictures in the given folder. The lobby comes from a
// new game with an empty data folder, the fight and the workshop from a second game that climbs
// with a fixed seed. Waits for the lobby, the fights and the workshop have a limit in seconds, and
// running out of time throws. Main then returns 1, and pictures saved earlier remain.
constexpr Vector2 SCREEN{450, 800};
constexpr int FLOOR = 7;               // the hero has several weapons by then
constexpr std::size_t CROWD = 9;       // monsters at the same time
constexpr double LONGEST_FIGHT = 600;  // seconds

void LookAtLobby(const std::filesystem::path& folder) {
    const auto data = std::filesystem::temp_directory_path() / "brisel-pictures";
    // Clears what an interrupted run may have left, so that the game starts without old data.
    std::filesystem::remove_all(data);
    {
        // The inner block destroys the game before its data folder is removed below.
        Game start(data);
        start.device.screenSize = SCREEN;
        start.device.safeArea = {{0, 0}, SCREEN};
        Game::Agree(start.device);
        start.Begin();
        if (!start.Meet("LobbyPage", 60)) throw std::runtime_error("the lobby does not open");
        start.Run(2);
        OnScreen::SavePicture(start.device, folder / "lobby.png");
    }
    std::filesystem::remove_all(data);
}

void LookAtTower(const std::filesystem::path& folder) {
    StageGame game({.seed = 13, .screen = SCREEN});
    ScreenDriver screens(game);
    game.Player().AddCurrency(MasterData::CurrencyType::Gold,
                              MasterData::Constants::TUTORIAL_GIFT_BOX_GOLD_AMOUNT);
    // Ends when floor 7 is selected but not yet fought. If each climb leads one floor up, a start
    // on floor 1 takes six rounds.
    while (game.Player().stageData.SelectStage < FLOOR) {
        if (!screens.PlayFloor(LONGEST_FIGHT)) throw std::runtime_error("a floor does not end");
        UsualPurchases(game).Make();
        screens.Climb();
    }
    // At least, not exactly: several monsters may appear between two tests and jump past 9.
    const auto isFull = [&] { return game.Monsters().monsterList.size() >= CROWD; };
    if (!game.PlayUntil(isFull, LONGEST_FIGHT)) throw std::runtime_error("too few monsters appear");
    OnScreen::SavePicture(game.device, folder / "fight.png");
    // The pictured fight is still going on and has to end before the camp's menus are opened.
    if (!screens.PlayFloor(LONGEST_FIGHT)) throw std::runtime_error("the last floor does not end");
    CampMenus(game).Open("Home");
    if (!game.RunUntil([&] { return game.CanTouch("Workshop"); }, 30))
        throw std::runtime_error("the workshop cannot be opened from " + screens.Top());
    game.Player().AddCurrency(MasterData::CurrencyType::Gpoint, 200);
    screens.PressAndWait("Workshop", 1);
    screens.PressAndWait("ResetItem", 1.5);  // most of the former offers are sold
    OnScreen::SavePicture(game.device, folder / "workshop.png");
}
}  // namespace

int main(int count, char** arguments) try {
    if (count != 2) throw std::invalid_argument("pictures FOLDER");
    LookAtLobby(arguments[1]);
    LookAtTower(arguments[1]);
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}

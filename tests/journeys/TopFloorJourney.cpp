// What only a victory on the top floor shows. It also moves the great clock on, permanently.
#include <gmock/gmock.h>
#include "tests/journeys/StageScreens.h"

namespace {
// Reads the first great clock below an object, in minutes past five. Its hand shakes by half a minute.
long Minutes(const SceneObject& object) {
    return std::lround(60 - OnScreen::Find(object, "Minute")->transform.EulerAngles().z / 6 - 0.25f);
}

long MinutesInTheLobby(const TemporaryFolder& folder) {
    Game game(folder.path);
    Game::Agree(game.device);
    game.Begin();
    if (!game.Meet("LobbyPage", 20)) return 0;
    game.Run(3);
    OnScreen::TakePicture(game.device, "Lobby");
    return Minutes(*Game::Find("Tower"));
}

// Wins a floor and checks the victory band, the results and the button for the next floor.
void Win(const TemporaryFolder& folder, int floor, bool isTop) {
    SCOPED_TRACE(floor);
    Fight fight({.stage = floor, .folder = folder.path});
    StageGame& game = fight.game;
    game.Clock().SetStageClear();
    game.Run(0.7);
    const SceneObject* clock = game.Find("StageClear/Clock");
    ASSERT_EQ(clock != nullptr, isTop);
    if (clock) EXPECT_EQ(Minutes(*clock), 55);
    game.Run(1);
    game.Picture("Band" + std::to_string(floor));
    if (clock) EXPECT_EQ(Minutes(*clock), 56);
    fight.GoTo("StageClearResultPopup");
    game.Run(3);
    game.Picture("Note" + std::to_string(floor));
    EXPECT_EQ(game.Read("Note/Title").empty(), isTop);
    EXPECT_EQ(game.Read("Address/Second").empty(), !isTop);
    ASSERT_TRUE(fight.screens.ReturnToField());
    game.Picture("Home" + std::to_string(floor));
    EXPECT_EQ(game.Read("nextStageButton/Again").empty(), !isTop);
    EXPECT_THAT(game.errors, testing::IsEmpty());
}
}  // namespace

TEST(TopFloor, MovesGreatClockPermanently) {
    const TemporaryFolder folder;
    Win(folder, 29, false);
    EXPECT_EQ(MinutesInTheLobby(folder), 55);
    Win(folder, 30, true);
    EXPECT_EQ(MinutesInTheLobby(folder), 56);
    Win(folder, 1, false);  // a victory on a lower floor does not change it
    EXPECT_EQ(MinutesInTheLobby(folder), 56);
}

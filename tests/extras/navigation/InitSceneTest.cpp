#include "tests/packages/navigation/Screens.h"

// The first InitSceneController of a run also adds the scene "Bootstrap", for what a game sets up only once.
TEST(InitSceneController, InitialisesSceneWithoutNavigator) {
    Screens screens;
    Play& play = screens.play;
    for (int i = 0; i < 2; ++i) {
        play.app.scenes.Load("Empty");
        play.Make("<Object name='Lobby'><TestScene/><InitSceneController/></Object>");
        play.Frames(3);
        EXPECT_EQ(screens.Log(), "scene alone, scene done, ");
        EXPECT_EQ(play.app.scenes.Find("Bootstrap") != nullptr, i == 0);
    }
}

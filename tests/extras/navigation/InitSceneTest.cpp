#include "tests/packages/navigation/Screens.h"

TEST(InitSceneController, InitialisesSceneWithoutNavigator) {
    Screens screens;
    Play& play = screens.play;
    for (int i = 0; i < 2; ++i) {
        play.app.scenes.Load("Empty");
        play.Make("<Object name='Lobby'><TestScene/><InitSceneController/></Object>");
        play.Frames(3);
        EXPECT_EQ(screens.Log(), "scene alone, scene done, ");
        EXPECT_EQ(play.app.scenes.Find("Bootstrap") != nullptr, i == 0);  // once in a run
    }
}

/*
 * Plays the idle tutorial popup to its end three times, leaving by Next, Close or Back, and checks
 * each time that time stands still while it is open and runs again afterwards. Every way out must
 * answer Ok and mark the tutorial as played.
 */
#include "engine/base/Files.h"
#include "game/player/PlayerViewModel.h"
#include "packages/navigation/views/PopupController.h"
#include "tests/journeys/QuietGame.h"

using VelmorGames::Navigation::DialogResult;
using VelmorGames::Navigation::PopupController;

// The game has no template for it, so the test derives one from the tutorial of the floors.
TEST(IdleTutorial, PausesGame) {
    std::string view = *ReadFile(ScriptedDevice().resourceFolder + "/View/ManualTutorialPopup.xml");
    // "Idle" does not contain "Manual", so searching again from the same position cannot find the
    // replacement and the loop ends.
    for (auto at = view.find("Manual"); at != view.npos; at = view.find("Manual", at))
        view.replace(at, 6, "Idle");
    for (const char* way : {"Next", "Close", "Back"}) {
        QuietGame game({}, "English", {{"View/IdleTutorialPopup.xml", view}});
        std::optional<DialogResult> answer;
        // The coroutine waits in WaitForPopAsync, so answer stays empty until the popup has
        // closed.
        game.app.Run([&]() -> Task<> {
            const auto tutorial = co_await game.navigation.PushAsync<PopupController>(
                Configuration::Builder()
                    .SetName("IdleTutorialPopup", true)
                    .SetLayer(VelmorGames::Navigation::ContentLayer::Popup)
                    .Build());
            answer = (co_await tutorial->WaitForPopAsync()).Result;
        });
        game.Run(0.5);
        EXPECT_LT(game.app.time.scale, 0.001);
        for (const char* page : {"Step1", "Step2", "Step3"}) {
            ASSERT_TRUE(game.Find(page)) << way;
            EXPECT_FALSE(answer);
            way == std::string("Back") ? game.PressBack() : game.Press(way);
            game.Run(0.5);
            // Close and Back leave at Step1; only Next goes on to Step2 and Step3.
            if (way != std::string("Next")) break;
        }
        EXPECT_EQ(answer, DialogResult::Ok) << way;
        EXPECT_EQ(game.app.time.scale, 1);
        EXPECT_TRUE(
            game.app.project.Resolve<Brisel::ViewModel::PlayerViewModel>().playerData.IsPlayedIdleTutorial);
    }
}

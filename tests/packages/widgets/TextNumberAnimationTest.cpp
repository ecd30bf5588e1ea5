/*
 * Checks a label that counts to a number: it shows the middle value at once and then counts
 * through the second half. The helper starts an animation and collects each new text over 100
 * frames. If the time is 0, the label is inactive or the game is paused, the end value appears
 * immediately.
 */
#include <gmock/gmock.h>
#include "packages/widgets/UIExtension.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Widgets;
using testing::ElementsAre;

TEST(TextNumberAnimation, JumpsHalfWayAndCountsTheRest) {
    Play play;
    SceneObject& root = play.Make("<Object><Text/></Object>");
    auto& label = root.Need<Text>();
    const auto count = [&](int from, int to, float seconds) {
        std::vector<std::string> shown;
        UIExtension::PlayNumberAnimation(label, from, to, "{0:N0}", seconds);
        for (int i = 0; i < 100; ++i) {
            // Keeps a text only when it changes, starting with the one shown before any frame.
            if (shown.empty() || shown.back() != label.GetText()) shown.push_back(label.GetText());
            play.Frames(1);
        }
        return shown;
    };
    const auto up = count(0, 2000, 0.05f);
    EXPECT_EQ(up.front(), "1,000");
    EXPECT_EQ(up.back(), "2,000");
    EXPECT_GE(up.size(), 4u);
    EXPECT_THAT(count(0, 1, 0.2f), ElementsAre("0", "1"));
    // The middle is a whole number, cut towards zero: -3 / 2 gives -1, as 1 / 2 gives 0 above.
    EXPECT_THAT(count(0, -3, 0.02f), ElementsAre("-1", "-3"));
    EXPECT_THAT(count(0, 9, 0), ElementsAre("9"));

    UIExtension::PlayNumberAnimation(label, 0, 100, "{0}", 10);
    root.SetActive(false);
    play.Run(0.1);
    // Switching off stops the count where it is.
    EXPECT_EQ(label.GetText(), "50");
    UIExtension::PlayNumberAnimation(label, 0, 100, "{0}", 10);
    EXPECT_EQ(label.GetText(), "100");

    root.SetActive(true);
    play.app.time.scale = 0.00001;  // a popup has paused the game
    UIExtension::PlayNumberAnimation(label, 100, 200, "{0}", 10);
    EXPECT_EQ(label.GetText(), "200");
}

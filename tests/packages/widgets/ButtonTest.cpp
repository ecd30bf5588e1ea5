/*
 * Taps a button on a simulated screen and checks its size and the number of clicks over time.
 * Three things overlap: growing while pressed, the moment at which the click fires, and a cooldown
 * that swallows further taps. GameButton builds a canvas with one button, whose attributes each
 * test can choose, and counts clicks. Times are in seconds since the tap, so the order and length
 * of the runs matter.
 */
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "packages/widgets/VNButton.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Widgets;

namespace {
// The order of the members matters: the button is found in root, and root is made by play.
struct GameButton {
    Play play;
    SceneObject& root;
    VNButton& button;
    int clicks = 0;
    explicit GameButton(const std::string& settings = "")
        : root(play.Make("<Object><Canvas/><Object name='B' size='200 100'><Image/><VNButton " + settings +
                         "/></Object></Object>")),
          button(root.Find("B")->Need<VNButton>()) {
        button.onClick.Subscribe(button, [this] { ++clicks; });
    }
    float Scale() const { return button.GetTransform().LocalScale().x; }
    // The middle of a screen of 1080 x 1920, where the button lies.
    void Tap(double held = 0.05) { play.device.Tap({540, 960}, held); }
};
}  // namespace

TEST(VNButton, GrowsWhilePressedAndIgnoresClicksDuringCooldownEvenIfGameIsPaused) {
    GameButton game;
    // The game is all but stopped, so growing, shrinking and the cooldown have to follow real
    // time.
    game.play.app.time.scale = 0.00001;
    game.Tap(0.15);
    // Just before the release at 0.15 s, when the button has its full size.
    game.play.Run(0.14);
    EXPECT_FLOAT_EQ(game.Scale(), 1.2f);
    game.play.Run(0.2);
    EXPECT_FLOAT_EQ(game.Scale(), 1);
    EXPECT_EQ(game.clicks, 1);
    // Comes 0.34 s after the first tap and is ignored; the third comes after 0.69 s and counts.
    game.Tap();
    game.play.Run(0.25);
    EXPECT_EQ(game.clicks, 1);
    game.play.Run(0.1);
    game.Tap();
    game.play.Run(0.1);
    EXPECT_EQ(game.clicks, 2);
}

TEST(VNButton, FiresClickAtItsCooldownPoint) {
    struct Case {
        const char* settings;
        int atPress, atRelease, later, afterSecondTap;
    };
    // The checks are 0.03 s after the tap, while it is held, then at 0.08 s, just after the
    // release, and at 0.2 s. With 'Up' the click waits until the button has shrunk, but without
    // scaling it comes with the release.
    for (const Case& c : {Case{"cooldownPoint='Down' cooldownEnable='false'", 1, 1, 1, 1},
                          Case{"cooldownPoint='Up'", 0, 0, 1, 2},
                          Case{"cooldownPoint='Up' scaleEnable='false'", 0, 1, 1, 1}}) {
        GameButton game(c.settings);
        game.Tap();
        game.play.Run(0.03);
        EXPECT_EQ(game.clicks, c.atPress) << c.settings;
        game.play.Run(0.05);
        EXPECT_EQ(game.clicks, c.atRelease) << c.settings;
        game.play.Run(0.12);
        EXPECT_EQ(game.clicks, c.later) << c.settings;
        game.Tap();
        game.play.Run(0.2);
        EXPECT_EQ(game.clicks, c.afterSecondTap) << c.settings;
    }
}

TEST(VNButton, ResetsCooldownAndSizeWhenEnabledAgain) {
    GameButton game("cooldownPoint='Down'");
    game.Tap();
    game.play.Run(0.2);
    EXPECT_GT(game.Scale(), 1.1f);  // released during the cooldown
    // Without a reset here the button would stay enlarged, and the next tap would fall into the
    // old cooldown.
    game.button.Owner().SetActive(false);
    game.button.Owner().SetActive(true);
    EXPECT_EQ(game.Scale(), 1);
    game.Tap();
    game.play.Run(0.1);
    EXPECT_EQ(game.clicks, 2);
    // Lets the cooldown pass, so that only SetInteractable can be the reason for the missing
    // click.
    game.play.Run(0.6);
    game.button.SetInteractable(false);
    game.Tap();
    // The finger is still down, as a tap lasts 0.05 s, so a pressed state would show.
    game.play.Run(0.04);
    EXPECT_EQ(game.clicks, 2);
    EXPECT_NE(game.button.State(), ControlState::Pressed);
}

// As when a click on a list cell rebuilds the list.
TEST(VNButton, KeepsSizeIfItsClickDisablesAndEnablesIt) {
    GameButton game;
    // Runs in the middle of the button's own click, after the counter, which subscribed first. An
    // animation still under way must not change the size afterwards.
    game.button.onClick.Subscribe(game.button, [&] {
        game.button.Owner().SetActive(false);
        game.button.Owner().SetActive(true);
    });
    game.Tap();
    game.play.Run(0.3);
    EXPECT_EQ(game.clicks, 1);
    EXPECT_EQ(game.Scale(), 1);
}

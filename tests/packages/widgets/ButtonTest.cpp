#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "packages/widgets/buttons/ButtonMultiGraphicTarget.h"
#include "packages/widgets/buttons/EasyTabButton.h"
#include "packages/widgets/buttons/VNButton.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Widgets;

namespace {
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
    void Tap(double held = 0.05) { play.device.Tap({540, 960}, held); }
};
}  // namespace

TEST(VNButton, GrowsWhilePressedAndIgnoresClicksDuringCooldownEvenIfGameIsPaused) {
    GameButton game;
    game.play.app.time.scale = 0.00001;
    game.Tap(0.15);
    game.play.Run(0.14);
    EXPECT_FLOAT_EQ(game.Scale(), 1.2f);
    game.play.Run(0.2);
    EXPECT_FLOAT_EQ(game.Scale(), 1);
    EXPECT_EQ(game.clicks, 1);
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
    game.button.Owner().SetActive(false);
    game.button.Owner().SetActive(true);
    EXPECT_EQ(game.Scale(), 1);
    game.Tap();
    game.play.Run(0.1);
    EXPECT_EQ(game.clicks, 2);
    game.play.Run(0.6);
    game.button.SetInteractable(false);
    game.Tap();
    game.play.Run(0.04);
    EXPECT_EQ(game.clicks, 2);
    EXPECT_NE(game.button.State(), ControlState::Pressed);
}

// As when a click on a list cell rebuilds the list.
TEST(VNButton, KeepsSizeIfItsClickDisablesAndEnablesIt) {
    GameButton game;
    game.button.onClick.Subscribe(game.button, [&] {
        game.button.Owner().SetActive(false);
        game.button.Owner().SetActive(true);
    });
    game.Tap();
    game.play.Run(0.3);
    EXPECT_EQ(game.clicks, 1);
    EXPECT_EQ(game.Scale(), 1);
}

TEST(ButtonMultiGraphicTarget, TintsAllGraphicsAroundItsTarget) {
    Play play;
    SceneObject& root = play.Make(R"(<Object><Canvas/><Object name="B"><Image/>
        <ButtonMultiGraphicTarget targetGraphic="Icon"><colors selected="#00FF00" multiplier="0.5"/></ButtonMultiGraphicTarget>
        <Object name="Icon"><Image/></Object><Object name="Name"><Text/></Object></Object></Object>)");
    root.Find("B")->Need<ButtonMultiGraphicTarget>().Select();
    root.Find("B")->Need<ButtonMultiGraphicTarget>().UpdateLook(true);
    for (const char* name : {"B", "Icon", "Name"})
        EXPECT_EQ(root.Find(name)->Need<Graphic>().Tint(), (Color{0, 0.5f, 0, 0.5f})) << name;
}

TEST(EasyTabButton, HighlightsOnlySelectedTab) {
    Play play;
    SceneObject& root =
        play.Make(R"(<Object><EasyTabButton _normalButtonArray="N0 N1 N2" _highlightButtonArray="H0 H1 H2"/>
        <Object name="N0"><Button/></Object><Object name="N1"><Button/></Object><Object name="N2"><Button/></Object>
        <Object name="H0"><Button/></Object><Object name="H1"><Button/></Object><Object name="H2"><Button/></Object></Object>)");
    const auto shown = [&](int index) {
        root.Need<EasyTabButton>().SetActive(index);
        std::string names;
        for (const auto& child : root.Children())
            if (child->IsActive()) names += child->Name();
        return names;
    };
    EXPECT_EQ(shown(1), "N0N2H1");
    EXPECT_EQ(shown(7), "N0N1N2");
}

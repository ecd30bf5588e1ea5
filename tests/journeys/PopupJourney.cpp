/*
 * Opens and closes popups in a running QuietGame, and checks which view ends up on top and what
 * answer the caller gets. Popups are opened and closed by tasks that advance while frames run, so
 * a test starts an action, runs the game for a moment and then looks at Top(). QuietPage on top
 * means that the popups are gone. Tests that strain the navigation finish with ExpectUsable, which
 * shows that a failed or interrupted transition has not blocked later popups. Others cover layout,
 * memory and the effect of popups on game time.
 */
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "game/popups/CommonPopupController.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/navigation/views/SubViewController.h"
#include "tests/journeys/AllocatedBytes.h"
#include "tests/journeys/QuietGame.h"

namespace {
// Throws while the popup opens.
class BrokenPart : public VelmorGames::Navigation::SubViewController {
public:
    // Waits a frame first, so that the exception comes from a resumed task and not from the call
    // that starts the opening.
    Task<> OnShowAsync() override {
        co_await NextFrame();
        throw std::runtime_error("the spring is broken");
    }
    BOOST_DESCRIBE_CLASS(BrokenPart, (SubViewController), (), (), ())
};
ENGINE_COMPONENT(BrokenPart)

Parameters& Question(const std::string& info = "Shall we?") {
    // Passes on the reference from SpawnParam, so callers can chain more settings such as didOk.
    return NavigationHelper::SpawnParam().Set("title", "Workshop").Set("info", info);
}

// Checks that popups still open, and close by touch and by the Back key.
void ExpectUsable(QuietGame& game, const std::string& top = "QuietPage") {
    // Several tests call this helper, and the trace marks failures that come from here.
    SCOPED_TRACE("popups are still usable");
    EXPECT_EQ(game.Top(), top);
    // The first round closes with the Ok button, the second with the Back key.
    for (const bool byKey : {false, true}) {
        NavigationHelper::PushPopup(Popup::CommonPopup, Question());
        game.Run(0.5);
        // A failure here leaves this helper but not the calling test.
        ASSERT_EQ(game.Top(), "CommonPopup");
        if (byKey)
            game.PressBack();
        else
            game.Press("Ok");
        game.Run(0.5);
        EXPECT_EQ(game.Top(), top);
    }
}
}  // namespace

// A title of 90 wide letters and a text of 90 lines must not push the Ok button out of reach.
TEST(Popups, CanBeClosedIfTextIsLong) {
    for (const char* language : {"English", "Vietnamese"}) {
        QuietGame game({.size = {1080, 1920}}, language);
        std::string notice;
        for (int line = 1; line <= 90; ++line)
            notice += "Line " + std::to_string(line) + " of a long letter from the tower.\n";
        NavigationHelper::PushPopup(
            Popup::CommonPopup,
            NavigationHelper::SpawnParam().Set("title", std::string(90, 'W')).Set("info", notice));
        game.Run(0.5);
        const auto& text = game.Find("Info")->Need<Engine::Text>();
        const float box = text.GetTransform().Size().y;
        EXPECT_LT(box, 1500);
        // The preferred height is measured at the width of the box, so wrapped lines count. More
        // than twice the box height proves that the text really is too long to show at once, and
        // that the check of the button means something.
        EXPECT_GT(text.PreferredSize(text.GetTransform().Size().x).y, 2 * box);
        game.Picture("LongNotice");
        ASSERT_TRUE(game.CanTouch("Ok")) << language;
        game.Press("Ok");
        game.Run(0.5);
        EXPECT_EQ(game.Top(), "QuietPage");
    }
}

// The popup may appear just as the player taps something else.
TEST(Popups, IgnoreTapsRightAfterOpening) {
    QuietGame game;
    NavigationHelper::PushPopup(Popup::GetCurrencyPopup);
    // The first tap comes 0.3 seconds after the opening and must do nothing. The second, at the
    // same point but about 0.8 seconds after the opening, must close the popup. So time alone
    // makes the difference.
    game.Run(0.3);
    game.device.Tap({100, 100});
    game.Run(0.5);
    EXPECT_EQ(game.Top(), "GetCurrencyPopup");
    game.device.Tap({100, 100});
    game.Run(0.5);
    EXPECT_EQ(game.Top(), "QuietPage");
}

TEST(Popups, ReturnPressedButton) {
    QuietGame game;
    std::string log;
    // Opens the popup in a task that waits for its answer, gives it half a second to open, acts,
    // and gives it another half second to close. The result stays "nothing" if the popup has not
    // answered by then.
    const auto ask = [&](Popup popup, Parameters& parameters, const std::function<void()>& act) {
        log = "nothing";
        game.app.Run([&log, popup, &parameters]() -> Task<> {
            log = ToText(co_await NavigationHelper::WaitForPopPushPopup(popup, parameters));
        });
        game.Run(0.5);
        act();
        game.Run(0.5);
        return log;
    };
    // Returns a pointer because a lambda with a deduced return type would copy the parameters.
    // Callers can either dereference it or chain another setting.
    const auto message = [] {
        return &NavigationHelper::SpawnParam().Set("explain", "Gone?").Set("ok", "Yes");
    };
    EXPECT_EQ(ask(Popup::MessagePopup, *message(), [&] { game.Press("Ok"); }), "Ok");
    // Back gives the mildest answer on offer: Ok if the message has no cancel button, Cancel if it
    // has one.
    EXPECT_EQ(ask(Popup::MessagePopup, *message(), [&] { game.PressBack(); }), "Ok");
    EXPECT_EQ(ask(Popup::MessagePopup, message()->Set("cancel", "No"), [&] { game.PressBack(); }), "Cancel");
    EXPECT_EQ(ask(Popup::MessagePopup, message()->Set("other1", "Maybe"), [&] { game.Press("Other"); }),
              "Other1");
    EXPECT_EQ(ask(Popup::MessagePopup, message()->Set("close", true), [&] { game.Press("Close"); }), "Close");

    bool hasRun = false;
    // With didOk set, the answer is Close for both buttons, so the callback is what tells them
    // apart. It must not run for Close and must run for Ok.
    EXPECT_EQ(ask(Popup::CommonPopup, Question().Set("didOk", [&] { hasRun = true; }),
                  [&] { game.Press("Close"); }),
              "Close");
    EXPECT_FALSE(hasRun);
    EXPECT_EQ(
        ask(Popup::CommonPopup, Question().Set("didOk", [&] { hasRun = true; }), [&] { game.Press("Ok"); }),
        "Close");
    EXPECT_TRUE(hasRun);

    const auto network = [&] {
        return &Question().Set("isCheckNetwork", true).Set("isPause", true).Set("enableCancel", false);
    };
    // Without a connection, Back must leave the popup open, and Ok gives the answer Close instead
    // of Ok.
    game.device.reachability = Reachability::None;
    EXPECT_EQ(ask(Popup::CommonPopup, *network(),
                  [&] {
                      game.PressBack();
                      game.Run(0.3);
                      EXPECT_EQ(game.Top(), "CommonPopup");
                      game.Press("Ok");
                  }),
              "Close");
    // The pause outlasts the offline answer. Game time runs again after Ok is pressed with a
    // connection.
    EXPECT_LT(game.app.time.scale, 0.001);
    game.device.reachability = Reachability::Carrier;
    EXPECT_EQ(ask(Popup::CommonPopup, *network(), [&] { game.Press("Ok"); }), "Ok");
    EXPECT_EQ(game.app.time.scale, 1);

    NavigationHelper::PushPopup(Popup::GameExitPopup);
    game.Run(0.5);
    game.Press("Leave");
    // One press of Leave must ask the device to quit exactly once.
    EXPECT_THAT(game.device.RecordedCalls(RecordedCall::QUIT), testing::SizeIs(1));
}

// The dialog is opened before the scene changes and has to survive the change, still react to a
// touch, and then disappear.
TEST(Popups, KeepSystemDialogOpenDuringSceneChange) {
    QuietGame game;
    NavigationHelper::WaitForPopSystemPopupAsync("The tower is closing.", true, true).Forget();
    game.Run(0.5);
    game.Picture("Alert");
    game.navigation.ChangeSceneAsync(Configuration::Builder().SetName("Quiet").Build()).Forget();
    game.Run(0.5);
    // Looked up after the change, so that the pointer belongs to a dialog that is still there.
    auto* alert = game.app.scenes.FindFirst<VelmorGames::Navigation::SystemDialogController>();
    ASSERT_TRUE(alert);
    game.device.Tap(OnScreen::CentreOf(*alert->Owner().Find("Ok")));
    game.Run(0.5);
    EXPECT_FALSE(game.app.scenes.FindFirst<VelmorGames::Navigation::SystemDialogController>());
    ExpectUsable(game);
}

TEST(Popups, OpenAndCloseInAnyOrder) {
    QuietGame game;
    // A digit opens a popup, a minus closes the top one. No step waits for the previous one.
    for (const std::string order : {"1-", "12--", "1-2-", "123---", "12-3--", "1-2-3-", "-1-", "1--2-"}) {
        // For example, "12-3--" opens two popups, closes one, opens a third and closes two. No
        // order has fewer closings than openings, so the page must be left on top. "-1-" and
        // "1--2-" also close when no popup is left, which must not remove the page.
        for (const char step : order) {
            if (step == '-')
                NavigationHelper::Pop().Forget();
            else
                NavigationHelper::PushPopup(step == '1'   ? Popup::CommonPopup
                                            : step == '2' ? Popup::MessagePopup
                                                          : Popup::GameExitPopup,
                                            NavigationHelper::SpawnParam().Set("explain", "x"));
        }
        // The steps were given within one frame, so the game needs time to work through them.
        game.Run(3);
        EXPECT_EQ(game.Top(), "QuietPage") << order;
        EXPECT_FALSE(game.navigation.InTransition()) << order;
    }
    ExpectUsable(game);
}

// Presses Back at each frame of the opening, and again during the closing.
TEST(Popups, AcceptBackKeyInAnyFrame) {
    QuietGame game;
    for (int moment = 0; moment < 40; ++moment) {
        NavigationHelper::PushPopup(Popup::GameExitPopup);
        // One frame of the 40 is replaced by the Back key, a later one in each round, so the key
        // meets the opening at each stage.
        for (int frame = 0; frame < 40; ++frame) frame == moment ? game.PressBack() : game.app.RunFrame();
        game.Run(0.3);
        // Either result is fine here: the early key may have closed the popup or may have been
        // ignored.
        EXPECT_THAT(game.Top(), testing::AnyOf("GameExitPopup", "QuietPage"));
        // If the popup is still open, this press starts the closing and the next one falls into
        // it. If it has already closed, the next press reaches the bare page, which must stay.
        if (game.Top() != "QuietPage") game.PressBack();
        game.PressBack();  // in the middle of the closing
        game.Run(0.5);
        EXPECT_EQ(game.Top(), "QuietPage") << moment;
    }
    EXPECT_THAT(game.errors, testing::IsEmpty());
    ExpectUsable(game);
}

TEST(Popups, LeaveGameUsableIfOneFailsToOpen) {
    QuietGame game;
    // The first popup fails while it is being shown, the second because its view does not exist.
    // The stack has to recover from both.
    for (const char* name : {"BrokenPopup", "NoSuchPopup"}) {
        game.navigation
            .PushAsync(Configuration::Builder()
                           .SetName(name, true)
                           .SetLayer(VelmorGames::Navigation::ContentLayer::Popup)
                           .SetTransitionType(TransitionType::Fade)
                           .Build())
            .Forget();
        game.Run(1);
        ExpectUsable(game);
    }
    // Each failure must be reported once, in this order, and the popups opened in between must add
    // no error.
    EXPECT_THAT(game.errors,
                testing::ElementsAre("the spring is broken", "View/NoSuchPopup 를 찾을수 없다."));
}

TEST(Popups, CloseOnSceneChange) {
    QuietGame game;
    // Opened without a pause, so that three equal popups are stacked when the scene changes.
    for (int i = 0; i < 3; ++i) NavigationHelper::PushPopup(Popup::CommonPopup, Question());
    game.Run(2);
    game.navigation
        .ChangeSceneAsync(
            Configuration::Builder().SetName("Quiet").SetTransitionType(TransitionType::Fade).Build())
        .Forget();
    game.Run(1);
    // The new page has to be the one child left. Counting children also finds popups that are off
    // the stack but were not destroyed.
    EXPECT_TRUE(NavigationHelper::GetContentRectTranform().Children().size() == 1);
    ExpectUsable(game);
}

TEST(Popups, ReleaseTheirMemory) {
    QuietGame game;
    // A record of calls that grows with each round would look like a leak.
    game.device.recordsCalls = false;
    const auto openAndClose = [&](int times) {
        while (times-- > 0) {
            NavigationHelper::PushPopup(Popup::CommonPopup, Question());
            game.Run(0.25);
            // Makes sure that the popup really opened, since rounds that open nothing would
            // measure nothing.
            ASSERT_TRUE(game.Find("Ok"));
            NavigationHelper::Pop().Forget();
            game.Run(0.3);
        }
    };
    // The first rounds fill caches and pools, so that the measurement covers only what later
    // rounds keep.
    openAndClose(100);
    const long before = AllocatedBytes();
    openAndClose(1000);
    // Spread over 1000 rounds, this allows less than 20 bytes a round, so even one small object
    // left behind each time fails the test.
    EXPECT_LT(AllocatedBytes() - before, 20'000) << "bytes";
}

// All texts must fit into their boxes.
TEST(Popups, FitEveryScreenInEveryLanguage) {
    for (const auto& [name, screen, languages] : SCREEN_CASES) {
        for (const std::string language : languages) {
            // Each pair of screen and language gets a game of its own, so no layout or text is
            // carried over.
            QuietGame game(screen, language);
            const auto look = [&](Popup popup, Parameters& parameters) {
                NavigationHelper::PushPopup(popup, parameters);
                game.Run(0.5);
                game.Picture(Format("{0}-{1}-{2}", popup, name, language));
                // Fetched by the name on top, so the check covers the popup that was just opened,
                // and it must happen before the Pop below.
                const auto* view = game.navigation.GetViewController(game.Top());
                EXPECT_THAT(OnScreen::OverflowingTexts(view->Owner()), testing::IsEmpty()) << language;
                NavigationHelper::Pop().Forget();
                game.Run(0.5);
            };
            for (const Popup popup : {Popup::GameExitPopup, Popup::AgreePopup, Popup::AppUpdatePopup,
                                      Popup::MaintenancePopup, Popup::NotFoundAccountPopup})
                look(popup, NavigationHelper::SpawnParam());
            look(Popup::CommonPopup, NavigationHelper::SpawnParam()
                                         .Set("title", LocalizeHelper::FromPopup("GiveUpConfirmPopup_Title"))
                                         .Set("info", LocalizeHelper::FromPopup("Go_BaseCamp_Warning_Info")));
            // Sets all three button labels, so that the fullest form of this popup is measured.
            look(Popup::MessagePopup, NavigationHelper::SpawnParam()
                                          .Set("title", LocalizeHelper::FromCommon("Confirm"))
                                          .Set("explain", LocalizeHelper::FromCommon("Network_Error"))
                                          .Set("cancel", LocalizeHelper::FromPopup("Not_Now"))
                                          .Set("other1", LocalizeHelper::FromPopup("ProfilePopup_Change"))
                                          .Set("ok", LocalizeHelper::FromCommon("Ok")));
        }
    }
}

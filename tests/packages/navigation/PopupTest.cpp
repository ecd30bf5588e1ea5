/*
 * Checks what a caller awaiting a popup receives and what it may do next. Await starts a coroutine
 * that waits for the popup to be popped and stores the outcome in received, while the test closes
 * the popup in various ways. A regular close gives a result; a scene change or destruction cancels
 * the wait. Other tests resume a caller that at once pushes, pops or changes the scene, which must
 * not block the navigator.
 */
#include "tests/packages/navigation/Screens.h"

namespace {
struct Popups : testing::Test, Screens {
    // What the awaiting caller gets: "pending", the result, or "cancelled".
    std::string received;
    void Await(ViewController& popup) {
        received = "pending";
        // Holds the popup through a Ref, since the coroutine waits beyond this call and the popup
        // may be destroyed meanwhile.
        play.app.Run([this, view = Ref(dynamic_cast<PopupController*>(&popup))]() -> Task<> {
            try {
                received = ToText((co_await view->WaitForPopAsync()).Result);
            } catch (const OperationCancelled&) {
                received = "cancelled";
            }
        });
    }
};
}  // namespace

TEST_F(Popups, ReturnResultWhenClosed) {
    OpenAll("P");
    // Opens A, sets the results in turn, closes it and returns what the caller received. Half a
    // second covers the fade as well.
    const auto close = [&](std::initializer_list<DialogResult> results, TransitionType transition) {
        auto& popup = Open("A");
        Await(popup);
        for (const DialogResult result : results) dynamic_cast<PopupController&>(popup).SetResult(result);
        navigation.PopAsync(true, transition).Forget();
        play.Run(0.5);
        return received;
    };
    EXPECT_EQ(close({}, TransitionType::None), "Close");
    // The last result set before closing wins. With none set, the caller gets "Close", as above.
    EXPECT_EQ(close({DialogResult::Ok, DialogResult::Cancel}, TransitionType::None), "Cancel");
    EXPECT_EQ(close({DialogResult::Ok}, TransitionType::Fade), "Ok");
}

TEST_F(Popups, ReturnResultOnGoBackRootButNotOnSceneChange) {
    OpenAll("PAB");
    Await(*navigation.GetViewController("A"));
    navigation.GoBackRoot().Forget();
    // A was covered by B and closed along with it, yet its caller still gets a regular result.
    EXPECT_EQ(received, "Close");
    OpenAll("A");
    Await(*navigation.GetViewController("A"));
    navigation.ChangeSceneAsync(Configuration::Builder().SetName("Empty").Build()).Forget();
    play.Frames(5);
    EXPECT_EQ(received, "cancelled");
}

// Otherwise the caller would open the next view while the game ends.
TEST_F(Popups, ReturnNoResultIfDestroyedWhileTheyClose) {
    OpenAll("P");
    navigation.PushAsync(ConfigurationOf("Animated")).Forget();
    play.Run(1);
    Await(*navigation.GetViewController("Animated"));
    navigation.PopAsync().Forget();
    play.Frames(2);
    // The hide effect is still running, so the result is held back until the popup has really
    // closed.
    EXPECT_EQ(received, "pending");
    navigation.Owner().Destroy();  // as at the end of the game
    play.Frames(1);
    EXPECT_EQ(received, "cancelled");
}

TEST_F(Popups, AllowOpeningNextOneWhenResultArrives) {
    OpenAll("P");
    play.app.Run([this]() -> Task<> {
        const auto popup = co_await navigation.PushAsync<PopupController>(ConfigurationOf("A"));
        co_await popup->WaitForPopAsync();
        co_await navigation.PushAsync(ConfigurationOf("B"));
    });
    navigation.PopAsync().Forget();
    // No frame has run since the pop: its completion resumed the caller, whose push of B ran
    // through at once. The navigator must therefore be free before results are handed out.
    EXPECT_EQ(navigation.GetTopViewName(), "B");
    EXPECT_TRUE(IsResponsive());
}

TEST_F(Popups, AllowSceneChangeWhenResultArrives) {
    OpenAll("PAB");
    play.app.Run(
        [this, popup = Ref(dynamic_cast<PopupController*>(navigation.GetViewController("B")))]() -> Task<> {
            // B's caller resumes as part of GoBackRoot and starts a scene change from there. Both
            // operations have to finish, without an error for whoever called GoBackRoot.
            co_await popup->WaitForPopAsync();
            co_await navigation.ChangeSceneAsync(Configuration::Builder().SetName("Lobby").Build());
        });
    EXPECT_EQ(Failure([](auto& n) -> Task<> { co_await n.GoBackRoot(); }(navigation)), "");
    EXPECT_EQ(play.app.scenes.Current().Name(), "Lobby");
    EXPECT_EQ(navigation.GetTopViewName(), "P");
    EXPECT_TRUE(IsResponsive());
}

TEST_F(Popups, CloseOnlyThemselvesIfAnotherOpensMeanwhile) {
    OpenAll("PAB");
    auto& popup = dynamic_cast<PopupController&>(*navigation.GetViewController("B"));
    navigation.PushAsync(ConfigurationOf("Animated")).Forget();  // still opening when B is closed twice
    // Must close B itself and not the top view, which is Animated by the time the request runs.
    // The second click must not take another popup with it.
    popup.OnClickClose();
    popup.OnClickClose();
    play.Run(1);
    EXPECT_EQ(navigation.GetTopViewName(), "Animated");
    EXPECT_FALSE(navigation.GetViewController("B"));
    EXPECT_TRUE(navigation.GetViewController("A"));
    EXPECT_TRUE(IsResponsive());
}

TEST_F(Popups, CanBeClosedOnceAnotherHasClosed) {
    OpenAll("PABC");
    // The refused attempt must leave no trace: no step is logged and B can still be closed below.
    EXPECT_NE(Failure(navigation.PopSpecific("B", true, TransitionType::Page)), "");  // not supported
    EXPECT_EQ(Log(), "");
    EXPECT_TRUE(navigation.GetViewController("B"));
    play.app.Run(
        [this, popup = Ref(dynamic_cast<PopupController*>(navigation.GetViewController("B")))]() -> Task<> {
            co_await popup->WaitForPopAsync();
            // Runs when B's result arrives and closes the top view, C. Together with PopSpecific
            // that leaves A alone.
            co_await navigation.PopAsync();
        });
    EXPECT_EQ(Failure(navigation.PopSpecific("B")), "");
    EXPECT_EQ(navigation.GetTopViewName(), "A");
    const auto& seen = navigation.Owner().Find("Popups")->Children();
    ASSERT_EQ(seen.size(), 1u);
    EXPECT_TRUE(seen[0]->Name() == "A" && seen[0]->IsActive());
    EXPECT_TRUE(IsResponsive());
}

TEST_F(Popups, LeakNeitherObjectsNorParameters) {
    OpenAll("P");
    const auto count = [&] {
        int objects = 0;
        // Takes itself as an argument because a lambda cannot name itself, and needs the explicit
        // return type because it is called before one could be deduced.
        const auto walk = [&](const auto& self, const SceneObject& object) -> void {
            ++objects;
            for (const auto& child : object.Children()) self(self, *child);
        };
        walk(walk, play.app.scenes.Persistent());
        return objects;
    };
    const int before = count();
    for (int i = 0; i < 1000; ++i) {
        Open("A");
        navigation.PopAsync().Forget();
        // Lets the despawn finish before the next round.
        play.Frames(1);
    }
    // With one object left behind per round, the count would be 1000 higher.
    EXPECT_EQ(count(), before);
    Parameters &first = ParametersPool::Get(), &second = ParametersPool::Get();
    // Whatever the pool hands out must be empty, also if it served an earlier view.
    EXPECT_EQ(first.Count() + second.Count(), 0);
}

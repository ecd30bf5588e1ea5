/*
 * Drives a SingleNavigation through pushes, pops, scene changes, failures and the back key, using
 * the views and scenes from Screens. Steps logged by the views show the order of lifecycle calls,
 * while GetTopViewName and IsResponsive show the state that remains. Operations on views without
 * an effect finish inside the call; those with an effect or a fade need play.Run, and operations
 * requested meanwhile wait in a queue. OpenAll clears the log, so expectations start after the
 * setup.
 */
#include "tests/packages/navigation/Screens.h"

namespace {
struct Navigator : testing::Test, Screens {
    std::vector<std::string> Warnings() { return play.device.RecordedCalls(RecordedCall::WARNING); }
};
}  // namespace

TEST_F(Navigator, CallsLifecycleStepsInOrder) {
    OpenAll("PA");
    Open("B");
    // The covered view hears of the new one before that is even prepared, and "open" comes last,
    // when the transition is over.
    EXPECT_EQ(Log(), "A under:B, B prepare, B push, B show, B open, ");
    EXPECT_TRUE(navigation.GetViewController("A")->IsBackground);
    EXPECT_TRUE(navigation.IsTopMostView("B"));
    EXPECT_TRUE(navigation.PopAsync().IsDone());
    // The view below returns to the foreground before the top one hides. "complete" follows "pop"
    // as a separate last step.
    EXPECT_EQ(Log(), "A back-from:B, B hide, B pop, B complete, ");
    EXPECT_FALSE(navigation.GetViewController("A")->IsBackground);
    play.Frames(1);
    // B's object has left the popup group, so A is the one child.
    EXPECT_EQ(navigation.Owner().Find("Popups")->Children().size(), 1u);
}

TEST_F(Navigator, NeverClosesRootPage) {
    // The name reported for an empty stack.
    EXPECT_EQ(navigation.GetTopViewName(), "None");
    OpenAll("PD");
    navigation.PopAsync().Forget();
    navigation.PopSystemAsync().Forget();
    navigation.PopSystemAsync().Forget();
    // Three closes are requested but just the dialog goes. The other two are refused with a
    // warning each and leave P in place.
    EXPECT_EQ(Log(), "D hide, D pop, D complete, ");
    EXPECT_EQ(Warnings().size() - 1, 2u);  // releasing the views logs one as well
    EXPECT_EQ(navigation.GetTopViewName(), "P");
}

TEST_F(Navigator, RunsOverlappingOperationsInOrder) {
    OpenAll("P");
    navigation.PushAsync(ConfigurationOf("Animated")).Forget();
    navigation.PushAsync(ConfigurationOf("A")).Forget();
    // Queued behind both pushes, so it closes A, which is on top by then, and not Animated, which
    // is on top when it is requested.
    navigation.PopAsync().Forget();
    EXPECT_EQ(Warnings()[0], "[W] [SingleNavigation] 다른 작업중(Animated)이라 대기중...");
    // Touches and the back key stay blocked as long as an operation is running.
    EXPECT_FALSE(IsResponsive());
    play.Run(1);
    EXPECT_EQ(Log(),
              "P under:Animated, Animated prepare, Animated push, Animated show, Animated open, "
              "Animated under:A, A prepare, A push, A show, A open, Animated back-from:A, A hide, A pop, A "
              "complete, ");
    EXPECT_TRUE(IsResponsive());
}

TEST_F(Navigator, BlocksTouchesBetweenQueuedOperations) {
    OpenAll("P");
    navigation.PushAsync(ConfigurationOf("Animated")).Forget();
    play.Run(1);
    navigation.PopAsync().Forget();
    navigation.PushAsync(ConfigurationOf("Animated")).Forget();
    while (!IsResponsive()) play.Frames(1);
    // The loop stops in the first frame that accepts input. If the blocker were lifted between the
    // pop and the queued push, it would stop there with P on top.
    EXPECT_TRUE(navigation.IsTopMostView("Animated"));
}

TEST_F(Navigator, ShowsAndHidesViewsWhileGameIsPaused) {
    OpenAll("P");
    // Pausing through the time scale must not freeze effects: half a second of unscaled time has
    // to be enough for the fade and the view's own effect.
    play.app.time.scale = 0.00001;
    navigation.PushAsync(ConfigurationOf("Animated", TransitionType::Fade)).Forget();
    play.Run(0.5);
    EXPECT_TRUE(navigation.GetViewController("Animated")->Showed);
    EXPECT_EQ(navigation.GetViewController("Animated")->Owner().Need<CanvasGroup>().opacity, 1);
    navigation.PopAsync(true, TransitionType::Fade).Forget();
    play.Run(0.5);
    EXPECT_EQ(navigation.GetTopViewName(), "P");
    EXPECT_TRUE(IsResponsive());
}

TEST_F(Navigator, ClosesViewsByName) {
    OpenAll("PABC");
    navigation.PopSpecific("B").Forget();
    // Only B goes, from the middle of the stack. C stays on top and is still told that B has
    // closed.
    EXPECT_EQ(Log(), "C back-from:B, B hide, B pop, B complete, ");
    navigation.PopToAsync("P").Forget();
    // Views close from the top down. All are popped before the first "complete", so no completion
    // hook runs while views of the same operation are still to be popped.
    EXPECT_EQ(Log(), "C hide, C pop, A hide, A pop, P back-from:P, C complete, A complete, ");
    OpenAll("AB");
    navigation.GoBackRoot().Forget();
    EXPECT_EQ(Log(), "B hide, B pop, A hide, A pop, P back-from:B, B complete, A complete, ");
    // Going back to the root while already there is an error for the caller, whereas popping to P
    // below changes nothing and logs no step.
    EXPECT_EQ(Failure([](auto& n) -> Task<> { co_await n.GoBackRoot(); }(navigation)),
              "이미 루트 페이지에 있다.");
    navigation.PopToAsync("P").Forget();
    navigation.PopToAsync("Z").Forget();
    EXPECT_EQ(Warnings().back(), "[W] [SingleNavigation] Pop 실패 : Z는 Push된 뷰-기록이 없다.");
    EXPECT_EQ(Log(), "");
}

TEST_F(Navigator, ReplacesPagesAndPopupsOnSceneChange) {
    OpenAll("PABD");
    Configuration configuration =
        Configuration::Builder().SetName("Lobby").SetTransitionType(TransitionType::Fade).Build();
    configuration.Parameters().Set("why", "tired");
    // A failing subscriber must not stop the scene change.
    navigation.GetViewController("B")->OnHideAsObservable().SubscribeForever([] { throw 1; });
    navigation.ChangeSceneAsync(configuration).Forget();
    play.Run(1);
    // The old views are popped from the top down without a hide step. Then the scene initializes
    // with the parameters, its root page opens, and "scene done" comes last.
    EXPECT_EQ(Log(), "B pop, A pop, P pop, scene tired, P prepare, P push, P show, P open, scene done, ");
    EXPECT_EQ(play.app.scenes.Current().Name(), "Lobby");
    // The parameters are emptied after use, even though this configuration still refers to them.
    EXPECT_EQ(configuration.Parameters().Count(), 0);
    // System dialogs outlive the scene change: D is still there, and its log shows no step.
    EXPECT_EQ(navigation.Owner().Find("Dialogs")->Children().size(), 1u);
    EXPECT_TRUE(IsResponsive());
}

TEST_F(Navigator, LoadsAdditiveSceneBesideCurrentOne) {
    OpenAll("P");
    const Configuration configuration = Configuration::Builder().SetName("Lobby").Build();
    configuration.Parameters().Set("why", "extra");
    const auto load = navigation.LoadScene(configuration, Navigation::LoadSceneMode::Additive);
    play.Run(0.2);
    EXPECT_TRUE(load.IsDone());
    // No "scene done" and no new root page: an additive scene is initialized but leaves the stack
    // alone.
    EXPECT_EQ(Log(), "scene extra, ");
    EXPECT_EQ(play.app.scenes.Current().Name(), "");
    EXPECT_TRUE(navigation.IsTopMostView("P"));
    // The added scene hangs below the current one, which is why loading another scene removes
    // both.
    EXPECT_EQ(play.app.scenes.Find("Lobby")->Parent(), &play.app.scenes.Current().root);
    play.app.scenes.Load("Empty");
    play.Frames(2);
    EXPECT_FALSE(play.app.scenes.Find("Lobby"));
}

TEST_F(Navigator, CancelsWaitingOperationsOnSceneChangeExceptDialogs) {
    OpenAll("PA");
    navigation
        .ChangeSceneAsync(
            Configuration::Builder().SetName("Lobby").SetTransitionType(TransitionType::Fade).Build())
        .Forget();
    // Both wait behind the scene change. B belongs to the old scene and is dropped without even
    // being prepared, while D opens on top of the new P.
    for (const char* name : {"B", "D"}) navigation.PushAsync(ConfigurationOf(name)).Forget();
    play.Run(1);
    EXPECT_EQ(Log(),
              "A pop, P pop, scene , P prepare, P push, P show, P open, scene done, "
              "P under:D, D prepare, D push, D show, D open, ");
    EXPECT_TRUE(IsResponsive());
}

TEST_F(Navigator, PopsViewOnceIfSceneIsReleasedDuringHideEffect) {
    OpenAll("PA");
    navigation.PushAsync(ConfigurationOf("Animated")).Forget();
    play.Run(1);
    OpenAll("B");
    navigation.PopSpecific("Animated").Forget();
    // Comes while Animated is still hiding. It pops every view from the top down, and the
    // interrupted PopSpecific must not add a second "Animated pop".
    navigation.ReleaseAllView();
    EXPECT_EQ(Log(), "B back-from:Animated, Animated hide, B pop, Animated pop, A pop, P pop, ");
}

// After each failure, touches and the back key work, and the stack matches the screen.
TEST_F(Navigator, StaysUsableIfAnyStepFails) {
    OpenAll("PA");
    auto& failAt = play.app.Get<ViewLog>().failAt;
    // The step that throws, the error text the caller must get, and the view on top afterwards. An
    // empty step means that the operation fails by itself, or succeeds if the text is empty too.
    struct Case {
        const char *step, *why, *top;
        // A function and not a task, so that the operation starts only after failAt is set.
        std::function<Task<>()> operation;
    };
    const auto push = [&](const char* name, TransitionType type = TransitionType::None) {
        // Takes the navigator and configuration as parameters because those live in the coroutine.
        // Captures would be gone with the temporary lambda once push returns.
        return [](SingleNavigation& n, Configuration configuration) -> Task<> {
            co_await n.PushAsync(configuration);
        }(navigation, ConfigurationOf(name, type));
    };
    const auto scene = [&](const std::string& name, const char* key) {
        Configuration configuration =
            Configuration::Builder().SetName(name).SetTransitionType(TransitionType::Fade).Build();
        configuration.Parameters().Set(key, 1);
        return navigation.ChangeSceneAsync(configuration);
    };
    // The cases share one navigator, so their order matters: each starts from the stack the last
    // one left. A push that fails before "open" leaves A on top; one that fails at "open" keeps B.
    // Failing pops still close their view, which leads from B to A to P. A failed scene change
    // leaves an empty stack, from which the last case must recover.
    const Case cases[] = {
        {"A under:B", "broken A under:B", "A", [&] { return push("B"); }},
        {"B prepare", "broken B prepare", "A", [&] { return push("B"); }},
        {"B push", "broken B push", "A", [&] { return push("B", TransitionType::Fade); }},
        {"B show", "broken B show", "A", [&] { return push("B"); }},
        {"", "View/Nowhere 를 찾을수 없다.", "A", [&] { return push("Nowhere"); }},
        {"", "SingleNavigation: Page", "A", [&] { return push("B", TransitionType::Page); }},
        {"", "SingleNavigation: Page", "A", [&] { return navigation.PopAsync(true, TransitionType::Page); }},
        {"B open", "broken B open", "B", [&] { return push("B"); }},
        {"A back-from:B", "broken A back-from:B", "A", [&] { return navigation.PopAsync(); }},
        {"A hide", "broken A hide", "P", [&] { return navigation.PopAsync(true, TransitionType::Fade); }},
        {"", "there is a parameter 'own' already", "None", [&] { return scene("Lobby", "own"); }},
        {"", "no scene 'Nowhere'", "None", [&] { return scene("Nowhere", "x"); }},
        {"P show", "broken P show", "None", [&] { return scene("Lobby", "x"); }},
        {"", "", "P", [&] { return scene("Lobby", "x"); }},
    };
    for (const Case& each : cases) {
        failAt = each.step;
        EXPECT_EQ(Failure(each.operation()), each.why) << each.step;
        failAt = "";
        EXPECT_EQ(navigation.GetTopViewName(), each.top) << each.why;
        EXPECT_TRUE(IsResponsive()) << each.why;
        // Catches a view that was told it is covered and never told otherwise, as after "A
        // under:B". With an empty stack there is no view to check.
        if (auto* top = navigation.GetViewController(each.top)) EXPECT_FALSE(top->IsBackground) << each.why;
    }
}

TEST_F(Navigator, IgnoresBackKeyWhenLockedOrInTransition) {
    OpenAll("PAB");
    // Presses the key, lets one frame handle it and returns the view then on top.
    const auto press = [&] {
        play.device.Key("Escape");
        play.Frames(1);
        return navigation.GetTopViewName();
    };
    navigation.LockBackKey(true);
    EXPECT_EQ(press(), "B");
    navigation.LockBackKey(false);
    // This lock belongs to one view, the one above to the whole navigator. Either is enough to
    // keep B open.
    navigation.GetViewController("B")->SetActiveBackKey(false);
    EXPECT_EQ(press(), "B");
    navigation.GetViewController("B")->SetActiveBackKey(true);
    EXPECT_EQ(press(), "A");
    navigation.PushAsync(ConfigurationOf("Animated")).Forget();
    // The condition is read before the key press, so the last round may press in the very frame
    // that ends the transition. Animated must survive that too.
    while (!navigation.AbleToBackKeyProcess())
        EXPECT_EQ(press(), "Animated");  // also in the frame in which it ends
    EXPECT_EQ(press(), "A");
}

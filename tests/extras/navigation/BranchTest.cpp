/*
 * Checks how the tree opens, replaces and closes branches, and what is left when a step in between
 * fails. The fixture builds a small scene and supplies the views itself, while a log collects the
 * steps of each view so that tests can compare their exact order. Reading the log also empties it,
 * so a bare Log() drops the steps of the preparation. Setting failAt to a step makes that step
 * throw. Pushes without a fade finish within the call, which is why checks can follow Forget()
 * directly.
 */
#include "extras/navigation/TreeNavigation.h"
#include "tests/packages/navigation/Screens.h"

namespace {
// A branch is a page with its leaves: the popups opened over it. The root is the scene's first branch.
struct Branches : testing::Test, Screens {
    // play belongs to the base Screens and therefore exists before this initialiser uses it. The
    // scene owns the tree; the fixture only refers to it.
    TreeNavigation& tree = play.Make(R"(
        <Object name="Tree"><Canvas/>
            <TreeNavigation contentViewGroup="Pages" popupViewGroup="Popups" systemViewGroup="Dialogs"
                            transitionProgressObject="Blocker" fadeTransition="Fade"/>
            <Object name="Pages"/><Object name="Popups"/><Object name="Dialogs"/>
            <Object name="Blocker"><Image/></Object>
            <Object name="Fade"><TransitionController/><Image/></Object>
        </Object>)")
                               .Need<TreeNavigation>();

    Branches() {
        // Both functions must be set before the first push, since the tree gets its views from one
        // and hands them back through the other.
        tree.SpawnAsync = [this](std::string name, SceneObject& parent) { return Spawn(name, &parent); };
        tree.Despawn = [](SceneObject& view) { view.Destroy(); };
    }
    // No templates are needed here: a single letter is a popup, a longer name a page.
    Task<Ref<ViewController>> Spawn(std::string name, SceneObject* parent) {
        // Stands for a view that cannot be made: the exception passes through the awaited task to
        // the push that asked for the view.
        if (name == "Nowhere") throw std::runtime_error("no such view");
        // "P" is a page despite its single letter, because the scene "Lobby" opens it as its root
        // page.
        const std::string kind = name.size() > 1 || name == "P" ? "TestPage" : "TestPopup";
        const auto made = Template::Parse(play.app.resources,
                                          "<Object name='" + name + "'><" + kind + "/></Object>", "Test");
        co_return play.app.Place(made->Copy(), parent).Get<ViewController>();
    }
    static Configuration Page(const std::string& name) {
        return Configuration::Builder().SetName(name, true).Build();
    }
    static Configuration Leaf(const std::string& name) {
        return Configuration::Builder().SetName(name, true).SetLayer(ContentLayer::Popup).Build();
    }
    // Gives the message of the error, or an empty text if the task succeeds. Failure takes a task
    // without a result, so a small coroutine awaits the view and drops it. The task is passed as a
    // parameter and not captured, because the lambda is a temporary and its captures would be gone
    // if the coroutine resumed later.
    template <class T>
    std::string Refusal(Task<Ref<T>> task) {
        return Failure([](Task<Ref<T>> kept) -> Task<> { co_await kept; }(std::move(task)));
    }
    const auto& Children(const std::string& group) { return tree.Owner().Find(group)->Children(); }
    // Lists active views in the order of the children, so pages that are kept but hidden do not
    // appear.
    std::vector<std::string> Seen(const std::string& group) {
        std::vector<std::string> names;
        for (const auto& view : Children(group))
            if (view->IsActive()) names.push_back(view->Name());
        return names;
    }
    // Looks at both the flag and the blocking object, since a failed operation could reset one and
    // forget the other.
    bool IsFree() { return !tree.InTransition() && !tree.Owner().FindChild("Blocker")->IsActive(); }
};
}  // namespace

TEST_F(Branches, KeepHiddenPagesAndReturnToThem) {
    tree.PushRootAsync(Page("Home")).Forget();
    tree.PushLeafAsync(Leaf("A")).Forget();
    Log();
    tree.PushBranchAsync(Page("Shop")).Forget();
    EXPECT_EQ(Log(), "Shop prepare, Home under:Shop, Shop push, Shop show, Shop open, ");
    EXPECT_THAT(tree.Tree().BranchHistory, ElementsAre("Home", "Shop"));
    tree.PopAsync().Forget();
    EXPECT_EQ(Log(), "Home back-from:Shop, Shop hide, Shop pop, Shop complete, ");
    EXPECT_EQ(tree.GetTopMostViewName(), "A");  // as it was left
    tree.PushBranchAsync(Page("Shop")).Forget();
    Log();
    // Home already waits below Shop. It moves to the top instead of being entered twice and loses
    // its popup A on the way, so the history turns from Home, Shop into Shop, Home.
    tree.PushBranchAsync(Page("Home")).Forget();
    EXPECT_EQ(Log(), "Home prepare, A pop, Home pop, Shop under:Home, Home push, Home show, Home open, ");
    EXPECT_THAT(tree.Tree().BranchHistory, ElementsAre("Shop", "Home"));
    EXPECT_EQ(Refusal(tree.PushBranchAsync(Page("Home"))), "이미 같은 브랜치를 사용중이다.");  // already open
}

TEST_F(Branches, AreReplacedByChangeBranchAndClosedByGoBackRoot) {
    tree.PushRootAsync(Page("Home")).Forget();
    tree.PushBranchAsync(Page("Shop")).Forget();
    tree.PushBranchAsync(Page("Map")).Forget();
    Log();
    // Replaces every branch above the root. The hidden Shop goes first, while the visible Map is
    // popped only after Inn is shown, so there is a page to see throughout.
    tree.ChangeBranch(Page("Inn")).Forget();
    EXPECT_EQ(Log(), "Shop pop, Inn prepare, Inn push, Inn show, Map pop, Inn open, ");
    EXPECT_THAT(tree.Tree().BranchHistory, ElementsAre("Home", "Inn"));
    tree.GoBackRoot().Forget();
    EXPECT_EQ(Log(), "Inn hide, Inn pop, Home back-from:Inn, ");
    EXPECT_EQ(tree.GetTopMostViewName(), "Home");
    EXPECT_EQ(Refusal(tree.GoBackRoot()), "이미 루트 페이지에 있다.");  // already on the root page
    for (const char* leaf : {"A", "B", "C"}) tree.PushLeafAsync(Leaf(leaf)).Forget();
    Log();
    // C lies on top but only gets its pop; B, the last view to go before A, runs the full closing
    // with hide and complete.
    tree.PopToAsync("A").Forget();
    EXPECT_EQ(Log(), "C pop, B hide, B pop, B complete, ");
}

TEST_F(Branches, RejectConcurrentCallsAndStayUsableAfterFailures) {
    tree.PushRootAsync(Page("Home")).Forget();
    // The fade keeps this push unfinished after the call returns, so the next push meets a running
    // operation.
    tree.PushLeafAsync(Configuration::Builder()
                           .SetName("A", true)
                           .SetLayer(ContentLayer::Popup)
                           .SetTransitionType(TransitionType::Fade)
                           .Build())
        .Forget();
    EXPECT_EQ(Refusal(tree.PushLeafAsync(Leaf("B"))), "다른 작업중이다.");  // another operation is running
    play.Run(0.5);
    EXPECT_TRUE(IsFree());
    auto& failAt = play.app.Get<ViewLog>().failAt;
    // Whichever step of opening Shop throws, Home and its popup A must be back and the tree must
    // accept the next call.
    for (const std::string step : {"Shop prepare", "Shop push", "Shop show"}) {
        failAt = step;
        EXPECT_EQ(Refusal(tree.PushBranchAsync(Page("Shop"))), "broken " + step);
        EXPECT_TRUE(IsFree());
        EXPECT_EQ(tree.GetTopMostViewName(), "A") << step;
        EXPECT_TRUE(tree.GetViewController("Home")->Owner().IsActive()) << step;
    }
    EXPECT_EQ(Refusal(tree.PushBranchAsync(Page("Nowhere"))), "no such view");
    failAt = "B show";
    Log();
    EXPECT_EQ(Refusal(tree.PushLeafAsync(Leaf("B"))), "broken B show");
    // B still gets its pop after the failed show, so a push that is undone halfway does not leave
    // the popup behind.
    EXPECT_EQ(Log(), "B prepare, B push, B show, B pop, ");
    EXPECT_THAT(Seen("Popups"), ElementsAre("A"));
    failAt = "";
    play.device.Key("Escape");
    // The key is handled in the frames that follow, not at the moment it is pressed.
    play.Frames(2);
    EXPECT_EQ(tree.GetTopMostViewName(), "Home");
    // Even the root page can be popped, which leaves the tree empty for the next call.
    EXPECT_EQ(Failure(tree.PopAsync()), "");
    EXPECT_EQ(Failure(tree.PopAsync()), "Pop 실패 : Push된 뷰-기록이 없다.");  // no view is open
}

TEST_F(Branches, RestorePreviousPageIfNewOneFailsToOpen) {
    tree.PushRootAsync(Page("Home")).Forget();
    tree.PushBranchAsync(Page("Shop")).Forget();
    auto& failAt = play.app.Get<ViewLog>().failAt;
    // Breaks an opening at the given step and checks that Shop is again the only visible page,
    // with the history unchanged.
    const auto fails = [&](const std::string& step, const auto& open) {
        failAt = step;
        EXPECT_EQ(Refusal(open()), "broken " + step);
        EXPECT_TRUE(IsFree()) << step;
        EXPECT_EQ(tree.GetTopMostViewName(), "Shop") << step;
        EXPECT_THAT(tree.Tree().BranchHistory, ElementsAre("Home", "Shop")) << step;
        EXPECT_THAT(Seen("Pages"), ElementsAre("Shop")) << step;
    };
    // With true the new page takes the place of the top branch, here Shop, so the undo has to
    // bring back a page that was about to be released.
    fails("Map show", [&] { return tree.PushBranchAsync(Page("Map"), true); });
    fails("Inn show", [&] { return tree.ChangeBranch(Page("Inn")); });
    // Home is in the history already, so here the undo must also return it to its old place below
    // Shop.
    fails("Home show", [&] { return tree.PushBranchAsync(Page("Home")); });
    failAt = "";
    EXPECT_EQ(Refusal(tree.GoBackRoot()), "");
    EXPECT_EQ(tree.GetTopMostViewName(), "Home");
}

TEST_F(Branches, ReleasePageThatFailedToOpenAgain) {
    tree.PushRootAsync(Page("Home")).Forget();
    ViewController& home = *tree.GetViewController("Home");
    tree.PushBranchAsync(Page("Shop")).Forget();
    // Adds a second error, thrown when Home hides. It must not replace the first one, "broken Home
    // push", in the report.
    home.OnHideAsObservable().SubscribeForever([] { throw 1; });
    play.app.Get<ViewLog>().failAt = "Home push";
    EXPECT_EQ(Refusal(tree.PushBranchAsync(Page("Home"))), "broken Home push");
    EXPECT_EQ(tree.GetTopMostViewName(), "Shop");
    // Two pops cover the two pages of the history, and no page object may remain even though a
    // hook of Home throws.
    for (int i = 0; i < 2; ++i) tree.PopAsync().Forget();
    play.Frames(1);
    EXPECT_THAT(Children("Pages"), IsEmpty());
}

TEST_F(Branches, RestoreHiddenPageWithItsPopups) {
    tree.PushRootAsync(Page("Home")).Forget();
    for (const char* leaf : {"A", "B"}) tree.PushLeafAsync(Leaf(leaf)).Forget();
    tree.PushBranchAsync(Page("Shop")).Forget();
    Log();
    // The branch only becomes visible again: its views run show but no prepare, push or open, and
    // Shop is not closed.
    tree.RestoreBranch(tree.Tree().Find("Home")).Forget();
    EXPECT_EQ(Log(), "Home show, A show, B show, ");
    EXPECT_THAT(Seen("Pages"), ElementsAre("Shop", "Home", "A"));  // only the top popup is in "Popups"
    EXPECT_THAT(Seen("Popups"), ElementsAre("B"));
}

// The views close, then the operation fails. The navigator's history must match the visible views, and all
// other views must be released.
TEST_F(Branches, StayConsistentIfHookFailsDuringClose) {
    using Operation = std::function<std::string()>;
    // These are only run in the loop below, after the views have been set up and the step to break
    // has been chosen.
    const Operation home = [&] { return Refusal(tree.PushBranchAsync(Page("Home"))); },
                    inn = [&] { return Refusal(tree.PushBranchAsync(Page("Inn"), true)); },
                    change = [&] { return Refusal(tree.ChangeBranch(Page("Inn"))); },
                    changeHome = [&] { return Refusal(tree.ChangeBranch(Page("Home"))); },
                    back = [&] { return Refusal(tree.GoBackRoot()); },
                    pop = [&] { return Failure(tree.PopAsync()); },
                    popTo = [&] { return Failure(tree.PopToAsync("A")); };
    // Each case starts with Home under the popups A and B, then Map, then Shop under the popup C.
    // A row names the step to break, the operation, and the history, visible pages and visible
    // popups that must remain. For example, inn puts Inn in the place of Shop: if "C pop" breaks,
    // the error is reported, but the history is still Home, Map, Inn and only Inn is visible.
    const struct {
        const char* step;
        Operation operation;
        std::vector<std::string> history, pages, popups;
    } cases[] = {
        {"", changeHome, {"Home"}, {"Home"}, {}},
        {"A pop", home, {"Map", "Shop", "Home"}, {"Home"}, {}},
        {"Home pop", home, {"Map", "Shop", "Home"}, {"Home"}, {}},
        {"Shop under:Home", home, {"Map", "Shop", "Home"}, {"Home"}, {}},
        {"C pop", inn, {"Home", "Map", "Inn"}, {"Inn"}, {}},
        {"Shop pop", inn, {"Home", "Map", "Inn"}, {"Inn"}, {}},
        {"Map pop", change, {"Home", "Inn"}, {"Inn"}, {}},
        {"B pop", change, {"Home", "Inn"}, {"Inn"}, {}},
        {"C pop", change, {"Home", "Inn"}, {"Inn"}, {}},
        {"Shop pop", changeHome, {"Home"}, {"Home"}, {}},
        {"Map pop", back, {"Home"}, {"Home"}, {}},
        {"A pop", back, {"Home"}, {"Home"}, {}},
        {"Shop hide", back, {"Home"}, {"Home"}, {}},
        {"Home back-from:Shop", back, {"Home"}, {"Home"}, {}},
        {"C hide", pop, {"Home", "Map", "Shop"}, {"Shop"}, {}},
        {"Map pop", popTo, {"Home"}, {"Home"}, {"A"}},
        {"Home back-from:B", popTo, {"Home"}, {"Home"}, {"A"}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.step);
        tree.PushRootAsync(Page("Home")).Forget();
        for (const char* leaf : {"A", "B"}) tree.PushLeafAsync(Leaf(leaf)).Forget();
        tree.PushBranchAsync(Page("Map")).Forget();
        tree.PushBranchAsync(Page("Shop")).Forget();
        tree.PushLeafAsync(Leaf("C")).Forget();
        play.app.Get<ViewLog>().failAt = each.step;
        EXPECT_EQ(each.operation(), *each.step ? std::string("broken ") + each.step : "");
        // Must be reset before the pops at the end of the loop, which are expected to succeed and
        // would otherwise break at the same step.
        play.app.Get<ViewLog>().failAt = "";
        EXPECT_TRUE(IsFree());
        EXPECT_EQ(tree.Tree().BranchHistory, each.history);
        EXPECT_EQ(Seen("Pages"), each.pages);
        EXPECT_EQ(Seen("Popups"), each.popups);
        // Compares the views recorded by the tree, hidden ones included, with the objects in the
        // scene, so a leaked or lost view shows as a difference. Both groups count, because popups
        // that are not on top are kept in "Pages".
        std::size_t views = 0;
        for (const auto& branch : tree.Tree().All()) views += branch->Views.size();
        EXPECT_EQ(views, Children("Pages").size() + Children("Popups").size()) << "all others are gone";
        while (!tree.Tree().IsEmptyOpenedView()) EXPECT_EQ(Failure(tree.PopAsync()), "");
    }
}

TEST_F(Branches, EndLoadingDisplayEvenIfSceneIsMissing) {
    // Counts starts minus finishes, so 0 at the end means that each start was matched by a finish.
    struct Stepper : ILoadingStepper {
        void StartLoading() override { ++loading; }
        void SetLoadingStep(float) override {}
        void FinishLoading() override { --loading; }
        int loading = 0;
    } stepper;
    tree.SetLoadingStepper(&stepper);
    // The task runs without being awaited, so loading has begun when the call returns; its error
    // is kept until Failure reads it.
    const auto change = tree.ChangeSceneAsync(Configuration::Builder().SetName("Nowhere").Build());
    EXPECT_EQ(stepper.loading, 1);
    EXPECT_EQ(Failure(change), "no scene 'Nowhere'");
    EXPECT_EQ(stepper.loading, 0);
}

TEST_F(Branches, AreReplacedByRootPageOfNewScene) {
    tree.PushRootAsync(Page("Home")).Forget();
    Log();
    tree.ChangeSceneAsync(Configuration::Builder().SetName("Lobby").Build()).Forget();
    // Unlike a plain push, the change of scene needs time to pass before its result can be
    // checked.
    play.Run(0.3);
    EXPECT_EQ(Log(), "Home pop, scene , P prepare, P push, P show, P open, scene done, ");
    EXPECT_THAT(tree.Tree().BranchHistory, ElementsAre("P"));
    // The new page is root and top at once, so nothing of the old scene lies beneath it.
    EXPECT_EQ(tree.Tree().Root, tree.Tree().TopBranch);
    EXPECT_TRUE(IsFree());
}

TEST_F(Branches, LetReceiverOfAnswerOpenNextView) {
    tree.PushRootAsync(Page("Home")).Forget();
    tree.PushLeafAsync(Leaf("A")).Forget();
    // This coroutine resumes while A is being popped and pushes B from there. The pop must no
    // longer count as running when it hands out its answer, or the push would be refused as a
    // concurrent call.
    play.app.Run([&]() -> Task<> {
        co_await tree.GetViewController<PopupController>("A")->WaitForPopAsync();
        co_await tree.PushLeafAsync(Leaf("B"));
    });
    tree.PopAsync().Forget();
    EXPECT_EQ(tree.GetTopMostViewName(), "B");
    EXPECT_TRUE(IsFree());
}

/*
 * Checks how a view passes its lifecycle on to the sub-views beneath it, and how hooks,
 * cancellation and parameters behave on the way. The tests call Prepare, Push, Show, Hide, Pop and
 * PopComplete on the view directly, without the navigator, and compare the steps logged by the
 * view and its parts. Opening runs from parent to child and popping from child to parent.
 */
#include "engine/templates/ComponentType.h"
#include "packages/navigation/views/SubViewController.h"
#include "tests/packages/navigation/Screens.h"

namespace {
using TestPart = Logged<SubViewController>;
ENGINE_COMPONENT(TestPart)

struct SlowPart : TestPart {
    // Hides in half a second without logging, which leaves time to destroy the part before its
    // pop.
    Task<> OnHideAsync() override { co_await Delay(0.5); }
    BOOST_DESCRIBE_CLASS(SlowPart, (TestPart), (), (), ())
};
ENGINE_COMPONENT(SlowPart)

struct Views : testing::Test, Screens {
    Parameters parameters;
    // Bar sits below a plain object and contains Coin, so parts are found at any depth. Hand is
    // prepared and pushed but not shown along with the view. The part below Ignored must not
    // appear in any log.
    ViewController& view = play.Make(R"(
        <Object name="View"><TestPage/>
            <Object><Object name="Bar"><TestPart/><Object name="Coin"><TestPart/></Object></Object></Object>
            <Object name="Hand"><TestPart isShowOnPushed="false"/></Object>
            <Object name="Ignored"><ViewControllerElement ignoreManaged="true"/><Object><TestPart/></Object></Object>
        </Object>)")
                               .Need<ViewController>();
};
}  // namespace

TEST_F(Views, ForwardLifecycleStepsToSubViews) {
    view.PrepareAsync(parameters).Forget();
    view.Push(parameters);
    EXPECT_EQ(
        Log(),
        "View prepare, Bar prepare, Coin prepare, Hand prepare, View push, Bar push, Coin push, Hand push, ");
    view.ShowAsync().Forget();
    // Repeated calls log nothing: showing what is shown, or hiding what is hidden, runs no hook
    // again.
    view.ShowAsync().Forget();
    EXPECT_EQ(Log(), "View show, Bar show, Coin show, ");
    view.HideAsync().Forget();
    view.HideAsync().Forget();
    // Hand is missing because it was not shown, but below it is popped and completed like the
    // others.
    EXPECT_EQ(Log(), "View hide, Bar hide, Coin hide, ");
    view.Pop();
    view.PopComplete();
    EXPECT_EQ(
        Log(),
        "Coin pop, Bar pop, Hand pop, View pop, Coin complete, Bar complete, Hand complete, View complete, ");
}

TEST_F(Views, CloseCompletelyIfHookOfSubViewFails) {
    auto& failAt = play.app.Get<ViewLog>().failAt;
    failAt = "Bar pop";
    // The error reaches the caller only after the remaining hooks have run. Stopping at Bar would
    // leave Hand and View pushed.
    EXPECT_THROW(view.Pop(), std::runtime_error);
    failAt = "Bar complete";
    EXPECT_THROW(view.PopComplete(), std::runtime_error);
    EXPECT_EQ(
        Log(),
        "Coin pop, Bar pop, Hand pop, View pop, Coin complete, Bar complete, Hand complete, View complete, ");
}

TEST_F(Views, AreNotPoppedIfDestroyedWhileTheyHide) {
    // Two ways for hiding to take time: a hook that waits, and a fade by an effector.
    for (const char* xml :
         {"<Object><SlowPart/></Object>",
          "<Object name='Fading'><TestPart effector='.'/><CanvasGroup/><ViewControllerEffector/></Object>"}) {
        auto& part = play.Make(xml).Need<TestPart>();
        part.PushAndShowAsync(parameters).Forget();
        play.Run(0.5);
        part.PopAndHideAsync().Forget();
        // The hide is still under way here. When its time is over, the rest of PopAndHideAsync
        // must not run on the destroyed part.
        part.Owner().Destroy();
        play.Run(1);
        EXPECT_THAT(Log(), testing::Not(testing::HasSubstr("pop"))) << xml;
    }
}

TEST_F(Views, OpenAndCloseSubViewsIndependently) {
    // A sub-view can be opened by itself and takes its own children along, here Coin. View and
    // Hand log nothing.
    auto& bar = view.Owner().Find("Bar")->Need<SubViewController>();
    bar.PushAndShowAsync(parameters).Forget();
    EXPECT_EQ(Log(), "Bar push, Coin push, Bar show, Coin show, ");
    bar.PopAndHideAsync().Forget();
    EXPECT_EQ(Log(), "Bar hide, Coin hide, Coin pop, Bar pop, ");
}

TEST_F(Views, StayPushedUntilPopHooksHaveRun) {
    view.Push(parameters);
    // Handlers still see the view as pushed; the flag is cleared after they have run.
    view.OnPopAsObservable().Subscribe(view, [&] { EXPECT_TRUE(view.Pushed); });
    view.Pop();
    EXPECT_FALSE(view.Pushed);
}

TEST_F(Views, EndTasksAndSubscriptionsWhenPopped) {
    std::string log;
    // Taken before the pop, so the handler can tell whether tasks of this opening were cancelled
    // before it ran.
    const CancellationToken token = view.Token();
    view.OnPopAsObservable().Subscribe(
        view, [&] { log += token.IsCancelled() ? "cancelled, popped; " : "popped; "; });
    ReactiveValue<int> gold(1);
    // Subscribing reports the current value at once, hence "1; ". ForceHide does not end the
    // subscription, so 2 arrives; Pop does, so 3 is not seen.
    TakeUntilPopped(gold.Subscribe(view, [&](int value) { log += std::to_string(value) + "; "; }), view);
    view.ForceHide();
    gold.Set(2);
    view.Pop();
    gold.Set(3);
    EXPECT_EQ(log, "1; 2; cancelled, popped; ");
    // The old token was cancelled, but the view itself no longer counts as cancelled after the
    // pop.
    EXPECT_FALSE(view.IsCancellationRequested());
}

TEST_F(Views, ReadParametersAndReportMissingOnes) {
    parameters.Set("title", "Shop").Set("count", 3).Set("run", [] { return 5; });
    EXPECT_EQ(parameters.GetValue<std::string>("title"), "Shop");
    // The lambda was stored as a std::function, so it can be read without knowing its closure
    // type.
    EXPECT_EQ(parameters.GetValue<std::function<int()>>("run")(), 5);
    EXPECT_EQ(parameters.GetValueOrDefault("count", 7), 3);
    EXPECT_FALSE(parameters.GetValueOrDefault("isPause", false));
    std::string keys;
    for (const auto& [key, value] : parameters) keys += key + (value.type() == typeid(int) ? "! " : " ");
    // Iteration keeps the order of insertion; sorted keys would put count first. The "!" marks
    // values held as int.
    EXPECT_EQ(keys, "title count! run ");
    // A missing string reads as empty, but a missing int has no such value and throws. Both log a
    // warning, while the wrong type below throws without one.
    EXPECT_EQ(parameters.GetValue<std::string>("info"), "");
    EXPECT_THROW(parameters.GetValue<int>("info"), NullReferenceError);
    EXPECT_THROW(parameters.GetValue<int>("title"), InvalidCastError);
    EXPECT_THAT(
        play.device.RecordedCalls(RecordedCall::WARNING),
        ElementsAre(
            "[W] [Parameters] Did not find expected value 'isPause' in dictionary. Set default value(False)!",
            "[W] [Parameters] Did not find expected value 'info' in dictionary!",
            "[W] [Parameters] Did not find expected value 'info' in dictionary!"));
    Configuration::Builder builder;
    // Builds from one builder must not share parameters, or one view would see the values of
    // another.
    EXPECT_NE(&builder.Build().Parameters(), &builder.Build().Parameters());
}

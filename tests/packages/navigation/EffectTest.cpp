/*
 * Runs the show and hide effects of views, the fade transition, the network spinner and toasts
 * against simulated time. Follow awaits a task in the background and writes down how it ended,
 * then the test advances the clock with play.Run and compares log, opacity, position and touch
 * state. Log empties the text it returns, so an expectation sees just what happened since the last
 * one.
 */
#include "tests/packages/navigation/Screens.h"

namespace {
struct ViewEffects : testing::Test {
    Play play;
    std::string log;
    // Logs "<name> done" or "<name> cancelled" when the task ends.
    void Follow(const std::string& name, Task<> task) {
        // Cancellation arrives as an exception at the co_await, so it is caught here and becomes
        // text. The task is captured by value because this coroutine outlives the call to Follow.
        play.app.Run([this, name, task]() -> Task<> {
            std::string end = "done";
            try {
                co_await task;
            } catch (const OperationCancelled&) {
                end = "cancelled";
            }
            log += name + " " + end + "; ";
        });
    }
    std::string Log() { return std::exchange(log, ""); }
};
}  // namespace

TEST_F(ViewEffects, FadeAndSlideViewThenAcceptTouches) {
    auto& effect = play.Make(R"(<Object at="10 20"><CanvasGroup/>
        <ViewControllerEffector style="LocalMoveFrom" localMoveValue="0 -500"/></Object>)")
                       .Need<ViewControllerEffector>();
    const auto& group = *effect.canvasGroup;
    // Hidden before any effect has started, so the view cannot flash up for a frame.
    EXPECT_EQ(group.opacity, 0);
    EXPECT_FALSE(group.takesTouches);
    Follow("show", effect.ShowAsync({}));
    // The start offset is applied within the call itself, before a frame has run. The effect then
    // leads back to the position from the XML, (10, 20).
    EXPECT_EQ(effect.GetTransform().AnchoredPosition(), Vector2(0, -500));
    play.Run(0.1);
    EXPECT_TRUE(group.opacity > 0 && group.opacity < 1 && !group.takesTouches);
    play.Run(0.2);
    EXPECT_TRUE(group.opacity == 1 && group.takesTouches);
    EXPECT_EQ(effect.GetTransform().AnchoredPosition(), Vector2(10, 20));
    Follow("hide", effect.HideAsync({}));
    // Touches end when hiding starts, but when showing they begin only once the fade is complete.
    EXPECT_FALSE(group.takesTouches);
    play.Run(0.3);
    EXPECT_EQ(group.opacity, 0);
    EXPECT_EQ(Log(), "show done; hide done; ");
}

TEST_F(ViewEffects, AreCancelledByNewerEffectOrToken) {
    auto& effect =
        play.Make("<Object><CanvasGroup/><ViewControllerEffector/></Object>").Need<ViewControllerEffector>();
    CancellationSource source;
    Follow("show", effect.ShowAsync({}));
    play.Run(0.1);
    // Starting the hide cancels the running show, whose awaiting caller is told so instead of
    // waiting forever.
    Follow("hide", effect.HideAsync(source.Token()));
    play.Run(0.1);
    EXPECT_EQ(Log(), "show cancelled; ");
    source.Cancel();
    EXPECT_EQ(Log(), "hide cancelled; ");
    // A cancelled effect stops where it is: opacity neither jumps to an end value nor moves on
    // during the next half second.
    const float left = effect.canvasGroup->opacity;
    play.Run(0.5);
    EXPECT_EQ(effect.canvasGroup->opacity, left);
    EXPECT_FALSE(effect.canvasGroup->takesTouches);
}

TEST_F(ViewEffects, CompleteInNextFrameWithoutCanvasGroup) {
    auto& effect = play.Make("<Object><ViewControllerEffector/></Object>").Need<ViewControllerEffector>();
    effect.Showed.Subscribe(effect, [&] { log += "event; "; });
    Follow("show", effect.ShowAsync({}));
    // Nothing to fade, yet the task must not complete inside the call. One frame later subscribers
    // of Showed run first, then the awaiting caller.
    EXPECT_EQ(Log(), "");
    play.Frames(1);
    EXPECT_EQ(Log(), "event; show done; ");
    EXPECT_NO_THROW(effect.ForceHide());  // as every view does when it is popped
}

TEST_F(ViewEffects, CompleteTogetherIfTransitionIsShownTwice) {
    auto& fade = play.Make("<Object><TransitionController/></Object>").Need<TransitionController>();
    Follow("first", fade.ShowAsync());
    play.Run(0.05);
    // Unlike the view effect above, a second show does not cancel the first. Both end within 0.25
    // seconds of the first call.
    Follow("second", fade.ShowAsync());
    play.Run(0.2);
    EXPECT_EQ(Log(), "first done; second done; ");
    EXPECT_EQ(fade.SelfCanvasGroup->opacity, 1);
}

TEST_F(ViewEffects, ShowNetworkSpinnerAfterTwoSecondsUnlessStopped) {
    auto& progress =
        play.Make(R"(<Object><NetworkProgressController backgroundObject="Dim" iconObject="Icon"/>
        <Object name="Dim"/><Object name="Icon"/></Object>)")
            .Need<NetworkProgressController>();
    const SceneObject &dim = *progress.Owner().FindChild("Dim"), &icon = *progress.Owner().FindChild("Icon");
    // Scaled time almost stands still, so the delay and the rotation must run on unscaled time.
    play.app.time.scale = 0.00001;
    progress.Play();
    play.Run(1);
    // Restarts the wait: 1.5 seconds later, 2.5 after the first call, the icon is still off.
    // Another 0.6 makes 2.1 and it appears.
    progress.Play();
    play.Run(1.5);
    EXPECT_TRUE(dim.IsActive() && !icon.IsActive());
    play.Run(0.6);
    EXPECT_TRUE(icon.IsActive());
    const float turned = icon.transform.LocalEulerAngles().z;
    play.Run(0.2);
    EXPECT_NE(icon.transform.LocalEulerAngles().z, turned);
    progress.Play();
    // A stop must also end the pending wait, or the icon would turn up during the next three
    // seconds.
    progress.Stop();
    play.Run(3);
    EXPECT_FALSE(dim.IsActive() || icon.IsActive());
    // With false the icon appears at once, without the two-second wait.
    progress.Play(false);
    EXPECT_TRUE(icon.IsActive());
}

TEST_F(ViewEffects, ReplaceCurrentToastWithNewOne) {
    SceneObject& screen = play.Make(R"(<Object><Canvas/>
        <ToastMessageController contentEffector="Box" contentBg="Box" messageText="Words"/>
        <Object name="Box"><CanvasGroup/><ViewControllerEffector/><Image/><Object name="Words"><Text/></Object></Object>
        </Object>)");
    auto& toast = screen.Need<ToastMessageController>();
    const auto& group = *screen.GetBelow<CanvasGroup>();
    Follow("A", toast.ShowAsync("A", 3));
    play.Run(1);
    EXPECT_EQ(group.opacity, 1);
    // The new text is set and the old caller cancelled at once. A duration of 0 still keeps the
    // toast fully visible after 2 seconds; it is gone by 2.6.
    Follow("B", toast.ShowAsync("B", 0));
    EXPECT_EQ(screen.GetBelow<Text>()->GetText(), "B");
    EXPECT_EQ(Log(), "A cancelled; ");
    play.Run(2);
    EXPECT_EQ(group.opacity, 1);
    play.Run(0.6);
    EXPECT_EQ(Log(), "B done; ");
    EXPECT_EQ(group.opacity, 0);
    Follow("C", toast.ShowAsync("C"));
    play.Run(1);
    // Skips the fade: the caller is cancelled and opacity is 0 without another frame.
    toast.ForceHide();
    EXPECT_EQ(Log(), "C cancelled; ");
    EXPECT_EQ(group.opacity, 0);
}

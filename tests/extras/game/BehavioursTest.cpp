/*
 * Checks four interface behaviours, each in a small scene of its own: a button that submits when
 * time runs out, a sprite animation, objects that reach beyond the safe area, and a button that
 * tints several images. The scenes come from markup, and the tests set the screen, the clock or
 * the control before they advance frames. Where time matters, the expected values follow from the
 * simulated frame length.
 */
#include <gmock/gmock.h>
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Canvas.h"
#include "extras/game/behaviours/CanvasSafeAreaIgnore.h"
#include "extras/game/behaviours/KX_MultiImageButton.h"
#include "extras/game/behaviours/SpriteAnimator.h"
#include "extras/game/behaviours/SubmitButton.h"
#include "tests/Play.h"

using namespace Engine;
using namespace Brisel::Behaviours;

namespace {
SceneObject& Screen(Play& play, const std::string& content) {
    return play.Make("<Object anchors='fill'><Canvas/><CanvasScaler/>" + content + "</Object>");
}
}  // namespace

TEST(SubmitButton, SubmitsAfterTimeoutUnlessPlayerPressesFirst) {
    // Pressing submits once and ends the timer, so no time-over follows. Without a press,
    // time-over is reported in either case, but a submit comes with it only if
    // isSubmitDuringTimeOver is set.
    struct {
        bool isPressed, submitsAtTheEnd;
        int submits, timesOver;
    } const cases[] = {{false, true, 1, 1}, {true, true, 1, 0}, {false, false, 0, 1}};
    for (const auto& each : cases) {
        Play play;
        SceneObject& root = Screen(
            play,
            "<Object name='Go' size='200 100'><Image/><Button onClick='SubmitButton.OnClick'/><SubmitButton "
            "autoSubmitTimeImage='Left' autoSubmitTime='1' isSubmitDuringTimeOver='" +
                std::string(each.submitsAtTheEnd ? "true" : "false") +
                "'/><Object name='Left'><Image takesTouches='false'/></Object></Object>");
        auto& button = root.Find("Go")->Need<SubmitButton>();
        int submits = 0, timesOver = 0;
        button.onSubmit.Subscribe(button, [&] { ++submits; });
        button.onTimeOver = [&] { ++timesOver; };
        button.StartTimer();
        // Half of the limit of 1 s, so the image is half filled and a tap still comes in time. The
        // 2 s further on go well past the limit, so a timer that survived the tap would show up in
        // the counts.
        play.Run(0.5);
        EXPECT_NEAR(root.Find("Left")->Need<Image>().fillAmount, 0.5f, 0.05f);
        if (each.isPressed) play.device.Tap({540, 960});
        play.Run(2);
        EXPECT_EQ(submits, each.submits);
        EXPECT_EQ(timesOver, each.timesOver);
    }
}

// At 0.1 s per picture, the frame of 0.35 s is worth three pictures and a rest of 0.05 s. Each
// frame shows only the next one, leaving 0.25 s, 0.15 s and then 0.05 s, which is too little for a
// fourth change.
TEST(SpriteAnimator, AdvancesAtMostOnePicturePerFrame) {
    Play play;
    auto& picture = play.Make(
                            "<Object><SpriteRenderer/><SpriteAnimator _spriteArray='Art/drop-gold-little "
                            "Art/drop-heart Art/drop-coin-little' _framerate='0.1'/></Object>")
                        .Need<SpriteRenderer>();
    const auto seen = [&] { return picture.sprite ? picture.sprite->name : ""; };
    play.app.time.scale = 21;  // a frame of 0.35 s
    play.Frames(1);
    EXPECT_EQ(seen(), "drop-heart");
    // From here a frame adds next to no time, so further changes can only come from what the long
    // frame left over.
    play.app.time.scale = 0.00001;
    play.Frames(1);  // the rest of the long frame still counts
    EXPECT_EQ(seen(), "drop-coin-little");
    play.Frames(1);
    EXPECT_EQ(seen(), "drop-gold-little");
    play.Frames(1);
    EXPECT_EQ(seen(), "drop-gold-little");
}

TEST(CanvasSafeAreaIgnore, ExtendsObjectsToScreenEdges) {
    for (const float scale : {1.0f, 0.5f}) {  // canvas units, independent of the pixels
        Play play;
        play.device.screenSize = Vector2{1080, 1920} * scale;
        // Leaves a margin of 44 at the left and 34 at the bottom, in units of the full-size
        // screen.
        play.device.safeArea = {Vector2{44, 34} * scale, Vector2{1080, 1920} * scale};
        SceneObject& root = Screen(play,
                                   "<Object name='Full' anchors='fill'><CanvasSafeAreaIgnore/></Object>"
                                   "<Object name='Strip' anchors='0 0 1 0' pivot='0.5 0' size='0 "
                                   "80'><CanvasSafeAreaIgnore/></Object>"
                                   "<Object name='Other' size='10 10'><CanvasSafeAreaIgnore/></Object>");
        play.Frames(2);
        const auto& full = root.Find("Full")->transform;
        // Across, 44 is added on both sides, which gives 88 and no shift. Below, 34 is added on
        // one side only, so the centre moves down by half of it, 17.
        EXPECT_EQ(full.SizeDelta(), Vector2(88, 34));
        EXPECT_EQ(full.AnchoredPosition(), Vector2(0, -17));
        // An axis grows only if the anchors stretch it: the strip gets wider but keeps its height
        // of 80, and the last object, stretched on neither axis, keeps its size.
        EXPECT_EQ(root.Find("Strip")->transform.SizeDelta(), Vector2(88, 80));
        EXPECT_EQ(root.Find("Other")->transform.SizeDelta(), Vector2(10, 10));
    }
}

// The icon is a separate image below the button, so its tint shows that the colours reach more
// than the button's own image. With a fade of 0 the tint needs no time to arrive.
TEST(MultiImageButton, TintsAllImagesOnButton) {
    Play play;
    SceneObject& root =
        Screen(play,
               "<Object name='Go' size='200 100'><Image/><KX_MultiImageButton><colors disabled='#FF0000' "
               "selected='#00FF00' fadeDuration='0'/></KX_MultiImageButton>"
               "<Object name='Icon'><Image/></Object></Object>");
    auto& button = root.Find("Go")->Need<KX_MultiImageButton>();
    const auto& icon = root.Find("Icon")->Need<Image>();
    button.SetInteractable(false);
    play.Frames(2);
    EXPECT_EQ(icon.Tint(), (Color{1, 0, 0, 1}));
    button.SetInteractable(true);
    button.Select();
    play.Frames(2);
    // After the button is enabled again and selected, the icon is back to plain white and not the
    // green given for "selected".
    EXPECT_EQ(icon.Tint(), (Color{1, 1, 1, 1}));
}

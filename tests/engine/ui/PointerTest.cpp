/*
 * Checks which objects hear a touch, in which order, and how raw touches become phases. Screen
 * builds a canvas from markup, Tap and Drag feed the scripted device and advance frames, and the
 * Listener and Dragged components append what they receive to one shared list. A test compares
 * that list with the expected sequence, so the order of events counts as much as their presence.
 * The last two tests also read Touches directly, below the level of pointer events.
 */
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/input/Pointers.h"
#include "engine/ui/input/Touches.h"
#include "tests/Play.h"

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// Shared by the components and the fixture. The fixture's constructor, Tap and Drag each empty it,
// so nothing carries over from one test or gesture to the next.
std::vector<std::string> heard;

// Records its pointer events.
class Listener : public Component {
public:
    std::string name;
    void OnPointerDown(PointerEvent&) override { heard.push_back(name + " down"); }
    void OnPointerUp(PointerEvent&) override { heard.push_back(name + " up"); }
    void OnPointerClick(PointerEvent&) override { heard.push_back(name + " click"); }
    BOOST_DESCRIBE_CLASS(Listener, (Component), (name), (), ())
};
ENGINE_COMPONENT(Listener)

class Dragged : public Component {
public:
    void OnBeginDrag(PointerEvent&) override { heard.push_back("drag begins"); }
    void OnEndDrag(PointerEvent&) override { heard.push_back("drag ends"); }
    BOOST_DESCRIBE_CLASS(Dragged, (Component), (), (), ())
};
ENGINE_COMPONENT(Dragged)

class Pointer : public testing::Test {
protected:
    Pointer() { heard.clear(); }
    SceneObject& Screen(const std::string& content) {
        return play.Make("<Object><Canvas/><CanvasScaler/>" + content + "</Object>");
    }
    // Returns only what this tap caused. The 0.1 s give the press and the release time to arrive
    // in separate frames.
    std::vector<std::string> Tap(Vector2 at) {
        heard.clear();
        play.device.Tap(at);
        play.Run(0.1);
        return heard;
    }
    // Covers the whole way in a single move, with one frame for each phase, so that press, move
    // and release are handled separately.
    std::vector<std::string> Drag(Vector2 from, Vector2 to) {
        heard.clear();
        play.device.Touch(TouchPhase::Began, from);
        play.Frames(1);
        play.device.Touch(TouchPhase::Moved, to);
        play.Frames(1);
        play.device.Touch(TouchPhase::Ended, to);
        play.Frames(1);
        return heard;
    }
    Play play;
};
// Middle of a screen of 1080 by 1920, where an object without "at" has its centre. One that is 400
// wide therefore spans x 340 to 740.
constexpr Vector2 CENTER{540, 960};
}  // namespace

// The inner graphic has no handler, so the search goes up to Front, where both listeners hear each
// event before the next one is sent. At 180 to the right, x 720 is outside Front (390 to 690) but
// inside Below (340 to 740); at 300 to the right there is nothing.
TEST_F(Pointer, SendsEventsToNearestHandlerAboveForemostGraphic) {
    Screen(R"(<Object name="Below" size="400 400"><Image/><Listener name="below"/></Object>
              <Object name="Front" size="300 300"><Listener name="front"/><Listener add="true" name="second"/>
                  <Object size="100 100"><Image/><Text text="Press"/></Object>
              </Object>)");
    EXPECT_THAT(Tap(CENTER), ElementsAre("front down", "second down", "front up", "second up", "front click",
                                         "second click"));
    EXPECT_THAT(Tap(CENTER + Vector2{180, 0}), ElementsAre("below down", "below up", "below click"));
    EXPECT_THAT(Tap(CENTER + Vector2{300, 0}), IsEmpty());
}

// The left square spans x 290 to 390. A release at 740 hits the right one, so the left gets its
// "up" without a click and the right hears nothing; a release at 370 is still inside and clicks.
TEST_F(Pointer, ClicksOnlyIfPressAndReleaseHitSameObject) {
    Screen(R"(<Object size="100 100" at="-200 0"><Image/><Listener name="left"/></Object>
              <Object size="100 100" at="200 0"><Image/><Listener name="right"/></Object>)");
    EXPECT_THAT(Drag({340, 960}, {740, 960}), ElementsAre("left down", "left up"));
    EXPECT_THAT(Drag({340, 960}, {370, 960}), ElementsAre("left down", "left up", "left click"));
}

// A move of 90 starts a drag on the parent, and the button is released without a click before the
// drag ends. A move of 9 is too short for a drag and remains a click.
TEST_F(Pointer, ReleasesButtonWhenListAroundItIsDragged) {
    Screen(R"(<Object size="600 600"><Image/><Dragged/>
                  <Object size="200 200"><Image/><Listener name="button"/></Object></Object>)");
    EXPECT_THAT(Drag(CENTER, CENTER + Vector2{0, 90}),
                ElementsAre("button down", "drag begins", "button up", "drag ends"));
    EXPECT_THAT(Drag(CENTER, CENTER + Vector2{0, 9}),
                ElementsAre("button down", "button up", "button click"));
}

TEST_F(Pointer, RespectsCanvasGroupsClippingAndCanvasOrder) {
    SceneObject& screen = Screen(
        R"(<Object name="Page" size="400 400"><Canvas/><CanvasGroup/><Image/><Listener name="page"/></Object>
           <Object name="Popup" size="400 400"><Canvas/><CanvasGroup/><Image/><Listener name="popup"/></Object>
           <Object name="Window" size="100 100" at="0 400"><ClipArea/>
               <Object size="400 100"><Image/><Listener name="clipped"/></Object></Object>)");
    auto& group = screen.Find("Popup")->Need<CanvasGroup>();
    // Gives the first event of a tap at the centre, which names the object in front, or an empty
    // string if nothing was hit.
    const auto front = [&] {
        const auto all = Tap(CENTER);
        return all.empty() ? "" : all.front();
    };
    // Both canvases start with the same order, so the later sibling lies in front.
    EXPECT_EQ(front(), "popup down");
    group.opacity = 0;  // invisible, but it still receives touches
    EXPECT_EQ(front(), "popup down");
    // Refusing touches lets them through to the page, whereas zero opacity alone doesn't.
    group.takesTouches = false;
    EXPECT_EQ(front(), "page down");
    group.takesTouches = true;
    screen.Find("Page")->Need<Canvas>().SetOrder(3);
    EXPECT_EQ(front(), "page down");
    screen.Find("Popup")->Need<Canvas>().SetOrder(25);
    EXPECT_EQ(front(), "popup down");
    screen.Find("Popup")->SetActive(false);
    EXPECT_EQ(front(), "page down");
    // The window clips to x 490 to 590, while the graphic inside reaches from 340 to 740. The tap
    // at 580 counts with down, up and click; the one at 630 hits the graphic's area but lies
    // outside the clip.
    EXPECT_EQ(Tap(CENTER + Vector2{40, 400}).size(), 3u);
    EXPECT_THAT(Tap(CENTER + Vector2{90, 400}), IsEmpty());
}

// A disabled button still stops the touch, so the listener behind it hears nothing. Disabling the
// button itself and disabling its group are tried in turn, and the only click counted is the one
// from the first tap, when the button was enabled.
TEST_F(Pointer, IsBlockedByDisabledControlsWithoutClick) {
    SceneObject& screen = Screen(R"(<Object size="300 300"><Image/><Listener name="behind"/></Object>
                                    <Object name="Button" size="300 300"><CanvasGroup/><Image/><Button/></Object>)");
    auto& button = screen.Find("Button")->Need<Button>();
    int clicks = 0;
    button.onClick.Subscribe(button, [&] { ++clicks; });
    Tap(CENTER);
    button.SetInteractable(false);
    EXPECT_THAT(Tap(CENTER), IsEmpty());
    button.SetInteractable(true);
    button.Owner().Need<CanvasGroup>().SetInteractable(false);
    EXPECT_EQ(button.State(), ControlState::Disabled);
    EXPECT_THAT(Tap(CENTER), IsEmpty());
    EXPECT_EQ(clicks, 1);
}

// The first finger lands beside the button, which spans x 390 to 690, and keeps its place as the
// only one. The second is on the button but is neither listed nor turned into an event.
TEST_F(Pointer, IgnoresFurtherFingersIfOnlyOneIsAllowed) {
    Screen(R"(<Object size="300 300"><Image/><Listener name="button"/></Object>)");
    auto& touches = play.app.Get<Touches>();
    touches.takesManyFingers = false;
    play.device.Touch(TouchPhase::Began, {10, 10}, 0);
    play.device.Touch(TouchPhase::Began, CENTER, 1);
    play.Frames(1);
    EXPECT_THAT(heard, IsEmpty());
    EXPECT_EQ(touches.Now().size(), 1u);
}

TEST_F(Pointer, ReportsTouchPhasesFrameByFrame) {
    auto& touches = play.app.Get<Touches>();
    // Advances one frame and lists the phases of the touches that exist in it; a released touch
    // shows once as Ended and is gone in the next frame.
    const auto next = [&] {
        play.Frames(1);
        std::vector<TouchPhase> phases;
        for (const Touch& touch : touches.Now()) phases.push_back(touch.phase);
        return phases;
    };
    play.device.Touch(TouchPhase::Began, {1, 1});
    EXPECT_THAT(next(), ElementsAre(TouchPhase::Began));
    EXPECT_THAT(next(), ElementsAre(TouchPhase::Stationary));
    play.device.Touch(TouchPhase::Moved, {2, 1});
    EXPECT_THAT(next(), ElementsAre(TouchPhase::Moved));
    play.device.Touch(TouchPhase::Ended, {2, 1});
    EXPECT_THAT(next(), ElementsAre(TouchPhase::Ended));
    EXPECT_THAT(next(), IsEmpty());
    // A tap shorter than a frame is not lost.
    play.device.Touch(TouchPhase::Began, {1, 1});
    // Both phases arrive before the same frame. They have to be spread over two frames, or a
    // reader that looks once per frame would miss the press.
    play.device.Touch(TouchPhase::Ended, {1, 1});
    EXPECT_THAT(next(), ElementsAre(TouchPhase::Began));
    EXPECT_THAT(next(), ElementsAre(TouchPhase::Ended));
    EXPECT_THAT(next(), IsEmpty());
}

/*
 * Taps toggles of a group and compares the exact order of their events. The group keeps a list of
 * its enabled toggles, switches off the others when one is chosen, and reports the index of the
 * chosen one. The fixture has three toggles side by side and writes the events of the group, A and
 * B into one list. Further tests cover fading, changing the group and destroying a toggle.
 */
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "packages/widgets/VNToggle.h"
#include "packages/widgets/VNToggleGroup.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Widgets;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct ToggleGroup : testing::Test {
    Play play;
    // A, B and C lie at x -200, 0 and 200 from the middle of the screen, the same values that Tap
    // takes. Only A has parts to fade.
    SceneObject& root = play.Make(R"(<Object><Canvas/><Object name="Group"><VNToggleGroup/>
        <Object name="A" size="90 90" at="-200 0"><Image/><VNToggle m_Group="Group" onGroup="On" offGroup="Off"/>
            <Object name="On"><CanvasGroup/></Object><Object name="Off"><CanvasGroup/></Object></Object>
        <Object name="B" size="90 90"><Image/><VNToggle m_Group="Group"/></Object>
        <Object name="C" size="90 90" at="200 0"><Image/><VNToggle m_Group="Group"/></Object></Object></Object>)");
    VNToggleGroup& group = root.Find("Group")->Need<VNToggleGroup>();
    VNToggle& a = root.Find("A")->Need<VNToggle>();
    VNToggle& b = root.Find("B")->Need<VNToggle>();
    std::vector<std::string> events;
    ToggleGroup() {
        // The group chooses its first toggle before anyone subscribes, so the list of events
        // starts empty.
        play.Frames(1);
        group.onActiveToggleChanged.Subscribe(group,
                                              [this](int index) { events.push_back(std::to_string(index)); });
        a.onValueChanged.Subscribe(a, [this](bool on) { events.push_back(on ? "A on" : "A off"); });
        b.onValueChanged.Subscribe(b, [this](bool on) { events.push_back(on ? "B on" : "B off"); });
    }
    std::vector<std::string> Tap(float x) {
        events.clear();
        play.device.Tap({540 + x, 960});
        play.Run(0.1);
        return events;
    }
};
}  // namespace

TEST_F(ToggleGroup, KeepsExactlyOneToggleOn) {
    EXPECT_TRUE(a.IsToggledOn());  // the first toggle, because none was on
    // The events follow the list of the group: A at 0 is switched off, B at 1 is reported, and B's
    // own event comes last.
    EXPECT_THAT(Tap(0), ElementsAre("A off", "1", "B on"));
    // B is already on and may not be switched off, so it stays on and is reported again.
    EXPECT_THAT(Tap(0), ElementsAre("1", "B on"));
    group.SetAllowSwitchOff(true);
    // No index is reported when the last toggle goes off by a tap.
    EXPECT_THAT(Tap(0), ElementsAre("B off"));
    group.SetAllowSwitchOff(false);
    events.clear();
    a.SetIsOnWithoutNotify(true);
    EXPECT_THAT(events, IsEmpty());
    EXPECT_EQ(group.GetActiveToggleIndex(), 0);
    // A predicate that returns false stops the tap before anything changes.
    b.onPredicateToggle = [] { return false; };
    EXPECT_THAT(Tap(0), IsEmpty());
    group.SetAllTogglesOff(false);
    // Index -1 stands for no toggle, and A itself sends no event.
    EXPECT_THAT(events, ElementsAre("-1"));
    EXPECT_FALSE(group.AnyTogglesOn());
}

TEST_F(ToggleGroup, ReportsIndexInOrderOfEnabling) {
    a.Owner().SetActive(false);
    // Enabling adds the toggle at the end, so the order is now B, C, A and A has index 2.
    a.Owner().SetActive(true);
    events.clear();
    EXPECT_THAT(Tap(0), ElementsAre("0", "A off", "B on"));  // B is now the first toggle
    EXPECT_THAT(Tap(-200), ElementsAre("B off", "2", "A on"));
    b.Owner().SetActive(false);
    // A disabled toggle has left the list, so the group refuses it.
    EXPECT_THROW(group.NotifyToggleOn(b, true), std::invalid_argument);
}

TEST_F(ToggleGroup, FadesBetweenOnAndOffGroup) {
    const auto& on = root.Find("On")->Need<CanvasGroup>();
    // Switches A off: its Off part is visible at once, while its On part fades out on top over the
    // next frames.
    b.SetIsOn(true);
    EXPECT_EQ(root.Find("Off")->Need<CanvasGroup>().opacity, 1);
    play.Run(0.05);
    // The wide tolerance allows for a frame more or less.
    EXPECT_NEAR(on.opacity, 0.5f, 0.2f);
    play.Run(0.1);
    EXPECT_EQ(on.opacity, 0);
}

TEST_F(ToggleGroup, UnregistersDestroyedToggleFromOtherGroup) {
    auto& other = root.AddChild("Other").Add<VNToggleGroup>();
    b.SetToggleGroup(&other, false);
    EXPECT_THAT(other.AllToggle(), ElementsAre(&b));
    b.Owner().Destroy();
    play.Frames(1);
    // The list holds plain pointers, so a destroyed toggle must be gone from the group it moved
    // to, not just from the first one.
    EXPECT_THAT(other.AllToggle(), IsEmpty());
}

TEST_F(ToggleGroup, NotifiesSubscribersWhenSelectedWithAnimation) {
    b.AnimateOn();
    // No frame has run yet, so the events come with the call and not at the end of the animation.
    EXPECT_THAT(events, ElementsAre("A off", "1", "B on"));
    play.Run(0.2);
    events.clear();
    a.AnimateOn();
    EXPECT_THAT(events, ElementsAre("0", "B off", "A on"));
}

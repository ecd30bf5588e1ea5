/*
 * Checks a button that tints several graphics, a row of tabs and an array of toggles. Each test
 * builds its control from markup, where attributes name the child objects to use, then changes the
 * selection in code and reads which children are active or how they are coloured.
 */
#include <gmock/gmock.h>
#include "engine/ui/Image.h"
#include "extras/widgets/buttons/ButtonMultiGraphicTarget.h"
#include "extras/widgets/buttons/EasyTabButton.h"
#include "extras/widgets/toggles/ToggleArray.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Widgets;
using testing::ElementsAre;

TEST(ButtonMultiGraphicTarget, TintsAllGraphicsAroundItsTarget) {
    Play play;
    SceneObject& root = play.Make(R"(<Object><Canvas/><Object name="B"><Image/>
        <ButtonMultiGraphicTarget targetGraphic="Icon"><colors selected="#00FF00" multiplier="0.5"/></ButtonMultiGraphicTarget>
        <Object name="Icon"><Image/></Object><Object name="Name"><Text/></Object></Object></Object>)");
    root.Find("B")->Need<ButtonMultiGraphicTarget>().Select();
    root.Find("B")->Need<ButtonMultiGraphicTarget>().UpdateLook(true);
    // B, Icon and Name must all be tinted although just Icon is named as the target. The
    // multiplier also halves alpha, so full green becomes 0, 0.5, 0, 0.5.
    for (const char* name : {"B", "Icon", "Name"})
        EXPECT_EQ(root.Find(name)->Need<Graphic>().Tint(), (Color{0, 0.5f, 0, 0.5f})) << name;
}

TEST(EasyTabButton, HighlightsOnlySelectedTab) {
    Play play;
    SceneObject& root =
        play.Make(R"(<Object><EasyTabButton _normalButtonArray="N0 N1 N2" _highlightButtonArray="H0 H1 H2"/>
        <Object name="N0"><Button/></Object><Object name="N1"><Button/></Object><Object name="N2"><Button/></Object>
        <Object name="H0"><Button/></Object><Object name="H1"><Button/></Object><Object name="H2"><Button/></Object></Object>)");
    // Selects a tab and joins the names of the active children in scene order.
    const auto shown = [&](int index) {
        root.Need<EasyTabButton>().SetActive(index);
        std::string names;
        for (const auto& child : root.Children())
            if (child->IsActive()) names += child->Name();
        return names;
    };
    // The chosen tab swaps its normal button for the highlighted one, so N1 gives way to H1.
    EXPECT_EQ(shown(1), "N0N2H1");
    // An index outside the array highlights nothing and leaves all normal buttons shown.
    EXPECT_EQ(shown(7), "N0N1N2");
}

TEST(ToggleArray, NotifiesSubscribersAfterItWasDisabled) {
    Play play;
    SceneObject& root =
        play.Make(R"(<Object><ToggleArray _toggleArr="X Y" _toggleTextArr="X Y" _selectTextColor="#FF0000"/>
        <Object name="X"><Text/><Toggle isOn="true"/></Object><Object name="Y"><Text/><Toggle/></Object></Object>)");
    auto& array = root.Need<ToggleArray>();
    // Switching off and on before subscribing shows that the array listens to its toggles again
    // once it is enabled.
    root.SetActive(false);
    root.SetActive(true);
    std::vector<std::string> events;
    array.SetSubscribeEvent([&](bool) { events.push_back("replaced"); });
    // This handler takes the place of the one above, so "replaced" must not turn up in the events.
    array.SetSubscribeEventAsIndex(
        [&](bool on, int index) { events.push_back((on ? "+" : "-") + std::to_string(index)); });
    array.SetState(1);
    // Choosing Y also switches X off, and the change to off is reported first.
    EXPECT_THAT(events, ElementsAre("-0", "+1"));
    EXPECT_EQ(root.Find("Y")->Need<Text>().color, (Color{1, 0, 0, 1}));
    EXPECT_EQ(root.Find("X")->Need<Text>().color, Color());
}

/*
 * Checks which sheet a tab controller shows when its toggles are switched on. The fixture builds a
 * small object tree from XML with three toggles but only two sheets. Each test pushes parameters,
 * starts the view and lets time run before it chooses tabs. The result is read from the Showed
 * state of the sheets, not from the toggles.
 */
#include "engine/templates/ComponentType.h"
#include "extras/widgets/tabs/TabViewController.h"
#include "tests/packages/navigation/Screens.h"

namespace {
using TestSheet = Logged<TabSheetController>;
ENGINE_COMPONENT(TestSheet)

struct Tabs : testing::Test, Screens {
    Parameters parameters;
    TabViewController& view = play.Make(R"(
        <Object name="View"><TabViewController tabToggles="T0 T1 T2" sheetControllers="S0 S1" startTabIndex="1"/>
            <Object name="Bar"><VNToggleGroup/>
                <Object name="T0"><VNToggle m_Group="Bar"/></Object>
                <Object name="T1"><VNToggle m_Group="Bar"/></Object>
                <Object name="T2"><VNToggle m_Group="Bar"/></Object>
            </Object>
            <Object name="S0"><TestSheet effector="S0"/><CanvasGroup/><ViewControllerEffector/></Object>
            <Object name="S1"><TestSheet effector="S1"/><CanvasGroup/><ViewControllerEffector/></Object>
        </Object>)")
                                  .Need<TabViewController>();

    // Joins the names of the sheets on show, so two sheets left open together give "S0S1" and none
    // gives an empty string.
    std::string Shown() {
        std::string names;
        for (const char* name : {"S0", "S1"})
            if (view.Owner().FindChild(name)->Need<ViewController>().Showed) names += name;
        return names;
    }
    void Choose(int tab) { view.TabViews[static_cast<std::size_t>(tab)].Tab->SetIsOn(true); }
};
}  // namespace

TEST_F(Tabs, ShowSheetOfSelectedTab) {
    parameters.Set("tab_index", 2);
    view.Push(parameters);
    view.ShowAsync().Forget();
    play.Run(0.5);
    EXPECT_EQ(Shown(), "S1");  // the third tab shares it
    std::vector<int> events;
    // Subscribed only after the first sheet has been shown, so the list holds nothing but the
    // later change to sheet 0.
    view.OnChangedSheet.Subscribe(view, [&](int index, TabSheetController&) { events.push_back(index); });
    Choose(0);
    play.Run(0.5);
    EXPECT_EQ(Shown(), "S0");
    EXPECT_THAT(events, ElementsAre(0));
    view.HideAsync().Forget();
    view.Pop();
    // No frame runs between Pop and this check, so the sheet must be gone at once, not after an
    // animation.
    EXPECT_EQ(Shown(), "");
    Choose(1);
    play.Run(0.5);
    EXPECT_EQ(Shown(), "");
}

TEST_F(Tabs, ShowLatestSelectionAfterQuickChanges) {
    view.Push(parameters);
    view.ShowAsync().Forget();
    play.Run(0.5);
    // The choices are only three frames apart and none is awaited. The last one is tab 1, so S1
    // alone must remain.
    for (const int tab : {0, 1, 0, 1}) {
        Choose(tab);
        play.Frames(3);
    }
    play.Run(2);
    EXPECT_EQ(Shown(), "S1");
}

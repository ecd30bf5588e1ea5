// A row of tabs with a sheet for each; only the sheet of the selected tab is shown. The parameter "tab_index"
// selects the first tab. The toggles belong to one group and have the same order there as in tabToggles.
// Brisel uses VNToggle in a VNToggleGroup instead.
#pragma once
#include "extras/widgets/tabs/TabSheetController.h"
#include "packages/widgets/VNToggle.h"
#include "packages/widgets/VNToggleGroup.h"

namespace VelmorGames::Navigation {
// When a component initialises itself.
BOOST_DEFINE_ENUM_CLASS(ComponentInitializePoint, None, Created, Started, Enabled)

class TabViewController : public SubViewController {
public:
    static constexpr const char* TabIndexParamKey = "tab_index";
    struct TabViewPair {
        int Index;
        Engine::Ref<Widgets::VNToggle> Tab;
        Engine::Ref<TabSheetController> View;
    };
    std::vector<TabViewPair> TabViews;
    Engine::Event<int, TabSheetController&> OnChangedSheet;

    void SetUpTabView();  // call it before the first push; surplus tabs share the last sheet
    Widgets::VNToggleGroup* ToggleGroup() const { return _toggleGroup.Get(); }
    void SetToggleGroup(Widgets::VNToggleGroup& group) { _toggleGroup = &group; }
    void ToggleChange(int arrayIndex) { OnToggleChanged(arrayIndex); }

    // One entry for each tab; lists of another length are ignored.
    void SetActives(const std::vector<bool>& enables);  // tabs with their sheets
    void SetInteractable(const std::vector<bool>& enables);
    void SetToggleEnables(const std::vector<bool>& enables);
    void SetArrangingTabViews(const std::vector<int>& array);  // sibling indices; -1: unchanged
    int FindActiveOnTabCanvas() const;                         // the last tab whose sheet is shown, or 0

    void OnCreate() override;
    void OnStart() override;
    void OnEnable() override;
    void OnPush(Parameters& parameters) override;
    void OnPop() override;
    Engine::Task<> OnShowAsync() override;
    Engine::Task<> OnHideAsync() override;

private:
    void OnToggleChanged(int index);
    Engine::Task<> UpdateSheet(Engine::Ref<TabSheetController> sheet);
    bool IsSelected(const TabSheetController& sheet) const;
    template <class T, class F>
    void ForEachTab(const std::vector<T>& list, F call) const;

    ComponentInitializePoint initializePoint = ComponentInitializePoint::Created;
    std::vector<Engine::Ref<Widgets::VNToggle>> tabToggles;
    std::vector<Engine::Ref<TabSheetController>> sheetControllers;
    int startTabIndex = 0;
    Engine::Ref<Widgets::VNToggleGroup> _toggleGroup;
    std::vector<const TabSheetController*> _changingSheets;  // sheets that are being shown or hidden
    int _selectedTab = -1;

    BOOST_DESCRIBE_CLASS(TabViewController, (SubViewController), (), (),
                         (initializePoint, tabToggles, sheetControllers, startTabIndex))
};
}  // namespace VelmorGames::Navigation

/*
 * Pairs toggles with sheets and keeps the shown sheet in step with the selected toggle.
 * SetUpTabView must have filled TabViews before OnPush, which selects the start tab and subscribes
 * to the toggle group. A later change sets _selectedTab and starts UpdateSheet for the sheets,
 * which compares that shared index with what is shown until they agree. Hiding sets the index to
 * -1, which stops these loops.
 */
#include "extras/widgets/tabs/TabViewController.h"
#include "engine/templates/ComponentType.h"
#include "packages/logging/Log.h"

namespace VelmorGames::Navigation {
using namespace Engine;
using Widgets::VNToggle;
ENGINE_COMPONENT(TabSheetController)
ENGINE_COMPONENT(TabViewController)

// ---- set-up

void TabViewController::SetUpTabView() {
    TabViews.clear();
    for (std::size_t i = 0; i < tabToggles.size(); ++i) {
        // Extra toggles share the last sheet: with 4 toggles and 2 sheets, tabs 1 to 3 use sheet
        // 1. There must be at least one sheet, or at() throws.
        const auto& sheet = sheetControllers.at(std::min(i, sheetControllers.size() - 1));
        TabViews.push_back({static_cast<int>(i), tabToggles[i], sheet});
    }
}

void TabViewController::OnCreate() {
    SubViewController::OnCreate();
    if (initializePoint == ComponentInitializePoint::Created) SetUpTabView();
}

void TabViewController::OnStart() {
    if (initializePoint == ComponentInitializePoint::Started)
        Log::Error("TabViewController",
                   "이 컴포넌트는 Push이전에 SetUpTabView 함수를 호출해주어야 하므로 Start "
                   "시점에서의 자동 초기화는 사용할 수 없다.");
}

void TabViewController::OnEnable() {
    if (initializePoint == ComponentInitializePoint::Enabled) SetUpTabView();
}

// ---- lifecycle

// Subscribes only after selecting the first tab, so that OnToggleChanged is not called for it.
void TabViewController::OnPush(Parameters& parameters) {
    const int start = parameters.GetValueOrDefault(TabIndexParamKey, startTabIndex, parameters.NO_WARNING);
    const TabViewPair& first = TabViews.at(static_cast<std::size_t>(start));
    // Off and on again, so that the toggle changes even if it was already on.
    first.Tab->SetIsOn(false);
    first.Tab->SetIsOn(true);
    for (const auto& sheet : sheetControllers) sheet->Push(parameters);
    _selectedTab = start;
    first.View->OnChangedTab(start);
    _toggleGroup = tabToggles.front()->Group();
    _toggleGroup->onActiveToggleChanged.Subscribe(*this, [this](int index) { OnToggleChanged(index); });
}

void TabViewController::OnPop() {
    SubViewController::OnPop();
    // Without this, the next OnPush would add a second handler. It also removes subscribers other
    // than this view.
    if (_toggleGroup) static_cast<Event<int>&>(_toggleGroup->onActiveToggleChanged) = {};  // unsubscribes all
    for (const auto& sheet : sheetControllers) sheet->Pop();
}

Task<> TabViewController::OnShowAsync() {
    if (_toggleGroup) _toggleGroup->SetAllowSwitchOff(false);
    // Finds the selected tab from the toggles, because OnHideAsync has set _selectedTab to -1 if
    // the view was hidden before.
    for (const TabViewPair& pair : TabViews) {
        if (!pair.Tab->IsToggledOn()) continue;
        _selectedTab = pair.Index;
        co_return co_await UpdateSheet(pair.View);
    }
}

Task<> TabViewController::OnHideAsync() {
    if (_toggleGroup) _toggleGroup->SetAllowSwitchOff(true);
    // Set before the sheets are hidden, so that a running UpdateSheet does not show one again.
    _selectedTab = -1;
    for (const auto& sheet : sheetControllers) sheet->ForceHide();
    co_return;
}

// ---- a change of tab

void TabViewController::OnToggleChanged(int index) {
    if (!Pushed || index < 0) return;
    // A copy, so that it stays valid if a handler rebuilds TabViews.
    const TabViewPair pair = TabViews.at(static_cast<std::size_t>(index));
    _selectedTab = index;
    pair.View->OnChangedTab(index);
    for (const auto& sheet : sheetControllers) UpdateSheet(sheet).Forget();
    OnChangedSheet.Emit(index, *pair.View);
}

bool TabViewController::IsSelected(const TabSheetController& sheet) const {
    return _selectedTab >= 0 && TabViews[static_cast<std::size_t>(_selectedTab)].View == &sheet;
}

// Shows or hides the sheet to match the selected tab, and checks again afterwards: the selection
// may have changed meanwhile.
Task<> TabViewController::UpdateSheet(Ref<TabSheetController> sheet) {
    // One call at a time changes a sheet. If another tab is selected while a sheet is opening, the
    // second call leaves here, and the first one sees the new selection after ShowAsync and hides
    // the sheet.
    if (std::find(_changingSheets.begin(), _changingSheets.end(), sheet.Get()) != _changingSheets.end())
        co_return;
    // Removes the sheet from the list however the coroutine ends, also by an exception.
    struct Mark {
        std::vector<const TabSheetController*>& all;
        const TabSheetController* sheet;
        ~Mark() { std::erase(all, sheet); }
    } mark{_changingSheets, sheet.Get()};
    _changingSheets.push_back(mark.sheet);
    while (_selectedTab >= 0 && sheet->Showed != IsSelected(*sheet))
        co_await (IsSelected(*sheet) ? sheet->ShowAsync() : sheet->HideAsync());
}

// ---- all tabs at once

template <class T, class F>
void TabViewController::ForEachTab(const std::vector<T>& list, F call) const {
    // A list of another length than TabViews is ignored as a whole.
    for (std::size_t i = 0; i < TabViews.size() && list.size() == TabViews.size(); ++i)
        call(TabViews[i], list[i]);
}

void TabViewController::SetActives(const std::vector<bool>& enables) {
    ForEachTab(enables, [](const TabViewPair& pair, bool isActive) {
        pair.Tab->SetActive(isActive);
        pair.View->SetActive(isActive);
    });
}

void TabViewController::SetInteractable(const std::vector<bool>& enables) {
    ForEachTab(enables, [](const TabViewPair& pair, bool isOn) { pair.Tab->SetInteractable(isOn); });
}

void TabViewController::SetToggleEnables(const std::vector<bool>& enables) {
    ForEachTab(enables, [](const TabViewPair& pair, bool isOn) { pair.Tab->SetEnabled(isOn); });
}

void TabViewController::SetArrangingTabViews(const std::vector<int>& array) {
    ForEachTab(array, [](const TabViewPair& pair, int place) {
        // A place of -1 leaves the tab where it is.
        if (place == -1) return;
        pair.Tab->Owner().SetSiblingIndex(place);
        pair.View->Owner().SetSiblingIndex(place);
    });
}

int TabViewController::FindActiveOnTabCanvas() const {
    // Indexes rise, so the last shown pair wins. A result of 0 can also mean that no sheet is
    // shown.
    int highest = 0;
    for (const TabViewPair& pair : TabViews)
        if (pair.View->Showed) highest = pair.Index;
    return highest;
}
}  // namespace VelmorGames::Navigation

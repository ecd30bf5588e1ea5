/*
 * Reads the lists of tournament and store games from the server connector, hands each to its panel
 * and lets two toggles switch between the panels. GetAppList has to run before ShowAppList,
 * because it fills the panels and picks the first tab. Afterwards, turning on the other toggle
 * changes the tab and shows its list.
 */
#include "packages/services/promotion/ScrollCrossPromotion.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "packages/services/web/ServerConnector.h"

namespace VelmorGames {
using namespace Engine;
ENGINE_COMPONENT(ScrollCrossPromotion)

namespace {
// These values index both toggles and scrollCpPanels, so both must hold the tournaments first and
// the store second.
enum Tab { TOURNAMENT, STORE };
struct HeadToHead {
    bool isShown = true;
};
}  // namespace

bool ScrollCrossPromotion::ShowHeadToHeadTab() { return App().Get<HeadToHead>().isShown; }
void ScrollCrossPromotion::SetShowHeadToHeadTab(bool isShown) { App().Get<HeadToHead>().isShown = isShown; }

void ScrollCrossPromotion::OnCreate() {
    for (std::size_t i = 0; i < toggles.size(); ++i)
        toggles[i]->onValueChanged.Subscribe(
            *this, [this, i](bool isOn) { OnValueChanged(isOn, static_cast<int>(i)); });
    for (const auto& panel : scrollCpPanels) panel->SetActive(false);
}

void ScrollCrossPromotion::OnClickCloseButton() {
    if (_closeButtonAction) _closeButtonAction();
}

bool ScrollCrossPromotion::GetAppList() {
    const ServerConnector& server = ServerConnector::Instance();
    _skillzAppListDatas = server.GetSkillzAppsData();
    _storeAppListDatas = server.GetStoreAppsData();
    if (!_skillzAppListDatas && !_storeAppListDatas) {
        SetActive(false);
        return false;
    }
    scrollCpPanels[TOURNAMENT]->SetCpData(_skillzAppListDatas);
    scrollCpPanels[STORE]->SetCpData(_storeAppListDatas);
    const bool hasTournaments = ShowHeadToHeadTab() && CampaignHelper::NotNullAndAny(_skillzAppListDatas);
    toggles[TOURNAMENT]->SetActive(hasTournaments);
    toggles[STORE]->SetActive(CampaignHelper::NotNullAndAny(_storeAppListDatas));
    // The tab is stored before its toggle is turned on, so that OnValueChanged finds it already
    // chosen and does not start a second ShowAppList beside the one in Show.
    _toggleTab = hasTournaments ? TOURNAMENT : STORE;
    toggles[static_cast<std::size_t>(_toggleTab)]->SetIsOn(true);
    return true;
}

Task<> ScrollCrossPromotion::ShowAppList() {
    // Show calls this even after GetAppList has returned false, so missing lists must end here.
    if (!_skillzAppListDatas && !_storeAppListDatas) co_return;
    for (const auto& panel : scrollCpPanels) panel->SetActive(false);
    co_await scrollCpPanels[static_cast<std::size_t>(_toggleTab)]->SetUI();
}

void ScrollCrossPromotion::OnValueChanged(bool isChange, int arrIndex) {
    if (!isChange || arrIndex == _toggleTab) return;
    _toggleTab = arrIndex;
    ShowAppList().Forget();
}
}  // namespace VelmorGames

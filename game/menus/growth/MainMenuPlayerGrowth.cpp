/*
 * Runs the tabs of the growth menu and passes on the effects of a purchase. The selected tab is an
 * index into PLAYER_GROWTH_MULTIPLE_VALUES, which supplies both the tab labels and the result of
 * LevelsPerPurchase, so the two agree. A change of tab refreshes the list; OnGrowth updates the
 * hero's HP display if needed and the badge in the bottom menu.
 */
#include "game/menus/growth/MainMenuPlayerGrowth.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/menus/growth/PlayerGrowthListArea.h"
#include "game/run/RunState.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/StageHeroHpInfo.h"
#include "game/stage/hud/TopStageInfoController.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/stage/idle/BottomMenuController.h"
#include "game/stage/idle/MainMenuController.h"

namespace Brisel {
using Helper::RunState;
ENGINE_COMPONENT(MainMenuPlayerGrowth)

void MainMenuPlayerGrowth::Init(MainMenuController& controller) {
    BaseMainMenu::Init(controller);
    for (std::size_t i = 0; i < textTabs.size(); ++i) {
        // Both text lists need the same length, and at() throws if there are more tabs than
        // values.
        const std::string text = Engine::Format("x {0}", RunState::PLAYER_GROWTH_MULTIPLE_VALUES.at(i));
        textTabs[i]->SetText(text);
        textSelectedTabs[i]->SetText(text);
    }
    playerGrowthListArea->Init(*this);
}

void MainMenuPlayerGrowth::Open() {
    BaseMainMenu::Open();
    // The menu does not remember the last tab: it opens on the first one, and this call also
    // refreshes the list.
    SetSelectTab(0);
}

void MainMenuPlayerGrowth::SetSelectTab(int index) {
    selectTabIndex = index;
    for (std::size_t i = 0; i < selectedTabObjs.size(); ++i)
        selectedTabObjs[i]->SetActive(static_cast<int>(i) == index);
    RefreshInfo();
}

void MainMenuPlayerGrowth::RefreshInfo() { playerGrowthListArea->UpdateInfo(); }

void MainMenuPlayerGrowth::OnClick_TransBlind() {
    mainMenuController->AutoMode().bottomMenuController->SetSelectHome();
}

int MainMenuPlayerGrowth::LevelsPerPurchase() const {
    return RunState::PLAYER_GROWTH_MULTIPLE_VALUES.at(static_cast<std::size_t>(selectTabIndex));
}

void MainMenuPlayerGrowth::OnGrowth(MasterData::AbilityType grown) {
    if (grown == MasterData::AbilityType::MaxHpValue)
        mainMenuController->Page().topStageInfoController->heroHpInfo->RefreshMaxHp();
    // The badge was updated when the gold changed, before the next price was known.
    mainMenuController->AutoMode().bottomMenuController->CheckGrowthNoti();
}
}  // namespace Brisel

#include "game/stage/idle/BaseMainMenu.h"
#include "engine/templates/ComponentType.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/HeroFeverInfo.h"
#include "game/stage/hud/StageHeroHpInfo.h"
#include "game/stage/hud/TopStageInfoController.h"

namespace Brisel {
ENGINE_COMPONENT(BaseMainMenu)

void BaseMainMenu::Init(MainMenuController& controller) { mainMenuController = &controller; }

// Show health and fever only in menus in which the hero is visible or is upgraded.
void BaseMainMenu::Open() {
    const bool showsHero = mainMenuType == MainMenuType::Home || mainMenuType == MainMenuType::Growth;
    const TopStageInfoController& bar = *mainMenuController->Page().topStageInfoController;
    bar.heroHpInfo->SetActive(showsHero);
    bar.heroFeverInfo->SetActive(showsHero);
}

void BaseMainMenu::SetToast(const std::string& info) { toastMessage->Show(info); }
}  // namespace Brisel

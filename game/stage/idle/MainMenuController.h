// Shows one of the five menus of idle play. Shop and equipment cover the field, so the battle behind them is
// not drawn and its sound is lowered.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/stage/idle/MainMenuType.h"

namespace Brisel {
class AutoModeController;
class BaseMainMenu;
class GamePageController;
class InGameManager;

class MainMenuController : public Engine::Component {
public:
    void Init(AutoModeController& autoModeController);
    void SetSelectMainMenu(MainMenuType type);
    void ShowStageInfo();  // or hides it if the open menu covers the field
    void RefreshInfo();    // of the open menu; call after a change of language
    void SetActiveEquippedManagerNoti(bool active);
    BaseMainMenu& Menu(MainMenuType type) const;
    AutoModeController& AutoMode() const;
    GamePageController& Page() const;

private:
    bool IsFieldVisible() const { return selectedMenuIndex >= MainMenuType::Home; }  // not shop, equipment

    Engine::Inject<InGameManager> _inGameManager;
    std::vector<Engine::Ref<BaseMainMenu>> baseMainMenus;  // by MainMenuType
    Engine::Ref<AutoModeController> _autoModeController;
    MainMenuType selectedMenuIndex = MainMenuType::Home;

    BOOST_DESCRIBE_CLASS(MainMenuController, (Engine::Component), (), (), (baseMainMenus))
};
}  // namespace Brisel

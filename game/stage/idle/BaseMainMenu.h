// Base class of the five menus of idle play. The larger ones are in game/menus.
#pragma once
#include <string>
#include "game/screens/ToastMessageForIdle.h"
#include "game/stage/idle/MainMenuController.h"

namespace Brisel {
class BaseMainMenu : public Engine::Component {
public:
    virtual void Init(MainMenuController& controller);  // called once when the page opens
    virtual void Open();                                // called when the menu was selected and is visible
    virtual void RefreshInfo() {}                       // called after a change of language
    virtual void SetShowSkeletonHero(bool isShow) { (void)isShow; }  // shows the hero only during idle play
    virtual void SetActiveEquippedManagerNoti(bool active) { (void)active; }
    void SetToast(const std::string& info);  // in the menu's own toast

protected:
    MainMenuType mainMenuType = MainMenuType::Home;
    Engine::Ref<ToastMessageForIdle> toastMessage;
    Engine::Ref<MainMenuController> mainMenuController;

private:
    BOOST_DESCRIBE_CLASS(BaseMainMenu, (Engine::Component), (), (mainMenuType, toastMessage), ())
};
}  // namespace Brisel

// One of the five menus of idle play. Those with much to do derive from it and live in game/menus.
#pragma once
#include <string>
#include "game/screens/ToastMessageForIdle.h"
#include "game/stage/idle/MainMenuController.h"

namespace Brisel {
class BaseMainMenu : public Engine::Component {
public:
    virtual void Init(MainMenuController& controller);               // once, when the page comes
    virtual void Open();                                             // it has been chosen, and is seen by now
    virtual void RefreshInfo() {}                                    // the language has changed
    virtual void SetShowSkeletonHero(bool isShow) { (void)isShow; }  // idle play begins, or ends
    virtual void SetActiveEquippedManagerNoti(bool active) { (void)active; }
    void SetToast(const std::string& info);  // the menu's own one

protected:
    MainMenuType mainMenuType = MainMenuType::Home;
    Engine::Ref<ToastMessageForIdle> toastMessage;
    Engine::Ref<MainMenuController> mainMenuController;

private:
    BOOST_DESCRIBE_CLASS(BaseMainMenu, (Engine::Component), (), (mainMenuType, toastMessage), ())
};
}  // namespace Brisel

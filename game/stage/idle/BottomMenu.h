// One button of the navigation bar. The button of the open menu is raised and shows its name; clicking it
// again opens the home menu.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/stage/idle/MainMenuType.h"

namespace Brisel {
class BottomMenuController;
class NotiController;

class BottomMenu : public Engine::Component {
public:
    void Init(BottomMenuController& controller, MainMenuType index);
    void SetSelect(MainMenuType selectIndex);
    void SetTutorialLock(bool isLock);  // locked during a tutorial
    void SetActiveNoti(bool active);
    void SetActiveName(bool active);
    void OnClick_Select();

private:
    Engine::Ref<Engine::Image> ImageBg, ImageIcon, imageTutorial;
    float iconOnPosY = 0, iconOffPosY = 0;  // of the icon when selected or not
    float iconOffScale = 1;
    Engine::Ref<Engine::Text> textName;
    Engine::Ref<NotiController> notiController;
    Engine::Ref<BottomMenuController> _bottomMenuController;
    MainMenuType _index = MainMenuType::Home;
    bool _isSelected = false;

    BOOST_DESCRIBE_CLASS(BottomMenu, (Engine::Component), (OnClick_Select), (),
                         (ImageBg, ImageIcon, imageTutorial, iconOnPosY, iconOffPosY, iconOffScale, textName,
                          notiController))
};
}  // namespace Brisel

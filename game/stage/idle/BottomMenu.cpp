/*
 * Draws one navigation button and turns its clicks into menu choices. A click does not change the
 * look directly: it goes to BottomMenuController, which calls SetSelect on each button, so the old
 * one drops as the new one rises. Init must come first, as it stores the index that SetSelect
 * compares.
 */
#include "game/stage/idle/BottomMenu.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/screens/NotiController.h"
#include "game/stage/idle/BottomMenuController.h"

namespace Brisel {
using Helper::Lookups;
ENGINE_COMPONENT(BottomMenu)

void BottomMenu::Init(BottomMenuController& controller, MainMenuType index) {
    _bottomMenuController = &controller;
    _index = index;
    ImageIcon->sprite = imageTutorial->sprite = Lookups::GetBottomMenuIconSprite(static_cast<int>(index));
    SetTutorialLock(false);
}

void BottomMenu::SetSelect(MainMenuType selectIndex) {
    constexpr int SELECTED = -1, PLAIN = 0;
    _isSelected = selectIndex == _index;
    ImageBg->sprite = Lookups::GetBottomMenuBgSprite(_isSelected ? SELECTED : PLAIN);
    // Must follow the change of sprite, since it takes the size from the sprite now set.
    ImageBg->SetNativeSize();
    Engine::Transform& icon = ImageIcon->GetTransform();
    const float scale = _isSelected ? 1 : iconOffScale;
    icon.SetAnchoredPosition({0, _isSelected ? iconOnPosY : iconOffPosY});
    icon.SetLocalScale(Engine::Vector2(scale, scale));
    SetActiveName(_isSelected);
}

void BottomMenu::OnClick_Select() {
    if (!_isSelected) return _bottomMenuController->SetSelect(_index);
    // A second click on Home does nothing, because Home is itself the menu to return to.
    if (_index != MainMenuType::Home) _bottomMenuController->SetSelectHome();
}

void BottomMenu::SetTutorialLock(bool isLock) { imageTutorial->Owner().SetActive(isLock); }
void BottomMenu::SetActiveNoti(bool active) { notiController->SetActive(active); }
void BottomMenu::SetActiveName(bool active) { textName->Owner().SetActive(active); }
}  // namespace Brisel

/*
 * Runs the outfit page: SetData shows the current hero, then fills the slots and the list from the
 * equipment view model. Slots and list send their clicks back here, and this page opens the popup
 * for the item. After a change of equipment, the refresh methods update one slot, all slots, the
 * list or the maximum HP separately.
 */
#include "game/menus/equipment/MenuEquippedManager.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/hero/HeroController.h"
#include "game/menus/equipment/EquippedManagerListArea.h"
#include "game/menus/equipment/EquippedSlot.h"
#include "game/menus/equipment/MainMenuEquipment.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/records/HeroEquipmentModelData.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/NavigationHelper.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Helper::DataHelper;
using Helper::NavigationHelper;
using Helper::Popup;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(MenuEquippedManager)

void MenuEquippedManager::OnCreate() { RemoveCheatPanelInRelease(cheatObj); }

void MenuEquippedManager::Init(MainMenuEquipment& menu) {
    BaseMenuEquipment::Init(menu);
    // Slots and list need this page before a click, since they open the popup through it.
    for (const auto& slot : equippedSlots) slot->Init(*this);
    equippedManagerListArea->Init(*this);
}

void MenuEquippedManager::SetData() {
    // The panel can be null, hence the test before it is shown or hidden.
    if (cheatObj) cheatObj->SetActive(DataHelper::IsCheat());
    SetHero(DataHelper::HeroIndex());
    RefreshAllSlotAndList();
}

void MenuEquippedManager::SetSortingIndex(int sortingIndex) {
    // The filter's number is the end of the text key: filter 2 reads
    // KEY_EQUIPMENT_EQUIPPED_SORTING_TYPE_2. Each filter, 0 included, therefore needs its own
    // text.
    textSorting->SetText(Helper::LocalizeHelper::FromGame(
        Engine::Format("KEY_EQUIPMENT_EQUIPPED_SORTING_TYPE_{0}", sortingIndex)));
}

void MenuEquippedManager::SetHero(int heroIndex) {
    if (heroIndex == 0) return;
    skeletonTransform->SetSkin(TableExtension::GetHeroTableFromHeroIndex(heroIndex).SkinName);
    // The pose is reset after the change of skin and before the idle animation is triggered.
    skeletonTransform->SetToSetupPose();
    if (auto* animator = skeletonTransform->Owner().Get<Engine::Animator>()) animator->SetTrigger("Idle");
}

void MenuEquippedManager::SetShowSkeletonHero(bool isShow) {
    Engine::SetRenderersEnabled(skeletonTransform->Owner(), isShow);
}

// ---- updates after a change of equipment

void MenuEquippedManager::RefreshSlot(MasterData::EquipmentType type) {
    // The slots must be in the order of EquipmentType; at() throws for a type without a slot.
    equippedSlots.at(static_cast<std::size_t>(type))->RefreshSlot();
}
void MenuEquippedManager::RefreshAllSlot() {
    for (const auto& slot : equippedSlots) slot->RefreshSlot();
}
// Uses the filter stored in the base class, so a refresh keeps the player's choice.
void MenuEquippedManager::RefreshList() { equippedManagerListArea->SetData(GetSortingIndex()); }
void MenuEquippedManager::RefreshAllSlotAndList() {
    RefreshAllSlot();
    RefreshList();
}
void MenuEquippedManager::RefreshMaxHp() { _mainMenuEquipment->RefreshMaxHp(); }

void MenuEquippedManager::OpenMyHeroEquipmentInfoPopup(const ViewModel::HeroEquipmentModelData& equipment) {
    const bool isWeapon = equipment.EquipmentType == MasterData::EquipmentType::HeroWeapon;
    // The popup receives this page along with the item, so it can reach the page's refresh
    // methods.
    NavigationHelper::PushPopup(isWeapon ? Popup::MyHeroWeaponInfoPopup : Popup::MyHeroEquipmentInfoPopup,
                                NavigationHelper::SpawnParam()
                                    .Set("menuEquippedManager", Engine::Ref(this))
                                    .Set("equipment_data", equipment));
}

// ---- for developers

void MenuEquippedManager::CheatHero(int step) {
    // The flag is tested here too, so a click has no effect without cheats even if the panel is
    // visible.
    if (!DataHelper::IsCheat()) return;
    const auto& heroes = TableExtension::GetHeroTableList();
    const auto count = static_cast<int>(heroes.size());
    int place = 0;
    while (place < count && heroes[static_cast<std::size_t>(place)]->HeroIndex != DataHelper::HeroIndex())
        ++place;
    // Adding count keeps the sum from going negative at the first hero: with 4 heroes, place 0 and
    // step -1 give (0 - 1 + 4) % 4 = 3, the last one. From place 3, step +1 gives 8 % 4 = 0.
    const auto* next = heroes[static_cast<std::size_t>((place + step + count) % count)];
    SetHero(next->HeroIndex);
    DataHelper::SetHeroIndex(next->HeroIndex);
    HeroController& hero = _mainMenuEquipment->Hero();
    hero.SetStatus(CharacterStatus::None);
    hero.SetHeroTable();
}
}  // namespace Brisel

/*
 * Builds and replaces the weapons around the hero. Positions are laid out first, then the equipped
 * weapon goes into slot 0 and the stage weapons fill the slots after it. Weapons enter the list
 * through creation and leave it before their objects are despawned, so the list does not keep a
 * weapon that is on its way out. Init and CheckRefreshWeapon rebuild everything, while
 * SetChangeHeroWeapon replaces just the equipped one.
 */
#include "game/battle/weapons/HeroWeaponManager.h"
#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/InGameManager.h"
#include "game/battle/weapons/HeroWeapon.h"
#include "game/battle/weapons/WeaponPositionGroup.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"

namespace Brisel {
using namespace Engine;
using MasterData::EquipmentType;
ENGINE_COMPONENT(HeroWeaponManager)

void HeroWeaponManager::Init(BaseCharacter& character) {
    baseCharacter = &character;
    CheckRefreshWeapon();
}

void HeroWeaponManager::CreateAllWeapons() {
    // The count is capped because SetPosition accesses one slot per weapon, and a slot index past
    // the end throws.
    weaponPositionGroup->SetPosition(
        std::min(_equipmentViewModel->GetTotalEquippedWeaponCount(), weaponPositionGroup->SlotCount()));
    CreateHeroWeapon();
    CreateStageWeapon();
}

void HeroWeaponManager::CreateHeroWeapon() {
    _heroWeapon = &CreateWeapon(HeroWeaponRow(), 0);
    _weaponList.insert(_weaponList.begin(), _heroWeapon);
}

void HeroWeaponManager::CreateStageWeapon() {
    // Slot 0 belongs to the hero weapon. A record without table data uses up no slot: if the
    // second of three records has none, the first gets slot 1 and the third slot 2.
    int slot = 1;
    for (const auto* record : _equipmentViewModel->GetStageEquipmentList(EquipmentType::StageWeapon)) {
        const auto* row = _equipmentViewModel->GetStageEquipmentTableData(record->UniqueID.value_or(""));
        if (!row) continue;
        if (slot == weaponPositionGroup->SlotCount()) return;  // a save of a newer version may have more
        _weaponList.emplace_back(&CreateWeapon(*row, slot++));
    }
}

const MasterData::HeroEquipmentTable& HeroWeaponManager::HeroWeaponRow() const {
    if (const auto* row = _equipmentViewModel->GetHeroEquipmentEquippedTableData(EquipmentType::HeroWeapon))
        return *row;
    throw std::logic_error("no hero weapon is equipped");
}

HeroWeapon& HeroWeaponManager::CreateWeapon(const MasterData::HeroEquipmentTable& row, int slot) {
    SceneObject& object = _inGameManager->LoadHeroEquipment(row.PrefabName, weaponPositionGroup->Slot(slot));
    object.transform.SetLocalPosition({});
    auto& weapon = object.Need<HeroWeapon>();
    weapon.Init(*this, row);
    SetRenderersEnabled(object, isShowMeshRenderer);
    return weapon;
}

void HeroWeaponManager::SetChangeHeroWeapon() {
    const Ref<HeroWeapon> old = _heroWeapon;
    // The row is looked up before anything changes, so if no hero weapon is equipped, the
    // exception leaves the old weapon in place.
    _heroWeapon = &CreateWeapon(HeroWeaponRow(), 0);
    DestroyWeapon(old.Get());
    _weaponList.insert(_weaponList.begin(), _heroWeapon);
}

void HeroWeaponManager::DestroyAllWeapons() {
    // The list is emptied before the first despawn, and the loop runs over the old contents.
    for (const auto& weapon : std::exchange(_weaponList, {}))
        if (weapon) _inGameManager->Despawn(&weapon->Owner());
}

void HeroWeaponManager::DestroyWeapon(HeroWeapon* weapon) {
    if (!weapon) return;
    std::erase(_weaponList, weapon);
    _inGameManager->Despawn(&weapon->Owner());
}

void HeroWeaponManager::CheckRefreshWeapon() {
    DestroyAllWeapons();
    CreateAllWeapons();
}

void HeroWeaponManager::SetShowMeshRenderer(SceneObject& parentObj, bool isShow) {
    isShowMeshRenderer = isShow;
    SetRenderersEnabled(parentObj, isShow);
}

// One weapon with a monster in its area is enough. An empty list gives false.
bool HeroWeaponManager::CheckExistMonsterInAllWeaponArea() const {
    return std::any_of(_weaponList.begin(), _weaponList.end(),
                       [](const auto& weapon) { return weapon && weapon->CheckExistMonsterInAttackArea(); });
}
}  // namespace Brisel

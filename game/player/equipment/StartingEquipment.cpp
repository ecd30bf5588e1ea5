/*
 * Settles the hero first and the weapon second. Complete leaves an equipped hero weapon alone;
 * otherwise it picks an equipment index and passes it to Equip, which looks up or creates the item
 * and equips it by its unique id.
 */
#include "game/player/equipment/StartingEquipment.h"
#include "engine/core/Application.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/run/RunState.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
using Helper::DataHelper;
using MasterData::EquipmentType;
using namespace MasterData::Extension::TableExtension;

static ViewModel::EquipmentViewModel& Equipment() {
    return Engine::App().project.Resolve<ViewModel::EquipmentViewModel>();
}

static void ChooseHero(ViewModel::EquipmentViewModel& equipment) {
    // A stored hero without model data is replaced by the equipped one, or by the default hero if
    // none is equipped.
    if (!equipment.GetHeroModelData(DataHelper::HeroIndex())) {
        const auto* hero = equipment.GetEquippedHeroModelData();
        DataHelper::SetHeroIndex(hero ? hero->HeroIndex : GetDefaultHeroTable().HeroIndex);
    }
    equipment.SetEquipHero(DataHelper::HeroIndex());
}

void StartingEquipment::Complete() {
    auto& equipment = Equipment();
    ChooseHero(equipment);
    if (equipment.GetHeroEquipmentEquippedTableData(EquipmentType::HeroWeapon)) return;
    const ViewModel::HeroEquipmentModelData* best = nullptr;
    // Items without a table row are skipped. Among equal grades the first wins: grades 2, 4 and 4
    // give the second item.
    for (const auto& item : equipment.HeroEquipmentList())
        if (item.EquipmentType == EquipmentType::HeroWeapon && GetHeroEquipmentTable(item.EquipmentIndex) &&
            (!best || item.Grade > best->Grade))
            best = &item;
    Equip(best ? best->EquipmentIndex : Helper::RunState::DefaultWeaponEquipmentIndex[0]);
}

void StartingEquipment::Equip(int weaponIndex) {
    auto& equipment = Equipment();
    std::string uID;
    // The loop does not stop at a match, so with several copies the last one is equipped.
    for (const auto& item : equipment.HeroEquipmentList())
        if (item.EquipmentIndex == weaponIndex) uID = *item.UniqueID;
    if (uID.empty()) uID = *equipment.AddHeroEquipmentModelData(weaponIndex).UniqueID;
    equipment.SetEquipHeroEquipmentModelData(EquipmentType::HeroWeapon, uID);
}
}  // namespace Brisel

/*
 * Gives the player equipment and currency from the shop's cheat buttons. Every handler has an
 * effect only while DataHelper::IsCheat() is true, either by its own check or through
 * CheatOpenBox. The box handlers get their items from GetGachaEquipment, which picks a row and at
 * once adds it to the player's equipment, and then name the result in the shop's toast. The rates
 * of the real boxes play no part; only an upper limit on the grade does.
 */
#include "game/menus/shop/MainMenuShopCheats.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/shop/MainMenuShop.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/screens/NavigationHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/Util.h"

namespace Brisel {
using Engine::Format;
using Helper::DataHelper;
using Helper::LocalizeHelper;
using MasterData::EquipmentType;
using MasterData::HeroEquipmentTable;
using VelmorGames::Utility::Util;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(MainMenuShopCheats)

const HeroEquipmentTable* MainMenuShopCheats::GetGachaEquipment(int limitMaxGrade) {
    const int last = static_cast<int>(EquipmentType::HeroBoots);
    // The upper end of Range is exclusive, hence last + 1; with last alone, HeroBoots would never
    // come up. The cast relies on the equipment types being numbered without gaps from 0 to
    // HeroBoots.
    const auto type = static_cast<EquipmentType>(Engine::App().random.Range(0, last + 1));
    auto rows = TableExtension::GetHeroEquipmentTableListFromEquipmentType(type);
    // Works on the local list, so the filter for one limit does not affect later draws. With a
    // limit of 3, rows of grade 4 and above drop out.
    std::erase_if(rows, [&](const auto* row) { return row->Grade > limitMaxGrade; });
    const HeroEquipmentTable* item = Util::Choice(rows);
    _equipmentViewModel->AddHeroEquipmentModelData(item->EquipmentIndex);
    return item;
}

void MainMenuShopCheats::CheatOpenBox(int limitMaxGrade) {
    // Must come before the draw, because GetGachaEquipment already changes the player's equipment.
    if (!DataHelper::IsCheat()) return;
    const HeroEquipmentTable& item = *GetGachaEquipment(limitMaxGrade);
    // The type's number is part of the text key: type 2 gives KEY_EQUIPMENT_TYPE_2.
    const std::string type = Format("KEY_EQUIPMENT_TYPE_{0}", static_cast<int>(item.EquipmentType));
    shop->SetToast(Format("{0}등급 {1} : {2} 획득", item.Grade, LocalizeHelper::FromGame(type),
                          LocalizeHelper::FromEquipment(item.KeyEquipmentName)));
}

void MainMenuShopCheats::Cheat_OnClick_GachaBox_Normal() { CheatOpenBox(3); }    // grades 1 to 3
void MainMenuShopCheats::Cheat_OnClick_GachaBox_Advanced() { CheatOpenBox(4); }  // grades 1 to 4

void MainMenuShopCheats::Cheat_OnClick_GachaBox_Special(int amount) {
    constexpr int HIGHEST_GRADE = MasterData::Constants::MAX_EQUIPMENT_GRADE;
    // A single box takes the path with the detailed toast, and CheatOpenBox makes the cheat check
    // there.
    if (amount == 1) return CheatOpenBox(HIGHEST_GRADE);
    if (!DataHelper::IsCheat()) return;
    std::string names;
    // Each pass draws a new type and item, so duplicates can occur. Every name is followed by a
    // comma, which also separates the last one from the count in the toast.
    for (int i = 0; i < amount; ++i)
        names += LocalizeHelper::FromEquipment(GetGachaEquipment(HIGHEST_GRADE)->KeyEquipmentName) + ",";
    shop->SetToast(names + Format("장비 {0}개 획득", amount));
}

void MainMenuShopCheats::Cheat_OnClick_Equipment(int type) {
    constexpr int AMOUNT = 4;
    if (!DataHelper::IsCheat()) return;
    const auto equipmentType = static_cast<EquipmentType>(type);
    const auto& rows = TableExtension::GetHeroEquipmentTableListFromEquipmentType(equipmentType);
    // Chooses anew for each of the four items, from all grades of the one type.
    for (int i = 0; i < AMOUNT; ++i)
        _equipmentViewModel->AddHeroEquipmentModelData(Util::Choice(rows)->EquipmentIndex);
    shop->SetToast(Format("{0} x{1} 획득", equipmentType, AMOUNT));
}

void MainMenuShopCheats::Cheat_OnClick_AddHeroEquipmentFromInputIndex() {
    if (DataHelper::IsCheat()) Helper::NavigationHelper::PushPopup(Helper::Popup::CheatGetEquipmentPopup);
}

void MainMenuShopCheats::Cheat_OnClick_AddGold(int add) {
    if (DataHelper::IsCheat()) _playerViewModel->AddCurrency(MasterData::CurrencyType::Gold, add);
}
void MainMenuShopCheats::Cheat_OnClick_AddCoin(int add) {
    if (DataHelper::IsCheat()) _playerViewModel->AddCurrency(MasterData::CurrencyType::Coin, add);
}
}  // namespace Brisel

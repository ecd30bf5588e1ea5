/*
 * Carries out the workshop's trades by calling the player's model for money and the equipment
 * model for items and offers. Buy and NewOffer make their checks before the first change, so a
 * refusal leaves everything as it was. Merge and a weapon purchase with full slots share the same
 * two steps: find an equal weapon, then upgrade it in place.
 */
#include "game/player/equipment/StageTrade.h"
#include "engine/core/Application.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "packages/utility/KX_Util.h"

namespace Brisel {
using MasterData::CurrencyType;
using MasterData::EquipmentType;
namespace TableExtension = MasterData::Extension::TableExtension;

static ViewModel::PlayerViewModel& Player() {
    return Engine::App().project.Resolve<ViewModel::PlayerViewModel>();
}
static ViewModel::EquipmentViewModel& Equipment() {
    return Engine::App().project.Resolve<ViewModel::EquipmentViewModel>();
}

StageTrade::Purchase StageTrade::Buy(EquipmentType type, int equipmentIndex, int price) {
    Purchase bought;
    if (!Player().IsEnoughCurrency(CurrencyType::Gpoint, price)) return {"KEY_NOT_ENOUGH_CURRENCY", {}};
    // Only weapons need a slot. With all slots taken, a weapon can still be bought if an equal one
    // can absorb it at once.
    if (type == EquipmentType::StageWeapon && !Equipment().IsEnableAddWeaponCount()) {
        const int grade = TableExtension::GetStageEquipmentTable(equipmentIndex)->Grade;
        // The new weapon has no entry in the list yet, so there is none to exclude from the
        // search.
        const auto* partner = Equipment().GetStageEquipmentForMergeTarget(equipmentIndex, grade, "");
        if (!partner) return {"KEY_NOT_ENOUGH_SLOT", {}};
        bought.upgradedWeaponId = partner->UniqueID.value_or("");
        Equipment().UpgradeStageEquipment(*partner);
    } else {
        Equipment().AddStageEquipmentModelData(type, equipmentIndex);
    }
    // UpgradeStageEquipment throws if there is no higher grade, so the money is taken only after
    // the equipment has changed.
    Player().SubCurrency(CurrencyType::Gpoint, price);
    Equipment().BuySelectableStageEquipment(type, equipmentIndex);
    return bought;
}

bool StageTrade::Sell(const std::string& weaponId) {
    const auto* row = Equipment().GetStageEquipmentTableData(weaponId);
    if (!row) return false;
    Player().AddCurrency(CurrencyType::Gpoint, row->Sell);
    Equipment().RemoveStageEquipmentModelData(weaponId);
    return true;
}

void StageTrade::SellRelic(int equipmentIndex, int price) {
    Equipment().RemoveOneRelic(equipmentIndex);
    Player().AddCurrency(CurrencyType::Gpoint, price);
}

std::string StageTrade::Merge(const std::string& weaponId) {
    const auto* row = Equipment().GetStageEquipmentTableData(weaponId);
    const auto* partner =
        row ? Equipment().GetStageEquipmentForMergeTarget(row->EquipmentIndex, row->Grade, weaponId)
            : nullptr;
    if (!partner) return {};
    // The id is copied now, because removing the other weapon below can shift the list and leave
    // partner pointing at a different entry.
    std::string upgradedWeaponId = partner->UniqueID.value_or("");
    Equipment().UpgradeStageEquipment(*partner);
    Equipment().RemoveStageEquipmentModelData(weaponId);
    return upgradedWeaponId;
}

int StageTrade::NewOfferPrice(CurrencyType currency) {
    const auto& stage = TableExtension::GetStageTable(Player().stageData.SelectStage);
    const auto& player = Player().playerData;
    const bool isCoin = currency == CurrencyType::Coin;
    const auto base = static_cast<float>(isCoin ? stage.ResetCostCoin : stage.ResetCostItem);
    const float rate = isCoin ? stage.ResetCostCoinRate : stage.ResetCostItemRate;
    const auto bought =
        static_cast<float>(isCoin ? player.StageRewardResetCoinCount : player.StageRewardResetCount);
    // With a base of 100 and a rate of 50, the price before rounding is 100 at first, 150 after
    // one purchase and 200 after two: the increase is a share of the base, not of the last price.
    return KX_Util::GetRoundValue(base + rate * bought * 0.01f * base);
}

bool StageTrade::NewOffer(CurrencyType currency) {
    // The price is computed before the count rises, so a purchase does not pay for its own
    // increase.
    const int price = NewOfferPrice(currency);
    if (!Player().IsEnoughCurrency(currency, price)) return false;
    Player().SubCurrency(currency, price);
    Player().AddStageRewardResetCount(currency);
    Equipment().ClearSelectableStageEquipmentList();
    return true;
}
}  // namespace Brisel

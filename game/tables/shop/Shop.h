#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A product of the shop: a box with equipment, a pack of coins or gold, or an entitlement.
struct Shop : BaseTable<Shop> {
    int Index = 0;
    ItemType ShopItemType = ItemType::None;
    int Amount = 0;  // bonus included
    CurrencyType NeedCurrencyType = CurrencyType::None;
    std::string GachaRate;         // of a box: weight of each grade, joined by "|"
    std::string GachaAppearGrade;  // of a box: grades that can be in it, joined by "|"
    int Price = 0;                 // in coins, for a pack of gold
    double PriceUsd = 0;           // shown until the store reports its own price
    int BonusPercent = 0;
    int OriginAmount = 0;
    int ItemIndex = 0;       // unused in Brisel
    int ConsumableType = 0;  // 1: can be bought only once
    std::string IapId;       // product in the store
    std::string ItemId;      // unused in Brisel
    MasterData::ShopId ShopId = MasterData::ShopId::None;
    std::string IconName;
    std::string NameKey;  // term of category "Shop"
    std::string InfoKey;
    std::string Log;  // analytics event of the purchase
    // For a box: one entry for each button that opens it.
    std::vector<ShopBoxButtonType> ShopBoxButtonTypes;
    std::vector<int> BoxAmounts;
    std::vector<int> BoxCosts;
    std::vector<int> AdAmounts;  // how many times a day the ad button works
    std::vector<int> AdCoolDowns;
};
BOOST_DESCRIBE_STRUCT(Shop, (),
                      (Index, ShopItemType, Amount, NeedCurrencyType, GachaRate, GachaAppearGrade, Price,
                       PriceUsd, BonusPercent, OriginAmount, ItemIndex, ConsumableType, IapId, ItemId, ShopId,
                       IconName, NameKey, InfoKey, Log, ShopBoxButtonTypes, BoxAmounts, BoxCosts, AdAmounts,
                       AdCoolDowns))
}  // namespace MasterData

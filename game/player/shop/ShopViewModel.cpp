/*
 * Joins the ads and the attendance pass with the player's balances, and carries out the purchases
 * of the shop. Initialize resets the state, and a loaded save then restores the permanent
 * purchases. Products go through ProcessPurchaseItem and boxes through BuyBox; both check the
 * balance before they give or take anything. The ad-free flag is held in the purchase record, in
 * the reactive value and in the run state, and SetNoAds sets the last two together.
 */
#include "game/player/shop/ShopViewModel.h"
#include "engine/core/Application.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/SavedRecord.h"
#include "game/run/RunState.h"
#include "game/services/AnalyticsHelper.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/shop/Shop.h"
#include "game/tables/TableExtension.h"

namespace Brisel::ViewModel {
using MasterData::CurrencyType;
using MasterData::ItemType;

void ShopViewModel::Initialize() {
    IsNoAds = Engine::ReactiveValue<bool>(false);
    ShopItemDatas = MasterData::Extension::TableExtension::GetShopTableList();
    InitializeAds();
    InitializePass();
    _purchaseData = {};
    SetNoAds(false);  // another account may own it
}

void ShopViewModel::CheckTodayTimeStamp() { ShopAds::CheckTodayTimeStamp(*_playerViewModel); }

MasterData::PassStatus ShopViewModel::CheckAttendancePassStatus() {
    return AttendancePassState::CheckAttendancePassStatus(_playerViewModel->stageData);
}

void ShopViewModel::ClaimAttendancePass(int type) {
    GetRewardAttendancePass(type);
    // Pays out whatever the shared list holds, so nothing else may add to it between the claim and
    // this loop.
    for (const auto& [currency, amount] : Helper::RunState::Get().dicCurrencyItemList)
        _playerViewModel->AddCurrency(currency, amount);
}

void ShopViewModel::PurchaseNoAds(bool value) {
    // The record has to change before the save, which writes its content.
    _purchaseData.SetIsNoAds(value);
    SavePurchaseData();
    SetNoAds(value);
}

// Leaves the purchase record alone and saves nothing, so Initialize and a load can use it without
// writing to the save.
void ShopViewModel::SetNoAds(bool value) {
    IsNoAds.Set(value);
    Helper::RunState::Get().isNoAds = value;
}

void ShopViewModel::SavePurchaseData() const { SaveRecord(ServerStorageId::PurchaseData, _purchaseData); }

void ShopViewModel::LoadPurchaseDataFromServer(const std::string& jsonData) {
    // Without data, the state set by Initialize stays.
    if (jsonData.empty()) return;
    LoadRecord(jsonData, _purchaseData);
    SetNoAds(_purchaseData.isNoAds);
}

bool ShopViewModel::ProcessPurchaseItem(const MasterData::Shop& shopItem) {
    const CurrencyType currency = shopItem.NeedCurrencyType;
    const bool isPaidHere = currency == CurrencyType::Coin || currency == CurrencyType::Gold;
    // Coins and gold need the full price: with a price of 100, a balance of 99 is refused and 100
    // is enough. Cash passes without a balance check, and any other currency is refused.
    if (isPaidHere ? _playerViewModel->GetCurrency(currency) < shopItem.Price
                   : currency != CurrencyType::Cash) {
        Log::Verbose("ShopViewModel", "Not Enough Currency");
        return false;
    }
    AnalyticsHelper::PurchaseIap(shopItem);
    // Gold is credited here, because AddItem handles only coins.
    if (shopItem.ShopItemType == ItemType::Gold)
        _playerViewModel->AddCurrency(CurrencyType::Gold, shopItem.Amount);
    else
        AddItem(shopItem.ShopItemType, shopItem.Amount);
    if (isPaidHere) _playerViewModel->SubCurrency(currency, shopItem.Price);
    return true;
}

bool ShopViewModel::BuyBox(const MasterData::Shop& box, std::size_t button,
                           const std::vector<const MasterData::HeroEquipmentTable*>& items) {
    if (!PayForBox(box, button)) return false;
    auto& equipment = Engine::App().project.Resolve<EquipmentViewModel>();
    // An item drawn twice is in the list twice and is added twice.
    for (const auto* item : items) equipment.AddHeroEquipmentModelData(item->EquipmentIndex);
    return true;
}

// Uses keys before coins. The other buttons are paid for with a rewarded ad.
bool ShopViewModel::PayForBox(const MasterData::Shop& box, std::size_t button) {
    // The lists of a box run parallel, with an entry for each button, ad buttons included. at()
    // throws on a missing entry, before anything is paid.
    const int amount = box.BoxAmounts.at(button), cost = box.BoxCosts.at(button);
    if (box.ShopBoxButtonTypes.at(button) != MasterData::ShopBoxButtonType::Coin) return true;
    // Keys pay for the whole purchase or not at all. If a button costs 10 keys or 300 coins, a
    // player with 9 keys pays 300 coins and keeps the keys.
    const bool hasKeys = _playerViewModel->IsEnoughCurrency(KeyOf(box.ShopId), amount);
    if (!hasKeys && !_playerViewModel->IsEnoughCurrency(CurrencyType::Coin, cost)) return false;
    _playerViewModel->SubCurrency(hasKeys ? KeyOf(box.ShopId) : CurrencyType::Coin, hasKeys ? amount : cost);
    return true;
}

CurrencyType ShopViewModel::KeyOf(MasterData::ShopId box) {
    using MasterData::ShopId;
    switch (box) {
        case ShopId::BoxSpecial:
            return CurrencyType::BoxKeySpecial;
        case ShopId::BoxNormal:
            return CurrencyType::BoxKeyNormal;
        case ShopId::BoxAdvance:
            return CurrencyType::BoxKeyAdvance;
        default:
            return CurrencyType::None;
    }
}

void ShopViewModel::AddItem(ItemType itemType, int amount) {
    if (itemType == ItemType::Coin) _playerViewModel->AddCurrency(CurrencyType::Coin, amount);
}

std::vector<const MasterData::Shop*> ShopViewModel::GetShopList(ItemType type) const {
    std::vector<const MasterData::Shop*> rows;
    // Copies only pointers, in the order of ShopItemDatas; the rows stay in the shop table.
    std::copy_if(ShopItemDatas.begin(), ShopItemDatas.end(), std::back_inserter(rows),
                 [&](const auto* row) { return row->ShopItemType == type; });
    return rows;
}
}  // namespace Brisel::ViewModel

#include "game/player/shop/ShopViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/SavedRecord.h"
#include "game/run/RunState.h"
#include "game/services/AnalyticsHelper.h"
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

MasterData::PassStatus ShopViewModel::CheckAttendancePassStatus() {
    return AttendancePassState::CheckAttendancePassStatus(_playerViewModel->stageData);
}

void ShopViewModel::PurchaseNoAds(bool value) {
    _purchaseData.SetIsNoAds(value);
    SavePurchaseData();
    SetNoAds(value);
}

void ShopViewModel::SetNoAds(bool value) {
    IsNoAds.Set(value);
    Helper::RunState::Get().isNoAds = value;
}

void ShopViewModel::SavePurchaseData() const { SaveRecord(ServerStorageId::PurchaseData, _purchaseData); }

void ShopViewModel::LoadPurchaseDataFromServer(const std::string& jsonData) {
    if (jsonData.empty()) return;
    LoadRecord(jsonData, _purchaseData);
    SetNoAds(_purchaseData.isNoAds);
}

bool ShopViewModel::ProcessPurchaseItem(const MasterData::Shop& shopItem) {
    const CurrencyType price = shopItem.NeedCurrencyType;
    const bool isPaidHere = price == CurrencyType::Coin || price == CurrencyType::Gold;
    if (isPaidHere ? _playerViewModel->GetCurrency(price) < shopItem.Price : price != CurrencyType::Cash) {
        Log::Verbose("ShopViewModel", "Not Enough Currency");
        return false;
    }
    AnalyticsHelper::PurchaseIap(shopItem);
    // A row of gold is credited here: AddItem knows coins only.
    if (shopItem.ShopItemType == ItemType::Gold)
        _playerViewModel->AddCurrency(CurrencyType::Gold, shopItem.Amount, false);
    else
        AddItem(shopItem.ShopItemType, shopItem.Amount);
    if (isPaidHere) _playerViewModel->SubCurrency(price, shopItem.Price);
    return true;
}

void ShopViewModel::AddItem(ItemType itemType, int amount) {
    if (itemType == ItemType::Coin) _playerViewModel->AddCurrency(CurrencyType::Coin, amount, false);
}

std::vector<const MasterData::Shop*> ShopViewModel::GetShopList(ItemType type) const {
    std::vector<const MasterData::Shop*> rows;
    std::copy_if(ShopItemDatas.begin(), ShopItemDatas.end(), std::back_inserter(rows),
                 [&](const auto* row) { return row->ShopItemType == type; });
    return rows;
}
}  // namespace Brisel::ViewModel

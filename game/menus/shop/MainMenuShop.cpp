/*
 * Builds the shop menu as one scrolling list and routes its purchases. MakeList turns the products
 * into _data, a sequence of headers and product rows, where each entry carries the cell template
 * it is shown with; the list methods only read it. RefreshInfo rebuilds that sequence, while
 * RefreshListInfo just updates the active cells. A tap reaches PurchaseButton_Click, which splits
 * into three paths: boxes are drawn and then paid, gold is bought within the game, and the rest
 * goes through the store.
 */
#include "game/menus/shop/MainMenuShop.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/shop/boxes/GachaBox.h"
#include "game/menus/shop/ShopBaseCellView.h"
#include "game/menus/shop/StorePurchase.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/popups/TutorialManager.h"
#include "game/run/RunState.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/NavigationHelper.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/stage/idle/BottomMenuController.h"
#include "game/stage/idle/MainMenuController.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/shop/Shop.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/logging/Log.h"

namespace Brisel {
using Engine::CellView;
using Engine::ListView;
using Helper::LocalizeHelper;
using Helper::NavigationHelper;
using Helper::Popup;
using MasterData::EquipmentType;
using MasterData::ItemType;
using MasterData::ShopId;
ENGINE_COMPONENT(MainMenuShop)

void MainMenuShop::Init(MainMenuController& controller) {
    BaseMainMenu::Init(controller);
    RemoveCheatPanelInRelease(cheatObj);
    // Idle play continues behind the shop, and its pickups may make a price affordable.
    const auto& player = *_playerViewModel;
    // Addresses, because a braced list cannot hold references.
    for (const auto* money :
         {&player.Coin(), &player.BoxKeyNormal(), &player.BoxKeyAdvance(), &player.BoxKeySpecial()})
        money->Subscribe(*this, [this](int) { RefreshListInfo(); });
    // Updates the active cells only; the no-ads offer changes its place when MakeList next runs.
    _shopViewModel->IsNoAds.Subscribe(*this, [this](bool) { RefreshListInfo(); });
}

void MainMenuShop::Open() {
    BaseMainMenu::Open();
    if (cheatObj) cheatObj->SetActive(Helper::DataHelper::IsCheat());
    // The entries must exist before the reload, which reads their count and sizes through the list
    // methods.
    MakeList();
    scroller->SetSource(*this);
    scroller->Reload();
}

void MainMenuShop::RefreshInfo() {
    MakeList();
    // Passing the current offset keeps the scroll position, unlike Open, which reloads without
    // one.
    scroller->Reload(scroller->Offset());
}

void MainMenuShop::RefreshListInfo() {
    for (CellView* cell : scroller->ActiveCells()) cell->Owner().Need<ShopBaseCellView>().UpdateInfo();
}

// ---- the list

// The no-ads offer is first until it is bought, then last. Rows without enough products are left out.
void MainMenuShop::MakeList() {
    using namespace MasterData::Constants;
    Rows noAds, special, boxes;
    for (const auto* row : _shopViewModel->ShopItemDatas) {
        if (row->ShopId == ShopId::NoAds) noAds.push_back(row);
        // Tested by ID first, so that a special box of type Box does not appear among the other
        // boxes as well.
        if (row->ShopId == ShopId::BoxSpecial)
            special.push_back(row);
        else if (row->ShopItemType == ItemType::Box)
            boxes.push_back(row);
    }
    const bool isNoAds = Helper::RunState::Get().isNoAds;
    _data.clear();
    // During the tutorial an offer not yet bought is left out altogether, since the second call
    // below needs isNoAds.
    if (!isNoAds && !TutorialManager::Instance().isActiveTutorial) AddNoAds(noAds);
    AddHeader(ItemType::Box);
    AddRows(*boxSpecialCell, special, 1);
    AddRows(*boxOtherCell, boxes, MAX_SHOP_ITEM_2_COLUMN_COUNT);
    AddHeader(ItemType::Coin);
    AddRows(*coinCell, _shopViewModel->GetShopList(ItemType::Coin), MAX_SHOP_ITEM_3_COLUMN_COUNT);
    AddHeader(ItemType::Gold);
    AddRows(*goldCell, _shopViewModel->GetShopList(ItemType::Gold), MAX_SHOP_ITEM_3_COLUMN_COUNT);
    if (isNoAds) AddNoAds(noAds);
}

void MainMenuShop::AddHeader(ItemType type) {
    _data.push_back({.cellTemplate = headerCell.Get(), .type = type});
}

void MainMenuShop::AddNoAds(const Rows& rows) {
    AddHeader(ItemType::NoAds);
    AddRows(*noAdsCell, rows, 1);
}

// Cuts the products into full rows: 7 products in 3 columns give rows starting at 0 and 3, and the
// seventh is left out. columns must be at least 1, or the loop would not advance.
void MainMenuShop::AddRows(const ShopBaseCellView& cellTemplate, const Rows& rows, std::size_t columns) {
    const Engine::Ref shop(this);
    for (std::size_t first = 0; first + columns <= rows.size(); first += columns)
        _data.push_back({.cellTemplate = &cellTemplate,
                         .Data = Rows(&rows[first], &rows[first] + columns),
                         .PurchaseAction =
                             [shop](const MasterData::Shop& row, int button) {
                                 if (shop) shop->PurchaseButton_Click(row, button);
                             },
                         .toastAction = [this](const std::string& info) { SetToast(info); }});
}

int MainMenuShop::GetNumberOfCells(ListView&) { return static_cast<int>(_data.size()); }

float MainMenuShop::GetCellViewSize(ListView&, int dataIndex) {
    // Entries can differ in height, so the size comes from the template of the entry.
    return _data[static_cast<std::size_t>(dataIndex)].cellTemplate->GetTransform().Size().y;
}

CellView& MainMenuShop::GetCellView(ListView& list, int dataIndex, int) {
    const ShopCellData& data = _data[static_cast<std::size_t>(dataIndex)];
    ShopBaseCellView& cell = list.TakeCell(*data.cellTemplate);
    cell.SetData(data);
    return cell;
}

// ---- buying

void MainMenuShop::PurchaseButton_Click(const MasterData::Shop& shopData, int button) {
    // Only boxes use the button number, which picks one of the amounts on offer.
    if (shopData.ShopItemType == ItemType::Box)
        return GoBoxGachaResult(shopData, static_cast<std::size_t>(button));
    if (shopData.ShopItemType == ItemType::Gold) return OnPurchaseFromCoinOrGold(shopData);
    PurchaseItem(shopData);
}

// Draw first, so that the player pays only if the box can be filled.
void MainMenuShop::GoBoxGachaResult(const MasterData::Shop& box, std::size_t button) {
    // The same index also selects the button type and the cost, so the three lists must match in
    // length.
    const int amount = box.BoxAmounts.at(button);
    Log::Verbose("MainMenuShop",
                 "PurchaseButton_Click shopID: {0}, openType: {1}, boxAmount: {2}, costValue: {3}",
                 box.ShopId, box.ShopBoxButtonTypes.at(button), amount, box.BoxCosts.at(button));
    const std::vector<GachaBox::Item> items = GachaBox::Open(box, amount);
    // For example, 9 items for an amount of 10 end the purchase here, before BuyBox is reached.
    if (std::ssize(items) < amount) {
        Log::Error("MainMenuShop", "the tables have no equipment for box " + Engine::ToText(box.ShopId) +
                                       "; nothing is paid");
        return StorePurchase::OnFail_Purchase();
    }
    // If this fails, the drawn items are dropped and no popup opens.
    if (!_shopViewModel->BuyBox(box, button, items)) return;
    BottomMenuController& bottomMenu = *mainMenuController->AutoMode().bottomMenuController;
    const auto* equipped = _equipmentViewModel->GetHeroEquipmentEquippedTableData(EquipmentType::HeroWeapon);
    for (const GachaBox::Item item : items) {
        // Without an equipped weapon, a drawn weapon always counts as better; with one, an equal
        // grade does not.
        const bool isBetter = !equipped || item->Grade > equipped->Grade;
        // The loop sets the mark but never clears it, so one better weapon among the items is
        // enough.
        if (item->EquipmentType == EquipmentType::HeroWeapon && isBetter)
            bottomMenu.SetActiveEquipmentNoti(true);
    }
    bottomMenu.CheckShopNoti();
    RefreshListInfo();
    NavigationHelper::PushPopup(
        Popup::ShopGachaResultPopup,
        NavigationHelper::SpawnParam().Set("box_name", box.IconName).Set("equipment_list", items));
}

void MainMenuShop::OnPurchaseFromCoinOrGold(const MasterData::Shop& row) {
    Log::Verbose("MainMenuShop", "PurchaseButton_Click gold origin amount: {0}", row.OriginAmount);
    // Paid within the game, so the result is known at once and needs no callback.
    if (_shopViewModel->ProcessPurchaseItem(row)) OnSuccess_Purchase(row);
}

void MainMenuShop::PurchaseItem(const MasterData::Shop& row) {
    // row is captured by reference and the answer may come later, so it must be table data that
    // stays alive, not a temporary copy.
    StorePurchase::Start(row, [shop = Engine::Ref(this), &row](bool isBought) {
        if (!isBought) return StorePurchase::OnFail_Purchase();
        if (shop) shop->OnSuccess_Purchase(row);
    });
}

void MainMenuShop::OnSuccess_Purchase(const MasterData::Shop& row) {
    RefreshListInfo();
    NavigationHelper::PushPopup(Popup::PurchaseSuccessPopup,
                                NavigationHelper::SpawnParam().Set("shop_data", &row));
}

void MainMenuShop::SuccessPurchaseMassage(bool isSuccess) {
    SetToast(LocalizeHelper::FromShop(isSuccess ? "Purchase_Success" : "Purchase_Fail"));
}
}  // namespace Brisel

// The shop menu: a list with the no-ads offer, boxes, packs of coins and packs of gold. Boxes and gold are
// paid and received in one call. Coins and no-ads are sold for real money; their purchases continue if the
// shop closes.
#pragma once
#include "engine/core/Container.h"
#include "engine/ui/controls/ListView.h"
#include "game/menus/shop/ShopCellData.h"
#include "game/player/Forward.h"
#include "game/stage/idle/BaseMainMenu.h"

namespace Brisel {
class ShopBaseCellView;

class MainMenuShop : public BaseMainMenu, public Engine::ListSource {
public:
    void Init(MainMenuController& controller) override;
    void Open() override;
    void RefreshInfo() override;
    void RefreshListInfo();  // updates the visible cells

    void PurchaseButton_Click(const MasterData::Shop& shopData, int button);

    int GetNumberOfCells(Engine::ListView& list) override;
    float GetCellViewSize(Engine::ListView& list, int dataIndex) override;
    Engine::CellView& GetCellView(Engine::ListView& list, int dataIndex, int cellIndex) override;

    // ---- unused in Brisel
    void SuccessPurchaseMassage(bool isSuccess);  // in the menu's toast

private:
    using Rows = std::vector<const MasterData::Shop*>;

    void MakeList();
    void AddHeader(MasterData::ItemType type);
    void AddRows(const ShopBaseCellView& cellTemplate, const Rows& rows, std::size_t columns);
    void AddNoAds(const Rows& rows);

    void GoBoxGachaResult(const MasterData::Shop& box, std::size_t button);
    void OnPurchaseFromCoinOrGold(const MasterData::Shop& row);
    void PurchaseItem(const MasterData::Shop& row);
    void OnSuccess_Purchase(const MasterData::Shop& row);

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    Engine::Ref<Engine::ListView> scroller;
    Engine::Ref<ShopBaseCellView> headerCell, noAdsCell, boxSpecialCell, boxOtherCell, coinCell, goldCell;
    Engine::Ref<Engine::SceneObject> cheatObj;
    std::vector<ShopCellData> _data;

    BOOST_DESCRIBE_CLASS(MainMenuShop, (BaseMainMenu), (), (),
                         (scroller, headerCell, noAdsCell, boxSpecialCell, boxOtherCell, coinCell, goldCell,
                          cheatObj))
};
}  // namespace Brisel

// The state of the shop: its products, the ads that open boxes, permanent purchases and the attendance pass.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Reactive.h"
#include "game/player/records/PurchaseData.h"
#include "game/player/shop/AttendancePassState.h"
#include "game/player/shop/ShopAds.h"
#include "game/tables/Forward.h"

namespace Brisel::ViewModel {
class PlayerViewModel;

class ShopViewModel : public ShopAds, public AttendancePassState {
public:
    std::vector<const MasterData::Shop*> ShopItemDatas;
    Engine::ReactiveValue<bool> IsNoAds;

    void Initialize();
    void CheckTodayTimeStamp();
    MasterData::PassStatus CheckAttendancePassStatus();
    // Claims and grants the rewards of the normal track (0), the premium one (1) or both (-1). The shared
    // reward list then contains them.
    void ClaimAttendancePass(int type);

    void PurchaseNoAds(bool value);
    void SetNoAds(bool value);
    void SavePurchaseData() const;
    void LoadPurchaseDataFromServer(const std::string& jsonData);

    // Buys a product priced in coins or gold. A product for real money is credited without a charge.
    bool ProcessPurchaseItem(const MasterData::Shop& shopItem);
    // Pays the price of the box's button with this index, and adds the drawn items. Returns false and changes
    // nothing if the player cannot pay.
    bool BuyBox(const MasterData::Shop& box, std::size_t button,
                const std::vector<const MasterData::HeroEquipmentTable*>& items);
    static MasterData::CurrencyType KeyOf(MasterData::ShopId box);  // the key that can replace coins, or None
    void AddItem(MasterData::ItemType itemType, int amount);        // coins only
    std::vector<const MasterData::Shop*> GetShopList(MasterData::ItemType type) const;

    // ---- unused in Brisel
    void PurchasePackageProduct(const std::string&) {}

private:
    bool PayForBox(const MasterData::Shop& box, std::size_t button);

    Engine::Inject<PlayerViewModel> _playerViewModel;
    PurchaseData _purchaseData;
};
}  // namespace Brisel::ViewModel

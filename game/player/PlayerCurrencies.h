// The player's money and box keys. Screens see one reactive amount for each; it includes
// what has been picked up but not sent. Pickups wait in the drop queue and reach the
// backend in one request at fixed moments of play; every other change is sent at once
// and takes the pickups of its currency along. For each currency, at any moment:
//
//     shown = what the ledger has, sent changes included + its entry in the drop queue
#pragma once
#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "engine/core/Reactive.h"
#include "game/player/KX_ServerDataManager.h"
#include "game/tables/Enums.h"

namespace Brisel::ViewModel {
class PlayerCurrencies {
public:
    using Amount = Engine::ReactiveValue<int>;
    const Amount& Coin() const { return _amounts[0]; }
    const Amount& Gold() const { return _amounts[1]; }
    const Amount& GPoint() const { return _amounts[2]; }
    const Amount& BoxKeyNormal() const { return _amounts[3]; }
    const Amount& BoxKeyAdvance() const { return _amounts[4]; }
    const Amount& BoxKeySpecial() const { return _amounts[5]; }

    // Currencies without an amount are ignored: 0 when read, never enough.
    int GetCurrency(MasterData::CurrencyType type);  // shows what the ledger and the queue hold now
    void SetCurrency(MasterData::CurrencyType type, int value);
    void AddCurrency(MasterData::CurrencyType type, int addValue, bool justShow);  // never below 0
    void SubCurrency(MasterData::CurrencyType type, int subValue) { AddCurrency(type, -subValue, false); }
    void AddCurrencyFromDropItem(MasterData::CurrencyType type, int addValue);  // shown at once, sent later
    bool IsEnoughCurrency(MasterData::CurrencyType type, int cost) const;
    Engine::Color GetEnoughColor(Engine::Color defaultColor, MasterData::CurrencyType type, int cost) const;
    bool CheckExistBoxKey();
    static int GetServerItemIdFromCurrencyType(MasterData::CurrencyType type) {
        return ServerItemId::Of(type);
    }

    // ---- the drop queue
    const InventoryItems& GetTempItemListForSendServer() const { return _queue; }
    void AddCurrencyForTempItemList(MasterData::CurrencyType type, int add);
    int GetCurrencyForTempItemList(MasterData::CurrencyType type) const;
    void SaveTempItemListToLocal() const;
    InventoryItems LoadTempItemListFromLocal() const;
    void ClearTempItemListForSendServer();  // a stage is given up: its pickups are lost
    Engine::Task<> SaveServerFromTempItemList();
    Engine::Task<> CheckAndSendServerFromLocalTempItemList();
    Engine::Task<> SaveServerFromBossBoxItemList(Engine::OrderedMap<MasterData::CurrencyType, int> itemList);

protected:
    void InitializeCurrencies();

private:
    static constexpr int COUNT = 6;
    static int IndexOf(MasterData::CurrencyType type);  // -1 for one without an amount
    static InventoryItem* FindEntry(InventoryItems& items, int itemId);
    static std::int64_t AmountOf(const InventoryItems& items, int itemId);
    void Queue(int itemId, std::int64_t amount);
    void DropQueued(int itemId);  // what is on its way stays
    void KeepQueueInIdlePlay() const;
    Engine::Task<> Flush(std::string requestId, InventoryItems snapshot);

    Amount _amounts[COUNT];
    InventoryItems _queue;     // at most one entry for each currency
    InventoryItems _inFlight;  // the part of it that the running flush has sent
};
}  // namespace Brisel::ViewModel

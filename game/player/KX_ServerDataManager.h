// The bridge between the player's state and the backend. Its one half puts save sections into their slots;
// its other half is the ledger of his money: what the backend has, and what has been sent and not yet
// answered.
//
// Inventory requests go out one at a time, in order, and one whose answer was lost goes out again under the
// same id; so each change counts exactly once, and every answer tells the totals after all that went before
// it. Of the saves of one slot, one is on its way and only the newest text waits behind it; a text that did
// not arrive goes out again unless there is a newer one.
#pragma once
#include <boost/describe.hpp>
#include <deque>
#include <functional>
#include <map>
#include "game/player/SaveBackend.h"
#include "game/player/ServerItemId.h"

namespace Brisel {
enum class ServerStorageId {
    StageData,
    PlayerData,
    GrowthData,
    TodayTimeStampData,
    ShopAdData,
    PurchaseData,
    AttendancePassData,
    HeroData,
    HeroEquipmentData,
    StageEquipmentData,
    LastPlayTimeData,
    SelectableStageEquipmentListData,
    GiftBoxData,
    TutorialData
};
BOOST_DESCRIBE_ENUM(ServerStorageId, StageData, PlayerData, GrowthData, TodayTimeStampData, ShopAdData,
                    PurchaseData, AttendancePassData, HeroData, HeroEquipmentData, StageEquipmentData,
                    LastPlayTimeData, SelectableStageEquipmentListData, GiftBoxData, TutorialData)

class KX_ServerDataManager {
public:
    static KX_ServerDataManager& Instance();
    // Without one nothing is sent and nothing can be loaded.
    void SetBackend(SaveBackend* backend);

    // ---- save sections
    void SaveStorage(ServerStorageId slot, std::string data);  // returns at once
    Engine::Task<SaveBackend::Slot> LoadStorage(ServerStorageId slot);
    void SaveStageData(std::string value, bool isSaveExtraData);
    Engine::Task<> UpdateExtraAsync(std::string extra);
    bool IsSaving() const { return _backend && (!_saves.empty() || !_requests.empty() || _isSendingExtra); }

    // ---- the ledger

    // The amount that the backend will have once everything sent has arrived.
    std::int64_t GetItem(int itemId) const;
    void ChangeItem(int itemId, std::int64_t change);
    // True when the backend has done it. False when it has refused, or has not answered yet: then it stays on
    // its way, and `settled` is told the outcome when there is one.
    using Settled = std::function<void(bool done)>;
    Engine::Task<bool> IncreaseItemsAsync(InventoryItems items, std::string requestId, Settled settled = {});
    Engine::Task<bool> RetrieveAsync();
    // Another account signs in: what was meant for the old one is dropped. Empty the drop queue afterwards.
    void ForgetAccount();

private:
    struct Save {
        std::optional<std::string> next;  // newest text behind the one on its way
    };
    struct Request {
        std::string id;
        InventoryItems changes;  // none: asks for all totals
        Settled settled;
        Engine::CompletionSource<bool> firstAnswer;
    };
    Engine::Task<> SendSaves(ServerStorageId slot, std::string data);
    Engine::Task<bool> Enqueue(std::string id, InventoryItems changes, Settled settled);
    Engine::Task<> SendRequests();
    void StoreTotals(const SaveBackend::Inventory& reply, bool all);

    SaveBackend* _backend = nullptr;
    std::map<ServerStorageId, Save> _saves;
    std::optional<std::string> _nextExtra;  // newest copy of the stage data for the profile
    bool _isSendingExtra = false;
    std::map<int, std::int64_t> _totals;    // last reported
    std::map<int, std::int64_t> _underway;  // stored changes that are not answered yet
    std::deque<std::shared_ptr<Request>> _requests;
    bool _isSending = false;  // them, one after the other
    int _account = 0;         // counts up; what belongs to an earlier one is void
};
}  // namespace Brisel

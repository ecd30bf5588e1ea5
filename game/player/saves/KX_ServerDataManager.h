// Synchronises the player's save with the backend; see docs/progress.md. The save consists of sections, each
// in a slot of the backend, and of money, which MoneyLedger handles. Only the newest text of a section is
// pending.
#pragma once
#include <boost/describe.hpp>
#include "game/player/saves/MoneyLedger.h"
#include "packages/utility/KX_Singleton.h"

namespace Brisel {
BOOST_DEFINE_ENUM_CLASS(ServerStorageId, StageData, PlayerData, GrowthData, TodayTimeStampData, ShopAdData,
                        PurchaseData, AttendancePassData, HeroData, HeroEquipmentData, StageEquipmentData,
                        LastPlayTimeData, SelectableStageEquipmentListData, GiftBoxData, TutorialData)

class KX_ServerDataManager : public Engine::TaskOwner, public KX_Singleton<KX_ServerDataManager> {
public:
    KX_ServerDataManager();

    // With null, changes are neither stored nor sent, and nothing can be loaded. Pending changes stay on the
    // device until the player signs in again.
    void SetBackend(SaveBackend* backend);
    // Call after each sign-in. Returns false if another player was signed in before; that player's pending
    // changes stay on the device.
    bool BeginSession(const std::string& playerId);
    // Uploads pending changes, or drops all of them if the player has made progress on another device: a part
    // could be a price without its item. Returns false if the backend did not reply and the call should be
    // repeated.
    Engine::Task<bool> Resume();
    std::function<void()> onPendingDropped;  // pending changes have been dropped
    void DropPending();

    bool IsUploading() const { return _queue.IsUploading(); }
    // Completes when all changes made so far are on disk; false if the disk is full or read-only.
    Engine::Task<bool> FlushToDisk() { return _queue.FlushToDisk(); }
    std::function<void()>& OnFullDisk() { return _queue.onFullDisk; }

    // ---- sections

    // Call when the models are reset. A section can be saved again only after it has been loaded, so that
    // defaults never overwrite a save.
    void RequireReload();
    // The models hold the save of the player who is signed in.
    bool AreLoaded() const { return _queue.backend && _unloaded.empty(); }
    // Takes effect at once; the upload runs in the background. Progress drops pending changes of the player's
    // other devices.
    void SaveStorageAsync(ServerStorageId slot, std::string data, bool isProgress);
    bool IsSaved(ServerStorageId slot) const;  // no change is pending
    // Returns the pending text if there is one, otherwise the backend's.
    Engine::Task<SaveBackend::Slot> LoadStorageAsync(ServerStorageId slot);
    // The extra text is a copy that other players see in the profile. It is saved when the player wins a
    // floor or returns to the base camp.
    void SaveStageData(const std::string& value, bool isSaveExtraData);
    void UpdateExtraAsync(std::string extra);

    // ---- money: see MoneyLedger

    std::int64_t GetItem(int itemId) const { return AmountOf(_money.Amounts(), itemId); }
    void AddItemAsync(int itemId, std::int64_t change) { _money.Change({{std::to_string(itemId), change}}); }
    Engine::Task<bool> IncreaseItemsAsync(InventoryItems items) { return _money.ChangeNow(std::move(items)); }
    Engine::Task<bool> RetrieveAsync() { return _money.Retrieve(); }
    Engine::Event<>& OnTotals() { return _money.onTotals; }

    // ---- unused in Brisel
    Engine::Task<bool> DecreaseItemsAsync(InventoryItems items);

private:
    void StopUploads();
    void StartUpload(const std::string& name);
    Engine::Task<bool> Upload(std::string name);
    Engine::Task<SaveBackend::Outcome> UploadExtra(std::string extra);

    UploadQueue _queue;
    MoneyLedger _money{_queue};
    std::set<std::string> _unloaded;  // sections not loaded since the models were reset
};
}  // namespace Brisel

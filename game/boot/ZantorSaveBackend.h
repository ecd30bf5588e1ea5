// Stores the save on the real backend: sections in storage slots, money as inventory items.
#pragma once
#include <map>
#include "game/player/saves/SaveBackend.h"

namespace Brisel {
class ZantorSaveBackend : public SaveBackend {
public:
    Engine::Task<Outcome> SaveStorage(std::string slot, std::string data) override;
    Engine::Task<Slot> LoadStorage(std::string slot) override;
    Engine::Task<Outcome> UpdateExtra(std::string extra) override;
    Engine::Task<Inventory> ChangeItems(std::string requestId, InventoryItems changes) override;
    Engine::Task<Inventory> RetrieveItems() override;
    void CancelChanges() override;

    // While held, changes fail as without a connection. Changes in flight are cancelled.
    void HoldChanges(bool areHeld);
    bool AreChangesHeld() const { return _areHeld; }

    // Until EndLoad, each slot is requested only once and then cached: a sign-in first compares the sections,
    // then loads them.
    void BeginLoad();
    void EndLoad();

private:
    static Engine::Task<Slot> Request(std::string slot);
    static Engine::Task<Slot> Cached(Slot slot);

    bool _isLoading = false;
    std::map<std::string, Engine::Task<Slot>> _slots;
    bool _areHeld = false;
    std::unique_ptr<Engine::CancellationSource> _changes = std::make_unique<Engine::CancellationSource>();
};
}  // namespace Brisel

// The player's state on the real backend: sections in its storage slots, money as items of its inventory.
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
    void GiveUpChanges() override;

    // Held ones find no answer, as on a broken line. What is on its way is given up.
    void HoldChanges(bool areHeld);
    bool AreChangesHeld() const { return _areHeld; }

    // From now on until EndLoad each slot is asked for once: a sign-in first compares what is there, and then loads it.
    void BeginLoad();
    void EndLoad();

private:
    static Engine::Task<Slot> Ask(std::string slot);
    static Engine::Task<Slot> Known(Slot slot);

    bool _isLoading = false;
    std::map<std::string, Engine::Task<Slot>> _asked;
    bool _areHeld = false;
    std::unique_ptr<Engine::CancellationSource> _changes = std::make_unique<Engine::CancellationSource>();
};
}  // namespace Brisel

// Stores the save on the real backend: sections in storage slots, money as inventory items.
#pragma once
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

private:
    std::unique_ptr<Engine::CancellationSource> _changes = std::make_unique<Engine::CancellationSource>();
};
}  // namespace Brisel

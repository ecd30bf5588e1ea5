// Interface to the backend that stores the player's progress: slots for the sections, the profile's extra
// text, and an inventory for money. ZantorSaveBackend is the real one; tests use a scripted one.
#pragma once
#include <optional>
#include <string>
#include "engine/core/Task.h"
#include "game/player/saves/InventoryItem.h"

namespace Brisel {
class SaveBackend {
public:
    enum Outcome {
        DONE,
        REFUSED,  // nothing has changed; retrying is pointless
        NO_REPLY  // may or may not have been executed: retry, and repeat ChangeItems with the same id
    };
    struct Slot {
        bool isLoaded = false;            // false: the content is unknown
        std::optional<std::string> data;  // nullopt: never saved
    };
    struct Inventory {
        Outcome outcome = NO_REPLY;
        InventoryItems totals;  // the new amounts, if DONE
    };

    virtual ~SaveBackend() = default;
    virtual Engine::Task<Outcome> SaveStorage(std::string slot, std::string data) = 0;
    virtual Engine::Task<Slot> LoadStorage(std::string slot) = 0;
    virtual Engine::Task<Outcome> UpdateExtra(std::string extra) = 0;
    // Applies all changes atomically; they are all positive or all negative. The backend executes each
    // request id only once.
    virtual Engine::Task<Inventory> ChangeItems(std::string requestId, InventoryItems changes) = 0;
    virtual Engine::Task<Inventory> RetrieveItems() = 0;
    // Stops retrying the requests in flight.
    virtual void CancelChanges() {}
};
}  // namespace Brisel

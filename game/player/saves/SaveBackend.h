// What keeping the player's progress needs of the outside: storage slots, the profile's extra text, and the
// inventory that holds his money. The game speaks to the real backend through it, a test to a scripted one.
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
        REFUSED,    // it will never do this; nothing has changed
        UNANSWERED  // it may or may not have been done: ask again, for a change of items with the same id
    };
    struct Slot {
        bool answered = false;            // false: nobody knows what is stored
        std::optional<std::string> data;  // none: never saved
    };
    struct Inventory {
        Outcome outcome = UNANSWERED;
        InventoryItems totals;  // DONE: what the backend has now
    };

    virtual ~SaveBackend() = default;
    virtual Engine::Task<Outcome> SaveStorage(std::string slot, std::string data) = 0;
    virtual Engine::Task<Slot> LoadStorage(std::string slot) = 0;
    virtual Engine::Task<Outcome> UpdateExtra(std::string extra) = 0;
    // All changes at once, positive or all negative. The backend does each request id once, however often it
    // comes.
    virtual Engine::Task<Inventory> ChangeItems(std::string requestId, InventoryItems changes) = 0;
    virtual Engine::Task<Inventory> RetrieveItems() = 0;
    // Nobody waits for the changes on their way any more: they are not made once more if they fail.
    virtual void GiveUpChanges() {}
};
}  // namespace Brisel

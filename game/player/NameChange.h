// Changes the player's nickname. The first change is free; later ones cost coins. Only the backend knows
// whether a name is available, so the price is charged after it has accepted. A request without a reply is
// saved on the device: if the player has the new name after the next load, the price is charged then.
#pragma once
#include <string>
#include "engine/core/Task.h"

namespace Brisel {
class NameChange {
public:
    static Engine::Task<bool> Request(std::string name);  // returns whether the name was changed
    static void CompletePending();                        // call after loading the save
};
}  // namespace Brisel

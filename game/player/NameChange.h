// A new name, which has its price from the second one on. Only the backend knows whether it is to be had, so it is paid
// with the yes. What has been asked waits on the device until there is an answer. If there is none, the next load tells
// by which name he goes, and then he pays if that is the new one.
#pragma once
#include <string>
#include "engine/core/Task.h"

namespace Brisel {
class NameChange {
public:
    static Engine::Task<bool> Ask(std::string name);  // whether he has it
    static void Settle();                             // the save is loaded
};
}  // namespace Brisel

// Saves and loads sections as JSON. From a damaged text, all readable fields and list entries are used. The
// text is also copied to the folder "damaged", since the next save replaces it.
#pragma once
#include "engine/base/SalvagedJson.h"
#include "game/player/saves/JsonHelper.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "packages/logging/Log.h"

namespace Brisel::ViewModel {
// For changes that must not drop pending changes of the player's other devices.
constexpr bool NO_PROGRESS = false;

template <class T>
void SaveRecord(ServerStorageId slot, const T& record, bool isProgress = true) {
    KX_ServerDataManager::Instance().SaveStorageAsync(slot, JsonHelper::SerializeObject(record), isProgress);
}

void KeepDamagedCopy(const std::string& json, const std::string& why);

// Leaves the record unchanged if the text is empty, as in an unused slot. Returns false if the text is
// damaged.
template <class T>
bool LoadRecord(const std::string& json, T& record) {
    if (json.empty()) return true;
    const auto read = Engine::SalvageJson(json, record);
    if (!read) KeepDamagedCopy(json, read.Why());
    return static_cast<bool>(read);
}
}  // namespace Brisel::ViewModel

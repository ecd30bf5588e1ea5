// Save sections travel as JSON. Of a damaged text counts what can be read: a broken entry of a list costs that
// entry, a broken field that field. The text itself is put into a file of its own, since the next save takes
// its place.
#pragma once
#include "engine/base/SalvagedJson.h"
#include "game/player/saves/JsonHelper.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "packages/logging/Log.h"

namespace Brisel::ViewModel {
template <class T>
void SaveRecord(ServerStorageId slot, const T& record) {
    KX_ServerDataManager::Instance().SaveStorageAsync(slot, JsonHelper::SerializeObject(record));
}

void SetDamagedAside(const std::string& json, const std::string& why);

// An empty text is an empty slot: the record stays as it is. False if the text is damaged.
template <class T>
bool LoadRecord(const std::string& json, T& record) {
    if (json.empty()) return true;
    const auto read = Engine::SalvageJson(json, record);
    if (!read) SetDamagedAside(json, read.Why());
    return static_cast<bool>(read);
}
}  // namespace Brisel::ViewModel

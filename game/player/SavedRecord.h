// Save sections travel as JSON. A text that cannot be read, or that holds something else, changes nothing.
#pragma once
#include "game/helpers/JsonHelper.h"
#include "game/player/KX_ServerDataManager.h"
#include "packages/logging/Log.h"

namespace Brisel::ViewModel {
template <class T>
void SaveRecord(ServerStorageId slot, const T& record) {
    KX_ServerDataManager::Instance().SaveStorage(slot, JsonHelper::SerializeObject(record));
}

// An empty text is an empty slot: the record stays as it is. False only if the text is damaged.
template <class T>
bool LoadRecord(const std::string& json, T& record) {
    if (json.empty()) return true;
    auto read = JsonHelper::DeserializeObject<T>(json);
    if (read)
        record = std::move(*read);
    else
        Log::Error("SavedRecord", read.Why());
    return static_cast<bool>(read);
}
}  // namespace Brisel::ViewModel

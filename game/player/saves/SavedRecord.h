// Save sections travel as JSON. A text that cannot be read, or that holds something else, changes nothing; it
// is put aside in the preferences, since the next save takes its place.
#pragma once
#include "engine/base/Crypto.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "game/player/saves/JsonHelper.h"
#include "game/player/saves/KX_ServerDataManager.h"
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
    if (read) {
        record = std::move(*read);
        return true;
    }
    Log::Error("SavedRecord", read.Why());
    Engine::App().device.Preferences().SetString("Damaged" + Engine::ToHex(Engine::Md5(json)), json);
    return false;
}
}  // namespace Brisel::ViewModel

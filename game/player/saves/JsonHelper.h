// The JSON format of saved records, on the device and on the backend.
#pragma once
#include "engine/base/Json.h"

namespace Brisel {
class JsonHelper {
public:
    template <class T>
    static std::string SerializeObject(const T& record) {
        return Engine::ToJson(record);
    }

    // ---- unused in Brisel
    // Fails if the text is damaged.
    template <class T>
    static Engine::Result<T> DeserializeObject(const std::string& json) {
        T record{};
        const auto read = Engine::FromJson(json, record);
        if (!read) return Engine::Failure{read.Why()};
        return record;
    }
};
}  // namespace Brisel

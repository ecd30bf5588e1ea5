// The form in which records are saved, on the device and on the backend.
#pragma once
#include "engine/base/Json.h"

namespace Brisel {
class JsonHelper {
public:
    template <class T>
    static std::string SerializeObject(const T& record) {
        return Engine::ToJson(record);
    }
    // A damaged text is a failure; what to do then is the caller's business.
    template <class T>
    static Engine::Result<T> DeserializeObject(const std::string& json) {
        T record{};
        const auto read = Engine::FromJson(json, record);
        if (!read) return Engine::Failure{read.Why()};
        return record;
    }
};
}  // namespace Brisel

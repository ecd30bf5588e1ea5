// Recovers the undamaged parts of a JSON text: each field of a record and each entry of a list is read on its
// own. A list entry with any damage is dropped as a whole, because half an item would be another item; in an
// array of fixed length it keeps its value. Use FromJson, which reads all or nothing, unless the player would
// lose data.
#pragma once
#include "engine/base/Json.h"

namespace Engine {
namespace Detail {
struct Salvage {
    std::string damage;  // describes the first part that could not be read
    void Note(const JsonError& fault, const std::string& path) {
        if (damage.empty()) damage = Describe({fault.why, path + fault.path});
    }
};

template <class T>
bool ReadWhole(const JsonValue& from, T& value, const std::string& path, Salvage& salvage) {
    T fresh = value;
    try {
        ReadJson(from, fresh);
    } catch (const JsonError& fault) {
        salvage.Note(fault, path);
        return false;
    }
    value = std::move(fresh);
    return true;
}

template <class List>
void SalvageList(const JsonValue& from, List& list, const std::string& path, Salvage& salvage) {
    const std::size_t length = from.ListLength();
    const auto pathOf = [&path](std::size_t i) { return path + "[" + std::to_string(i) + "]"; };
    if constexpr (IsArray<List>::value) {
        if (length != list.size()) salvage.Note({"has the wrong length", ""}, path);
        for (std::size_t i = 0; i < std::min(length, list.size()); ++i)
            ReadWhole(from.Item(i), list[i], pathOf(i), salvage);
    } else {
        list.clear();
        for (std::size_t i = 0; i < length; ++i) {
            typename List::value_type entry{};
            if (ReadWhole(from.Item(i), entry, pathOf(i), salvage)) list.push_back(std::move(entry));
        }
    }
}

template <class T>
void SalvageJson(const JsonValue& from, T& value, const std::string& path, Salvage& salvage) {
    if constexpr (IsMadeFrom<T, std::vector>::value || IsArray<T>::value) {
        SalvageList(from, value, path, salvage);
    } else if constexpr (boost::describe::has_describe_members<T>::value && !std::is_same_v<T, DateTime>) {
        from.RequireObject();
        boost::mp11::mp_for_each<JsonFields<T>>([&](auto field) {
            const auto member = from.Member(field.name);
            if (!member) return;
            const std::string fieldPath = path + "." + field.name;
            try {
                SalvageJson(*member, value.*field.pointer, fieldPath, salvage);
            } catch (const JsonError& fault) {
                salvage.Note(fault, fieldPath);
            }
        });
    } else {
        ReadWhole(from, value, path, salvage);
    }
}
}  // namespace Detail

// Returns a Failure with the first damage; the value then still contains everything that could be read.
template <class T>
[[nodiscard]] Result<> SalvageJson(std::string_view text, T& value) {
    struct Work {
        T& value;
        Detail::Salvage salvage;
    } work{value, {}};
    const Result<> read = Detail::ReadJson(
        text,
        [](const Detail::JsonValue& from, void* into) {
            auto& now = *static_cast<Work*>(into);
            Detail::SalvageJson(from, now.value, "", now.salvage);
        },
        &work);
    if (!read) return read;
    if (!work.salvage.damage.empty()) return Failure{work.salvage.damage};
    return {};
}
}  // namespace Engine

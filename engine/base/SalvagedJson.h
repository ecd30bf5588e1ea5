// Reads what can be read of a damaged JSON text: of a record each field by itself, of a list each entry, and of
// a fixed array as many as it holds. An entry of a list that is damaged anywhere goes as a whole, since half a
// thing would be another thing. FromJson, which takes all or nothing, is the rule; this is for what a player
// would lose otherwise.
#pragma once
#include "engine/base/Json.h"

namespace Engine {
namespace Detail {
struct Salvage {
    std::string damage;  // of the first part that could not be read
    void Note(const std::string& why) {
        if (damage.empty()) damage = why;
    }
};

template <class T>
bool ReadWhole(const JsonValue& from, T& value, Salvage& salvage) {
    T fresh = value;
    try {
        ReadJson(from, fresh);
    } catch (const JsonFault& fault) {
        salvage.Note("JSON value " + fault.path + " " + fault.why);
        return false;
    }
    value = std::move(fresh);
    return true;
}

template <class List>
void SalvageList(const JsonValue& from, List& list, Salvage& salvage) {
    const std::size_t length = from.ListLength();
    if constexpr (IsArray<List>::value) {
        if (length != list.size()) salvage.Note("a list has another length");
        for (std::size_t i = 0; i < std::min(length, list.size()); ++i)
            ReadWhole(from.Item(i), list[i], salvage);
    } else {
        list.clear();
        for (std::size_t i = 0; i < length; ++i) {
            typename List::value_type entry{};
            if (ReadWhole(from.Item(i), entry, salvage)) list.push_back(std::move(entry));
        }
    }
}

template <class T>
void SalvageJson(const JsonValue& from, T& value, Salvage& salvage) {
    if constexpr (IsMadeFrom<T, std::vector>::value || IsArray<T>::value) {
        SalvageList(from, value, salvage);
    } else if constexpr (boost::describe::has_describe_members<T>::value && !std::is_same_v<T, DateTime>) {
        from.RequireObject();
        boost::mp11::mp_for_each<JsonFields<T>>([&](auto field) {
            const auto member = from.Member(field.name);
            if (!member) return;
            try {
                SalvageJson(*member, value.*field.pointer, salvage);
            } catch (const JsonFault& fault) {
                salvage.Note(std::string("JSON value .") + field.name + " " + fault.why);
            }
        });
    } else {
        ReadWhole(from, value, salvage);
    }
}
}  // namespace Detail

// A Failure tells the first damage; the value holds what could be read all the same.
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
            Detail::SalvageJson(from, now.value, now.salvage);
        },
        &work);
    if (!read) return read;
    if (!work.salvage.damage.empty()) return Failure{work.salvage.damage};
    return {};
}
}  // namespace Engine

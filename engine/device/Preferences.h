// Small settings by name that outlive the program: whole numbers, floats and texts. They are readable at once
// and reach the disk with Save(), all in one file that is replaced at one stroke. An entry that is damaged,
// or holds another kind of value, reads as absent.
#pragma once
#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <variant>
#include "engine/base/Result.h"

namespace Engine {
class Preferences {
public:
    // Whatever keeps the file from being written is told once, until it can be written again.
    explicit Preferences(std::filesystem::path file, std::function<void(const std::string&)> onFault = {});
    Preferences(const Preferences&) = delete;
    ~Preferences();  // saves

    bool HasKey(std::string_view name) const { return _entries.contains(name); }
    int GetInt(std::string_view name, int absent = 0) const { return Get(name, absent); }
    float GetFloat(std::string_view name, float absent = 0) const { return Get(name, absent); }
    std::string GetString(std::string_view name, std::string absent = {}) const {
        return Get(name, std::move(absent));
    }

    void SetInt(std::string_view name, int value) { Set(name, value); }
    void SetFloat(std::string_view name, float value) { Set(name, value); }
    void SetString(std::string_view name, std::string value) { Set(name, std::move(value)); }

    void DeleteKey(std::string_view name);
    void DeleteAll();
    // Does nothing when nothing has changed since the last time. A fault has been told already.
    Result<> Save();
    void Forget() { _changed = false; }  // gives up what has not been saved

private:
    using Value = std::variant<int, float, std::string>;

    template <class T>
    T Get(std::string_view name, T absent) const {
        const auto entry = _entries.find(name);
        const T* value = entry == _entries.end() ? nullptr : std::get_if<T>(&entry->second);
        return value ? *value : std::move(absent);
    }
    void Set(std::string_view name, Value value);
    void ReadLine(std::string_view line);

    std::filesystem::path _file;
    std::map<std::string, Value, std::less<>> _entries;
    std::function<void(const std::string&)> _onFault;
    bool _changed = false, _faulty = false;
};
}  // namespace Engine

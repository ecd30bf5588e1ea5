// The file has one entry a line, a JSON list of name and value: ["MusicVolume",0.5]. So a damaged line costs
// one entry, not all of them.
#include "engine/device/Preferences.h"

#include <limits>
#include <nlohmann/json.hpp>
#include "engine/base/Files.h"

namespace Engine {
Preferences::Preferences(std::filesystem::path file, std::function<void(const std::string&)> onFault)
    : _file(std::move(file)), _onFault(std::move(onFault)) {
    const std::string content = ReadFile(_file).ValueOr("");
    for (std::size_t begin = 0; begin < content.size();) {
        // Without a final newline find returns npos, which min cuts to the end of the content.
        const std::size_t end = std::min(content.find('\n', begin), content.size());
        ReadLine(std::string_view(content).substr(begin, end - begin));
        begin = end + 1;
    }
}

Preferences::~Preferences() { Save(); }

void Preferences::ReadLine(std::string_view line) {
    const auto entry = nlohmann::json::parse(line, nullptr, false);
    if (!entry.is_array() || entry.size() != 2 || !entry[0].is_string()) return;
    const auto& name = entry[0].get_ref<const std::string&>();
    if (entry[1].is_string()) {
        _entries[name] = entry[1].get<std::string>();
    } else if (entry[1].is_number_float()) {
        _entries[name] = entry[1].get<float>();
    } else if (entry[1].is_number_integer()) {
        const auto number = entry[1].get<std::int64_t>();
        // As an int, 3000000000 turns into -1294967296, so the comparison fails and the entry is
        // left out rather than wrapped.
        if (number == static_cast<int>(number)) _entries[name] = static_cast<int>(number);
    }
}

void Preferences::Set(std::string_view name, Value value) {
    const auto [entry, added] = _entries.try_emplace(std::string(name), value);
    // Values of different types are unequal, so replacing the int 1 by the float 1 counts as a
    // change.
    if (!added && entry->second == value) return;
    entry->second = std::move(value);
    _changed = true;
}

void Preferences::DeleteKey(std::string_view name) {
    const auto entry = _entries.find(name);
    if (entry == _entries.end()) return;
    _entries.erase(entry);
    _changed = true;
}

void Preferences::DeleteAll() {
    // An earlier unsaved change may have set _changed already, and clearing an empty map must not
    // undo that.
    _changed = _changed || !_entries.empty();
    _entries.clear();
}

Result<> Preferences::Save() {
    if (!_changed) return {};
    std::string content;
    for (const auto& [name, value] : _entries) {
        nlohmann::json line{name};
        // A float of 1 is written as 1.0, so ReadLine restores it as a float.
        std::visit([&line](const auto& known) { line.push_back(known); }, value);
        // Without replace, dump would throw on invalid UTF-8, and the destructor calls Save. Line
        // breaks in a text are escaped, which keeps one entry a line.
        content += line.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace) + '\n';
    }
    Result<> saved = ReplaceFile(_file, content, FileAccess::OWNER_ONLY);
    if (!saved && !_faulty && _onFault) _onFault(saved.Why());
    // After a failure _changed stays set, so the next Save tries again; _faulty silences _onFault
    // until a save succeeds.
    _faulty = _changed = !saved;
    return saved;
}
}  // namespace Engine

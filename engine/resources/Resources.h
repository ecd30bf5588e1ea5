// Everything the running game loads, by path and without ending:
// "View/CommonPopup", "MasterData/HeroTable". Only files that the build has put
// into the resource folder exist; a path that leads elsewhere finds nothing.
//
// A kind of resource is a type with static std::unique_ptr<T> LoadResource(Resources&, const std::string&
// path), which answers null if there is none and throws if it is damaged. Each is loaded once and shared.
#pragma once
#include <boost/core/type_name.hpp>
#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <typeindex>
#include <vector>

namespace Engine {
class FieldReader;
template <class T>
using Asset = std::shared_ptr<const T>;

class Resources {
public:
    explicit Resources(std::filesystem::path folder);

    template <class T>
    Asset<T> Load(const std::string& path) {
        const auto [entry, fresh] = _loaded.try_emplace({typeid(T), path});
        if (fresh) {
            // Loading may load more, but never moves an entry.
            try {
                entry->second = std::shared_ptr<const T>(T::LoadResource(*this, path));
            } catch (...) {
                _loaded.erase(entry);
                throw;
            }
        }
        return std::static_pointer_cast<const T>(entry->second);
    }
    std::optional<std::string> ReadFile(const std::string& pathWithEnding) const;
    bool Exists(const std::string& pathWithEnding) const { return _files.contains(pathWithEnding); }
    std::filesystem::path FullPath(const std::string& pathWithEnding) const {
        return _folder / pathWithEnding;
    }
    std::vector<std::string> List(const std::string& folder) const;  // paths with ending, sorted
    void FreeUnused();

private:
    std::filesystem::path _folder;
    std::set<std::string, std::less<>> _files;
    std::map<std::pair<std::type_index, std::string>, std::shared_ptr<const void>> _loaded;
};

[[noreturn]] void FailMissing(const std::string& kind, const std::string& path, FieldReader& reader);
Resources& ResourcesOf(FieldReader& reader);

template <class T>
void ReadField(Asset<T>& value, const std::string& path, FieldReader& reader) {
    value = nullptr;
    if (path.empty()) return;
    value = ResourcesOf(reader).template Load<T>(path);
    if (!value) FailMissing(boost::core::type_name<T>(), path, reader);
}
}  // namespace Engine

// Loads the game's resources by path without extension: "View/CommonPopup", "MasterData/HeroTable". Only
// files in the resource folder are found; a path that leads out of it finds nothing.
//
// A resource type T has a function static std::unique_ptr<T> LoadResource(Resources&, const std::string&
// path), which returns null if there is no such resource and throws if it is damaged. Each resource is loaded
// once and shared.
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
    std::optional<std::string> ReadFile(const std::string& pathWithExtension) const;
    bool Exists(const std::string& pathWithExtension) const { return _files.contains(pathWithExtension); }
    std::filesystem::path FullPath(const std::string& pathWithExtension) const {
        return _folder / pathWithExtension;
    }
    std::vector<std::string> List(const std::string& folder) const;  // paths with extension, sorted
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

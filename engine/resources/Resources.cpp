/*
 * Lists the resource folder once, on construction, and answers from that list, so files added
 * later are not found. Loaded resources stay in a shared cache until FreeUnused drops those that
 * nothing else holds.
 */
#include "engine/resources/Resources.h"
#include "engine/base/Files.h"
#include "engine/templates/Fields.h"

namespace Engine {
namespace fs = std::filesystem;

Resources::Resources(fs::path folder) : _folder(std::move(folder)) {
    std::error_code error;
    const auto options = fs::directory_options::follow_directory_symlink;
    // With an error code, a missing folder does not throw but leaves the list empty.
    for (auto entry = fs::recursive_directory_iterator(_folder, options, error);
         !error && entry != fs::recursive_directory_iterator(); entry.increment(error))
        if (entry->is_regular_file(error))
            _files.insert(entry->path().lexically_relative(_folder).generic_string());
}

std::optional<std::string> Resources::ReadFile(const std::string& path) const {
    if (!Exists(path)) return {};
    auto content = Engine::ReadFile(_folder / path);
    if (!content) return {};
    return std::move(*content);
}

std::vector<std::string> Resources::List(const std::string& folder) const {
    const std::string start = folder + "/";
    std::vector<std::string> found;
    for (auto file = _files.lower_bound(start); file != _files.end() && file->starts_with(start); ++file)
        found.push_back(*file);
    return found;
}

void Resources::FreeUnused() {
    // A count of 1 means that only the cache holds the resource. If A holds B and B comes first in
    // the map, the first pass frees A, the second B, and the third frees nothing and ends the
    // loop.
    for (std::size_t freed = 1; freed;)  // repeat, because a resource may refer to others
        freed = std::erase_if(_loaded, [](const auto& entry) { return entry.second.use_count() == 1; });
}

void FailMissing(const std::string& kind, const std::string& path, FieldReader& reader) {
    reader.Fail("no " + kind + " '" + path + "'");
}
Resources& ResourcesOf(FieldReader& reader) { return reader.resources; }
}  // namespace Engine

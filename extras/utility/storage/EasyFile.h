// Saves each record in a file of its own, in the game's data folder. Files are replaced atomically.
#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include "engine/base/Json.h"

namespace VelmorGames::Utility {
// Binary is not supported: it would let a damaged or forged file decide which objects are created.
enum class FileType { Json = 0, JsonAes = 1, Binary = 2 };
BOOST_DESCRIBE_ENUM(FileType, Json, JsonAes, Binary)

class EasyFile {
public:
    template <class T>
    [[nodiscard]] static Engine::Result<> Save(const std::string& path, const T& content, FileType fileType) {
        return SaveText(path, Engine::ToJson(content), fileType);
    }
    // Returns nullopt if the file is missing or empty.
    template <class T>
    [[nodiscard]] static Engine::Result<std::optional<T>> Load(const std::string& path, FileType fileType) {
        const Engine::Result<std::string> text = LoadText(path, fileType);
        if (!text) return Engine::Failure{text.Why()};
        if (text->empty()) return std::optional<T>();
        std::optional<T> record(std::in_place);
        const Engine::Result<> read = Engine::FromJson(*text, *record);
        if (!read) return Engine::Failure{path + ": " + read.Why()};
        return record;
    }
    static void Delete(const std::string& path);  // also deletes its backup

    // These two take a full path.
    [[nodiscard]] static Engine::Result<> Backup(const std::filesystem::path& path);   // to path + ".bak"
    [[nodiscard]] static Engine::Result<> Restore(const std::filesystem::path& path);  // from path + ".bak"

    // Returns the full path in the data folder. Throws ArgumentError if the name leads out of it.
    static std::filesystem::path FullPath(const std::string& path);

    // The same for a record as a JSON text. A missing file has an empty text.
    [[nodiscard]] static Engine::Result<> SaveText(const std::string& path, const std::string& json,
                                                   FileType fileType);
    [[nodiscard]] static Engine::Result<std::string> LoadText(const std::string& path, FileType fileType);
};
}  // namespace VelmorGames::Utility

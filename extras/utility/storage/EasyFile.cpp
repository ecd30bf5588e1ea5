/*
 * Reads and writes whole files in the data folder, as plain JSON or encrypted with the keys from
 * LocalSecrets. SaveText, LoadText and Delete take names and resolve them through FullPath, which
 * throws for a bad name, while failures of reading and writing are returned as results. Backup and
 * Restore are the same copy in opposite directions.
 */
#include "extras/utility/storage/EasyFile.h"

#include "engine/base/Errors.h"
#include "engine/base/Files.h"
#include "engine/core/Application.h"
#include "extras/utility/storage/AES.h"
#include "packages/utility/storage/LocalSecrets.h"

namespace VelmorGames::Utility {
namespace fs = std::filesystem;
namespace {
const SecretSettings& Secrets() { return Engine::App().Get<LocalSecrets>().settings; }

// Appends to the name itself: "save.json" becomes "save.json.bak". The operator /= would add a
// folder level instead.
fs::path WithSuffix(fs::path path, const char* ending) { return path += ending; }

Engine::Result<> Copy(const fs::path& from, const fs::path& to) {
    std::error_code error;
    // A missing source counts as success, so Restore without a backup leaves the current file as
    // it is.
    if (!fs::exists(from, error)) return {};
    const auto content = Engine::ReadFile(from);
    return content ? Engine::ReplaceFile(to, *content) : Engine::Failure{content.Why()};
}
}  // namespace

fs::path EasyFile::FullPath(const std::string& path) {
    const fs::path name(path);
    // Compares whole path components, so "a/../b" is refused but "a..b" is accepted. An absolute
    // name would replace the data folder in the join below.
    const bool leadsOut = name.is_absolute() || std::find(name.begin(), name.end(), "..") != name.end();
    if (leadsOut || path.empty())
        throw Engine::ArgumentError("Not the name of a file in the data folder: " + path);
    return fs::path(Engine::App().device.DataFolder()) / name;
}

Engine::Result<> EasyFile::SaveText(const std::string& path, const std::string& json, FileType fileType) {
    const fs::path file = FullPath(path);
    if (fileType == FileType::Json) return Engine::ReplaceFile(file, json);
    if (fileType != FileType::JsonAes)
        return Engine::Failure{path + " is not saved: this file type is not supported"};
    // The keys must be on disk before the record is: otherwise a file could remain that nothing
    // can decrypt after a restart.
    if (!Engine::App().Get<LocalSecrets>().Save())
        return Engine::Failure{path + " is not saved: the encryption keys cannot be written"};
    return Engine::ReplaceFile(file, AES::Encode(json, Secrets().AesIv, Secrets().AesKey));
}

Engine::Result<std::string> EasyFile::LoadText(const std::string& path, FileType fileType) {
    const fs::path file = FullPath(path);
    std::error_code error;
    if (!fs::exists(file, error)) return std::string();
    if (fileType != FileType::Json && fileType != FileType::JsonAes) return std::string();
    auto text = Engine::ReadFile(file);
    if (!text || fileType == FileType::Json) return text;
    text = AES::Decode(*text, Secrets().AesIv, Secrets().AesKey);
    return text ? text : Engine::Failure{path + ": " + text.Why()};
}

void EasyFile::Delete(const std::string& path) {
    std::error_code ignored;  // the files may not exist
    fs::remove(FullPath(path), ignored);
    fs::remove(WithSuffix(FullPath(path), ".bak"), ignored);
}

Engine::Result<> EasyFile::Backup(const fs::path& path) { return Copy(path, WithSuffix(path, ".bak")); }
Engine::Result<> EasyFile::Restore(const fs::path& path) { return Copy(WithSuffix(path, ".bak"), path); }
}  // namespace VelmorGames::Utility

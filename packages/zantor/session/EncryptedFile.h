#pragma once
#include <filesystem>
#include <map>
#include <string>

#include "engine/base/Result.h"

namespace ZantorSDK {
// An encrypted and signed file of named texts. Its key is stored beside it, random for each installation and
// readable by the owner only, so that a copy of the file alone is useless. Both exist twice, because a single
// flipped bit makes either of them unreadable.
class EncryptedFile {
public:
    explicit EncryptedFile(std::filesystem::path file) : _file(std::move(file)) {}

    // Returns an empty map if there is no file yet, or if both copies are damaged or were changed by another
    // program. A damaged copy is moved to a backup file.
    std::map<std::string, std::string> Read() const;
    Engine::Result<> Write(const std::map<std::string, std::string>& entries) const;

private:
    std::filesystem::path _file;
};
}  // namespace ZantorSDK

#pragma once
#include <filesystem>
#include <map>
#include <string>

#include "engine/base/Result.h"

namespace ZantorSDK {
// Texts by name in a file that tells nothing and notices any change. Its key lies beside it, random for each
// installation and readable by the owner only: a copy of the file alone is worth nothing. Both are kept twice, since
// one flipped bit makes either of them worthless.
class SealedFile {
public:
    explicit SealedFile(std::filesystem::path file) : _file(std::move(file)) {}

    // Empty when there is no file yet, or when both copies were damaged or changed by someone else. Such a one is set
    // aside.
    std::map<std::string, std::string> Read() const;
    Engine::Result<> Write(const std::map<std::string, std::string>& entries) const;

private:
    std::filesystem::path _file;
};
}  // namespace ZantorSDK

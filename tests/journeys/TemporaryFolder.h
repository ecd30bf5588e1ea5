// A data folder that several games of one test can share.
#pragma once
#include <filesystem>
#include "engine/base/Crypto.h"

struct TemporaryFolder {
    const std::filesystem::path path =
        std::filesystem::temp_directory_path() / ("brisel-journey-" + Engine::NewSecureId());
    ~TemporaryFolder() { std::filesystem::remove_all(path); }
};

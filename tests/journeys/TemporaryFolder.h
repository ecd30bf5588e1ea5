// A data folder that several games of one test can share.
#pragma once
#include <filesystem>
#include "engine/base/Crypto.h"

struct TemporaryFolder {
    // In memory if possible, since the game flushes the disk often.
    const std::filesystem::path path =
        (std::filesystem::exists("/dev/shm") ? "/dev/shm" : std::filesystem::temp_directory_path()) /
        ("brisel-journey-" + Engine::NewSecureId());
    ~TemporaryFolder() { std::filesystem::remove_all(path); }
};

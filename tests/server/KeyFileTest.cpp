#include "server/keys/KeyFile.h"

#include <gtest/gtest.h>

#include <set>
#include <thread>

#include "engine/base/Crypto.h"

TEST(KeyFile, IsCreatedOnceByConcurrentCallers) {
    const auto folder = std::filesystem::temp_directory_path() / ("brisel-key-" + Engine::NewSecureId());
    std::filesystem::create_directories(folder);
    for (int round = 0; round < 20; ++round) {
        std::string keys[8];
        std::vector<std::thread> programs;
        for (std::string& key : keys)
            programs.emplace_back([&] { key = Server::ReadOrCreateKey(folder / std::to_string(round)); });
        for (std::thread& program : programs) program.join();
        EXPECT_EQ(std::set(std::begin(keys), std::end(keys)).size(), 1u);
    }
    std::filesystem::remove_all(folder);
}

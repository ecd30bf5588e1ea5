// The server as started from a terminal.
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/base/Crypto.h"

namespace {
namespace fs = std::filesystem;

class ManualServer {
public:
    explicit ManualServer(const fs::path& data, const char* option = nullptr, const std::string& value = {}) {
        int ends[2];
        EXPECT_EQ(pipe(ends), 0);
        _process = fork();
        if (_process == 0) {
            dup2(ends[1], STDOUT_FILENO);
            execl(BRISEL_SERVER, BRISEL_SERVER, "--data", data.c_str(), option, value.c_str(), nullptr);
            _exit(127);
        }
        close(ends[1]);
        _output = fdopen(ends[0], "r");
    }
    ManualServer(const ManualServer&) = delete;
    ~ManualServer() {
        kill(_process, SIGTERM);
        waitpid(_process, nullptr, 0);
        fclose(_output);
    }
    // Returns the line that the server prints when it accepts calls; empty if it exits instead.
    nlohmann::json Ready() {
        char line[8192];
        return nlohmann::json::parse(fgets(line, sizeof line, _output) ? line : "{}");
    }

private:
    pid_t _process;
    FILE* _output;
};

struct ManualStart : testing::Test {
    fs::path folder = fs::temp_directory_path() / ("brisel-by-hand-" + Engine::NewSecureId());
    ~ManualStart() override { fs::remove_all(folder); }
};

mode_t ModeOf(const fs::path& folder) {
    struct stat about {};
    EXPECT_EQ(stat(folder.c_str(), &about), 0);
    return about.st_mode & 0777;
}
}  // namespace

TEST_F(ManualStart, SeveralServersCanStartOnOneFolder) {
    for (int round = 0; round < 3; ++round) {
        const fs::path data = folder / std::to_string(round);
        ManualServer first(data), second(data), third(data);
        for (ManualServer* server : {&first, &second, &third}) EXPECT_TRUE(server->Ready().contains("web"));
    }
}

TEST_F(ManualStart, FailsIfPortIsTaken) {
    ManualServer first(folder);
    const auto ready = first.Ready();
    for (const auto& [option, service] : {std::pair{"--grpc-port", "backend"}, {"--http-port", "web"}}) {
        const std::string address = ready.at(service);
        ManualServer second(folder, option, address.substr(address.rfind(':') + 1));
        EXPECT_TRUE(second.Ready().empty()) << option;
    }
}

TEST_F(ManualStart, KeepsPermissionsOfExistingFolder) {
    fs::create_directories(folder / "existing");
    chmod((folder / "existing").c_str(), 0755);
    for (const char* name : {"existing", "new"})
        EXPECT_TRUE(ManualServer(folder / name).Ready().contains("web"));
    EXPECT_EQ(ModeOf(folder / "existing"), 0755u);
    EXPECT_EQ(ModeOf(folder / "new"), 0700u);
}

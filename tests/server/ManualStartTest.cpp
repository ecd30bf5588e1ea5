// The server as started from a terminal.
#include <gtest/gtest.h>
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
}  // namespace

TEST_F(ManualStart, FailsIfPortIsTaken) {
    ManualServer first(folder);
    const std::string address = first.Ready().at("backend");
    ManualServer second(folder, "--grpc-port", address.substr(address.rfind(':') + 1));
    EXPECT_TRUE(second.Ready().empty());
}

#pragma once
#include <sys/types.h>

#include <filesystem>
#include <memory>
#include <string>

#include "engine/base/Result.h"

namespace ZantorSDK {
// The backend on the player's own machine. It runs as a child process and ends with this object, or with the
// game, however that ends.
class LocalServer {
public:
    struct Settings {
        std::filesystem::path program;     // brisel-server
        std::filesystem::path dataFolder;  // its own; holds the progress of the players, and its keys
        std::filesystem::path shopTable;   // what can be bought; may be empty
        std::string gameVersion;           // the one that counts as current
        int port = 0;                      // of the backend; 0: any free one
        int webPort = 0;                   // of the app server
    };

    // Returns when the server takes calls, usually after some hundredths of a second.
    static Engine::Result<std::unique_ptr<LocalServer>> Start(const Settings& settings);
    LocalServer(const LocalServer&) = delete;
    ~LocalServer();

    // False after a crash, or when somebody has ended it. Start another one at the same ports then: calls
    // under way are repeated and reach it.
    bool IsRunning();
    int Port() const { return PortOf(_backendAddress); }
    int WebPort() const { return PortOf(_webAddress); }

    const std::string& BackendAddress() const { return _backendAddress; }  // for ZantorClient::Initialize
    const std::string& WebAddress() const { return _webAddress; }          // of the app server
    const std::string& Authority() const { return _authority; }  // for ZantorClient::TrustLocalServer
    bool LacksPlayers() const {
        return _lacksPlayers;
    }  // perhaps: it knew none at its start, or its file was damaged
    pid_t ProcessId() const { return _process; }

    // Signs a receipt of the simulated store, which the backend then accepts.
    std::string Sign(const std::string& text) const;

private:
    LocalServer(std::filesystem::path dataFolder, pid_t process, int input);
    Engine::Result<> ReadAddresses(int output);
    static int PortOf(const std::string& address);

    std::filesystem::path _dataFolder;
    pid_t _process;  // 0 once it has ended
    int _input;      // the server ends when this closes
    std::string _backendAddress;
    std::string _webAddress;
    std::string _authority;
    bool _lacksPlayers = false;
};
}  // namespace ZantorSDK

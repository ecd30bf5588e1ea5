#pragma once
#include <sys/types.h>

#include <filesystem>
#include <memory>
#include <string>

#include "engine/base/Result.h"

namespace ZantorSDK {
// The backend on the player's own machine, as a child process. It ends with this object, or with the game,
// even if the game crashes.
class LocalServer {
public:
    struct Settings {
        std::filesystem::path program;     // brisel-server
        std::filesystem::path dataFolder;  // for the player database and the server's keys
        std::filesystem::path shopTable;   // the products for sale; may be empty
        std::string gameVersion;           // reported as the current version
        int port = 0;                      // of the backend; 0: any free one
        int webPort = 0;                   // of the app server
    };

    // Returns when the server accepts calls, usually after some hundredths of a second.
    static Engine::Result<std::unique_ptr<LocalServer>> Start(const Settings& settings);
    LocalServer(const LocalServer&) = delete;
    ~LocalServer();

    // Returns false if the process has crashed or was ended. Start another server on the same ports then:
    // calls in flight are retried and reach it.
    bool IsRunning();
    int Port() const { return PortOf(_backendAddress); }
    int WebPort() const { return PortOf(_webAddress); }

    const std::string& BackendAddress() const { return _backendAddress; }  // for ZantorClient::Initialize
    const std::string& WebAddress() const { return _webAddress; }          // of the app server
    const std::string& Authority() const { return _authority; }  // for ZantorClient::TrustLocalServer
    pid_t ProcessId() const { return _process; }

    // Signs a receipt of the simulated store, so that the backend accepts it.
    std::string Sign(const std::string& text) const;

private:
    LocalServer(std::filesystem::path dataFolder, pid_t process, int input);
    Engine::Result<> ReadAddresses(int output);
    static int PortOf(const std::string& address);

    std::filesystem::path _dataFolder;
    pid_t _process;  // 0 once it has ended
    int _input;      // the server exits when this closes
    std::string _backendAddress;
    std::string _webAddress;
    std::string _authority;
};
}  // namespace ZantorSDK

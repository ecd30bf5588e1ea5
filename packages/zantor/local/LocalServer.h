#pragma once
#include <sys/types.h>

#include <filesystem>
#include <memory>
#include <string>

#include "engine/base/Result.h"

namespace ZantorSDK {
// Runs the backend and the app server as a child process on the player's machine. It ends with this object,
// or with the game, even if the game crashes.
class LocalServer {
public:
    struct Settings {
        std::filesystem::path program;     // brisel-server
        std::filesystem::path dataFolder;  // for the player database
        std::filesystem::path shopTable;   // the products for sale; may be empty
        std::string gameVersion;           // reported as the current version
    };

    // Returns when the server accepts calls, usually after some hundredths of a second.
    static Engine::Result<std::unique_ptr<LocalServer>> Start(const Settings& settings);
    LocalServer(const LocalServer&) = delete;
    ~LocalServer();

    bool IsRunning();  // false if the process has crashed or was killed

    const std::string& BackendAddress() const { return _backendAddress; }  // for ZantorClient::Initialize
    const std::string& WebAddress() const { return _webAddress; }          // of the app server
    const std::string& Certificate() const { return _certificate; }        // for ZantorClient::SetCertificate
    pid_t ProcessId() const { return _process; }

private:
    LocalServer(pid_t process, int input);
    Engine::Result<> ReadAddresses(int output);

    pid_t _process;  // 0 once it has ended
    int _input;      // the server exits when this closes
    std::string _backendAddress;
    std::string _webAddress;
    std::string _certificate;
};
}  // namespace ZantorSDK

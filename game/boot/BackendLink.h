// Connects the game to its backend: to a remote one if the settings or the app server name it, otherwise to
// the game's own. That is the local server as a child process, or for headless runs the same backend inside
// the program, running on game time.
#pragma once
#include <filesystem>
#include <memory>
#include "engine/base/Result.h"
#include "game/boot/ZantorSaveBackend.h"

namespace ZantorSDK {
class InProcessServer;
class LocalServer;
}  // namespace ZantorSDK

namespace Brisel {
class BackendLink {
public:
    static BackendLink& Instance();
    BackendLink();
    ~BackendLink();

    // Settings of the game's own backend; set them before the first Connect.
    bool isChild = false;          // run as a child process
    std::filesystem::path folder;  // of the database; empty: in memory only

    // Returns the address of the app server. It is part of the local server, which this starts; in headless
    // runs the device replies to its requests.
    std::string StartAppServer();
    // Call at each start and soft restart. Uses the backend in the settings, otherwise the given address,
    // otherwise the game's own. Fails only if that one cannot start because its disk is full or read-only.
    // Throws if the address in the settings is invalid.
    Engine::Result<> Connect(const std::string& address = "");
    // The game's own backend cannot write to its folder, and so cannot reply either.
    bool IsDiskFull() const;
    // Call when the client has signed in again during the game: the player may have made progress on another
    // device.
    static Engine::Task<> Resync();
    void WaitForUploads();  // at the end of the game: runs it for up to 3 s more

    const std::shared_ptr<ZantorSDK::InProcessServer>& Inside() const { return _inside; }
    const std::unique_ptr<ZantorSDK::LocalServer>& Child() const { return _child; }

private:
    void ConnectTo(const std::string& address);
    void InitializeClient(const std::string& address);
    bool ConnectToRemote(const std::string& address);
    Engine::Result<std::string> StartOwnBackend();
    std::string AppServer() const;
    bool StartServer();
    Engine::Task<> WatchServer();  // starts it again if it has crashed
    Engine::Result<> StartInProcess();

    bool _isOwnInUse = false;  // if not, the local server may still run as the app server
    std::unique_ptr<ZantorSDK::LocalServer> _child;
    std::shared_ptr<ZantorSDK::InProcessServer> _inside;
    ZantorSaveBackend _saves;
};
}  // namespace Brisel

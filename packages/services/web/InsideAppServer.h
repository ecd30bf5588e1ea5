// Runs the app server (server/web/AppServer.h) inside the game, for runs without a network. Otherwise it runs
// in the child process of ZantorSDK::LocalServer.
// For a scripted device:
//
//     device.web = InsideAppServer(device, folder);
#pragma once
#include <filesystem>
#include "engine/device/Device.h"
#include "engine/device/Network.h"
#include "server/web/AppServer.h"

namespace VelmorGames {
class InsideAppServer {
public:
    static constexpr const char* ADDRESS = "http://127.0.0.1:1";

    // The folder may hold an app-server.json.
    explicit InsideAppServer(const Engine::Device& device, std::filesystem::path folder = {});
    Engine::WebReply operator()(const Engine::WebRequest& request) const;  // other addresses are unreachable

private:
    ::Server::AppServer _server;
};
}  // namespace VelmorGames

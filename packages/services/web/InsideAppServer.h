// The app server of a run without a network: it answers as the one of the local server does. For a scripted
// device:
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
    Engine::WebAnswer operator()(const Engine::WebRequest& request) const;  // others are not reached

private:
    ::Server::AppServer _answers;
};
}  // namespace VelmorGames

/*
 * Answers web requests within the process: the part of the address after ADDRESS goes to _server,
 * whose status and body become the reply.
 */
#include "packages/services/web/InsideAppServer.h"
#include "engine/device/WallClock.h"

namespace VelmorGames {
using namespace Engine;

// Names no backend, so that the game uses its own.
InsideAppServer::InsideAppServer(const Device& device, std::filesystem::path folder)
    : _server({device.AppVersion(), "", std::move(folder),
               [&device] { return MillisecondsSince1970(device); }}) {}

WebReply InsideAppServer::operator()(const WebRequest& request) const {
    // Indexed by request.method, so the order must match its values.
    constexpr const char* METHODS[] = {"GET", "POST", "PUT"};
    const std::string_view address = request.address;
    // Other addresses get status 0 and an error text.
    if (!address.starts_with(ADDRESS)) return {0, "", "No server"};
    const auto reply =
        _server.Serve(METHODS[request.method], address.substr(std::string_view(ADDRESS).size()));
    return {reply.status, reply.body, ""};
}
}  // namespace VelmorGames

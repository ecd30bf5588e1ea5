// The replies of the publisher's app server: the current game versions, the address of the backend,
// maintenance notices, the publisher's other games, the time, and a few pages for the player. Both the web
// service of the local server and runs without a network use it.
//
// To change the replies, put a file app-server.json into its folder. It is read for each request, and its
// entries replace the defaults:
//
//     { "versions": ["1.0.0", "1.1.0"],
//       "configuration": { "maintenance_aos_live": { "active": true, "enable_play": false,
//                                                    "desc_default": "Back at noon." } },
//       "campaigns": { "storeApps": [ { "name": "Tin Rook", "bundleID": "com.velmor.rook" } ] } }
#pragma once
#include <cstdint>
#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

namespace Server {
class AppServer {
public:
    struct Settings {
        std::string gameVersion;            // reported as the current version
        std::string backendAddress;         // reported as the backend for the game
        std::filesystem::path folder;       // of app-server.json
        std::function<std::int64_t()> now;  // milliseconds since 1970
    };
    struct Response {
        int status = 200;
        std::string type = "application/json";
        std::string body;
    };

    explicit AppServer(Settings settings) : _settings(std::move(settings)) {}
    // The target is a path, possibly with a query. It may begin with several slashes, because the game
    // appends "/" and a path to an address that may end in one. No reply depends on the request's body.
    // Thread-safe.
    Response Serve(std::string_view method, std::string_view target) const;

private:
    std::string Versions() const;
    std::string Configuration() const;
    std::string Campaigns() const;
    std::string Time() const;

    Settings _settings;
};
}  // namespace Server

// What the maker's app server says to the game: which versions are current, where the backend is and whether
// it rests, which other games there are, what time it is, and a few pages for the player to read. The web
// service of the local server passes its requests on to it, and so does a run without a network.
//
// Whoever wants to hear something else puts a file app-server.json into its folder. It is read at each
// request, and what it names takes the place of what is said otherwise:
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
        std::string gameVersion;                                   // the one that counts as current
        std::string backendAddress;                                // where the game is to play
        std::filesystem::path folder;                              // of app-server.json
        std::function<std::int64_t()> now;                         // milliseconds since 1970
        std::function<void(const std::string& report)> keepMatch;  // a tournament has begun or ended
    };
    struct Answer {
        int status = 200;
        std::string type = "application/json";
        std::string body;
    };

    explicit AppServer(Settings settings) : _settings(std::move(settings)) {}
    // The target is the path with its query. It may begin with several slashes: the game appends "/" and a
    // path to an address that may end in one. Can be called on any thread.
    Answer Serve(std::string_view method, std::string_view target, const std::string& body) const;

private:
    std::string Versions() const;
    std::string Configuration() const;
    std::string Campaigns() const;
    std::string Time() const;
    std::string KeepMatch(const std::string& report) const;

    Settings _settings;
};
}  // namespace Server

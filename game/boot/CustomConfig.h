// The game's configuration from the app server: the backend for each game version, and maintenance notices.
#pragma once
#include "packages/services/web/RemoteConfig.h"

namespace Brisel {
struct GameServerIp {
    std::string version;  // of the game
    std::string ip;       // address of the backend: scheme://host:port
};
BOOST_DESCRIBE_STRUCT(GameServerIp, (), (version, ip))

struct Maintenance {
    bool active = false;
    bool enable_play = false;  // the player may close the notice and play
    std::string desc_default, desc_kr;
};
BOOST_DESCRIBE_STRUCT(Maintenance, (), (active, enable_play, desc_default, desc_kr))

// Field names are those of the JSON. There is a notice for players and one for developers.
struct CustomConfig : VelmorGames::Server::RemoteConfig::BaseJsonData {
    std::string default_live_server_ip;  // for versions that are not listed
    std::vector<GameServerIp> game_servers_aos;
    std::optional<Maintenance> maintenance_aos_live, maintenance_aos_dev;

    std::string GetGameServerIp(const std::string& version) const {
        for (const GameServerIp& server : game_servers_aos)
            if (server.version == version) return server.ip.empty() ? default_live_server_ip : server.ip;
        return default_live_server_ip;
    }
    const std::optional<Maintenance>& GetMaintenance(bool isDev) const {
        return isDev ? maintenance_aos_dev : maintenance_aos_live;
    }
};
BOOST_DESCRIBE_STRUCT(CustomConfig, (VelmorGames::Server::RemoteConfig::BaseJsonData),
                      (default_live_server_ip, game_servers_aos, maintenance_aos_live, maintenance_aos_dev))
}  // namespace Brisel

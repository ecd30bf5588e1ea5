// The configuration that the app server has for all games of the publisher.
#pragma once
#include "packages/services/web/RemoteConfig.h"

namespace Brisel::Helper {
class VelmorRemoteConfigHelper {
public:
    using BaseJsonData = VelmorGames::Server::RemoteConfig::BaseJsonData;
    // Returns nullopt without a network.
    static Engine::Task<std::optional<BaseJsonData>> RequestAsync() {
        if (Engine::App().device.Reachability() == Engine::Reachability::None) co_return std::nullopt;
        co_return co_await VelmorGames::Server::RemoteConfig::RequestAsync<BaseJsonData>();
    }
};
}  // namespace Brisel::Helper

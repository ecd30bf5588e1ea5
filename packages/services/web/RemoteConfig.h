// Loads the game's configuration from the app server into a record of the caller's choice:
//
//     const std::optional<CustomConfig> config = co_await RemoteConfig::RequestAsync<CustomConfig>();
#pragma once
#include <boost/describe.hpp>
#include <functional>
#include <optional>
#include <stdexcept>
#include "engine/base/Json.h"
#include "engine/core/Application.h"

namespace VelmorGames::Server {
class RemoteConfig {
public:
    struct BaseJsonData {
        int ad_interstitial_cooltime = 0;  // minutes
        bool show_more_game_head_to_head = true;
    };

    // Sends one request. Returns nullopt if the server has no configuration; throws if it cannot be reached
    // or its reply cannot be parsed.
    template <class T>
    static Engine::Task<std::optional<T>> RequestAsync() {
        const std::string text = co_await RequestTextAsync();
        if (text.empty()) co_return std::nullopt;
        T record;
        if (const auto read = Engine::FromJson(text, record); !read) throw std::runtime_error(read.Why());
        co_return record;
    }
    // The same with a callback; unused in Brisel. A failure is logged, and passes nullopt.
    template <class T>
    static void Request(std::function<void(const std::optional<T>&)> callback = {}) {
        Engine::App().Run([callback]() -> Engine::Task<> {
            std::optional<T> record;
            try {
                record = co_await RequestAsync<T>();
            } catch (const std::exception& failure) {
                Engine::App().WriteLog(Engine::LogChannel::Plain, failure.what());
            }
            if (callback) callback(record);
        });
    }

private:
    static Engine::Task<std::string> RequestTextAsync();
};
BOOST_DESCRIBE_STRUCT(RemoteConfig::BaseJsonData, (), (ad_interstitial_cooltime, show_more_game_head_to_head))
}  // namespace VelmorGames::Server

// The configuration that the app server keeps for this game, read into a record of the caller's choice:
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

    // One request. No record when the server has none; a failure when it cannot be reached or understood.
    template <class T>
    static Engine::Task<std::optional<T>> RequestAsync() {
        const std::string text = co_await RequestTextAsync();
        if (text.empty()) co_return std::nullopt;
        T record;
        if (const auto read = Engine::FromJson(text, record); !read) throw std::runtime_error(read.Why());
        co_return record;
    }
    // The same for whoever prefers a callback; a failure is logged and gives no record.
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

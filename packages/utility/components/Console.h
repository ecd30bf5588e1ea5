// Keeps the latest lines of the log for a window in the game, which the back-quote key opens and closes.
#pragma once
#include <deque>
#include "engine/core/Application.h"

namespace VelmorGames::Utility {
class Console : public Engine::Component {
public:
    struct Log {
        std::string message;
        Engine::LogChannel type;
        Engine::Color Color() const;  // errors red, warnings yellow
    };

    std::string toggleKey = "`";
    int logMax = 200;
    bool show = false;
    bool collapse = false;  // equal lines in a row are seen once

    const std::deque<Log>& Logs() const { return logs; }
    std::vector<Log> ConsoleWindow() const;  // what the window lists, oldest first
    void Clear() { logs.clear(); }
    void Close() { show = false; }
    void HandleLog(std::string_view message, Engine::LogChannel type);

    void OnEnable() override;
    void OnFrame() override;
    void OnDisable() override { _listening.Dispose(); }

private:
    std::deque<Log> logs;
    Engine::Subscription _listening;

    BOOST_DESCRIBE_CLASS(Console, (Engine::Component), (toggleKey, logMax, show, collapse), (), ())
};
}  // namespace VelmorGames::Utility

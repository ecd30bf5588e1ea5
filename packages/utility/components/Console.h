// A log window for developers in the running game. The back-quote key opens and closes it. It shows the
// latest lines: warnings in yellow, errors in red with their stack trace.
#pragma once
#include <array>
#include <deque>
#include "engine/core/Reactive.h"
#include "engine/ui/controls/ListView.h"
#include "engine/ui/controls/Toggle.h"

namespace VelmorGames::Utility {
class Console : public Engine::Component, public Engine::ListSource {
public:
    enum class LogType { Error, Assert, Warning, Log, Exception };
    struct Log {
        std::string message, stackTrace;
        LogType type;
        bool IsFailure() const { return type == LogType::Error || type == LogType::Exception; }
        Engine::Color Color() const { return logTypeColors[static_cast<std::size_t>(type)]; }
    };

    static constexpr Engine::Color RED{1, 0, 0, 1}, WHITE, YELLOW{1, 235 / 255.0f, 4 / 255.0f, 1};
    static constexpr std::array logTypeColors{RED, WHITE, YELLOW, WHITE, RED};

    std::string toggleKey = "`";
    int logMax = 200;
    bool show = false;
    bool collapse = false;  // shows consecutive equal lines once

    void OnCreate() override;
    void OnEnable() override;
    void OnFrame() override;
    void OnDisable() override { _logSubscription.Dispose(); }

    const std::deque<Log>& Logs() const { return logs; }
    void HandleLog(std::string message, std::string stackTrace, LogType type);
    void ConsoleWindow();  // refreshes the list; keeps following if it was scrolled to the end

    void OnClick_Clear();
    void OnClick_Collapse();
    void OnClick_Close() { show = false; }

    int GetNumberOfCells(Engine::ListView& list) override;
    float GetCellViewSize(Engine::ListView& list, int dataIndex) override;
    Engine::CellView& GetCellView(Engine::ListView& list, int dataIndex, int cellIndex) override;

private:
    void Write(Engine::SceneObject& cell, int dataIndex) const;

    std::deque<Log> logs;
    std::vector<Log> _listed;
    bool _isUpToDate = false;  // the window shows all lines
    Engine::Subscription _logSubscription;
    Engine::Ref<Engine::SceneObject> window;
    Engine::Ref<Engine::ListView> list;
    Engine::Ref<Engine::CellView> line;
    Engine::Ref<Engine::Toggle> collapseToggle;

    BOOST_DESCRIBE_CLASS(Console, (Engine::Component),
                         (toggleKey, logMax, show, collapse, OnClick_Clear, OnClick_Collapse, OnClick_Close),
                         (), (window, list, line, collapseToggle))
};
}  // namespace VelmorGames::Utility

namespace VelmorGames::Logging {
using Utility::Console;
}

#include "packages/utility/components/Console.h"
#include "engine/templates/ComponentType.h"
#include "packages/utility/KeyPresses.h"

namespace VelmorGames::Utility {
using namespace Engine;
ENGINE_COMPONENT(Console)

Engine::Color Console::Log::Color() const {
    if (type == LogChannel::Error) return {1, 0, 0, 1};
    if (type == LogChannel::Warning) return {1, 235 / 255.0f, 4 / 255.0f, 1};
    return {};
}

void Console::OnEnable() {
    App().Get<KeyPresses>();
    _listening = App().onLog.Subscribe(
        *this, [this](LogChannel type, std::string_view message) { HandleLog(message, type); });
}

void Console::OnFrame() {
    if (App().Get<KeyPresses>().IsPressed(toggleKey)) show = !show;
}

void Console::HandleLog(std::string_view message, LogChannel type) {
    logs.push_back({std::string(message), type});
    while (std::ssize(logs) > logMax) logs.pop_front();
}

std::vector<Console::Log> Console::ConsoleWindow() const {
    std::vector<Log> lines;
    for (std::size_t i = 0; i < logs.size(); ++i)
        if (!collapse || i == 0 || logs[i].message != logs[i - 1].message) lines.push_back(logs[i]);
    return lines;
}
}  // namespace VelmorGames::Utility

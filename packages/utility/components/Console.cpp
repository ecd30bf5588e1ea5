#include "packages/utility/components/Console.h"
#include <boost/stacktrace.hpp>
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "packages/utility/KeyPresses.h"

namespace VelmorGames::Utility {
using namespace Engine;
ENGINE_COMPONENT(Console)

void Console::OnCreate() { App().Get<KeyPresses>(); }

void Console::OnEnable() {
    _logSubscription = App().onLog.Subscribe(*this, [this](LogChannel channel, std::string_view message) {
        const bool isError = channel == LogChannel::Error;
        HandleLog(std::string(message), isError ? to_string(boost::stacktrace::stacktrace()) : "",
                  isError && std::current_exception() ? LogType::Exception
                  : isError                           ? LogType::Error
                  : channel == LogChannel::Warning    ? LogType::Warning
                                                      : LogType::Log);
    });
}

void Console::OnFrame() {
    if (App().Get<KeyPresses>().IsPressed(toggleKey)) show = !show;
    window->SetActive(show);
    if (show && !_isUpToDate) ConsoleWindow();
}
}  // namespace VelmorGames::Utility

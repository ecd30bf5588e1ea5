/*
 * Collects the application's log messages and shows them in a list that a key toggles. HandleLog
 * stores each message and clears _isUpToDate; OnFrame calls ConsoleWindow only while the window is
 * shown and that flag is unset. The list then asks this object, as its source, for the number,
 * height and content of cells, all taken from _listed, a copy of logs without the collapsed
 * repeats.
 */
#include "packages/utility/components/Console.h"
#include <boost/stacktrace.hpp>
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "packages/utility/KeyPresses.h"

namespace VelmorGames::Utility {
using namespace Engine;
ENGINE_COMPONENT(Console)

void Console::OnCreate() { App().Get<KeyPresses>(); }

void Console::OnEnable() {
    _logSubscription = App().onLog.Subscribe(*this, [this](LogChannel channel, std::string_view message) {
        const bool isError = channel == LogChannel::Error;
        // The stack is captured for errors only. current_exception is set only while an exception
        // is being handled, so an error logged inside a catch block becomes Exception, any other
        // Error.
        HandleLog(std::string(message), isError ? to_string(boost::stacktrace::stacktrace()) : "",
                  isError && std::current_exception() ? LogType::Exception
                  : isError                           ? LogType::Error
                  : channel == LogChannel::Warning    ? LogType::Warning
                                                      : LogType::Log);
    });
}

void Console::OnFrame() {
    if (App().Get<KeyPresses>().IsPressed(toggleKey)) show = !show;
    // Applied every frame, so OnClick_Close only has to clear show.
    window->SetActive(show);
    if (show && !_isUpToDate) ConsoleWindow();
}

void Console::HandleLog(std::string message, std::string stackTrace, LogType type) {
    logs.push_back({std::move(message), std::move(stackTrace), type});
    while (std::ssize(logs) > logMax) logs.pop_front();
    _isUpToDate = false;
}

// ---- the window

void Console::ConsoleWindow() {
    _listed.clear();
    // Compares with the line before in logs, by message alone: A, A, B, A is listed as A, B, A.
    for (std::size_t i = 0; i < logs.size(); ++i)
        if (!collapse || i == 0 || logs[i].message != logs[i - 1].message) _listed.push_back(logs[i]);
    collapseToggle->SetOn(collapse);
    // Must be read before the reload, since new lines change the longest offset and a list that
    // was at its end would no longer seem so.
    const bool wasAtEnd = list->Offset() >= list->LongestOffset();
    list->SetSource(*this);
    list->Reload(list->Offset());
    if (wasAtEnd) list->ScrollTo(list->LongestOffset());
    _isUpToDate = true;
}

void Console::OnClick_Clear() {
    logs.clear();
    // _listed keeps the old lines until ConsoleWindow next runs.
    _isUpToDate = false;
}

void Console::OnClick_Collapse() {
    collapse = collapseToggle->IsToggledOn();
    _isUpToDate = false;
}

int Console::GetNumberOfCells(ListView&) { return static_cast<int>(_listed.size()); }

float Console::GetCellViewSize(ListView&, int dataIndex) {
    // Writes the entry into the template line itself to measure it at that line's width, so a long
    // message or a stack trace gets a taller cell.
    Write(line->Owner(), dataIndex);
    return line->Owner().Need<Text>().PreferredSize(line->GetTransform().Size().x).y;
}

CellView& Console::GetCellView(ListView&, int dataIndex, int) {
    CellView& cell = list->TakeCell(*line);
    Write(cell.Owner(), dataIndex);
    return cell;
}

void Console::Write(SceneObject& cell, int dataIndex) const {
    const Log& log = _listed[static_cast<std::size_t>(dataIndex)];
    Text& text = cell.Need<Text>();
    text.color = log.Color();
    text.SetText(log.IsFailure() && !log.stackTrace.empty() ? log.message + "\n" + log.stackTrace
                                                            : log.message);
}
}  // namespace VelmorGames::Utility

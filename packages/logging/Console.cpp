/*
 * Keeps a limited history of log lines and shows it in a list that can merge repeats. New lines
 * and the buttons only change the state and clear _isUpToDate; ConsoleWindow then rebuilds _listed
 * and sets the flag again. The list asks back for the count, heights and cells, which all go by
 * _listed, so its indices stay in range while logs grows or shrinks.
 */
#include "packages/logging/Console.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"

namespace VelmorGames::Logging {
using namespace Engine;
using LoggingConsole = Console;  // name in templates; Console is the class in packages/utility
ENGINE_COMPONENT(LoggingConsole)

void Console::HandleLog(std::string message, std::string stackTrace, LogType type) {
    logs.push_back({std::move(message), std::move(stackTrace), type});
    while (std::ssize(logs) > logMax) logs.pop_front();
    _isUpToDate = false;
}

// ---- the window

void Console::ConsoleWindow() {
    _listed.clear();
    // Collapsing compares a line only with the one directly before it: A, A, B, A is listed as A,
    // B, A.
    for (std::size_t i = 0; i < logs.size(); ++i)
        if (!collapse || i == 0 || logs[i].message != logs[i - 1].message) _listed.push_back(logs[i]);
    collapseToggle->SetOn(collapse);
    // Must be read before the reload changes the length. A view at the end follows new lines, and
    // one scrolled up keeps its offset.
    const bool wasAtEnd = list->Offset() >= list->LongestOffset();
    list->SetSource(*this);
    list->Reload(list->Offset());
    if (wasAtEnd) list->ScrollTo(list->LongestOffset());
    _isUpToDate = true;
}

void Console::OnClick_Clear() {
    logs.clear();
    _isUpToDate = false;
}

void Console::OnClick_Collapse() {
    collapse = collapseToggle->IsToggledOn();
    _isUpToDate = false;
}

int Console::GetNumberOfCells(ListView&) { return static_cast<int>(_listed.size()); }

// Measures by writing the entry into the template line, so the height fits the same text that
// GetCellView writes.
float Console::GetCellViewSize(ListView&, int dataIndex) {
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
}  // namespace VelmorGames::Logging

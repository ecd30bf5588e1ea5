/*
 * Runs named errands until they report that they are over. Start launches Begin, which lets the
 * frame end and tries the errand once; Try then erases it or lists it in _unanswered, which a
 * single Repeat loop works through after growing pauses. Kept is separate and waits for the disk.
 */
#include "game/player/saves/Delivery.h"
#include "engine/core/Application.h"
#include "packages/logging/Log.h"

namespace Brisel {
using Engine::Task;

Engine::Preferences& Delivery::Disk() { return Engine::App().device.Preferences(); }

Task<bool> Delivery::Kept() {
    Disk().Hurry();
    const long changes = Disk().Changes();
    co_await Engine::WaitUntil([changes] { return Disk().Tried() >= changes; });
    const bool isKept = Disk().Kept() >= changes;
    if (!std::exchange(_isDiskFull, !isKept) && !isKept && onFullDisk) onFullDisk();
    co_return isKept;
}

void Delivery::Start(const std::string& name, Errand errand) {
    if (_backend && _errands.try_emplace(name, std::move(errand)).second) Begin(name).Forget();
}

void Delivery::Stop() {
    EndTasks();
    if (_backend) _backend->GiveUpChanges();
    _errands.clear();
    _unanswered.clear();
    _repeating.reset();
}

Task<> Delivery::Begin(std::string name) {
    co_await Engine::NextFrame();  // includes later changes of this frame
    co_await Try(name);
    if (!_unanswered.empty() && (!_repeating || _repeating->IsDone())) _repeating = Repeat();
}

Task<> Delivery::Try(std::string name) {
    bool isOver = false;
    try {
        // An exception leaves isOver false, so the errand is tried again like one without an
        // answer.
        isOver = co_await _errands.at(name)();
    } catch (const std::exception& fault) {
        Log::Error("Delivery", name + ": " + fault.what());
    }
    if (isOver)
        _errands.erase(name);
    else
        _unanswered.push_back(name);
}

Task<> Delivery::Repeat() {
    constexpr double FIRST_PAUSE = 1, LONGEST_PAUSE = 30;  // seconds
    for (double pause = FIRST_PAUSE; !_unanswered.empty(); pause = std::min(pause * 2, LONGEST_PAUSE)) {
        co_await Engine::Delay(pause, Engine::Clock::Real);
        // The list is emptied first because Try appends to it: what fails again waits for the next
        // pause.
        for (const std::string& name : std::exchange(_unanswered, {})) co_await Try(name);
    }
}
}  // namespace Brisel

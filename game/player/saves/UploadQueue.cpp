#include "game/player/saves/UploadQueue.h"
#include "engine/core/Application.h"
#include "packages/logging/Log.h"

namespace Brisel {
using Engine::Task;

Engine::Preferences& UploadQueue::Disk() { return Engine::App().device.Preferences(); }

Task<bool> UploadQueue::FlushToDisk() {
    Disk().FlushAtFrameEnd();
    const long changes = Disk().LastChange();
    co_await Engine::WaitUntil([changes] { return Disk().LastAttemptedChange() >= changes; });
    const bool isWritten = Disk().LastSavedChange() >= changes;
    if (!std::exchange(_isDiskFull, !isWritten) && !isWritten && onFullDisk) onFullDisk();
    co_return isWritten;
}

void UploadQueue::StartUpload(const std::string& name, UploadTask task) {
    if (_backend && _uploads.try_emplace(name, std::move(task)).second) RunUpload(name).Forget();
}

void UploadQueue::StopUploads() {
    EndTasks();
    if (_backend) _backend->CancelChanges();
    _uploads.clear();
    _failed.clear();
    _retrying.reset();
}

Task<> UploadQueue::RunUpload(std::string name) {
    co_await Engine::NextFrame();  // includes later changes of this frame
    co_await TryUpload(name);
    if (!_failed.empty() && (!_retrying || _retrying->IsDone())) _retrying = RetryFailed();
}

Task<> UploadQueue::TryUpload(std::string name) {
    bool isDone = false;
    try {
        isDone = co_await _uploads.at(name)();
    } catch (const std::exception& fault) {
        Log::Error("UploadQueue", name + ": " + fault.what());
    }
    if (isDone)
        _uploads.erase(name);
    else
        _failed.push_back(name);
}

Task<> UploadQueue::RetryFailed() {
    constexpr double FIRST_DELAY = 1, MAX_DELAY = 30;  // seconds
    for (double delay = FIRST_DELAY; !_failed.empty(); delay = std::min(delay * 2, MAX_DELAY)) {
        co_await Engine::Delay(delay, Engine::Clock::Real);
        for (const std::string& name : std::exchange(_failed, {})) co_await TryUpload(name);
    }
}
}  // namespace Brisel

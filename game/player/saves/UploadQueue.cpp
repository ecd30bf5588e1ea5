/*
 * Runs one retrying upload per name and puts a revision in front of the requests. MarkProgress
 * stores a new revision, PrepareRequest flushes the preferences and sends that revision, and the
 * last upload to finish removes it. IsOutdated compares the backend's revision with the ids stored
 * under KNOWN. Pause makes PrepareRequest return false, so tasks that await it stay in their retry
 * loop until Continue.
 */
#include "game/player/saves/UploadQueue.h"
#include "engine/base/Crypto.h"
#include "engine/core/Application.h"
#include "packages/logging/Log.h"

namespace Brisel {
using Engine::Task;

Engine::Preferences& UploadQueue::Disk() { return Engine::App().device.Preferences(); }

Task<bool> UploadQueue::FlushToDisk() {
    Disk().FlushAtFrameEnd();
    const long changes = Disk().LastChange();
    // Waits for a write attempt that covers the changes counted above; later changes do not
    // prolong the wait.
    co_await Engine::WaitUntil([changes] { return Disk().LastAttemptedChange() >= changes; });
    const bool isWritten = Disk().LastSavedChange() >= changes;
    if (isWritten) _isDiskFull = false;
    if (!isWritten && onFullDisk && !std::exchange(_isDiskFull, true)) onFullDisk();
    co_return isWritten;
}

// ---- uploads

void UploadQueue::Start(const std::string& name, UploadTask task) {
    if (backend && _uploads.insert(name).second) Upload(name, std::move(task)).Forget();
}

Task<> UploadQueue::Upload(std::string name, UploadTask task) {
    constexpr double FIRST_DELAY = 1, MAX_DELAY = 30;  // seconds
    co_await Engine::NextFrame();                      // includes later changes of this frame
    for (double delay = FIRST_DELAY;; delay = std::min(delay * 2, MAX_DELAY)) {
        try {
            if (co_await task()) break;
        } catch (const std::exception& fault) {
            Log::Error("UploadQueue", name + ": " + fault.what());
        }
        co_await Engine::Delay(delay, Engine::Clock::Real);
    }
    _uploads.erase(name);
    if (_uploads.empty()) Disk().DeleteKey(Key(REVISION));
}

void UploadQueue::Pause() {
    if (backend) backend->CancelChanges();
    _isPaused = true;
}

void UploadQueue::Stop() {
    EndTasks();
    Pause();
    // Ended uploads no longer erase their own names, and a name left here would make Start ignore
    // a new task.
    _uploads.clear();
}

// ---- the revision

namespace {
constexpr auto KNOWN = "KnownRevisions";
constexpr std::size_t MAX_KNOWN = 320;  // characters: the last ten ids, since replies may have been lost
}  // namespace

void UploadQueue::MarkProgress() {
    if (backend && !Disk().HasKey(Key(REVISION))) RenewRevision();
}

void UploadQueue::RenewRevision() {
    const std::string revision = Engine::NewSecureId(), known = Disk().GetString(Key(KNOWN));
    Disk().SetString(Key(REVISION), revision);
    // The newest id comes first, so the cut drops the oldest.
    Disk().SetString(Key(KNOWN), (revision + known).substr(0, MAX_KNOWN));
}

Task<bool> UploadQueue::PrepareRequest() {
    // If no revision is pending, the default equals _uploadedRevision, and the request may go
    // ahead after the flush.
    const std::string revision = Disk().GetString(Key(REVISION), _uploadedRevision);
    if (!co_await FlushToDisk() || _isPaused) co_return false;
    if (revision == _uploadedRevision) co_return true;
    // Requests that arrive while the revision is on its way wait for the same task instead of
    // sending it again.
    if (!_uploadingRevision || _uploadingRevision->IsDone()) _uploadingRevision = UploadRevision(revision);
    co_return co_await *_uploadingRevision && !_isPaused;
}

Task<bool> UploadQueue::UploadRevision(std::string revision) {
    if (co_await backend->SaveStorage(REVISION, revision) == SaveBackend::NO_REPLY) co_return false;
    _uploadedRevision = revision;
    co_return true;
}

Task<std::optional<bool>> UploadQueue::IsOutdated() {
    const SaveBackend::Slot slot = co_await backend->LoadStorage(REVISION);
    if (!slot.isLoaded) co_return std::nullopt;
    // Without a stored list, the backend's id counts as known, so a new device is not outdated. An
    // empty slot is known too, since find locates an empty string at 0.
    const std::string revision = slot.data.value_or(""), known = Disk().GetString(Key(KNOWN), revision);
    const bool isKnown = known.find(revision) != known.npos;
    Disk().SetString(Key(KNOWN), isKnown ? known : revision);
    _uploadedRevision = revision;
    co_return !isKnown;
}

// Another device may have loaded the former revision before all of its changes were uploaded.
void UploadQueue::Continue() {
    if (!_uploadedRevision.empty() && Disk().GetString(Key(REVISION)) == _uploadedRevision) RenewRevision();
    _isPaused = false;
}
}  // namespace Brisel

// Uploads pending changes in the background. Uploads are independent, so a failing one does not block the
// others. It is retried after 1, 2, 4 … 30 s.
//
// The revision shows whether the player has made progress on another device. It is a random id in a slot of
// its own. A device replaces it before it uploads progress, and remembers the ids that it has loaded or
// created. Any other id comes from another device.
#pragma once
#include <functional>
#include <optional>
#include <set>
#include "engine/device/Preferences.h"
#include "game/player/saves/SaveBackend.h"

namespace Brisel {
class UploadQueue : public Engine::TaskOwner {
public:
    // Completes when nothing of its kind is pending; false if it must be retried.
    using UploadTask = std::function<Engine::Task<bool>()>;
    static constexpr auto REVISION = "Revision";  // pending while changes with progress are

    SaveBackend* backend = nullptr;    // null: changes are neither stored nor sent
    std::string player;                // owner of the pending changes; empty: the next to sign in
    std::function<void()> onFullDisk;  // called when a write fails, and not again until one has succeeded

    static Engine::Preferences& Disk();
    // Preference that stores a pending change. It contains the player's id, so the change survives a logout.
    std::string Key(const std::string& name) const { return "Unsent" + name + player; }

    void Start(const std::string& name, UploadTask task);  // does nothing if it is already running
    bool IsUploading() const { return !_uploads.empty(); }
    // Completes when all changes made so far are on disk; false if the disk is full or read-only.
    Engine::Task<bool> FlushToDisk();
    // Await before each request that changes the save. Writes all changes to disk, and uploads the revision
    // if it is new. Returns false if the request must be retried later.
    Engine::Task<bool> PrepareRequest();
    void MarkProgress();  // call when the player buys, wins or spends something

    // Whether the player has made progress on another device; nullopt if the backend did not reply.
    Engine::Task<std::optional<bool>> IsOutdated();
    void Pause();  // until Continue, uploads wait for a retry
    void Continue();
    void Stop();  // ends all uploads, and pauses

private:
    Engine::Task<> Upload(std::string name, UploadTask task);
    Engine::Task<bool> UploadRevision(std::string revision);
    void RenewRevision();

    std::set<std::string> _uploads;  // running or waiting for a retry
    std::string _uploadedRevision;
    std::optional<Engine::Task<bool>> _uploadingRevision;  // shared by all requests that wait for it
    bool _isPaused = false, _isDiskFull = false;
};
}  // namespace Brisel

// Uploads pending changes in the background. Uploads are independent, so a failing one does not block the
// others. Failed ones share a back-off of 1, 2, 4 … 30 s and are then retried one after another, to spare a
// bad connection.
#pragma once
#include <functional>
#include <map>
#include <optional>
#include "engine/device/Preferences.h"
#include "game/player/saves/SaveBackend.h"

namespace Brisel {
class UploadQueue : public Engine::TaskOwner {
public:
    virtual ~UploadQueue() = default;
    bool IsUploading() const { return !_uploads.empty(); }
    // Completes when all changes made so far are on disk; false if the disk is full or read-only. Await this
    // before an irreversible action outside the game.
    Engine::Task<bool> FlushToDisk();
    // Called when a write fails, and not again until one has succeeded.
    std::function<void()> onFullDisk;

protected:
    // Completes when nothing of its kind is pending; false if it must be retried.
    using UploadTask = std::function<Engine::Task<bool>()>;
    void StartUpload(const std::string& name, UploadTask task);  // does nothing if it is already running
    void StopUploads();
    // Call when the player makes progress: buys, wins, learns or spends something. It stamps a new revision,
    // since the sections alone do not show it: spending changes none, and the same action on two devices
    // gives equal texts.
    virtual void StampRevision() = 0;

    static Engine::Preferences& Disk();
    // Preference that stores a pending change. It contains the player's id, so the change survives a logout.
    static std::string KeyOf(const std::string& name, const std::string& playerId) {
        return "Unsent" + name + playerId;
    }
    std::string Key(const std::string& name) const { return KeyOf(name, _player); }

    SaveBackend* _backend = nullptr;
    std::string _player;  // owner of the pending changes; empty: the next to sign in

private:
    Engine::Task<> RunUpload(std::string name);
    Engine::Task<> TryUpload(std::string name);
    Engine::Task<> RetryFailed();

    std::map<std::string, UploadTask> _uploads;  // running or waiting for a retry
    std::vector<std::string> _failed;            // names of those to retry
    std::optional<Engine::Task<>> _retrying;
    bool _isDiskFull = false;
};
}  // namespace Brisel

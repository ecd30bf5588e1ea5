// Saves and loads the sections of the player's progress, each in a slot of the backend, and the copy of the
// stage data that other players see in the profile. Only the newest text of a section is pending.
#pragma once
#include <boost/describe.hpp>
#include <set>
#include "game/player/saves/UploadQueue.h"

namespace Brisel {
BOOST_DEFINE_ENUM_CLASS(ServerStorageId, StageData, PlayerData, GrowthData, TodayTimeStampData, ShopAdData,
                        PurchaseData, AttendancePassData, HeroData, HeroEquipmentData, StageEquipmentData,
                        LastPlayTimeData, SelectableStageEquipmentListData, GiftBoxData, TutorialData)

// What a changed section means for another device that has pending changes.
enum class SectionKind {
    PROGRESS,   // the player has made progress here: the other device drops its pending changes
    TUTORIAL,   // starts by itself, so it does not count as progress: the pending version wins
    AUTOMATIC,  // updated without any player action: the backend's version wins
};
SectionKind KindOf(const std::string& slot);

class SaveSections : public virtual UploadQueue {
public:
    // Call when the models are reset. A section can be saved again only after it has been loaded, so that
    // defaults never overwrite a save.
    void RequireReload();
    bool AreLoaded() const { return _unloaded.empty(); }
    bool IsPending(ServerStorageId slot) const;  // not confirmed by the backend yet
    // Takes effect at once; the upload runs in the background.
    void SaveStorageAsync(ServerStorageId slot, std::string data);
    // Returns the pending text if there is one, otherwise the backend's.
    Engine::Task<SaveBackend::Slot> LoadStorageAsync(ServerStorageId slot);
    void SaveStageData(std::string value, bool isSaveExtraData);
    Engine::Task<> UpdateExtraAsync(std::string extra);  // of the profile

protected:
    static constexpr auto DIGESTS = "Digests";
    void StampRevision() override;
    void LoadDigests();
    std::vector<std::string> PendingSections() const;
    void UploadSections();  // uploads pending ones
    // Whether the player has made progress on another device; nullopt if the backend did not reply.
    Engine::Task<std::optional<bool>> HasProgressElsewhere();

private:
    void SaveDigests() const;
    void AddPending(const std::string& name, std::string text);
    Engine::Task<bool> Upload(std::string name);
    Engine::Task<SaveBackend::Outcome> UploadExtra(std::string extra);

    std::map<std::string, std::string> _newest;  // text of each section, as last loaded or saved
    std::set<std::string> _unloaded;             // not loaded since the models were reset
    // For each section, the digests of all texts from this device that the backend may hold: the last
    // confirmed one, and those sent since. Any other text comes from another device. The revision stamp does
    // not replace them: it shows that there was progress, but not in which section.
    std::map<std::string, std::vector<std::string>> _digests;
};
}  // namespace Brisel

// The sections of the player's progress, each with a slot of the backend, and the copy of the stage that his profile
// shows to others. Of each the newest text waits.
#pragma once
#include <boost/describe.hpp>
#include <set>
#include "game/player/saves/Delivery.h"

namespace Brisel {
BOOST_DEFINE_ENUM_CLASS(ServerStorageId, StageData, PlayerData, GrowthData, TodayTimeStampData, ShopAdData,
                        PurchaseData, AttendancePassData, HeroData, HeroEquipmentData, StageEquipmentData,
                        LastPlayTimeData, SelectableStageEquipmentListData, GiftBoxData, TutorialData)

// What a changed section means to another device that still has changes to send.
enum class SectionKind {
    PROGRESS,   // the player has gone on here, so the pending changes of the other device are dropped
    LESSON,     // begins by itself: both devices keep theirs
    AUTOMATIC,  // written without an action of the player: the text on the backend wins
};
SectionKind KindOf(const std::string& slot);

class SaveSections : public virtual Delivery {
public:
    // The models are emptied: what they hold is nobody's, and each section is saved again once it has been loaded.
    void HoldSections();
    bool AreLoaded() const { return _unloaded.empty(); }
    bool IsWaiting(ServerStorageId slot) const;  // the backend does not have the newest text yet
    // Here at once, on its way later: nobody has to wait for it.
    void SaveStorageAsync(ServerStorageId slot, std::string data);
    // The newest text, whether the backend has it already or not.
    Engine::Task<SaveBackend::Slot> LoadStorageAsync(ServerStorageId slot);
    void SaveStageData(std::string value, bool isSaveExtraData);
    Engine::Task<> UpdateExtraAsync(std::string extra);  // of the profile

protected:
    static constexpr auto DIGESTS = "Digests";
    void Sign() override;
    void LoadDigests();
    std::vector<std::string> WaitingSections() const;
    void SendSections();  // those that wait
    void PackSections();  // the backend has none of them: all that is loaded waits
    // He has bought, won, learned or spent something there since; nothing if the backend does not answer.
    Engine::Task<std::optional<bool>> HasGoneOnElsewhere();

private:
    void KeepDigests() const;
    void Wait(const std::string& name, std::string text);
    Engine::Task<bool> Send(std::string name);
    Engine::Task<SaveBackend::Outcome> SendExtra(std::string extra);

    std::map<std::string, std::string> _newest;  // text of each, as it was loaded or saved
    std::set<std::string> _unloaded;             // since the models were emptied
    // Of each section, digests of the texts that the backend may have: the one it is known to have, and those
    // sent since. Any other is of another device. Two devices can write the same text; the Signature tells these apart,
    // but it does not tell which section has changed. So both are needed.
    std::map<std::string, std::vector<std::string>> _digests;
};
}  // namespace Brisel

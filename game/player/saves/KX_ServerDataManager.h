// The bridge between the player's state and the backend: save sections go into their slots, money into the
// inventory. Whatever is changed here is a preference of the device until the backend has confirmed it. So
// the end of the frame keeps it, together with all else that the frame has changed, and only then is it
// sent: what the disk does not take, the backend does not get, or a player who is killed would find the
// older state of his device beside the newer one of the backend, and be paid twice. What the end of the
// program, a soft restart or a bad line has left goes out again after the next sign-in.
//
// Changes of money go out one request at a time, and one without an answer goes out again under the same
// id: each counts exactly once. What has not been sent yet joins: of a section the newest text waits, of
// an item the sum.
#pragma once
#include <boost/describe.hpp>
#include <map>
#include <set>
#include "engine/core/Reactive.h"
#include "game/player/saves/SaveBackend.h"
#include "game/player/saves/ServerItemId.h"
#include "packages/utility/KX_Singleton.h"

namespace Brisel {
BOOST_DEFINE_ENUM_CLASS(ServerStorageId, StageData, PlayerData, GrowthData, TodayTimeStampData, ShopAdData,
                        PurchaseData, AttendancePassData, HeroData, HeroEquipmentData, StageEquipmentData,
                        LastPlayTimeData, SelectableStageEquipmentListData, GiftBoxData, TutorialData)

class KX_ServerDataManager : public Engine::TaskOwner, public KX_Singleton<KX_ServerDataManager> {
public:
    KX_ServerDataManager();  // knows what earlier runs have left

    // Without one nothing is kept or sent, and nothing can be loaded.
    void SetBackend(SaveBackend* backend);
    // The player has signed in. False if another one had left what waits; then it is set aside.
    bool BeginSession(const std::string& playerId);
    // Sends what still waits. If he has gone on with another device since, all of it is dropped: a part could be a
    // price without its thing. False if the backend does not answer; ask again.
    Engine::Task<bool> Resume();
    std::function<void()> onOutdated;  // called when that has happened
    // The player leaves his account, and may come back: what still waits goes on waiting until he does.
    void SetAside();
    // Gives up all that waits. Whoever has left an account, or deleted it, does so at once, and takes the backend
    // away until the next sign-in: what the models still hold must not get into another one.
    void Drop();
    // The backend has lost the player. All that he has waits again, for the account that signs in next. False while
    // not everything has been loaded: then nobody here knows what he has.
    bool PackUp();
    bool IsSaving() const { return !_sending.empty(); }
    // Over when the disk has all that was changed up to now; false if it does not take it. Await it before you do
    // outside the game what cannot be undone there.
    Engine::Task<bool> Kept();
    // The disk has no room in mid-game. Called once, until there has been room again.
    std::function<void()> onFullDisk;

    // ---- save sections

    // The models are emptied: what they hold is nobody's, and each section is saved again once it has been loaded.
    void HoldSections();
    bool AreLoaded() const { return _unloaded.empty(); }
    bool IsWaiting(ServerStorageId slot) const;  // the backend does not have the newest text yet
    // Here at once, on its way later: nobody has to wait for it. The same goes for AddItemAsync.
    void SaveStorageAsync(ServerStorageId slot, std::string data);
    // The newest text, whether the backend has it already or not.
    Engine::Task<SaveBackend::Slot> LoadStorageAsync(ServerStorageId slot);
    void SaveStageData(std::string value, bool isSaveExtraData);
    Engine::Task<> UpdateExtraAsync(std::string extra);  // of the profile; it waits like a section

    // ---- money

    // The amount that the backend will have once everything has arrived.
    std::int64_t GetItem(int itemId) const;
    void AddItemAsync(int itemId, std::int64_t change) { Change({{std::to_string(itemId), change}}); }
    // These tell whether the backend has answered. If not, it is asked again by itself.
    Engine::Task<bool> IncreaseItemsAsync(InventoryItems items);
    Engine::Task<bool> DecreaseItemsAsync(InventoryItems items);
    Engine::Task<bool> RetrieveAsync();
    Engine::Event<> onTotals;  // the backend has told all amounts, as somebody had asked it to
    // Gold for an absence is among what waits. Until the backend knows when that has ended, another device may pay it,
    // too.
    void ExpectEndOfAbsence();

private:
    struct Money {
        std::string player;  // whose all this is
        std::string id;      // of the request on its way
        InventoryItems sent, next;
        InventoryItems totals;  // last told by the backend
        bool isForAbsence = false;
        BOOST_DESCRIBE_CLASS(Money, (), (player, id, sent, next, totals, isForAbsence), (), ())
    };
    // What a player who has left still had waiting.
    struct Leavings {
        Money money;
        std::map<std::string, std::vector<std::string>> known;
        std::map<std::string, std::string> sections;
        BOOST_DESCRIBE_CLASS(Leavings, (), (money, known, sections), (), ())
    };
    using LeavingsByPlayer = std::map<std::string, Leavings>;
    // He has bought, won or learned something there since; nothing if the backend does not answer.
    Engine::Task<std::optional<bool>> HasGoneOnElsewhere();
    Engine::Task<std::optional<bool>> IsOfAnother(std::string name);
    void TakeUp(const std::string& playerId);
    void Stop();
    void Change(const InventoryItems& items);
    void Start(const std::string& what);
    Engine::Task<> Send(std::string what);
    Engine::Task<bool> SendOnce(const std::string& what);  // false: no answer
    Engine::Task<> Repeat();
    Engine::Task<bool> SendSection(std::string name);
    Engine::Task<SaveBackend::Outcome> SendExtra(std::string extra);
    bool IsMoneyWaiting() const;
    Engine::Task<bool> SendMoneyAndAsk();
    Engine::Task<bool> SendMoney();
    Engine::Task<bool> AskForTotals();
    void TakeNext();
    bool IsPoorer(const InventoryItems& totals) const;
    void StoreTotals(const SaveBackend::Inventory& reply, bool all);
    void Keep() const;

    SaveBackend* _backend = nullptr;
    Money _money;
    bool _areTotalsOld = false;  // they have been asked for
    bool _mayHoldSent = false;   // they were told while the request on its way had no answer
    bool _isPoorer = false;      // at their last telling: another device has spent something
    std::map<std::string, std::string> _sections;  // the newest text of each, as it was loaded or saved
    std::set<std::string> _unloaded;               // since the models were emptied
    // Of each section, digests of the texts that the backend may have: the one it is known to have, and those
    // sent since. Any other is of another device.
    std::map<std::string, std::vector<std::string>> _known;
    std::set<std::string> _sending;  // what is on its way or waits for its turn: sections, and the money
    std::vector<std::string> _unanswered;  // of those, what goes out again after the pause
    bool _isRepeating = false;
    bool _isMoneyOnItsWay = false;
    bool _isDiskFull = false;
};
}  // namespace Brisel

/*
 * Keeps the player's sections in step with the backend. A saved text goes to a preference on disk
 * first, and a background upload then sends what that preference holds until the backend has
 * answered for the newest text. Loading prefers such a pending text to the backend's copy, and
 * unlocks the section for saving. A list of digests per section records what this device has
 * loaded or sent, and HasProgressElsewhere compares the backend's copies with it. After a restart,
 * LoadDigests must run before that check, or there is nothing to compare.
 */
#include "game/player/saves/SaveSections.h"
#include "engine/base/Crypto.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "game/player/records/AttendancePassData.h"
#include "game/player/records/StageData.h"
#include "game/player/saves/RevisionStamp.h"
#include "packages/logging/Log.h"

namespace Brisel {
using Engine::Task;

namespace {
constexpr auto CATEGORY = "KX_ServerDataManager";
constexpr auto EXTRA = "Extra";

std::string NameOf(ServerStorageId slot) { return boost::describe::enum_to_string(slot, ""); }
std::string DigestOf(const std::string& text) { return Engine::ToHex(Engine::Md5(text)); }

constexpr auto STAMPED = ServerStorageId::PlayerData;  // carries the revision stamp

std::set<std::string> AllSections() {
    std::set<std::string> names;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<ServerStorageId>>(
        [&](auto slot) { names.emplace(slot.name); });
    return names;
}

// The part of a section that only a player action changes. After a change of the system clock the game itself
// adjusts the dates of the attendance pass.
std::string ProgressIn(const std::string& name, const std::string& text) {
    // Of the pass, just the claimed days and the premium flag count, so two texts that differ only
    // in StartTime or EndTime give the same digest. A text that cannot be parsed is compared as a
    // whole.
    ViewModel::AttendancePassData pass;
    if (name != NameOf(ServerStorageId::AttendancePassData) || !Engine::FromJson(text, pass)) return text;
    return Engine::Format("{0} {1} {2}", pass.CheckedDay[0], pass.CheckedDay[1], pass.isOpenPremium);
}

// Starting a floor does not count as progress. An unreadable stage section counts as progress.
bool IsProgress(const std::string& name, const std::string& text) {
    ViewModel::StageData stage{.IsStageClear = true};
    if (name == NameOf(ServerStorageId::StageData) && Engine::FromJson(text, stage))
        return stage.IsStageClear;
    return KindOf(name) == SectionKind::PROGRESS;
}
}  // namespace

SectionKind KindOf(const std::string& name) {
    using enum ServerStorageId;
    // An unknown name such as "Extra" leaves the slot at its zero value, StageData, and so ends in
    // the default case as PROGRESS. A new enumerator also ends there until it is given a case of
    // its own.
    ServerStorageId slot{};
    boost::describe::enum_from_string(name.c_str(), slot);
    switch (slot) {
        case TutorialData:
            return SectionKind::TUTORIAL;
        case TodayTimeStampData:
        case ShopAdData:
        case GiftBoxData:
        case HeroData:
        case LastPlayTimeData:
        case SelectableStageEquipmentListData:
            return SectionKind::AUTOMATIC;
        default:
            return SectionKind::PROGRESS;
    }
}

// ---- for the models

void SaveSections::RequireReload() {
    StopUploads();  // the next sign-in first checks whether pending changes still apply
    // SaveStorageAsync ignores a section until LoadStorageAsync has removed its name from this
    // set.
    _unloaded = AllSections();
}

bool SaveSections::IsPending(ServerStorageId slot) const { return Disk().HasKey(Key(NameOf(slot))); }

void SaveSections::SaveStorageAsync(ServerStorageId slot, std::string data) {
    const std::string name = NameOf(slot);
    if (!_backend || _unloaded.contains(name)) return;
    std::string& newest = _newest[name];
    // The JSON from the models has no stamp, so the present one is carried over. Without it,
    // saving unchanged player data would differ from the previous text and count as progress.
    if (slot == STAMPED) data += RevisionStamp::Of(newest);
    const std::string previous = std::exchange(newest, std::move(data));
    if (!previous.empty() && ProgressIn(name, newest) != ProgressIn(name, previous) &&
        IsProgress(name, newest))
        StampRevision();  // the defaults of a new player do not count as progress
    // The reference still points to the map entry that StampRevision may just have rewritten, so
    // for PlayerData this stores the stamped text.
    AddPending(name, newest);
}

void SaveSections::StampRevision() {
    const std::string name = NameOf(STAMPED);
    std::string& text = _newest[name];
    if (!_backend || !AreLoaded() || text.empty()) return;
    // The old stamp is cut off first, so the text does not grow with each action. ProgressIn keeps
    // PlayerData whole, so a new stamp alone changes its digest, and another device notices
    // progress even if the JSON is equal.
    text = RevisionStamp::Without(text) + RevisionStamp::New();
    AddPending(name, text);
}

Task<SaveBackend::Slot> SaveSections::LoadStorageAsync(ServerStorageId slot) {
    if (!_backend) co_return SaveBackend::Slot{};
    const std::string name = NameOf(slot);
    Log::Verbose(CATEGORY, "LoadStorageAsync try  storageName: {0}", name);
    SaveBackend::Slot loaded;
    if (IsPending(slot)) {  // newer than the backend's copy
        loaded = {true, Disk().GetString(Key(name))};
    } else {
        loaded = co_await _backend->LoadStorage(name);
        // After a failure the section stays locked for saving, as its content is unknown.
        if (!loaded.isLoaded) {
            Log::Warning(CATEGORY, "LoadStorageAsync Fail storageName: " + name);
            co_return loaded;
        }
        // The loaded text replaces the whole list, since it is the state that this device now
        // builds on. A slot that was never saved is recorded as the digest of an empty text, so it
        // is recognised later too.
        _digests[name] = {DigestOf(ProgressIn(name, loaded.data.value_or("")))};
        SaveDigests();
    }
    _newest[name] = loaded.data.value_or("");
    _unloaded.erase(name);
    Log::Verbose(CATEGORY, "LoadStorageAsync success storageName: {0}, result.Data: {1}", name,
                 _newest[name]);
    co_return loaded;
}

void SaveSections::SaveStageData(std::string value, bool isSaveExtraData) {
    SaveStorageAsync(ServerStorageId::StageData, value);
    if (isSaveExtraData) UpdateExtraAsync(std::move(value)).Forget();
}

Task<> SaveSections::UpdateExtraAsync(std::string extra) {
    // The extra text is a copy of the stage data, so it has to wait until StageData is loaded. The
    // task completes once the text is pending, not when it has been uploaded.
    if (_backend && !_unloaded.contains(NameOf(ServerStorageId::StageData)))
        AddPending(EXTRA, std::move(extra));
    co_return;
}

// ---- uploading

void SaveSections::AddPending(const std::string& name, std::string text) {
    // Upload reads its text from this preference, so it must be written before the upload starts.
    // If A, B and C are saved before a request goes out, only C is sent.
    Disk().SetString(Key(name), std::move(text));
    StartUpload(name, [this, name] { return Upload(name); });
}

std::vector<std::string> SaveSections::PendingSections() const {
    std::vector<std::string> names{EXTRA};
    for (const std::string& name : AllSections()) names.push_back(name);
    std::erase_if(names, [this](const std::string& name) { return !Disk().HasKey(Key(name)); });
    return names;
}

void SaveSections::UploadSections() {
    // Storing the same text again changes nothing; the call serves to start an upload for what is
    // still pending on disk.
    for (const std::string& name : PendingSections()) AddPending(name, Disk().GetString(Key(name)));
}

Task<bool> SaveSections::Upload(std::string name) {
    while (Disk().HasKey(Key(name))) {
        const std::string text = Disk().GetString(Key(name)), digest = DigestOf(ProgressIn(name, text));
        std::vector<std::string>& known = _digests[name];
        // The digest is listed and written to disk before the request. If the reply is lost, the
        // backend may hold this text, and it must still be recognised as this device's own. With a
        // confirmed and b sent, the list is {a, b}. If b gets no reply and c follows, it is {a, b,
        // c}, and DONE for c leaves {c}. A retry of the same text adds nothing.
        if (known.empty() || known.back() != digest) known.push_back(digest);
        SaveDigests();
        if (!co_await FlushToDisk()) co_return false;
        const SaveBackend::Outcome outcome =
            co_await (name == EXTRA ? UploadExtra(text) : _backend->SaveStorage(name, text));
        if (outcome == SaveBackend::NO_REPLY) co_return false;
        // After a refusal the older digests stay on the list, because the backend still holds a
        // former text.
        if (outcome == SaveBackend::REFUSED)
            Log::Error(CATEGORY, "the backend refuses section " + name + "; this change is dropped");
        if (outcome == SaveBackend::DONE) _digests[name] = {digest};
        SaveDigests();
        if (Disk().GetString(Key(name)) == text)
            Disk().DeleteKey(Key(name));  // otherwise a newer text is pending
    }
    co_return true;
}

Task<SaveBackend::Outcome> SaveSections::UploadExtra(std::string extra) {
    Log::Verbose(CATEGORY, "UpdateExtraAsync try extra: {0}", extra);
    const SaveBackend::Outcome outcome = co_await _backend->UpdateExtra(extra);
    if (outcome == SaveBackend::DONE)
        Log::Verbose(CATEGORY, "UpdateExtraAsync Success extra: {0}", extra);
    else
        Log::Error(CATEGORY, "UpdateExtraAsync Fail extra: " + extra);
    co_return outcome;
}

// ---- changes from other devices

// The stored digests start with a checksum. With a damaged digest, pending changes would be dropped by
// mistake; without any digests they are uploaded.
void SaveSections::LoadDigests() {
    // The checksum is hexadecimal, so the first '{' marks the start of the JSON. If there is none,
    // std::min turns npos into the length, and substr returns an empty text instead of throwing.
    const std::string stored = Disk().GetString(Key(DIGESTS)),
                      texts = stored.substr(std::min(stored.find('{'), stored.size()));
    _digests.clear();
    if (stored == DigestOf(texts) + texts) (void)Engine::FromJson(texts, _digests);
}

void SaveSections::SaveDigests() const {
    const std::string texts = Engine::ToJson(_digests);
    if (_backend) Disk().SetString(Key(DIGESTS), DigestOf(texts) + texts);
}

Task<std::optional<bool>> SaveSections::HasProgressElsewhere() {
    struct Check {
        std::vector<std::string> known;
        Task<SaveBackend::Slot> remote;
    };
    std::map<std::string, Check> checks;  // loads all sections in parallel
    for (const std::string& name : AllSections()) {
        // Without digests there is no way to tell this device's texts from those of another, so
        // the section is left out.
        if (_digests[name].empty()) continue;
        const auto check = checks.emplace(name, Check{_digests[name], _backend->LoadStorage(name)}).first;
        const std::string pending = Disk().GetString(Key(name));  // its upload may still arrive
        check->second.known.push_back(DigestOf(ProgressIn(name, pending)));
    }
    for (const auto& [name, check] : checks) {
        const SaveBackend::Slot remote = co_await check.remote;
        // One missing reply leaves the answer open, unless a section earlier in the order has
        // already shown progress.
        if (!remote.isLoaded) co_return std::nullopt;
        const std::string text = remote.data.value_or("");
        const auto isKnown = [&known = check.known](const std::string& content) {
            return std::count(known.begin(), known.end(), DigestOf(content)) > 0;
        };
        if (isKnown(text) || isKnown(ProgressIn(name, text))) continue;  // a digest may cover the whole text
        if (IsProgress(name, text)) co_return true;
        // TutorialData, or the StageData of a floor that was merely started, passes through here
        // and keeps its pending text, which will replace the backend's.
        if (KindOf(name) == SectionKind::AUTOMATIC)
            Disk().DeleteKey(Key(name));  // the other device's is newer
    }
    co_return false;
}
}  // namespace Brisel

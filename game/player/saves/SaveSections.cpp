#include "game/player/saves/SaveSections.h"
#include "engine/base/Crypto.h"
#include "engine/base/Json.h"
#include "game/player/records/StageData.h"
#include "game/player/saves/Signature.h"
#include "packages/logging/Log.h"

namespace Brisel {
using Engine::Task;

namespace {
constexpr auto CATEGORY = "KX_ServerDataManager";
constexpr auto EXTRA = "Extra";

std::string NameOf(ServerStorageId slot) { return boost::describe::enum_to_string(slot, ""); }
std::string DigestOf(const std::string& text) { return Engine::ToHex(Engine::Md5(text)); }

constexpr auto SIGNED = ServerStorageId::PlayerData;  // bears the signature

std::set<std::string> AllSections() {
    std::set<std::string> names;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<ServerStorageId>>(
        [&](auto slot) { names.emplace(slot.name); });
    return names;
}

// A floor that was only begun is no progress. A stage text that cannot be read may be anything.
bool IsProgress(const std::string& name, const std::string& text) {
    ViewModel::StageData stage{.IsStageClear = true};
    if (name == NameOf(ServerStorageId::StageData) && Engine::FromJson(text, stage))
        return stage.IsStageClear;
    return KindOf(name) == SectionKind::PROGRESS;
}
}  // namespace

SectionKind KindOf(const std::string& name) {
    using enum ServerStorageId;
    ServerStorageId slot{};
    boost::describe::enum_from_string(name.c_str(), slot);
    switch (slot) {
        case TutorialData:
            return SectionKind::LESSON;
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

void SaveSections::HoldSections() {
    Stop();  // the next sign-in looks first whether what waits still counts
    _unloaded = AllSections();
}

bool SaveSections::IsWaiting(ServerStorageId slot) const { return Disk().HasKey(Key(NameOf(slot))); }

void SaveSections::SaveStorageAsync(ServerStorageId slot, std::string data) {
    const std::string name = NameOf(slot);
    if (!_backend || _unloaded.contains(name)) return;
    std::string& newest = _newest[name];
    if (slot == SIGNED) data += Signature::Of(newest);
    const std::string former = std::exchange(newest, std::move(data));
    if (!former.empty() && newest != former && IsProgress(name, newest))
        Sign();  // the first save of a new player is no progress
    Wait(name, newest);
}

void SaveSections::Sign() {
    const std::string name = NameOf(SIGNED);
    std::string& text = _newest[name];
    if (!_backend || !AreLoaded() || text.empty()) return;
    text = Signature::Without(text) + Signature::New();
    Wait(name, text);
}

Task<SaveBackend::Slot> SaveSections::LoadStorageAsync(ServerStorageId slot) {
    if (!_backend) co_return SaveBackend::Slot{};
    const std::string name = NameOf(slot);
    Log::Verbose(CATEGORY, "LoadStorageAsync try  storageName: {0}", name);
    SaveBackend::Slot loaded;
    if (IsWaiting(slot)) {  // ours is newer, whatever is there
        loaded = {true, Disk().GetString(Key(name))};
    } else {
        loaded = co_await _backend->LoadStorage(name);
        if (!loaded.answered) {
            Log::Warning(CATEGORY, "LoadStorageAsync Fail storageName: " + name);
            co_return loaded;
        }
        _digests[name] = {DigestOf(loaded.data.value_or(""))};
        KeepDigests();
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
    if (_backend && !_unloaded.contains(NameOf(ServerStorageId::StageData))) Wait(EXTRA, std::move(extra));
    co_return;
}

// ---- on their way

void SaveSections::Wait(const std::string& name, std::string text) {
    Disk().SetString(Key(name), std::move(text));
    Start(name, [this, name] { return Send(name); });
}

std::vector<std::string> SaveSections::WaitingSections() const {
    std::vector<std::string> names{EXTRA};
    for (const std::string& name : AllSections()) names.push_back(name);
    std::erase_if(names, [this](const std::string& name) { return !Disk().HasKey(Key(name)); });
    return names;
}

void SaveSections::SendSections() {
    for (const std::string& name : WaitingSections()) Wait(name, Disk().GetString(Key(name)));
}

void SaveSections::PackSections() {
    for (const auto& [name, text] : _newest)
        if (!text.empty()) Disk().SetString(Key(name), text);
}

Task<bool> SaveSections::Send(std::string name) {
    while (Disk().HasKey(Key(name))) {
        const std::string text = Disk().GetString(Key(name)), digest = DigestOf(text);
        std::vector<std::string>& known = _digests[name];
        if (known.empty() || known.back() != digest) known.push_back(digest);
        KeepDigests();
        if (!co_await Kept()) co_return false;
        const SaveBackend::Outcome outcome =
            co_await (name == EXTRA ? SendExtra(text) : _backend->SaveStorage(name, text));
        if (outcome == SaveBackend::UNANSWERED) co_return false;
        if (outcome == SaveBackend::REFUSED) Log::Error(CATEGORY, "the backend refuses " + name);
        if (outcome == SaveBackend::DONE) _digests[name] = {digest};
        KeepDigests();
        if (Disk().GetString(Key(name)) == text)
            Disk().DeleteKey(Key(name));  // otherwise there is a newer one
    }
    co_return true;
}

Task<SaveBackend::Outcome> SaveSections::SendExtra(std::string extra) {
    Log::Verbose(CATEGORY, "UpdateExtraAsync try extra: {0}", extra);
    const SaveBackend::Outcome outcome = co_await _backend->UpdateExtra(extra);
    if (outcome == SaveBackend::DONE)
        Log::Verbose(CATEGORY, "UpdateExtraAsync Success extra: {0}", extra);
    else
        Log::Error(CATEGORY, "UpdateExtraAsync Fail extra: " + extra);
    co_return outcome;
}

// ---- what another device has sent

// The digests stand behind one of their own: by a damaged one all that waits would be taken for outdated. Without any it
// counts.
void SaveSections::LoadDigests() {
    const std::string kept = Disk().GetString(Key(DIGESTS)),
                      texts = kept.substr(std::min(kept.find('{'), kept.size()));
    _digests.clear();
    if (kept == DigestOf(texts) + texts) (void)Engine::FromJson(texts, _digests);
}

void SaveSections::KeepDigests() const {
    const std::string texts = Engine::ToJson(_digests);
    if (_backend) Disk().SetString(Key(DIGESTS), DigestOf(texts) + texts);
}

Task<std::optional<bool>> SaveSections::HasGoneOnElsewhere() {
    struct Look {
        std::vector<std::string> known;
        Task<SaveBackend::Slot> there;
    };
    std::map<std::string, Look> looks;  // all at once
    for (const std::string& name : AllSections()) {
        if (_digests[name].empty()) continue;
        const auto look = looks.emplace(name, Look{_digests[name], _backend->LoadStorage(name)}).first;
        look->second.known.push_back(DigestOf(Disk().GetString(Key(name))));  // it may arrive meanwhile
    }
    for (const auto& [name, look] : looks) {
        const SaveBackend::Slot there = co_await look.there;
        if (!there.answered) co_return std::nullopt;
        const std::string text = there.data.value_or("");
        if (std::count(look.known.begin(), look.known.end(), DigestOf(text))) continue;
        if (IsProgress(name, text)) co_return true;
        if (KindOf(name) == SectionKind::AUTOMATIC) Disk().DeleteKey(Key(name));
    }
    co_return false;
}
}  // namespace Brisel

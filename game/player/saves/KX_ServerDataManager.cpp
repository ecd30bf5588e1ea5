#include "game/player/saves/KX_ServerDataManager.h"
#include "engine/base/Crypto.h"
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "game/player/saves/SavedRecord.h"

namespace Brisel {
using Engine::Task;

namespace {
constexpr auto CATEGORY = "KX_ServerDataManager";
constexpr auto MONEY_KEY = "UnsentMoney", KNOWN_KEY = "KnownSections";
constexpr auto SECTION_KEY = "Unsent";            // and its name
constexpr auto MONEY = "Money", EXTRA = "Extra";  // wait as a section does
constexpr auto SESSIONS_KEY = "Sessions", LEAVINGS_KEY = "UnsentOfOthers";
constexpr double FIRST_PAUSE = 1, LONGEST_PAUSE = 30;  // seconds, before what has no answer goes out again

Engine::Preferences& Preferences() { return Engine::App().device.Preferences(); }
std::string NameOf(ServerStorageId slot) { return boost::describe::enum_to_string(slot, ""); }
std::string DigestOf(const std::string& text) { return Engine::ToHex(Engine::Md5(text)); }

std::set<std::string> AllSections() {
    std::set<std::string> names;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<ServerStorageId>>(
        [&](auto slot) { names.emplace(slot.name); });
    return names;
}

std::set<std::string> WaitingSections() {
    std::set<std::string> names = AllSections();
    names.emplace(EXTRA);
    std::erase_if(names, [](const std::string& name) { return !Preferences().HasKey(SECTION_KEY + name); });
    return names;
}

// What the game writes without the player's doing: the day and what it refills, the time of play, who fights.
bool IsWrittenUnasked(const std::string& name) {
    for (const auto slot :
         {ServerStorageId::TodayTimeStampData, ServerStorageId::ShopAdData, ServerStorageId::GiftBoxData,
          ServerStorageId::HeroData, ServerStorageId::LastPlayTimeData})
        if (name == NameOf(slot)) return true;
    return false;
}
}  // namespace

KX_ServerDataManager::KX_ServerDataManager() {
    ViewModel::LoadRecord(Preferences().GetString(MONEY_KEY), _money);
    ViewModel::LoadRecord(Preferences().GetString(KNOWN_KEY), _known);
}

void KX_ServerDataManager::SetBackend(SaveBackend* backend) {
    if (!backend) Stop();
    _backend = backend;
}

bool KX_ServerDataManager::BeginSession(const std::string& playerId) {
    const bool isSame = _money.player == playerId || _money.player.empty();
    if (!isSame) {
        SetAside();
        _money.totals.clear();
        _known.clear();
    }
    _money.player = playerId;
    TakeUp(playerId);
    // Something new in every session, so that a full disk shows before he plays.
    Preferences().SetInt(SESSIONS_KEY, Preferences().GetInt(SESSIONS_KEY) + 1);
    Keep();
    return isSame;
}

Task<bool> KX_ServerDataManager::Resume() {
    const std::optional<bool> isOutdated = co_await HasGoneOnElsewhere();
    if (!isOutdated) co_return false;
    if (*isOutdated) {
        Log::Warning(CATEGORY, "he has played on with another device");
        Drop();
        if (onOutdated) onOutdated();
    }
    Start(MONEY);
    for (const std::string& name : WaitingSections()) Start(name);
    co_return true;
}

Task<std::optional<bool>> KX_ServerDataManager::HasGoneOnElsewhere() {
    if (WaitingSections().empty() && _money.sent.empty() && _money.next.empty()) co_return false;
    std::map<std::string, Task<std::optional<bool>>> looks;  // all at once
    for (const std::string& name : AllSections()) looks.emplace(name, IsOfAnother(name));
    for (const auto& [name, look] : looks) {
        const std::optional<bool> isOfAnother = co_await look;
        if (!isOfAnother) co_return std::nullopt;
        if (!*isOfAnother) continue;
        const bool couldPayTwice = _money.isForAbsence && name == NameOf(ServerStorageId::LastPlayTimeData);
        if (couldPayTwice || !IsWrittenUnasked(name)) co_return true;
        Preferences().DeleteKey(SECTION_KEY + name);  // theirs is newer
    }
    _areTotalsOld = true;
    _isPoorer = false;
    if (!co_await AskForTotals()) co_return std::nullopt;
    co_return _isPoorer;
}

Task<std::optional<bool>> KX_ServerDataManager::IsOfAnother(std::string name) {
    std::vector<std::string> known = _known[name];
    if (known.empty()) co_return false;
    known.push_back(DigestOf(Preferences().GetString(SECTION_KEY + name)));  // it may arrive meanwhile
    const SaveBackend::Slot there = co_await _backend->LoadStorage(name);
    if (!there.answered) co_return std::nullopt;
    co_return std::count(known.begin(), known.end(), DigestOf(there.data.value_or(""))) == 0;
}

void KX_ServerDataManager::Stop() {
    EndTasks();
    if (_backend) _backend->GiveUpChanges();
    _sending.clear();
    _unanswered.clear();
    _isMoneyOnItsWay = _isRepeating = false;
}

void KX_ServerDataManager::SetAside() {
    Leavings leavings{.known = _known};
    // As it was kept: since an account was left, what is earned here belongs to nobody.
    ViewModel::LoadRecord(Preferences().GetString(MONEY_KEY), leavings.money);
    for (const std::string& name : WaitingSections())
        leavings.sections[name] = Preferences().GetString(SECTION_KEY + name);
    const Money& money = leavings.money;
    if (!money.sent.empty() || !money.next.empty() || !leavings.sections.empty()) {
        LeavingsByPlayer all;
        ViewModel::LoadRecord(Preferences().GetString(LEAVINGS_KEY), all);
        all[money.player] = std::move(leavings);
        Preferences().SetString(LEAVINGS_KEY, Engine::ToJson(all));
    }
    Drop();
}

void KX_ServerDataManager::TakeUp(const std::string& playerId) {
    LeavingsByPlayer all;
    ViewModel::LoadRecord(Preferences().GetString(LEAVINGS_KEY), all);
    const auto own = all.extract(playerId);
    if (own.empty()) return;
    _money = own.mapped().money;
    _known = own.mapped().known;
    for (const auto& [name, text] : own.mapped().sections) Preferences().SetString(SECTION_KEY + name, text);
    if (all.empty())
        Preferences().DeleteKey(LEAVINGS_KEY);
    else
        Preferences().SetString(LEAVINGS_KEY, Engine::ToJson(all));
}

void KX_ServerDataManager::Drop() {
    Stop();
    _money.sent.clear();
    _money.next.clear();
    _money.isForAbsence = false;
    for (const std::string& name : WaitingSections()) Preferences().DeleteKey(SECTION_KEY + name);
    _sections.clear();
    Keep();
}

bool KX_ServerDataManager::PackUp() {
    if (!_backend || !AreLoaded()) return false;
    Stop();
    InventoryItems all = _money.sent;
    for (const InventoryItem& item : _money.next) Join(all, item);
    for (const InventoryItem& item : _money.totals) Join(all, item);
    for (InventoryItem& item : all) item.Amount = GetItem(Engine::ParseInt(item.Name).ValueOr(0));
    std::erase_if(all, [](const InventoryItem& item) { return item.Amount <= 0; });
    _money = {.next = std::move(all)};
    _mayHoldSent = false;
    for (const auto& [name, text] : _sections) {
        _known[name] = {DigestOf("")};
        if (!text.empty()) Preferences().SetString(SECTION_KEY + name, text);
    }
    Keep();
    return true;
}

Task<bool> KX_ServerDataManager::Kept() {
    Preferences().Hurry();
    const long changes = Preferences().Changes();
    co_await Engine::WaitUntil([changes] { return Preferences().Tried() >= changes; });
    const bool isKept = Preferences().Kept() >= changes;
    if (!std::exchange(_isDiskFull, !isKept) && !isKept && onFullDisk) onFullDisk();
    co_return isKept;
}

void KX_ServerDataManager::Keep() const {
    if (!_backend) return;
    Preferences().SetString(MONEY_KEY, Engine::ToJson(_money));
    Preferences().SetString(KNOWN_KEY, Engine::ToJson(_known));
}

// ---- sending

// Each section goes by itself, and so does the money: what has no answer holds up nothing else.
void KX_ServerDataManager::Start(const std::string& what) {
    if (_backend && _sending.insert(what).second) Send(what).Forget();
}

Task<> KX_ServerDataManager::Send(std::string what) {
    co_await Engine::NextFrame();  // what this one still changes goes along
    while (what == MONEY ? IsMoneyWaiting() : Preferences().HasKey(SECTION_KEY + what)) {
        if (co_await SendOnce(what)) continue;
        _unanswered.push_back(what);
        if (!std::exchange(_isRepeating, true)) Repeat().Forget();
        co_return;
    }
    _sending.erase(what);
}

Task<bool> KX_ServerDataManager::SendOnce(const std::string& what) {
    return what == MONEY ? SendMoneyAndAsk() : SendSection(what);
}

// One after another, and with one pause for all: so a broken line is not tried by everybody at once.
Task<> KX_ServerDataManager::Repeat() {
    for (double pause = FIRST_PAUSE; !_unanswered.empty(); pause = std::min(pause * 2, LONGEST_PAUSE)) {
        co_await Engine::Delay(pause, Engine::Clock::Real);
        const std::vector<std::string> round = std::exchange(_unanswered, {});
        for (const std::string& what : round) {
            if (co_await SendOnce(what))
                Send(what).Forget();
            else
                _unanswered.push_back(what);
        }
    }
    _isRepeating = false;
}

Task<bool> KX_ServerDataManager::SendSection(std::string name) {
    const std::string key = SECTION_KEY + name, text = Preferences().GetString(key);
    std::vector<std::string>& known = _known[name];
    if (known.empty() || known.back() != DigestOf(text)) known.push_back(DigestOf(text));
    Keep();
    if (!co_await Kept()) co_return false;
    const SaveBackend::Outcome outcome =
        co_await (name == EXTRA ? SendExtra(text) : _backend->SaveStorage(name, text));
    if (outcome == SaveBackend::UNANSWERED) co_return false;
    if (outcome == SaveBackend::REFUSED) Log::Error(CATEGORY, "the backend refuses " + name);
    if (outcome == SaveBackend::DONE) _known[name] = {DigestOf(text)};
    if (Preferences().GetString(key) == text) {  // otherwise there is a newer one
        Preferences().DeleteKey(key);
        if (name == NameOf(ServerStorageId::LastPlayTimeData)) _money.isForAbsence = false;
    }
    Keep();
    co_return true;
}

Task<SaveBackend::Outcome> KX_ServerDataManager::SendExtra(std::string extra) {
    Log::Verbose(CATEGORY, "UpdateExtraAsync try extra: " + extra);
    const SaveBackend::Outcome outcome = co_await _backend->UpdateExtra(extra);
    if (outcome == SaveBackend::DONE)
        Log::Verbose(CATEGORY, "UpdateExtraAsync Success extra: " + extra);
    else
        Log::Error(CATEGORY, "UpdateExtraAsync Fail extra: " + extra);
    co_return outcome;
}

// ---- save sections

void KX_ServerDataManager::HoldSections() {
    Stop();  // the next sign-in looks first whether what waits still counts
    _unloaded = AllSections();
}

bool KX_ServerDataManager::IsWaiting(ServerStorageId slot) const {
    return Preferences().HasKey(SECTION_KEY + NameOf(slot));
}

void KX_ServerDataManager::SaveStorageAsync(ServerStorageId slot, std::string data) {
    const std::string name = NameOf(slot);
    if (!_backend || _unloaded.contains(name)) return;
    _sections[name] = data;
    Preferences().SetString(SECTION_KEY + name, std::move(data));
    Start(name);
}

Task<SaveBackend::Slot> KX_ServerDataManager::LoadStorageAsync(ServerStorageId slot) {
    if (!_backend) co_return SaveBackend::Slot{};
    const std::string name = NameOf(slot), key = SECTION_KEY + name;
    Log::Verbose(CATEGORY, "LoadStorageAsync try  storageName: " + name);
    const bool isWaiting = Preferences().HasKey(key);  // it may arrive meanwhile
    const std::string ours = Preferences().GetString(key);
    SaveBackend::Slot loaded = co_await _backend->LoadStorage(name);
    if (!loaded.answered) {
        Log::Warning(CATEGORY, "LoadStorageAsync Fail storageName: " + name);
        co_return loaded;
    }
    if (isWaiting) {
        loaded.data = ours;
    } else {
        _known[name] = {DigestOf(loaded.data.value_or(""))};
        Keep();
    }
    _sections[name] = loaded.data.value_or("");
    _unloaded.erase(name);
    Log::Verbose(CATEGORY, "LoadStorageAsync success storageName: " + name +
                               ", result.Data: " + loaded.data.value_or(""));
    co_return loaded;
}

void KX_ServerDataManager::SaveStageData(std::string value, bool isSaveExtraData) {
    SaveStorageAsync(ServerStorageId::StageData, value);
    if (isSaveExtraData) UpdateExtraAsync(std::move(value)).Forget();
}

Task<> KX_ServerDataManager::UpdateExtraAsync(std::string extra) {
    if (!_backend || _unloaded.contains(NameOf(ServerStorageId::StageData))) co_return;
    Preferences().SetString(SECTION_KEY + std::string(EXTRA), std::move(extra));
    Start(EXTRA);
}

// ---- money

static void LogTotals(const InventoryItems& items) {
    Log::Verbose(CATEGORY, Engine::Format("itemsReply.Items.Count : {0}", items.size()));
    for (std::size_t i = 0; i < items.size(); ++i)
        Log::Verbose(CATEGORY, Engine::Format("itemsReply.Items[{0}] : {1}, amount : {2}", i, items[i].Name,
                                              items[i].Amount));
}

// A gain of which nobody knows whether the totals hold it already is not shown twice.
std::int64_t KX_ServerDataManager::GetItem(int itemId) const {
    std::int64_t sent = AmountOf(_money.sent, itemId);
    if (_mayHoldSent) sent = std::min<std::int64_t>(sent, 0);
    return Engine::AddSaturated(Engine::AddSaturated(AmountOf(_money.totals, itemId), sent),
                                AmountOf(_money.next, itemId));
}

void KX_ServerDataManager::Change(const InventoryItems& items) {
    for (const InventoryItem& item : items)
        if (Engine::IsDigits(item.Name)) Join(_money.next, item);  // one bad name, and all would be refused
    std::erase_if(_money.next, [](const InventoryItem& item) { return item.Amount == 0; });
    Keep();
    Start(MONEY);
}

void KX_ServerDataManager::ExpectEndOfAbsence() {
    _money.isForAbsence = true;
    Keep();
}

Task<bool> KX_ServerDataManager::IncreaseItemsAsync(InventoryItems items) {
    if (items.empty()) co_return true;
    Change(items);
    co_return co_await SendMoney();
}

Task<bool> KX_ServerDataManager::DecreaseItemsAsync(InventoryItems items) {
    for (InventoryItem& item : items) item.Amount = -item.Amount;
    return IncreaseItemsAsync(std::move(items));
}

// The totals are asked for last: of a request without an answer nobody knows whether they include it. But what the
// backend answers again and again that it cannot take goes on waiting, and holds up nobody who wants to know.
Task<bool> KX_ServerDataManager::RetrieveAsync() {
    constexpr int TRIES = 4;
    for (int attempt = 1; attempt <= TRIES; ++attempt) {
        _areTotalsOld = true;
        const bool isSent = co_await SendMoney();
        const bool isAnswered = co_await AskForTotals();
        if (!isAnswered) Start(MONEY);  // goes on asking
        if (!isAnswered || isSent) co_return isAnswered;
    }
    co_return true;
}

// Gains and losses are two requests.
void KX_ServerDataManager::TakeNext() {
    const auto isGain = [](const InventoryItem& item) { return item.Amount > 0; };
    const bool areGains = std::any_of(_money.next.begin(), _money.next.end(), isGain);
    const auto travels = [=](const InventoryItem& item) { return isGain(item) == areGains; };
    std::copy_if(_money.next.begin(), _money.next.end(), std::back_inserter(_money.sent), travels);
    std::erase_if(_money.next, travels);
    _money.id = Engine::NewSecureId();
    Keep();
}

bool KX_ServerDataManager::IsMoneyWaiting() const {
    return _areTotalsOld || !_money.sent.empty() || !_money.next.empty();
}

Task<bool> KX_ServerDataManager::SendMoneyAndAsk() {
    const bool isSent = co_await SendMoney();
    co_return co_await AskForTotals() && isSent;
}

Task<bool> KX_ServerDataManager::SendMoney() {
    if (!_backend) co_return false;
    co_await Engine::WaitWhile([this] { return std::exchange(_isMoneyOnItsWay, true); });
    bool isAnswered = true;
    while (isAnswered && !(_money.sent.empty() && _money.next.empty())) {
        isAnswered = co_await Kept();  // what the frame still changes joins
        if (!isAnswered) break;
        if (_money.sent.empty()) {
            TakeNext();
            continue;
        }
        const SaveBackend::Inventory reply = co_await _backend->ChangeItems(_money.id, _money.sent);
        isAnswered = reply.outcome != SaveBackend::UNANSWERED;
        if (!isAnswered) break;
        if (reply.outcome == SaveBackend::DONE) StoreTotals(reply, false);
        if (reply.outcome == SaveBackend::REFUSED)
            ViewModel::SetDamagedAside(Engine::ToJson(_money.sent), "the backend refuses a change of money");
        _money.sent.clear();
        Keep();
        if (std::exchange(_mayHoldSent, false)) onTotals.Emit();
    }
    _isMoneyOnItsWay = false;
    co_return isAnswered;
}

Task<bool> KX_ServerDataManager::AskForTotals() {
    if (!_backend) co_return false;
    co_await Engine::WaitWhile([this] { return std::exchange(_isMoneyOnItsWay, true); });
    if (_areTotalsOld) {
        const SaveBackend::Inventory reply = co_await _backend->RetrieveItems();
        _areTotalsOld = reply.outcome != SaveBackend::DONE;
        if (_areTotalsOld) {
            Log::Warning(CATEGORY, "itemsReply = null");
        } else {
            LogTotals(reply.totals);
            _isPoorer = IsPoorer(reply.totals);
            StoreTotals(reply, true);
            _mayHoldSent = !_money.sent.empty();
            onTotals.Emit();
        }
    }
    _isMoneyOnItsWay = false;
    co_return !_areTotalsOld;
}

// The backend has less than it has told, and than what is on its way explains.
bool KX_ServerDataManager::IsPoorer(const InventoryItems& totals) const {
    return std::any_of(_money.totals.begin(), _money.totals.end(), [&](const InventoryItem& former) {
        const int id = Engine::ParseInt(former.Name).value;
        return AmountOf(totals, id) < former.Amount + std::min<std::int64_t>(0, AmountOf(_money.sent, id));
    });
}

void KX_ServerDataManager::StoreTotals(const SaveBackend::Inventory& reply, bool all) {
    if (all) _money.totals.clear();
    for (const InventoryItem& item : reply.totals) {
        if (!Engine::IsDigits(item.Name) || !Engine::ParseInt(item.Name)) {
            Log::Error(CATEGORY, "no item is called " + item.Name);
            continue;
        }
        std::erase_if(_money.totals, [&](const InventoryItem& former) { return former.Name == item.Name; });
        _money.totals.push_back(item);
    }
}
}  // namespace Brisel

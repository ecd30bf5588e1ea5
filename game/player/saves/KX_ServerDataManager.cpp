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
constexpr auto SECTION_KEY = "Unsent";  // and its name
constexpr auto SESSIONS_KEY = "Sessions", LEAVINGS_KEY = "UnsentOfOthers";

// How long what has no answer waits before it goes out again; ever longer, until there is one.
class Retry {
public:
    auto Wait() {
        const double seconds = std::exchange(_seconds, std::min(_seconds * 2, LONGEST));
        return Engine::Delay(seconds, Engine::Clock::Real);
    }
    void Reset() { _seconds = FIRST; }

private:
    static constexpr double FIRST = 1, LONGEST = 30;
    double _seconds = FIRST;
};

Engine::Preferences& Preferences() { return Engine::App().device.Preferences(); }
std::string NameOf(ServerStorageId slot) { return boost::describe::enum_to_string(slot, ""); }
std::string DigestOf(const std::string& text) { return Engine::ToHex(Engine::Md5(text)); }

std::vector<std::string> WaitingSections() {
    std::vector<std::string> names;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<ServerStorageId>>([&](auto slot) {
        if (Preferences().HasKey(SECTION_KEY + std::string(slot.name))) names.emplace_back(slot.name);
    });
    return names;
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
        _totals.clear();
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
    for (const std::string& name : WaitingSections()) {
        const std::string ours = Preferences().GetString(SECTION_KEY + name);
        const std::vector<std::string> known = _known[name];  // ours may arrive meanwhile
        const SaveBackend::Slot there = co_await _backend->LoadStorage(name);
        if (!there.answered) co_return false;
        if (there.data == ours || std::count(known.begin(), known.end(), DigestOf(there.data.value_or(""))))
            continue;
        Log::Warning(CATEGORY, "another device has saved " + name);
        Drop();
        if (onOutdated) onOutdated();
        break;
    }
    Start();
    co_return true;
}

void KX_ServerDataManager::Stop() {
    EndTasks();
    _isSending = _isMoneyOnItsWay = _isSendingExtra = false;
    _nextExtra.reset();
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
    for (const std::string& name : WaitingSections()) Preferences().DeleteKey(SECTION_KEY + name);
    _sections.clear();
    Keep();
}

bool KX_ServerDataManager::PackUp() {
    using Slots = boost::describe::describe_enumerators<ServerStorageId>;
    if (!_backend || _sections.size() < boost::mp11::mp_size<Slots>::value) return false;
    Stop();
    InventoryItems all = _money.sent;
    for (const InventoryItem& item : _money.next) Join(all, item);
    for (const auto& [id, total] : _totals) Join(all, {std::to_string(id), total});
    for (InventoryItem& item : all) item.Amount = GetItem(Engine::ParseInt(item.Name).ValueOr(0));
    std::erase_if(all, [](const InventoryItem& item) { return item.Amount <= 0; });
    _money = {.next = std::move(all)};
    _totals.clear();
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

void KX_ServerDataManager::Start() {
    if (_backend && !std::exchange(_isSending, true)) Send().Forget();
}

// In each round everything that waits has its turn, so nothing that fails for ever holds up the rest.
Task<> KX_ServerDataManager::Send() {
    Retry retry;
    for (;;) {
        bool isAnswered = co_await SendMoney();
        isAnswered = co_await AskForTotals() && isAnswered;
        const std::vector<std::string> names = WaitingSections();
        for (const std::string& name : names) {
            const bool isSaved = co_await SendSection(name);
            isAnswered = isAnswered && isSaved;
        }
        if (!isAnswered) {
            co_await retry.Wait();
            continue;
        }
        retry.Reset();
        if (names.empty() && _money.next.empty()) break;
    }
    _isSending = false;
}

Task<bool> KX_ServerDataManager::SendSection(std::string name) {
    const std::string key = SECTION_KEY + name, text = Preferences().GetString(key);
    std::vector<std::string>& known = _known[name];
    if (known.empty() || known.back() != DigestOf(text)) known.push_back(DigestOf(text));
    Keep();
    if (!co_await Kept()) co_return false;
    const SaveBackend::Outcome outcome = co_await _backend->SaveStorage(name, text);
    if (outcome == SaveBackend::UNANSWERED) co_return false;
    if (outcome == SaveBackend::REFUSED) Log::Error(CATEGORY, "the backend refuses " + name);
    _known[name] = {DigestOf(text)};
    if (Preferences().GetString(key) == text) Preferences().DeleteKey(key);  // otherwise there is a newer one
    Keep();
    co_return true;
}

// ---- save sections

void KX_ServerDataManager::SaveStorageAsync(ServerStorageId slot, std::string data) {
    if (!_backend) return;
    _sections[NameOf(slot)] = data;
    Preferences().SetString(SECTION_KEY + NameOf(slot), std::move(data));
    Start();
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
    Log::Verbose(CATEGORY, "LoadStorageAsync success storageName: " + name +
                               ", result.Data: " + loaded.data.value_or(""));
    co_return loaded;
}

void KX_ServerDataManager::SaveStageData(std::string value, bool isSaveExtraData) {
    SaveStorageAsync(ServerStorageId::StageData, value);
    if (isSaveExtraData) UpdateExtraAsync(std::move(value)).Forget();
}

Task<> KX_ServerDataManager::UpdateExtraAsync(std::string extra) {
    if (!_backend) co_return;
    _nextExtra = std::move(extra);
    if (std::exchange(_isSendingExtra, true)) co_return;  // the newest goes next
    while (_nextExtra) {
        const std::string text = *std::exchange(_nextExtra, {});
        Log::Verbose(CATEGORY, "UpdateExtraAsync try extra: " + text);
        if (co_await _backend->UpdateExtra(text))
            Log::Verbose(CATEGORY, "UpdateExtraAsync Success extra: " + text);
        else
            Log::Error(CATEGORY, "UpdateExtraAsync Fail extra: " + text);
    }
    _isSendingExtra = false;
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
    const auto total = _totals.find(itemId);
    std::int64_t sent = AmountOf(_money.sent, itemId);
    if (_mayHoldSent) sent = std::min<std::int64_t>(sent, 0);
    return Engine::AddSaturated(Engine::AddSaturated(total == _totals.end() ? 0 : total->second, sent),
                                AmountOf(_money.next, itemId));
}

void KX_ServerDataManager::Change(const InventoryItems& items) {
    for (const InventoryItem& item : items)
        if (Engine::IsDigits(item.Name)) Join(_money.next, item);  // one bad name, and all would be refused
    std::erase_if(_money.next, [](const InventoryItem& item) { return item.Amount == 0; });
    Keep();
    Start();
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
        if (!isAnswered) Start();  // goes on asking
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
            StoreTotals(reply, true);
            _mayHoldSent = !_money.sent.empty();
            onTotals.Emit();
        }
    }
    _isMoneyOnItsWay = false;
    co_return !_areTotalsOld;
}

void KX_ServerDataManager::StoreTotals(const SaveBackend::Inventory& reply, bool all) {
    if (all) _totals.clear();
    for (const InventoryItem& item : reply.totals) {
        const auto id = Engine::ParseInt(item.Name);
        if (Engine::IsDigits(item.Name) && id)
            _totals[id.value] = item.Amount;
        else
            Log::Error(CATEGORY, "no item is called " + item.Name);
    }
}
}  // namespace Brisel

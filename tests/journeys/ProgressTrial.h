// Simulates a player who acts at random, with a bad connection, a disk that is full at times and a clock that
// jumps. The game is closed, killed or restarted at any moment, also while it loads. Each start must restore
// the last saved frame, and the backend must hold the same. At times other players use the device with their
// own accounts.
//
// With several devices, the player switches between them at any moment. Pending changes of a device must then
// count completely, or not at all if the player has made progress on another one. Signing in there,
// collecting gold and starting a floor do not count as progress.
//
// Rules, models, sign-in and backend are the real ones; there is no screen and no fight.
#pragma once
#include <fmt/format.h>
#include <regex>
#include "engine/device/ScriptedDevice.h"
#include "game/boot/accounts/AccountChange.h"
#include "game/boot/BackendLink.h"
#include "game/boot/EntryPointLoader.h"
#include "game/boot/EntryPointPageController.h"
#include "game/boot/Login.h"
#include "game/player/DataHelper.h"
#include "packages/zantor/local/InProcessServer.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "server/backend/Database.h"
#include "tests/journeys/CopyLogin.h"
#include "tests/journeys/PlayerSnapshot.h"
#include "tests/journeys/RandomActions.h"

class ProgressTrial {
public:
    // The folder should be in memory, since each frame is flushed to disk.
    ProgressTrial(std::filesystem::path folder, unsigned seed, int devices = 1)
        : _folder(std::move(folder)), _dice(seed), _luck(seed + 1), _actions(_dice), _devices(devices) {}

    int starts = 0;
    int kept = 0,
        dropped = 0;    // how often pending changes were uploaded or dropped after a change of device
    std::string fault;  // the first one found; empty: none

    void RunStarts(int startCount) {
        while (starts < startCount && fault.empty()) {
            ++starts;
            if (_devices > 1) TakeDevice();
            Start();
            if (_devices > 1) LeaveDevice();
        }
    }

    // One start of the game, up to the loaded save.
    struct Run {
        Engine::ScriptedDevice device;
        Engine::Application app;
        Brisel::BackendLink& link;
        bool isLoaded = false;
        Run(const std::filesystem::path& data, const std::filesystem::path& backend)
            : device(data), app(device), link(app.Get<Brisel::BackendLink>()) {
            link.folder = backend;
            device.recordsCalls = false;
            device.printsErrors = std::getenv("TRIAL_LOG");
            app.scenes.Load("Boot");
            app.scenes.FindFirst<Brisel::EntryPointLoader>()->SetEnabled(false);
            app.RunFrame();
            auto& installer = app.project.Resolve<Brisel::Installer::ProjectInstaller>();
            Brisel::EntryPointPageController::Prepare(installer);
            installer.InitializeViewModel();  // removes the weapon that Prepare() has added
        }
        // Retries a second after each problem.
        void Load() {
            isLoaded = false;
            Brisel::Login::Screen screen;
            screen.ShowProblem = [](Brisel::Login::Problem) -> Engine::Task<> {
                co_await Engine::Delay(1, Engine::Clock::Real);
            };
            app.Run([this, screen]() -> Engine::Task<> {
                co_await Brisel::Login::SignInAndLoad(screen);
                isLoaded = true;
            });
        }
        void Restart() {
            app.project.Resolve<Brisel::Installer::ProjectInstaller>().InitializeViewModel();
            Load();
        }
    };

private:
    void Start() {
        Run run(_folder / _device, _folder / "backend");
        if (_dice.Range(0, 6) == 0) SetClock(run);
        _keptAt = _outage = 0;
        _fullUntil = std::min(_fullUntil, 5.0);  // the start waits for free space
        run.Load();
        if (!Wait(run)) return Kill(run);  // while it loaded
        Check("a start");
        const bool makesNoProgress = _devices > 1 && _dice.Range(0, 2);
        if (makesNoProgress) _actions.PickUp(MasterData::CurrencyType::Gold, 7);
        if (makesNoProgress && _dice.Range(0, 2)) _actions.BeginFloor();
        for (int i = makesNoProgress ? 0 : _dice.Range(5, 80); i > 0 && fault.empty(); --i) {
            if (_dice.Range(0, 12) == 0) _outage = Engine::RealSeconds() + Draw(1, 180);
            if (_devices > 1 && _dice.Range(0, 60) == 0) _outage = FOREVER;
            if (_dice.Range(0, 60) == 0) FillDisk(Draw(1, 60));
            if (_dice.Range(0, 100) == 0) SetClock(run);
            const int actions = _dice.Range(0, 3);  // within one frame
            for (int action = 0; action <= actions; ++action) _actions.DoOne();
            for (int frames = _dice.Range(1, 20); frames > 0; --frames) Frame(run);
            if (_devices == 1 && _fullUntil == 0 && _dice.Range(0, 60) == 0 && !ChangePlayer(run))
                return Kill(run);
            if (_dice.Range(0, 40) > 0) continue;
            run.device.Preferences().FlushAtFrameEnd();  // including the latest pickups
            Frame(run);
            const std::vector<PlayerSnapshot> onDisk = _kept;
            const long changes = run.device.Preferences().LastChange();
            Remember();  // a restart works with a full disk, too
            run.Restart();
            if (!Wait(run)) {
                if (run.device.Preferences().LastSavedChange() < changes) _kept = onDisk;
                return Kill(run);
            }
            Check("a soft restart");
        }
        if (_dice.Range(0, 3) == 0) CompareWithBackend(run);
        _dice.Range(0, 2) ? Kill(run) : Close(run);
    }

    // Logs out, whatever the connection, and continues as a new or an earlier player. Returns false if that
    // player gives up while the game loads.
    bool ChangePlayer(Run& run) {
        using Brisel::AccountChange;
        constexpr double LONGEST_CALL = 10;  // seconds
        auto& session = Brisel::Helper::DataHelper::AuthenticationRepository();
        const Engine::Task<> waiting = AccountChange::WaitForUploads();
        while (!waiting.IsDone()) {
            _actions.DoOne();  // the game continues meanwhile
            Frame(run);
        }
        Remember();
        const std::string login = session.LoginProviderKey();
        std::vector<PlayerSnapshot> left = std::exchange(_kept, {});
        AccountChange::LogOut();
        if (!_others.empty() && _dice.Range(0, 2)) {
            auto next = std::next(_others.begin(), _dice.Range(0, static_cast<int>(_others.size())));
            session.SetLoginProviderKey(next->first);
            session.Save();
            _kept = std::move(next->second);
            _others.erase(next);
        }
        _others.emplace(login, std::move(left));
        run.app.RunFrame();
        if (_dice.Range(0, 3) == 0) return false;
        if (!_kept.empty()) run.app.RunFor(LONGEST_CALL);  // until calls of the old session have ended
        run.Restart();
        if (!Wait(run)) return false;
        Check("a change of player");
        return true;
    }

    // Returns false if the player gives up waiting.
    bool Wait(Run& run) {
        constexpr double LONGEST = 1000;  // seconds, on the worst connection
        run.link.Connect();
        run.link.Inside()->keepsAttempts = false;
        run.link.Inside()->defaultOutcome = [this] { return RandomOutcome(); };
        _outage = std::min(_outage, Engine::RealSeconds() + 180);  // the player finds a network
        const bool isPatient = starts == 1 || _dice.Range(0, 8);
        const double end = Engine::RealSeconds() + (isPatient ? LONGEST : Draw(0, 3));
        while (!run.isLoaded && Engine::RealSeconds() < end) {
            EmptyDisk();
            run.app.RunFrame();
        }
        if (isPatient && !run.isLoaded) Fail("while loading", "the game does not start");
        return run.isLoaded;
    }
    // Blocks every write of the device, as a full disk does. The backend's disk is not affected.
    void FillDisk(double seconds) {
        _fullUntil = Engine::RealSeconds() + seconds;
        std::filesystem::create_directories(Obstacle() / "x");
    }
    void EmptyDisk() {
        if (_fullUntil == 0 || Engine::RealSeconds() < _fullUntil) return;
        std::filesystem::remove_all(Obstacle());
        _fullUntil = 0;
        _keptAt = Engine::RealSeconds();
    }
    std::filesystem::path Obstacle() const { return _folder / _device / "preferences.tmp"; }
    ZantorSDK::InProcessServer::Outcome RandomOutcome() {
        using ZantorSDK::StatusCode;
        if (Engine::RealSeconds() < _outage) return {.delay = 0.1, .status = StatusCode::Unavailable};
        const int draw = _luck.Range(0, 100);
        if (draw < 4) return {.status = StatusCode::Unavailable};
        if (draw < 5) return {.status = StatusCode::Internal};
        return {.delay = draw < 40 ? _luck.Range(0.0f, 0.5f) : 0.0, .replyIsLost = draw < 10};
    }
    void SetClock(Run& run) {
        run.device.SetUtcTicks(run.device.UtcTicks() +
                               Engine::TimeSpan::FromMinutes(Draw(-40, 40) * 24 * 60).ticks);
    }
    static constexpr double FOREVER = 1e9;  // seconds
    double Draw(int from, int to) { return _dice.Range(static_cast<float>(from), static_cast<float>(to)); }

    // Remembers what is on disk at the end of the frame, since the next start must restore it.
    void Frame(Run& run) {
        EmptyDisk();
        run.app.RunFrame();
        const auto& disk = run.device.Preferences();
        if (disk.LastSavedChange() == disk.LastChange()) {
            Remember();
            _keptAt = Engine::RealSeconds();
        }
        if (_fullUntil == 0 && Engine::RealSeconds() - _keptAt > 5.1)
            fault = "pickups older than 5 s are not saved";
    }
    // The game must show what the ledger says. Pickups of an unfinished floor are shown, but not owned yet.
    void Remember() {
        PlayerSnapshot now = PlayerSnapshot::Now();
        if (now.money != _actions.Shown())
            Fail("while playing",
                 "money " + Engine::ToJson(now.money) + " or " + Engine::ToJson(_actions.Shown()));
        now.money = _actions.Owned();
        _kept = {std::move(now)};
    }
    void Kill(Run& run) {
        run.device.Preferences().DiscardUnsavedChanges();
        _outage = 0;
    }
    void Close(Run& run) {
        if (_fullUntil > 0) return Kill(run);
        Remember();
        run.link.WaitForUploads();
        _outage = 0;
    }

    // ---- checks

    void Check(const std::string& after) {
        const PlayerSnapshot found = PlayerSnapshot::Now();
        Compare(found, _kept, "after " + after);
        _kept = {found};
        if (_newPlayer.sections.empty()) _newPlayer = found;
        _keptAt = Engine::RealSeconds();
        _actions.Begin(found.money);
    }
    void Compare(const PlayerSnapshot& found, const std::vector<PlayerSnapshot>& possible,
                 const std::string& when) {
        std::string difference;
        for (const PlayerSnapshot& owned : possible) {
            difference = ProgressOf(found).DifferenceTo(ProgressOf(owned));
            if (difference.empty()) return;
        }
        if (!difference.empty()) Fail(when, difference);
    }
    void Fail(const std::string& when, const std::string& difference) {
        if (fault.empty()) fault = fmt::format("{}, start {}: {}", when, starts, difference);
    }

    // With a good connection, and after all uploads, the backend must hold the same.
    void CompareWithBackend(Run& run) {
        _outage = 0;
        _fullUntil = std::min(_fullUntil, Engine::RealSeconds());
        EmptyDisk();
        run.link.Inside()->defaultOutcome = nullptr;
        for (double end = Engine::RealSeconds() + 100;
             Brisel::KX_ServerDataManager::Instance().IsUploading() && Engine::RealSeconds() < end;)
            Frame(run);
        const PlayerSnapshot here = PlayerSnapshot::Now();
        Compare(PlayerSnapshot::OnBackend(), {here}, "on the backend");
        run.device.Preferences().FlushAtFrameEnd();  // earlier pickups may be on disk by now
        Frame(run);
    }

    // ---- several devices

    struct Left {
        std::vector<PlayerSnapshot> owned;  // one of these, without progress on another device
        PlayerSnapshot there;               // on the backend when the player left the device
        std::string revision;               // there
    };

    // Switches to a random device with the same login, and calculates what the next start may find there.
    void TakeDevice() {
        constexpr std::array NAMES{"phone", "tablet", "desktop"};
        const std::string former =
            std::exchange(_device, NAMES.at(static_cast<std::size_t>(_dice.Range(0, _devices))));
        CopyLogin(_folder / former, _folder / _device);
        if (starts == 1) return;
        const PlayerSnapshot now = OnBackend();
        const auto left = _left.find(_device);
        _kept = left == _left.end() ? std::vector{now} : ExpectedAfter(left->second, now);
    }
    void LeaveDevice() {
        _left[_device] = {_kept, OnBackend(), BackendRevision()};
        std::filesystem::remove_all(Obstacle());
        _fullUntil = 0;
    }
    // A new revision means progress on another device. Otherwise, the money of both adds up.
    std::vector<PlayerSnapshot> ExpectedAfter(const Left& left, PlayerSnapshot now) {
        const bool isKept = BackendRevision() == left.revision;
        if (left.owned[0].DifferenceTo(left.there) != "") ++(isKept ? kept : dropped);
        if (!isKept) {
            const auto pickups = Pickups();
            for (std::size_t i = 0; i < now.money.size(); ++i) now.money[i] += pickups[i];
            return {now};
        }
        if (HasProgress(left.there, now)) Fail("on the backend", "progress without a new revision");
        std::vector<PlayerSnapshot> possible = left.owned;
        for (PlayerSnapshot& owned : possible)
            for (std::size_t i = 0; i < now.money.size(); ++i)
                owned.money[i] = std::max(0, owned.money[i] + now.money[i] - left.there.money[i]);
        return possible;
    }
    bool HasProgress(const PlayerSnapshot& before, const PlayerSnapshot& now) const {
        bool hasProgress = ProgressOf(before).sections != ProgressOf(now).sections;
        for (std::size_t i = 0; i < now.money.size(); ++i) hasProgress |= now.money[i] < before.money[i];
        return hasProgress;
    }
    // Returns the pickups that are stored on the device and not in the ledger yet.
    RandomActions::Amounts Pickups() const {
        Brisel::InventoryItems items;
        (void)Engine::FromJson(
            Engine::Preferences(_folder / _device / "preferences").GetString("TempItemListLocalData"), items);
        RandomActions::Amounts amounts{};
        for (std::size_t i = 0; i < amounts.size(); ++i)
            amounts[i] = static_cast<int>(
                Brisel::AmountOf(items, Brisel::ServerItemId::Of(RandomActions::CURRENCIES[i])));
        return amounts;
    }
    // The backend has no other players.
    PlayerSnapshot OnBackend() const {
        Server::Database players((_folder / "backend" / "players.db").string());
        PlayerSnapshot all = _newPlayer;  // defaults for sections that were never saved
        for (auto& [slot, text] : all.sections)
            if (const auto row = players.First("SELECT data FROM storage WHERE name = ?", slot))
                text = row->Text(0);
        for (std::size_t i = 0; i < all.money.size(); ++i) {
            const auto row =
                players.First("SELECT amount FROM inventory WHERE name = ?",
                              std::to_string(Brisel::ServerItemId::Of(RandomActions::CURRENCIES[i])));
            all.money[i] = row ? static_cast<int>(row->Number(0)) : 0;
        }
        return all;
    }
    std::string BackendRevision() const {
        Server::Database players((_folder / "backend" / "players.db").string());
        const auto row = players.First("SELECT data FROM storage WHERE name = ?", std::string("Revision"));
        return row ? row->Text(0) : "";
    }
    // With several devices, changes without progress may come from any of them.
    PlayerSnapshot ProgressOf(PlayerSnapshot all) const {
        if (_devices == 1) return all;
        std::erase_if(all.sections, [](const auto& section) {
            constexpr std::string_view OTHERS[] = {"TodayTimeStampData", "ShopAdData",
                                                   "HeroData",           "SelectableStageEquipmentListData",
                                                   "GiftBoxData",        "TutorialData"};
            return std::ranges::find(OTHERS, section.first) != std::end(OTHERS);
        });
        static const std::regex OTHER_FIELDS(
            R"re("(IsStageClear|IsEquip|Status|StartTime|EndTime)":[^,}]*)re");
        for (auto& [name, text] : all.sections) text = std::regex_replace(text, OTHER_FIELDS, "");
        return all;
    }

    std::filesystem::path _folder;
    Engine::Random _dice, _luck;  // of the player; of the connection
    RandomActions _actions;
    int _devices;
    std::string _device = "phone";
    std::vector<PlayerSnapshot> _kept;  // what the next start may find; empty: anything
    std::map<std::string, std::vector<PlayerSnapshot>> _others;  // by login
    std::map<std::string, Left> _left;                           // by device
    PlayerSnapshot _newPlayer;                                   // as found by the first start
    double _keptAt = 0, _outage = 0, _fullUntil = 0;             // real time; 0: the disk is not full
};

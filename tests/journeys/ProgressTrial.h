// A player who does everything at random, on a bad line, with a disk that is full at times and a clock that jumps, and
// whose game is closed, killed or restarted at any moment, also while it loads. After each start he must find what the
// last whole frame has shown him, and the backend must hold the same. He also leaves his device to others, who have
// accounts of their own, and comes back.
//
// Or he has several devices, and plays on with another one whatever became of the first. What still waited there counts
// as a whole, or not at all if he has gone on elsewhere since; to look in there, gather some gold and begin a floor is no
// harm.
//
// The game runs without a screen and without a fight: rules, models, sign-in and backend are the real ones.
#pragma once
#include <fmt/format.h>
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
#include "tests/journeys/AllBelongings.h"
#include "tests/journeys/RandomDeeds.h"

class ProgressTrial {
public:
    // Everything lies in that folder, which is best in memory: the disk is flushed at every frame.
    ProgressTrial(std::filesystem::path folder, unsigned seed, int devices = 1)
        : _folder(std::move(folder)), _dice(seed), _luck(seed + 1), _deeds(_dice), _devices(devices) {}

    int starts = 0;
    int kept = 0,
        dropped = 0;    // how often something still waited on a device as he came back from another one
    std::string fault;  // the first one; empty: all was well

    void Live(int howManyStarts) {
        while (starts < howManyStarts && fault.empty()) {
            ++starts;
            if (_devices > 1) TakeDevice();
            Start();
            if (_devices > 1) LeaveDevice();
        }
    }

    // One start of the game, up to its loaded progress.
    struct Run {
        Engine::ScriptedDevice device;
        Engine::Application app;
        Brisel::BackendLink& link;
        bool isLoaded = false;
        Run(const std::filesystem::path& data, const std::filesystem::path& backend)
            : device(data), app(device), link(app.Get<Brisel::BackendLink>()) {
            link.folder = backend;
            device.keepsDeeds = false;
            device.printsFaults = std::getenv("TRIAL_LOG");
            app.scenes.Load("Boot");
            app.scenes.FindFirst<Brisel::EntryPointLoader>()->SetEnabled(false);
            app.RunFrame();
            auto& installer = app.project.Resolve<Brisel::Installer::ProjectInstaller>();
            Brisel::EntryPointPageController::Prepare(installer);
            installer.InitializeViewModel();  // whoever has played before needs no first weapon
        }
        // Who is asked tries again a second later.
        void Load() {
            isLoaded = false;
            Brisel::Login::Screen screen;
            screen.Tell = [](Brisel::Login::Trouble) -> Engine::Task<> {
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

    // For a device on which nobody has signed in yet.
    static void TakeLogin(const std::filesystem::path& from, const std::filesystem::path& to) {
        std::filesystem::create_directories(to);
        for (const char* part : {"session", "session.key"})
            if (!std::filesystem::exists(to / part) && std::filesystem::exists(from / part))
                std::filesystem::copy_file(from / part, to / part);
    }

private:
    void Start() {
        Run run(_folder / _device, _folder / "backend");
        if (_dice.Range(0, 6) == 0) SetClock(run);
        _keptAt = _outage = 0;
        _fullUntil = std::min(_fullUntil, 5.0);  // he waits before it until there is room
        run.Load();
        if (!Wait(run)) return Kill(run);  // while it loaded
        Check("a start");
        const bool looksIn = _devices > 1 && _dice.Range(0, 2);
        if (looksIn) _deeds.PickUp(MasterData::CurrencyType::Gold, 7);
        if (looksIn && _dice.Range(0, 2)) _deeds.BeginFloor();
        for (int i = looksIn ? 0 : _dice.Range(5, 80); i > 0 && fault.empty(); --i) {
            if (_dice.Range(0, 12) == 0) _outage = Engine::RealSeconds() + Draw(1, 180);
            if (_devices > 1 && _dice.Range(0, 60) == 0) _outage = FOREVER;
            if (_dice.Range(0, 60) == 0) FillDisk(Draw(1, 60));
            if (_dice.Range(0, 100) == 0) SetClock(run);
            const int deeds = _dice.Range(0, 3);  // within one frame
            for (int deed = 0; deed <= deeds; ++deed) _deeds.DoOne();
            for (int frames = _dice.Range(1, 20); frames > 0; --frames) Frame(run);
            if (_devices == 1 && _fullUntil == 0 && _dice.Range(0, 60) == 0 && !ChangePlayer(run))
                return Kill(run);
            if (_dice.Range(0, 40) > 0) continue;
            run.device.Preferences().Hurry();  // his last pickups, too
            Frame(run);
            const std::vector<AllBelongings> onDisk = _kept;
            const long changes = run.device.Preferences().Changes();
            Remember();  // a full disk keeps no game from starting again
            run.Restart();
            if (!Wait(run)) {
                if (run.device.Preferences().Kept() < changes) _kept = onDisk;
                return Kill(run);
            }
            Check("a soft restart");
        }
        if (_dice.Range(0, 3) == 0) CompareWithBackend(run);
        _dice.Range(0, 2) ? Kill(run) : Close(run);
    }

    // He logs out, with the line as it is, and somebody else plays on: a newcomer, or one who has been here before.
    // False if that one has lost his patience.
    bool ChangePlayer(Run& run) {
        using Brisel::AccountChange;
        constexpr double LONGEST_CALL = 10;  // seconds
        auto& session = Brisel::Helper::DataHelper::AuthenticationRepository();
        const Engine::Task<> waiting = AccountChange::LetSavesArrive();
        while (!waiting.IsDone()) {
            _deeds.DoOne();  // his hero fights on meanwhile
            Frame(run);
        }
        Remember();
        const std::string login = session.LoginProviderKey();
        std::vector<AllBelongings> left = std::exchange(_kept, {});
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
        if (!_kept.empty()) run.app.RunFor(LONGEST_CALL);  // nobody is back sooner
        run.Restart();
        if (!Wait(run)) return false;
        Check("a change of player");
        return true;
    }

    // False if the player has lost his patience.
    bool Wait(Run& run) {
        constexpr double LONGEST = 1000;  // seconds, on the worst line
        run.link.Connect();
        run.link.Inside()->keepsAttempts = false;
        run.link.Inside()->weather = [this] { return Weather(); };
        _outage = std::min(_outage, Engine::RealSeconds() + 180);  // he goes where there is a network
        _isLoadCut = true;
        const bool isPatient = starts == 1 || _dice.Range(0, 8);
        const double end = Engine::RealSeconds() + (isPatient ? LONGEST : Draw(0, 3));
        while (!run.isLoaded && Engine::RealSeconds() < end) {
            EmptyDisk();
            run.app.RunFrame();
        }
        if (isPatient && !run.isLoaded) Blame("at the door", "he never gets in");
        return run.isLoaded;
    }
    // What lies in the way of every write of the device does as a full disk; the backend has one of its own.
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
    ZantorSDK::InProcessServer::Event Weather() {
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

    // What is on the disk at the end of a frame is what he must find again.
    void Frame(Run& run) {
        EmptyDisk();
        run.app.RunFrame();
        const auto& disk = run.device.Preferences();
        if (disk.Kept() == disk.Changes()) {
            Remember();
            _keptAt = Engine::RealSeconds();
        }
        if (_fullUntil == 0 && Engine::RealSeconds() - _keptAt > 5.1)
            fault = "more than 5 s of pickups are not on the disk";
    }
    // Shown is what the ledger says; what he has picked up on a floor that he still fights for is his only later.
    void Remember() {
        AllBelongings now = AllBelongings::Now();
        if (now.money != _deeds.Shown())
            Blame("while playing",
                  "money " + Engine::ToJson(now.money) + " or " + Engine::ToJson(_deeds.Shown()));
        now.money = _deeds.Owned();
        _kept = {std::move(now)};
    }
    void Kill(Run& run) {
        run.device.Preferences().Forget();
        _outage = 0;
    }
    void Close(Run& run) {
        if (_fullUntil > 0) return Kill(run);
        Remember();
        run.link.LetSavesArrive();
        _outage = 0;
    }

    // ---- what there is

    void Check(const std::string& after) {
        const AllBelongings found = AllBelongings::Now();
        Compare(found, _kept, "after " + after);
        _kept = {found};
        if (_newcomer.sections.empty()) _newcomer = found;
        _isLoadCut = false;
        _keptAt = Engine::RealSeconds();
        _deeds.Begin(found.money);
    }
    void Compare(const AllBelongings& found, const std::vector<AllBelongings>& possible,
                 const std::string& when) {
        std::string difference;
        for (const AllBelongings& owned : possible) {
            difference = Counting(found).DifferenceTo(Counting(owned));
            if (difference.empty()) return;
        }
        if (!difference.empty()) Blame(when, difference);
    }
    void Blame(const std::string& when, const std::string& difference) {
        if (fault.empty()) fault = fmt::format("{}, start {}: {}", when, starts, difference);
    }

    // In fair weather, and when all has arrived, it knows the same.
    void CompareWithBackend(Run& run) {
        _outage = 0;
        _fullUntil = std::min(_fullUntil, Engine::RealSeconds());
        EmptyDisk();
        run.link.Inside()->weather = nullptr;
        for (double end = Engine::RealSeconds() + 100;
             Brisel::KX_ServerDataManager::Instance().IsSaving() && Engine::RealSeconds() < end;)
            Frame(run);
        const AllBelongings here = AllBelongings::Now();
        Compare(AllBelongings::OnBackend(), {here}, "on the backend");
        run.device.Preferences().Hurry();  // what he has picked up before may be on the disk by now
        Frame(run);
    }

    // ---- several devices

    struct Left {
        std::vector<AllBelongings> owned;  // one of these, if nothing happens elsewhere
        AllBelongings there;               // on the backend as he left
        std::string signature;             // there
        bool isLoadCut = false;            // pickups had perhaps been handed over: they count in any case
    };

    // Signed in as on the former one. What he did there decides what he must find here.
    void TakeDevice() {
        constexpr std::array NAMES{"phone", "tablet", "desktop"};
        const std::string former =
            std::exchange(_device, NAMES.at(static_cast<std::size_t>(_dice.Range(0, _devices))));
        TakeLogin(_folder / former, _folder / _device);
        if (starts == 1) return;
        const AllBelongings now = OnBackend();
        const auto left = _left.find(_device);
        _kept = left == _left.end() ? std::vector{now} : WhatCounts(left->second, now);
    }
    void LeaveDevice() {
        _left[_device] = {_kept, OnBackend(), Signature(), _isLoadCut};
        std::filesystem::remove_all(Obstacle());
        _fullUntil = 0;
    }
    std::vector<AllBelongings> WhatCounts(const Left& left, const AllBelongings& now) {
        const bool hasSigned = Signature() != left.signature;  // if not, it may just not have arrived
        bool hasChanged = false, isPoorer = false;
        for (std::size_t i = 0; i < now.sections.size(); ++i)
            hasChanged |= IsProgress(now.sections[i].first) && now.sections[i] != left.there.sections[i];
        for (std::size_t i = 0; i < now.money.size(); ++i) isPoorer |= now.money[i] < left.there.money[i];
        const bool hasWaited = left.owned[0].DifferenceTo(left.there) != "";
        std::vector<AllBelongings> possible;
        if (!hasSigned || left.isLoadCut)
            for (AllBelongings owned : left.owned) {
                for (std::size_t i = 0; i < now.money.size(); ++i)
                    owned.money[i] = std::max(0, owned.money[i] + now.money[i] - left.there.money[i]);
                if (!hasSigned) possible.push_back(owned);
                if (!hasChanged) continue;
                owned.sections = now.sections;
                possible.push_back(owned);
            }
        if (hasSigned || hasChanged || isPoorer) {
            possible.push_back(now);
            const auto pickups = Pickups();
            for (std::size_t i = 0; i < now.money.size(); ++i) possible.back().money[i] += pickups[i];
        }
        kept += hasWaited && !hasSigned;
        dropped += hasWaited && hasSigned;
        return possible;
    }
    // That wait on the device until it is their time.
    RandomDeeds::Purse Pickups() const {
        Brisel::InventoryItems items;
        (void)Engine::FromJson(
            Engine::Preferences(_folder / _device / "preferences").GetString("TempItemListLocalData"), items);
        RandomDeeds::Purse purse{};
        for (std::size_t i = 0; i < purse.size(); ++i)
            purse[i] =
                static_cast<int>(Brisel::AmountOf(items, Brisel::ServerItemId::Of(RandomDeeds::MONEY[i])));
        return purse;
    }
    // He is the only player there.
    AllBelongings OnBackend() const {
        Server::Database players((_folder / "backend" / "players.db").string());
        AllBelongings all = _newcomer;  // a section that was never saved is as new
        for (auto& [slot, text] : all.sections)
            if (const auto row = players.First("SELECT data FROM slots WHERE name = ?", slot))
                text = Brisel::Signature::Without(row->Text(0));
        for (std::size_t i = 0; i < all.money.size(); ++i) {
            const auto row = players.First("SELECT amount FROM items WHERE name = ?",
                                           std::to_string(Brisel::ServerItemId::Of(RandomDeeds::MONEY[i])));
            all.money[i] = row ? static_cast<int>(row->Number(0)) : 0;
        }
        return all;
    }
    // Of whoever has done there last what counts.
    std::string Signature() const {
        Server::Database players((_folder / "backend" / "players.db").string());
        const auto row = players.First("SELECT data FROM slots WHERE name = ?", std::string("PlayerData"));
        return row ? Brisel::Signature::Of(row->Text(0)) : "";
    }
    // With several devices, what is no progress may be of either: lessons, what the game writes by itself, and a floor
    // that was only begun.
    AllBelongings Counting(AllBelongings all) const {
        if (_devices == 1) return all;
        std::erase_if(all.sections, [](const auto& section) { return !IsProgress(section.first); });
        std::string& stage = all.sections.at(0).second;
        if (const std::size_t isClear = stage.find("false"); isClear != stage.npos)
            stage.replace(isClear, 5, "true");
        return all;
    }
    static bool IsProgress(const std::string& slot) {
        return Brisel::KindOf(slot) == Brisel::SectionKind::PROGRESS;
    }

    std::filesystem::path _folder;
    Engine::Random _dice, _luck;
    RandomDeeds _deeds;
    int _devices;
    std::string _device = "phone";
    std::vector<AllBelongings> _kept;                           // what he may find; empty: anything
    std::map<std::string, std::vector<AllBelongings>> _others;  // by their logins
    std::map<std::string, Left> _left;                          // by device
    bool _isLoadCut = false;
    AllBelongings _newcomer;                          // as the first start has found him
    double _keptAt = 0, _outage = 0, _fullUntil = 0;  // real time; the disk has room at 0
};

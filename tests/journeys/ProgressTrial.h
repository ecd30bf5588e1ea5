// A player who does everything at random, on a bad line, with a disk that is full at times and a clock that jumps, and
// whose game is closed, killed or restarted at any moment, also while it loads. After each start he must find what the
// last whole frame has shown him, and the backend must hold the same. He also leaves his device to others, who have
// accounts of their own, and comes back.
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
#include "tests/journeys/AllBelongings.h"
#include "tests/journeys/RandomDeeds.h"

class ProgressTrial {
public:
    // Everything lies in that folder, which is best in memory: the disk is flushed at every frame.
    ProgressTrial(std::filesystem::path folder, unsigned seed)
        : _folder(std::move(folder)), _dice(seed), _luck(seed + 1), _deeds(_dice) {}

    int starts = 0;
    std::string fault;  // the first one; empty: all was well

    void Live(int howManyStarts) {
        while (starts < howManyStarts && fault.empty()) {
            ++starts;
            Start();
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

private:
    void Start() {
        Run run(_folder / "device", _folder / "backend");
        _keptAt = _outage = 0;
        _fullUntil = std::min(_fullUntil, 5.0);  // he waits before it until there is room
        run.Load();
        if (!Wait(run)) return Kill(run);  // while it loaded
        Check("a start");
        for (int i = _dice.Range(5, 80); i > 0 && fault.empty(); --i) {
            if (_dice.Range(0, 12) == 0) _outage = Engine::RealSeconds() + Draw(1, 180);
            if (_dice.Range(0, 60) == 0) FillDisk(Draw(1, 60));
            if (_dice.Range(0, 100) == 0) run.device.SetUtcTicks(run.device.UtcTicks() + Days(Draw(-40, 40)));
            const int deeds = _dice.Range(0, 3);  // within one frame
            for (int deed = 0; deed <= deeds; ++deed) _deeds.DoOne();
            for (int frames = _dice.Range(1, 20); frames > 0; --frames) Frame(run);
            if (_fullUntil == 0 && _dice.Range(0, 60) == 0 && !ChangePlayer(run)) return Kill(run);
            if (_dice.Range(0, 40) > 0) continue;
            run.device.Preferences().Hurry();  // his last pickups, too
            Frame(run);
            const std::optional<AllBelongings> onDisk = _kept;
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
        AllBelongings left = *std::exchange(_kept, {});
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
        if (_kept) run.app.RunFor(LONGEST_CALL);  // nobody is back sooner
        run.Restart();
        if (!Wait(run)) return false;
        Check("a change of player");
        return true;
    }

    // False if the player has lost his patience.
    bool Wait(Run& run) {
        run.link.Connect();
        run.link.Inside()->keepsAttempts = false;
        run.link.Inside()->weather = [this] { return Weather(); };
        const double end = _dice.Range(0, 8) ? 1e4 : Engine::RealSeconds() + Draw(0, 3);
        while (!run.isLoaded && Engine::RealSeconds() < end) {
            EmptyDisk();
            run.app.RunFrame();
        }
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
    std::filesystem::path Obstacle() const { return _folder / "device" / "preferences.tmp"; }
    ZantorSDK::InProcessServer::Event Weather() {
        using ZantorSDK::StatusCode;
        if (Engine::RealSeconds() < _outage) return {.delay = 0.1, .status = StatusCode::Unavailable};
        const int draw = _luck.Range(0, 100);
        if (draw < 4) return {.status = StatusCode::Unavailable};
        if (draw < 5) return {.status = StatusCode::Internal};
        return {.delay = draw < 40 ? _luck.Range(0.0f, 0.5f) : 0.0, .replyIsLost = draw < 10};
    }
    static std::int64_t Days(double days) { return Engine::TimeSpan::FromMinutes(days * 24 * 60).ticks; }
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
        if (now.money != _deeds.Shown() && fault.empty())
            Blame("while playing", "money", Engine::ToJson(_deeds.Shown()), Engine::ToJson(now.money));
        now.money = _deeds.Owned();
        _kept = std::move(now);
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
        if (_kept) Compare(found, *_kept, "after " + after);
        _kept = found;
        _keptAt = Engine::RealSeconds();
        _deeds.Begin(found.money);
    }
    void Compare(const AllBelongings& found, const AllBelongings& owned, const std::string& when) {
        if (!fault.empty()) return;
        for (std::size_t i = 0; i < owned.sections.size(); ++i)
            if (found.sections[i].second != owned.sections[i].second)
                return Blame(when, owned.sections[i].first, owned.sections[i].second,
                             found.sections[i].second);
        if (found.money != owned.money)
            Blame(when, "money", Engine::ToJson(owned.money), Engine::ToJson(found.money));
    }
    void Blame(const std::string& when, const std::string& what, const std::string& owned,
               const std::string& found) {
        fault = fmt::format("{}, start {}: {} was {} and is {}", when, starts, what, owned, found);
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
        AllBelongings there = AllBelongings::Now();
        const AllBelongings here = there;
        there.money = {};
        bool isOver = false;
        run.app.Run([&]() -> Engine::Task<> {
            Brisel::ZantorSaveBackend backend;
            for (auto& [slot, text] : there.sections)
                text = (co_await backend.LoadStorage(slot)).data.value_or(text);
            const auto items = co_await backend.RetrieveItems();
            for (std::size_t i = 0; i < there.money.size(); ++i)
                there.money[i] = static_cast<int>(
                    Brisel::AmountOf(items.totals, Brisel::ServerItemId::Of(RandomDeeds::MONEY[i])));
            isOver = true;
        });
        while (!isOver) run.app.RunFrame();
        // Pickups wait on the device until it is their time.
        auto& player = run.app.project.Resolve<Brisel::ViewModel::PlayerViewModel>();
        for (std::size_t i = 0; i < there.money.size(); ++i)
            there.money[i] += player.GetCurrencyForTempItemList(RandomDeeds::MONEY[i]);
        Compare(there, here, "on the backend");
    }

    std::filesystem::path _folder;
    Engine::Random _dice, _luck;
    RandomDeeds _deeds;
    std::optional<AllBelongings> _kept;
    std::map<std::string, AllBelongings> _others;     // by their logins
    double _keptAt = 0, _outage = 0, _fullUntil = 0;  // real time; the disk has room at 0
};

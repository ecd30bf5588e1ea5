// One player with two devices, who often plays on without a line before he changes to the other one. What he did there
// counts as a whole, or not at all if he has gone on elsewhere since; to look in there and gather some gold is no harm.
#pragma once
#include "tests/journeys/ProgressTrial.h"

class TwoDevices {
public:
    TwoDevices(std::filesystem::path folder, unsigned seed)
        : _folder(std::move(folder)), _dice(seed), _deeds(_dice) {}

    int kept = 0, dropped = 0;  // of what he did without a line

    // Plays for a while, and pulls the plug. What he has found and should not have, or the other way round; empty: all
    // was well.
    std::string PlayOnOne() {
        const std::string here = _dice.Range(0, 2) ? "phone" : "tablet";
        SignInAs(here == "phone" ? "tablet" : "phone", here);
        ProgressTrial::Run run(_folder / here, _folder / "backend");
        run.Load();
        while (!run.isLoaded) run.app.RunFrame();
        const std::string fault = _account ? Counting(AllBelongings::Now()).DifferenceTo(Due(here)) : "";
        _deeds.Begin(AllBelongings::Now().money);
        _dice.Range(0, 2) ? GatherGold() : DoSome(20);
        _account = Settle(run);
        _texts = Counting(AllBelongings::Stored());
        if (_dice.Range(0, 3)) {
            run.link.Inside()->weather = [] {
                return ZantorSDK::InProcessServer::Event{.status = ZantorSDK::StatusCode::Unavailable};
            };
            DoSome(5);
            _leavings[here] = {_texts, Settle(run)};
        }
        run.device.Preferences().Forget();
        return fault;
    }

private:
    struct Leaving {
        AllBelongings texts, owned;  // on the backend as the line broke; here as he left
    };

    void SignInAs(const std::string& there, const std::string& here) const {
        std::filesystem::create_directories(_folder / here);
        for (const char* login : {"session", "session.key"})
            if (std::filesystem::exists(_folder / there / login))
                std::filesystem::copy_file(_folder / there / login, _folder / here / login,
                                           std::filesystem::copy_options::overwrite_existing);
    }
    static Brisel::ViewModel::PlayerViewModel& Player() {
        return Engine::App().project.Resolve<Brisel::ViewModel::PlayerViewModel>();
    }
    static void GatherGold() { Player().AddCurrencyFromDropItem(MasterData::CurrencyType::Gold, 7); }
    void DoSome(int deeds) {
        while (deeds-- > 0) _deeds.DoOne();
    }
    static AllBelongings Settle(ProgressTrial::Run& run) {
        Player().SaveServerFromTempItemList().Forget();
        run.app.RunFor(1);
        return AllBelongings::Now();
    }

    // Without what the game writes by itself.
    static AllBelongings Counting(AllBelongings all) {
        std::erase_if(all.sections, [](const auto& section) {
            const std::set<std::string> unasked = {"TodayTimeStampData", "ShopAdData", "GiftBoxData",
                                                   "HeroData", "LastPlayTimeData"};
            return unasked.contains(section.first);
        });
        return all;
    }
    AllBelongings Due(const std::string& here) {
        const auto left = _leavings.extract(here);
        if (!left) return Counting(*_account);
        const AllBelongings& then = left.mapped().texts;
        AllBelongings due = left.mapped().owned;
        bool hasGoneOn = then.sections != _texts.sections;
        for (std::size_t i = 0; i < due.money.size(); ++i) {
            hasGoneOn |= _account->money[i] < then.money[i];
            due.money[i] += _account->money[i] - then.money[i];
        }
        ++(hasGoneOn ? dropped : kept);
        return Counting(hasGoneOn ? *_account : due);
    }

    std::filesystem::path _folder;
    Engine::Random _dice;
    RandomDeeds _deeds;
    std::optional<AllBelongings> _account;  // all that has arrived
    AllBelongings _texts;                   // the same as the backend holds it
    std::map<std::string, Leaving> _leavings;
};

// A simulated player climbs the tower in the real game, from floor 1 on. Between two floors, it spends its
// income as most players do, and idle play continues for a while. After a defeat it tries again. Prints a
// line for each floor; tools/climb calculates the averages.
// Usage: climb SEED [LAST FLOOR [beginner]]. With BRISEL_PICTURES=<folder> in the environment, it saves a
// screenshot if it cannot continue.
#include <fmt/format.h>
#include <cstdio>
#include <map>
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/run/HeroFlags.h"
#include "game/tables/AllTables.h"
#include "game/tables/Constants.h"
#include "game/tables/TableExtension.h"
#include "tests/journeys/ScreenDriver.h"
#include "tests/journeys/UsualPurchases.h"

using namespace MasterData;
using namespace MasterData::Extension;

namespace {
// The same values as in tools/balance, for comparison.
constexpr double MINUTES_BETWEEN = 2, MINUTES_AFTER_DEFEAT = 6, FREE_BOXES_PER_HOUR = 1.5;
// After this many defeats, the floor is skipped, so that one hard floor cannot hold up the whole
// climb.
constexpr int MOST_TRIES = 12;

// The figures of one try. Record updates them while the fight runs, so they keep the state of its
// last recorded moment.
struct Fight {
    bool won = false;
    double seconds = 0, waits = 0;  // waits: after the last boss
    float lifeLeft = 0;             // percent
    int kills = 0, gears = 0, gold = 0, coins = 0;
    std::size_t mostAlive = 0;
};

// Plays like a beginner: runs in circles, and never dodges, dashes or uses fever.
class Beginner {
public:
    explicit Beginner(StageGame& game) : _game(game) {}

    // Steers during the whole run and lets go of the joystick afterwards, so that no finger is
    // still down when a popup must be tapped. Returns false if the condition did not come true in
    // time.
    template <class F>
    bool PlayUntil(F holds, double longest) {
        const bool reached = _game.RunUntil(holds, longest, [&] { Steer(); });
        Release();
        return reached;
    }

private:
    void Steer() {
        constexpr float RADIUS = 3.5f;
        // Changes the direction on every twelfth frame; the finger rests in between.
        if (_game.app.time.frame % 12) return;
        // Lets go if the hero is dead or the joystick is hidden. The next steering then starts
        // with a new touch.
        if (_game.Hero().isDie || !_game.Battle().joystick->Owner().IsActive()) return Release();
        const Vector2 at = _game.Hero().GetTransform().Position().XY();
        // The centre has no direction of its own, so the hero leaves it upwards.
        const Vector2 out = at == Vector2() ? Vector2{0, 1} : at.Normalized();
        // Adds a step along the circle and a correction towards its radius. At (5, 0), the step is
        // (0, 1) and the correction (-1.5, 0), so the hero turns inwards; at (2, 0), the
        // correction is +1.5 and leads outwards.
        const Vector2 way = (Vector2{-out.y, out.x} + out * (RADIUS - at.Length())).Normalized();
        // A touch must begin before it can move, but only once: the flag prevents a second Began
        // while the finger is down.
        if (!std::exchange(_isHeld, true)) _game.device.Touch(TouchPhase::Began, Thumb());
        _game.device.Touch(TouchPhase::Moved, Thumb() + way * 120);
    }
    void Release() {
        // Can be called repeatedly, because Ended is sent only for a finger that is down.
        if (std::exchange(_isHeld, false)) _game.device.Touch(TouchPhase::Ended, Thumb());
    }
    Vector2 Thumb() const { return _game.device.screenSize * Vector2(0.5f, 0.18f); }

    StageGame& _game;
    bool _isHeld = false;
};

class Climber {
public:
    Climber(std::uint64_t seed, bool isBeginner) : _game({.seed = seed}), _isBeginner(isBeginner) {
        _game.device.recordsCalls = false;
        _game.Player().AddCurrency(CurrencyType::Gold, Constants::TUTORIAL_GIFT_BOX_GOLD_AMOUNT);
    }

    void Climb(int last) {
        int floor = 1;
        try {
            for (; floor <= last; ++floor) PlayFloor(floor);
        } catch (const std::exception& error) {
            // The picture is taken before the error goes on to main, while the screen that caused
            // it is still open.
            _game.Picture(fmt::format("stuck-{}", floor));
            throw std::runtime_error(fmt::format("floor {}, {}: {}", floor, _screens.Top(), error.what()));
        }
    }

private:
    void PlayFloor(int floor) {
        // Counted before the first try, so the purchases between tries belong to this floor as
        // well.
        const auto before = CountItems();
        Fight fight;
        int tries = 0;
        // Repeats fight, rest and purchases until a win or the last permitted try. The result of a
        // try replaces the previous one, so the printed figures describe the last try.
        for (;;) {
            fight = Play(floor);
            ++tries;
            if (fight.won || tries == MOST_TRIES) break;
            // Idle income follows the floor below, since this one is not won yet.
            Rest(floor - 1, MINUTES_AFTER_DEFEAT);
            Spend();
            _screens.Climb();
        }
        if (!fight.won) _game.Player().SetSelectStage(floor);  // skips the floor
        Rest(floor, MINUTES_BETWEEN);
        Spend();
        Print(floor, tries, fight, before);
        if (floor < TableExtension::GetStageLastTable().StageNumber) _screens.Climb();
    }

    // Spends what idle play has earned.
    void Spend() {
        if (_game.Find("Workshop")) _screens.VisitWorkshop();
        UsualPurchases(_game).Make();
    }
    bool IsInCamp() { return _game.page->GetGameMode() == GameMode::Auto; }

    Fight Play(int floor) {
        constexpr double LONGEST = 600;
        Fight fight;
        const int reached = _game.Player().stageData.ReachedMaxStage;
        // A popup can interrupt a fight. Each round plays until the field is left, notes the
        // result and returns to the field, until the game is back in camp.
        while (!IsInCamp()) {
            // While the hero is on the field, the comma operator records the moment and then gives
            // false, so the game continues.
            const auto isOver = [&] { return !_screens.IsOnTheField() || (Record(fight), false); };
            if (!(_isBeginner ? _beginner.PlayUntil(isOver, LONGEST) : _game.PlayUntil(isOver, LONGEST)))
                throw std::runtime_error(fmt::format("floor {} does not end", floor));
            // Must be read before ReturnToField, which leaves the screen that shows the result. A
            // later interruption sets it again, so the last one decides.
            fight.won =
                _game.page->GetStatus() != eInGameStatus::Play || _screens.Top() == "BossBoxOpenPopup";
            if (!_screens.ReturnToField()) throw std::runtime_error("cannot continue from " + _screens.Top());
        }
        // Only a floor above the earlier record has to raise it; a repeated floor leaves it
        // unchanged.
        if (fight.won && reached < floor && _game.Player().stageData.ReachedMaxStage != floor)
            throw std::runtime_error("a won floor was not saved");
        return fight;
    }
    void Record(Fight& fight) {
        // Stops recording once the floor is cleared or no longer in play, so that the time and
        // life at the end of the fight are kept.
        if (_game.page->GetStatus() != eInGameStatus::Play || _game.Battle().isClear) return;
        const RunState& run = RunState::Get();
        fight.seconds += _game.app.time.step;
        // Without the test of BossAmount, a floor that has no bosses could count as waiting from
        // the start.
        if (_game.Monsters().stageTable->BossAmount > 0 && _game.Monsters().GetRemainBossCount() == 0)
            fight.waits += _game.app.time.step;
        fight.lifeLeft = 100 * _game.Hero().GetNowHp() / _game.Hero().GetMaxHp();
        // The counters of the run are already totals, so they are copied and not added up.
        fight.kills = run.counters.monsterNormalKillAmount + run.counters.monsterBossKillAmount;
        fight.gears = run.counters.getGPointAmount;
        fight.gold = run.counters.getGoldAmount;
        fight.coins = run.counters.getCoinAmount;
        fight.mostAlive = std::max(fight.mostAlive, _game.Monsters().monsterList.size());
    }

    // Lets the hero fight alone, and adds the same time offline.
    void Rest(int floor, double minutes) {
        const double end = _game.device.Seconds() + minutes * 60;
        const int before = _game.Player().Gold();
        // Also waits until the hero has appeared, for up to 30 s beyond the planned time.
        _game.RunUntil([&] { return _game.device.Seconds() >= end && HeroFlags::Get().IsHeroAppear; },
                       minutes * 60 + 30);
        // Measured before the offline gold is added below, so it shows only what the hero earned
        // alone.
        _campGold = (_game.Player().Gold() - before) / minutes;
        const double price = TableExtension::GetShopTable(ShopId::BoxNormal)->BoxCosts.back();
        // Free boxes are paid out as coins of the same value. At a price of 100, 2 minutes give 2
        // / 60 * 1.5 * 100 = 5 coins.
        _giftCoins += minutes / 60 * FREE_BOXES_PER_HOUR * price;
        // Pays whole coins and keeps the rest for the next camp: of 5.4 coins, 5 are paid and 0.4
        // remain.
        const int coins = static_cast<int>(std::exchange(_giftCoins, std::fmod(_giftCoins, 1)));
        _game.Player().AddCurrency(CurrencyType::Coin, coins);
        // The offline income grows with the floor: 2 minutes on floor 5 give 2 * 15 = 30 gold.
        _game.Player().AddCurrency(CurrencyType::Gold, static_cast<int>(minutes * (floor + 10)));
    }

    Brisel::ViewModel::EquipmentViewModel& Equipment() {
        return _game.app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
    }
    // The number of each item, and the growth levels. Items have indices from 1,000,000 on, relics from
    // 3,000,000 on.
    std::map<int, int> CountItems() {
        std::map<int, int> all;
        // Adds the amounts, because several entries can have the same index.
        for (const auto& item : Equipment().StageEquipmentList()) all[item.EquipmentIndex] += item.Amount;
        for (const auto* stat : TableExtension::GetPlayerGrowthTableList())
            all[static_cast<int>(stat->AbilityType)] = _game.Player().GetPlayerGrowthLevel(stat->AbilityType);
        return all;
    }

    void Print(int floor, int tries, const Fight& fight, const std::map<int, int>& before) {
        int bought = 0, relics = 0, growth = 0;
        for (const auto& [item, amount] : CountItems()) {
            const auto had = before.find(item);
            // Counts increases only, so items used up in between do not lower the sum: 3 before
            // and 5 now add 2, but 5 before and 3 now add 0. New relics and growth levels count
            // too.
            bought += std::max(0, amount - (had == before.end() ? 0 : had->second));
            // Relics and growth are the current totals, not the gain on this floor.
            relics += item >= 3'000'000 ? amount : 0;
            growth += item < 1'000'000 ? amount : 0;
        }
        const auto* own = Equipment().GetHeroEquipmentEquippedTableData(EquipmentType::HeroWeapon);
        // The count starts at 1 for the hero's own weapon, which has grade 1 if none is equipped.
        // An own weapon of grade 3 with held ones of grades 2 and 1 gives an average of 6 / 3 = 2.
        double weapons = 1, grades = own ? own->Grade : 1;
        std::string list = own ? std::to_string(own->EquipmentLocalIndex) : "";
        for (const auto* held : Equipment().GetStageEquipmentList(EquipmentType::StageWeapon)) {
            const auto* row = TableExtension::GetStageEquipmentTable(held->EquipmentIndex);
            grades += row->Grade;
            ++weapons;
            list += fmt::format(",{}.{}", row->EquipmentLocalIndex, row->Grade);
        }
        fmt::print(
            "{}\t{}\t{:.0f}\t{:.0f}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{:.2f}\t{}\t{:.2f}\t{:.0f}\t{:.2f}\t{:.1f}"
            "\t{:.0f}\t{}\n",
            floor, tries, fight.won ? fight.lifeLeft : 0, fight.seconds, fight.kills, fight.mostAlive,
            fight.gears, fight.gold, fight.coins, bought, weapons, grades / weapons, relics, growth / 6.0,
            _game.Hero().GetMaxHp(), _game.device.Seconds() / 3600, fight.waits, _campGold, list);
        // Writes the line at once, so the finished floors remain visible if a later one fails.
        std::fflush(stdout);
        // Takes the errors out of the game, so they are printed once, and keeps them out of the
        // table on the standard output.
        for (const std::string& error : std::exchange(_game.errors, {})) fmt::print(stderr, "{}\n", error);
    }

    // Must stay the first member: the two drivers below are created with a reference to it and
    // must be destroyed before it.
    StageGame _game;
    ScreenDriver _screens{_game};
    bool _isBeginner;
    Beginner _beginner{_game};
    double _campGold = 0;   // per minute, in the last camp
    double _giftCoins = 0;  // value of the free boxes
};
}  // namespace

// The try covers the whole function, so errors while the game is created or an argument is
// converted also end with a message and exit code 1.
int main(int count, char** arguments) try {
    if (count < 2) throw std::invalid_argument("climb SEED [LAST FLOOR [beginner]]");
    Climber climber(std::stoull(arguments[1]), count > 3 && std::string_view(arguments[3]) == "beginner");
    const int last = count > 2 ? std::stoi(arguments[2]) : TableExtension::GetStageLastTable().StageNumber;
    climber.Climb(last);
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
}

// Cost of the screens between two floors. Opens each one several times, and prints the longest frame of the
// first opening and the median of all. Fails if a median exceeds 5 ms.
//
// --draw [FILE.png]: draws the open workshop instead, at 720 x 1280, and saves the last frame.
// --offers: draws 100,000 rows of workshop offers, for all floors and many heroes. Fails if one takes longer
// than 1 ms.
#include <cstring>
#include "game/player/DataHelper.h"
#include "game/player/equipment/StageOffers.h"
#include "game/player/GameEvents.h"
#include "game/stage/StagePopups.h"
#include "Measurement.h"
#include "tests/journeys/StageScreens.h"

namespace {
using Brisel::Helper::NavigationHelper;
using Brisel::Helper::Popup;
using MasterData::EquipmentType;
constexpr int FLOOR = 5;

// ---- opening

class Openings {
public:
    Openings() {
        _fight.game.device.recordsCalls = false;
        Brisel::Helper::DataHelper::SetIsCheat(true);
        RunState::Get().cheatIsHeroNodie = true;  // a real defeat would open another screen
        Brisel::GameEvents::FloorWon();
        // Fills the weapon slots: once no more can be added, the rest of the list is skipped.
        for (const auto* weapon : Weapons(2))
            if (_fight.game.Equipment().IsEnableAddWeaponCount())
                _fight.game.Equipment().AddStageEquipmentModelData(EquipmentType::StageWeapon,
                                                                   weapon->EquipmentIndex);
        _fight.game.Equipment().SetSelectableStageEquipmentList(FourWeapons());
        Brisel::Helper::DataHelper::SetResetRewardSelectableEquipment_For_v0_1_8(true);
    }

    // Returns false if one is too slow.
    bool MeasureAll() {
        // Both helpers return a callback that Measure runs many times later, so the popup or
        // button name is copied into it. The button is searched anew at each call and must be on
        // the screen by then.
        const auto push = [this](Popup popup) {
            return [this, popup] { PushStagePopup(*_fight.game.page, popup); };
        };
        const auto press = [this](const char* button) {
            return
                [this, button] { _fight.game.device.Tap(_fight.game.CentreOf(*_fight.game.Find(button))); };
        };
        Measure("PausePopup", press("Pause"));
        // Measure closes what it opened, while Open leaves it open. The pause popup is opened
        // again here because the button to give up is on it, and Close removes it afterwards.
        Open(press("Pause"));
        Measure("GiveUpConfirmPopup", press("GiveUp"));
        Close();
        Measure("GameOverAniPopup", [this] {
            PushStagePopup(*_fight.game.page, Popup::GameOverAniPopup,
                           NavigationHelper::SpawnParam().Set("hero", Ref(&_fight.game.Hero())));
        });
        Measure("BossBoxOpenPopup", push(Popup::BossBoxOpenPopup));
        Measure("StageClearResultPopup", push(Popup::StageClearResultPopup));
        // Sets the offers again, so that the workshop shows four weapons whatever the screens
        // before it did to the list.
        _fight.game.Equipment().SetSelectableStageEquipmentList(FourWeapons());
        const auto openWorkshop = [this] {
            PushStagePopup(*_fight.game.page, Popup::StageClearRewardPopup,
                           NavigationHelper::SpawnParam().Set("from_auto_mode", true));
        };
        Measure("StageClearRewardPopup", openWorkshop);
        // The last two popups are opened from the workshop, so it stays open below them until the
        // end.
        Open(openWorkshop);
        Measure("EquipmentInfoPopup", press("StageClearWeaponArea/C2"));
        Measure("StageClearAbilityInfoPopup", press("AbilityInfo"));
        return _areQuick && _fight.game.errors.empty();
    }

private:
    static std::vector<const MasterData::HeroEquipmentTable*> Weapons(int grade) {
        return MasterData::Extension::TableExtension::GetStageEquipmentTableListForGrade(grade);
    }
    static std::vector<Brisel::ViewModel::EquipmentData> FourWeapons() {
        std::vector<Brisel::ViewModel::EquipmentData> offers;
        for (std::size_t i = 0; i < 4; ++i)
            offers.push_back({EquipmentType::StageWeapon, Weapons(3)[i]->EquipmentIndex, {}});
        return offers;
    }
    void Open(const std::function<void()>& open) {
        open();
        _fight.game.Run(1);
    }
    // Forget does not wait for the closing to finish, so the game runs on until the popup is gone
    // and the next one can open.
    void Close() {
        NavigationHelper::Pop().Forget();
        _fight.game.Run(0.6);
    }
    // The name must be that of the screen that the callback opens, as it is compared with the top
    // one.
    void Measure(const char* name, const std::function<void()>& open) {
        constexpr int TIMES = 9, FRAMES = 20;
        // In microseconds, unlike the limit in the menus, which is in milliseconds.
        constexpr double LONGEST = 5000;
        std::vector<double> longest;
        for (int i = 0; i < TIMES; ++i) {
            Measurement::Steps steps;
            // The call and the frame that follows it count as one step, so work done directly in
            // the opening is included. The 20 frames after it go into the same measurement, of
            // which the longest counts.
            steps.Run(1, [&] { open(), _fight.game.app.RunFrame(); });
            steps.Run(FRAMES, [&] { _fight.game.app.RunFrame(); });
            longest.push_back(steps.Longest());
            // Without this check a tap that opened nothing would pass as a very quick screen.
            if (_fight.screens.Top() != name)
                throw std::logic_error(_fight.screens.Top() + " is open instead of " + name);
            Close();
        }
        const double first = longest[0];
        std::sort(longest.begin(), longest.end());
        // Index 4 of nine sorted times. One slow screen makes _areQuick false for good, but the
        // others are still measured and printed.
        const double median = longest[longest.size() / 2];
        fmt::print("{:<28} first_us={:.0f} median_us={:.0f}\n", name, first, median);
        _areQuick &= median <= LONGEST;
    }

    Fight _fight{FLOOR};
    bool _areQuick = true;
};

// ---- drawing

int DrawWorkshop(const char* picture) {
    Fight fight({.mode = GameMode::Auto, .stage = FLOOR, .screen = {720, 1280}});
    fight.game.device.recordsCalls = false;
    fight.game.device.Draw(fight.game.device.screenSize);
    fight.game.app.Get<Drawing>();
    // Waits until the workshop is open, so that the frames measured below show it at rest rather
    // than appearing.
    fight.screens.PressAndWait("Workshop", 1);
    Measurement::Frames(60, [&] { fight.game.app.RunFrame(); });
    if (picture) fight.game.app.Get<Drawing>().SaveScreenshot(picture);
    return fight.game.errors.empty() ? 0 : 1;
}

// ---- offers

int DrawOffers() {
    constexpr int ROWS = 100'000, ROWS_A_HERO = 50, CARDS = 4, FLOORS = 30;
    constexpr double LONGEST = 1000;
    Fight fight({.mode = GameMode::Auto, .stage = FLOOR});
    fight.game.device.recordsCalls = false;
    const auto& weapons = MasterData::Extension::TableExtension::GetStageEquipmentTableList();
    Engine::Random& dice = fight.game.app.random;
    double longest = 0;
    for (int i = 0; i < ROWS; ++i) {
        // Every 50 rows a new hero with a random set of weapons, which makes 2000 heroes. The
        // index into the weapons relies on Range leaving out its upper bound.
        if (i % ROWS_A_HERO == 0) {
            fight.game.Equipment().ClearAllStageEquipment();
            for (int held = dice.Range(0, 6); held > 0; --held)
                fight.game.Equipment().AddStageEquipmentModelData(
                    EquipmentType::StageWeapon,
                    weapons[static_cast<std::size_t>(dice.Range(0, static_cast<int>(weapons.size())))]
                        ->EquipmentIndex);
        }
        // Goes through floors 1 to 30, and isFirst changes after each round: row 95 is floor 6 in
        // round 3, an odd one, so isFirst is false.
        const int stage = 1 + i % FLOORS;
        const bool isFirst = i / FLOORS % 2 == 0;
        // A copy of the generator, restored before each try, so that a repeat draws exactly the
        // same offers and differs only in time.
        const Engine::Random before = dice;
        double shortest = LONGEST + 1;  // repeats the draw if the machine was busy
        // The start value above the limit lets the first try run. The loop ends at the first try
        // within 1000 microseconds, so a row counts as slow only if all five exceed it, and then
        // enters with at most 1001.
        for (int tries = 0; tries < 5 && shortest > LONGEST; ++tries) {
            dice = before;
            Measurement::Steps once;
            once.Run(1, [&] { Brisel::StageOffers(fight.game.Equipment(), stage).Draw(CARDS, isFirst); });
            shortest = std::min(shortest, once.Longest());
        }
        longest = std::max(longest, shortest);
    }
    fmt::print("rows={} longest_us={:.0f}\n", ROWS, longest);
    // Becomes the exit code: true turns into 1, a failure.
    return longest > LONGEST;
}
}  // namespace

int main(int count, char** arguments) {
    const auto wants = [&](const char* option) { return count > 1 && !std::strcmp(arguments[1], option); };
    if (wants("--draw")) return DrawWorkshop(count > 2 ? arguments[2] : nullptr);
    if (wants("--offers")) return DrawOffers();
    // MeasureAll returns true for success, while an exit code of 0 means success.
    return Openings().MeasureAll() ? 0 : 1;
}

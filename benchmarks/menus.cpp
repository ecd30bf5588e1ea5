// Cost of the idle menus with 500 items. Presses each button several times, and prints the longest frame that
// follows, for the first time and the median, in milliseconds above a normal frame. Fails if a median exceeds
// 5 ms.
// --draw: scrolls through the items instead, drawn at 720 x 1280.
#include <cstring>
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"
#include "Measurement.h"
#include "tests/journeys/CampMenus.h"
#include "tests/journeys/StageGame.h"

namespace {
constexpr int ITEMS = 500;

// Holds one running game for all measurements, so each press starts from the state that the
// presses before it left.
class FullInventory {
public:
    StageGame game{{.mode = GameMode::Auto, .stage = 8, .screen = {720, 1280}}};
    CampMenus menus{game};

    FullInventory() {
        game.device.recordsCalls = false;
        auto& equipment = game.app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
        const auto& rows = MasterData::Extension::TableExtension::GetHeroEquipmentTableList();
        // The division picks the row: items 0 to 8 take row 0, items 9 to 17 row 7, and the last
        // five, where i / 9 is 55, row 385, wrapped around at the end of the table.
        for (std::size_t i = 0; i < ITEMS; ++i)
            // Nine of a kind, so that some can be merged, and kinds from the whole table.
            equipment.AddHeroEquipmentModelData(rows[i / 9 * 7 % rows.size()]->EquipmentIndex);
        game.Player().AddCurrency(MasterData::CurrencyType::Coin, 1'000'000);
        game.Player().AddCurrency(MasterData::CurrencyType::Gold, 1'000'000);
        game.Player().SetStageClear();
        game.page->GoPlayIdleMode();
        game.Run(2);
        game.Monsters().SetFlowTime(false);
        game.Run(5);  // until the field is empty
    }

    // The longest frame after the button is released, compared with a normal one.
    double Press(const std::string& button) {
        const SceneObject* found = game.Find(button);
        // Stops the run instead of timing a tap that would reach nothing or another button.
        if (!OnScreen::CanTouch(found)) throw std::logic_error(button + " cannot be touched");
        const Vector2 place = game.CentreOf(*found);
        Measurement::Steps before, after;
        // The median of these 30 frames is the cost of a normal frame in the present menu, and is
        // subtracted below.
        before.Run(30, [&] { game.app.RunFrame(); });
        game.device.Tap(place);
        after.Run(60, [&] { game.app.RunFrame(); });
        // Lets the menu settle, so that its movement does not raise the baseline of the next
        // press.
        game.Run(0.5);
        // From microseconds to milliseconds: a longest frame of 2300 against a normal one of 800
        // gives 1.5. The result can be slightly negative if the press costs nothing.
        return (after.Percentile(99) - before.Median()) / 1000;
    }
};

int MeasurePresses() {
    constexpr int TIMES = 9;
    constexpr double LONGEST = 5;
    struct MenuPath {
        const char* name;
        std::vector<const char*> presses;  // the first one is measured
    };
    const MenuPath paths[] = {{"shop", {"bottomMenuButton_Shop", "bottomMenuButton_Home"}},
                              {"equipment", {"bottomMenuButton_Equipment", "bottomMenuButton_Home"}},
                              {"growth", {"bottomMenuButton_Growth", "bottomMenuButton_Home"}},
                              {"attendance", {"AttendancePass", "AttendancePassPopup/Close"}},
                              {"settings", {"Pause", "PausePopup/Close"}},
                              {"workshop", {"Workshop", "stageShopIdleButton"}}};
    FullInventory inventory;
    bool isSlow = false;
    const auto print = [&](const std::string& name, std::vector<double> times) {
        // Must be read before sorting, which loses the order of the presses.
        const double first = times[0];
        std::sort(times.begin(), times.end());
        // With nine times this is index 4, so up to four outliers on one side do not decide. Only
        // the median counts for failure; the first time is just printed.
        const double median = times[times.size() / 2];
        fmt::print("{:<10} first_ms={:.1f} median_ms={:.1f}\n", name, first, median);
        std::fflush(stdout);
        isSlow = isSlow || median > LONGEST;
    };
    // The callback returns the time of one press, and must leave the menu ready for the next
    // round, as it runs nine times in a row.
    const auto repeat = [&](const std::string& name, const auto& once) {
        std::vector<double> times;
        for (int i = 0; i < TIMES; ++i) times.push_back(once());
        print(name, times);
    };
    for (const MenuPath& path : paths)
        repeat(path.name, [&] {
            const double time = inventory.Press(path.presses[0]);
            // The way back is pressed too, but its time is dropped.
            for (std::size_t i = 1; i < path.presses.size(); ++i) inventory.Press(path.presses[i]);
            return time;
        });
    // Stays open for the three measurements that follow; their buttons exist only in this menu.
    inventory.menus.Open("Equipment");
    repeat("item", [&] {
        const double time = inventory.Press("EquippedManager/myHeroEquipmentIconCell_0_1");
        inventory.Press("BoardBg/Close");
        return time;
    });
    repeat("sort", [&] { return inventory.Press("EquippedManager/Sorting"); });
    // Only the press on Merge is timed. Choosing the tab and three items prepares it, and closing
    // the result makes room for the next round.
    repeat("merge", [&] {
        inventory.Press("Tab2");
        for (const char* place : {"0_0", "0_1", "0_2"})
            inventory.Press(std::string("MergeManager/myHeroEquipmentIconCell_") + place);
        const double time = inventory.Press("MergeManager/Merge");
        inventory.Press("BoardBg/Close");
        return time;
    });
    inventory.menus.Open("Shop");
    repeat("ten_boxes", [&] {
        const double time = inventory.Press("BoxSpecial/Front/Open2");
        inventory.menus.CloseBox();
        return time;
    });
    for (const std::string& error : inventory.game.errors) fmt::print(stderr, "{}\n", error);
    // An error in the game also fails the run, even if all presses were quick.
    return isSlow || !inventory.game.errors.empty() ? 1 : 0;
}

int MeasureScrolling() {
    FullInventory inventory;
    inventory.menus.Open("Equipment");
    inventory.game.device.Draw(inventory.game.device.screenSize);
    inventory.game.app.Get<Drawing>();
    ListView& list = *inventory.game.Find("EquippedManager/Things")->GetBelow<ListView>();
    float offset = 0;
    Measurement::Frames(60, [&] {
        // Moves 30 further per frame and starts again after passing the end: with a longest offset
        // of 100 the list goes to 30, 60, 90, 120 and then 30 again.
        list.ScrollTo(offset += 30);
        if (offset > list.LongestOffset()) offset = 0;
        inventory.game.app.RunFrame();
    });
    return inventory.game.errors.empty() ? 0 : 1;
}
}  // namespace

int main(int count, char** arguments) {
    if (count > 1 && !std::strcmp(arguments[1], "--draw")) return MeasureScrolling();
    return MeasurePresses();
}

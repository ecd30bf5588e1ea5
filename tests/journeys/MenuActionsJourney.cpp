// Every purchase, merge, growth and claim takes effect completely or not at all, even if the game is killed,
// the connection drops or the player double-taps.
#include <gmock/gmock.h>
#include "game/player/DataHelper.h"
#include "tests/journeys/PlayerSnapshot.h"
#include "tests/journeys/Spender.h"

using MasterData::CurrencyType;
using testing::AnyOf;
using testing::IsEmpty;
namespace fs = std::filesystem;

namespace {
// One thing a player can do in a menu. The tests run prepare, note what the player owns, and then
// tap the returned button.
struct MenuAction {
    const char* name;
    std::function<std::string(Spender&)> prepare;  // opens the screen and returns the name of the button
};

std::string FindInShop(Spender& spender, const std::string& path) {
    spender.menus.Open("Shop");
    // EXPECT is used because ASSERT cannot leave a function that returns a value. The path is
    // returned even if the offer is missing.
    EXPECT_TRUE(spender.menus.FindInShop(path)) << path;
    return "Shop/" + path;
}

// Each entry runs through every TEST_P below. Its name becomes part of the test's name, so it must
// be unique and consist of letters, digits or underscores.
const MenuAction ACTIONS[] = {
    {"GoldForCoins", [](Spender& spender) { return FindInShop(spender, "Golds/Pack1/Purchase"); }},
    {"CoinsForMoney", [](Spender& spender) { return FindInShop(spender, "Coins/Pack1/Purchase"); }},
    {"TenBoxesForCoins", [](Spender& spender) { return FindInShop(spender, "BoxSpecial/Front/Open2"); }},
    {"BoxForKey", [](Spender& spender) { return FindInShop(spender, "BoxSpecial/Front/Open1"); }},
    {"BoxForAd",
     [](Spender& spender) { return FindInShop(spender, "BoxOther/Box1/shopAdButton_BoxNormal"); }},
    {"Growth",
     [](Spender& spender) {
         spender.menus.Open("Growth");
         return "growthBuyButton_AtkValue";
     }},
    {"Merge",
     [](Spender& spender) {
         // Merging takes three equal items. All three are selected here, so that the button is
         // ready to be tapped.
         const std::vector<std::string> rings = spender.AddEqualItems(Spender::RING, 1, 3);
         spender.menus.Open("Equipment");
         spender.menus.PressAndWait("Tab2");
         for (const std::string& ring : rings) spender.menus.PressItem(ring);
         return "Merge";
     }},
    {"Equip",
     [](Spender& spender) {
         const std::string ring = spender.AddEqualItems(Spender::RING, 2, 1)[0];
         spender.menus.Open("Equipment");
         spender.menus.PressItem(ring);
         return "heroWeaponEquipButton";
     }},
    {"AttendancePass",
     [](Spender& spender) {
         spender.menus.PressAndWait("AttendancePass", 0.6);
         return "GetAll";
     }},
    {"Name",
     [](Spender& spender) {
         // The right to a new name is granted during preparation, so it already counts in the
         // description taken before the tap.
         spender.game.Player().AddNameEditCount();
         spender.menus.PressAndWait("Profile");
         spender.menus.PressAndWait("EditNickName");
         spender.TypeName("Tin");
         return "ChangeNickName/Change";
     }},
};

// Everything that the player owns, without sections that change over time.
std::string Describe(const PlayerSnapshot& all = PlayerSnapshot::Now()) {
    // Descriptions are compared as whole strings. A section that changes by itself must be left
    // out below, or the comparisons of before and after would fail at random. The default argument
    // is evaluated on each call, so Describe() takes a new snapshot every time.
    std::string owned = ToJson(all.money);
    for (const auto& [slot, text] : all.sections)
        if (slot != "StageData" && slot != "TodayTimeStampData" && slot != "GiftBoxData" &&
            slot != "SelectableStageEquipmentListData" && slot != "TutorialData")
            owned += "\n" + slot + text;
    return owned;
}

// The same as numbers that do not depend on the random content of a box.
std::vector<int> Count(Spender& spender) {
    // The order of the numbers is fixed, because the vectors are compared element by element. A
    // box counts only by the number of items it brings, so two runs with different luck give the
    // same result.
    auto& player = spender.game.Player();
    const auto& shop = spender.game.Shop();
    const auto money = PlayerSnapshot::Now().money;
    std::vector<int> count(money.begin(), money.end());
    count.push_back(static_cast<int>(spender.ItemCount()));
    for (const auto& ads : shop.adCoolDownTimeList) count.push_back(ads.remainAmount);
    count.push_back(player.GetPlayerGrowthLevel(MasterData::AbilityType::AtkValue));
    count.push_back(shop.attendancePassData.CheckedDay[0]);
    count.push_back(player.playerData.NameEditCount);
    return count;
}

// The constructor plays once in the folder "home" and gives the player enough for every action.
// GoogleTest builds a new fixture for each test, and the tests play on copies of "home", so that
// all runs of one test start from the same state.
struct MenuActions : testing::TestWithParam<MenuAction> {
    const TemporaryFolder data;
    const fs::path& folder = data.path;
    std::int64_t now = 0;

    MenuActions() {
        Spender spender(folder / "home");
        spender.game.Player().AddCurrency(CurrencyType::Coin, 5000);
        spender.game.Player().AddCurrency(CurrencyType::Gold, 5000);
        spender.game.Player().AddCurrency(CurrencyType::BoxKeySpecial, 3);
        // The uploads must arrive before the game closes and the folder is copied. Otherwise the
        // copies could lack the currency added above.
        spender.game.link.WaitForUploads();
        // The later games start at this time, so that their results do not differ by the clock.
        now = spender.game.device.UtcTicks();
    }

    fs::path CopyData(const std::string& from, const std::string& to) const {
        fs::copy(folder / from, folder / to, fs::copy_options::recursive);
        return folder / to;
    }
    // The game with the button on the screen, just before the tap.
    struct Moment {
        // The order of these members is the order of the actions: start the game, prepare the
        // screen, then describe what is owned. The comma in the last initializer lets the screen
        // settle for 0.3 seconds before the description is taken.
        Spender spender;
        std::string button, before;
        Moment(const fs::path& folder, std::int64_t now)
            : spender(folder, now),
              button(GetParam().prepare(spender)),
              before((spender.game.Run(0.3), Describe())) {}
        Vector2 Place() { return spender.game.CentreOf(*spender.game.Find(button)); }
        // Gives the action three seconds to complete, then closes what it has opened.
        void Settle() {
            spender.game.Run(3);
            EXPECT_TRUE(spender.menus.CloseAll());
        }
    };
    std::string DescribeAfterRestart(const fs::path& there, const std::string& one,
                                     const std::string& other) const {
        Spender spender(there, now);
        // Waits until the restarted game shows one of the two expected states. After ten seconds
        // it returns whatever is there, so that the caller's check can print the difference.
        spender.game.RunUntil([&] { return Describe() == one || Describe() == other; }, 10);
        EXPECT_THAT(spender.game.errors, IsEmpty());
        return Describe();
    }
};
INSTANTIATE_TEST_SUITE_P(Each, MenuActions, testing::ValuesIn(ACTIONS),
                         [](const auto& info) { return std::string(info.param.name); });
}  // namespace

TEST_P(MenuActions, AreAtomicIfGameIsKilled) {
    // Must be in ascending order, because the loop below only runs forward from the last frame it
    // reached.
    constexpr int FRAMES[] = {3, 4, 5, 13, 40, 90};  // the finger lifts in the third frame
    std::string before, after;
    {
        Moment moment(CopyData("home", "once"), now);
        before = moment.before;
        moment.spender.game.device.Tap(moment.Place());
        int frame = 0;
        for (const int wanted : FRAMES) {
            while (frame < wanted) moment.spender.game.app.RunFrame(), ++frame;
            // The copy is taken while the game is running. It holds what a game killed in this
            // frame would leave on the disk, and the folder is named after the frame.
            CopyData("once", std::to_string(wanted));
        }
        moment.Settle();
        after = Describe();
        // An action without effect would make both states equal, and then the checks below would
        // prove nothing.
        EXPECT_NE(before, after);
        EXPECT_THAT(moment.spender.game.errors, IsEmpty());
    }
    // The first game has ended with the block above, so only one game exists at a time. Each copy
    // must come up in the state before or after the action, never in between.
    for (const int frame : FRAMES)
        EXPECT_THAT(DescribeAfterRestart(folder / std::to_string(frame), before, after), AnyOf(before, after))
            << frame;
}

TEST_P(MenuActions, CountOnceIfTappedWithTwoFingers) {
    const auto play = [&](const std::string& name, int fingers) {
        Moment moment(CopyData("home", name), now);
        const Vector2 place = moment.Place();
        // All fingers go down before the first one lifts, so the button is held by two fingers at
        // once.
        for (int finger = 0; finger < fingers; ++finger)
            moment.spender.game.device.Touch(TouchPhase::Began, place, finger);
        moment.spender.game.Run(0.05);
        for (int finger = 0; finger < fingers; ++finger)
            moment.spender.game.device.Touch(TouchPhase::Ended, place, finger);
        moment.spender.game.Run(0.05);
        moment.spender.game.device.Tap(place);  // another tap while the first one is processed
        moment.Settle();
        // The third value is a section picked by its position, so it depends on the order of the
        // sections in PlayerSnapshot.
        const PlayerSnapshot all = PlayerSnapshot::Now();
        return std::tuple(all.money, moment.spender.ItemCount(), all.sections[2].second);
    };
    // The names are only folders for the two copies. The extra tap happens in both runs, so the
    // second finger is the only difference.
    EXPECT_EQ(play("one", 1), play("two", 2));
}

TEST_P(MenuActions, KeepTheirResultAfterRestart) {
    // The result of the action when nothing interrupts it, as numbers, since another run may find
    // other items in its box.
    std::vector<int> complete;
    {
        Moment moment(CopyData("home", "whole"), now);
        moment.spender.game.device.Tap(moment.Place());
        moment.Settle();
        complete = Count(moment.spender);
    }
    for (const int frames : {4, 30}) {
        Moment moment(CopyData("home", "restart" + std::to_string(frames)), now);
        moment.spender.game.device.Tap(moment.Place());
        for (int i = 0; i < frames; ++i) moment.spender.game.app.RunFrame();
        // Must be read before the restart. An action that had already taken effect in this frame
        // must not be undone by it.
        const std::vector<int> after = Count(moment.spender);
        // Restarts the game inside the same application, unlike the test above, which starts a new
        // one on a copy of the data.
        Brisel::Helper::DataHelper::RestartGame();
        moment.spender.game.Run(1);
        moment.spender.EnterTower();
        EXPECT_THAT(Count(moment.spender), AnyOf(after, complete)) << frames;  // a purchase may complete
        moment.spender.menus.Open("Shop");
        moment.spender.game.PressBack();  // the Back key must not be blocked
        moment.spender.game.Run(0.5);
        EXPECT_TRUE(moment.spender.game.Find("GameExitPopup")) << frames;
        EXPECT_THAT(moment.spender.game.errors, IsEmpty());
    }
}

// With or without a notice, nothing is lost, and the overlay, touches and Back key are not left blocked.
TEST_P(MenuActions, LeaveGameUsableIfConnectionDrops) {
    // With 0 the connection is gone before the tap. With 4 it drops four frames after the tap,
    // while the action may be under way.
    for (const int frames : {0, 4}) {
        Moment moment(CopyData("home", "offline" + std::to_string(frames)), now);
        const auto setOffline = [&](bool isOffline) {
            // Both sides must agree: the device reports no network, and the backend answers every
            // call as unavailable. The flag is captured by value, because the backend keeps the
            // function after this call has returned.
            moment.spender.game.device.reachability = isOffline ? Reachability::None : Reachability::Local;
            moment.spender.game.link.Inside()->defaultOutcome = [isOffline] {
                return ZantorSDK::InProcessServer::Outcome{
                    .status = isOffline ? ZantorSDK::StatusCode::Unavailable : ZantorSDK::StatusCode::OK};
            };
        };
        if (frames == 0) setOffline(true);
        moment.spender.game.device.Tap(moment.Place());
        for (int i = 0; i < frames; ++i) moment.spender.game.app.RunFrame();
        setOffline(true);
        // Stays offline long enough for a notice to appear, so the picture shows what the player
        // would see.
        moment.spender.game.Run(40);
        moment.spender.game.Picture(std::string("Offline-") + GetParam().name + std::to_string(frames));
        setOffline(false);
        moment.spender.game.Run(1);
        // The game restarts after a store or ad screen closes without a connection.
        const bool isHome = moment.spender.menus.CloseAll();
        // If not everything could be closed, the only other place allowed is the lobby, from which
        // the game is entered again.
        EXPECT_TRUE(isHome || CampMenus::Top() == "LobbyPage") << frames << CampMenus::Top();
        if (!isHome) moment.spender.EnterTower();
        moment.spender.game.Picture(std::string("Reconnected-") + GetParam().name + std::to_string(frames));
        moment.spender.game.Run(60);
        moment.spender.game.Player().SaveGrowthData();  // the first purchase adds missing levels to the data
        const PlayerSnapshot there = PlayerSnapshot::OnBackend();
        // After a minute online, the backend must hold exactly what the game shows. Neither side
        // may have kept or lost anything alone.
        EXPECT_EQ(Describe(), Describe(there)) << frames;
    }
}

// Setting the clock forward brings no reward earlier; setting it back removes none.
TEST(SystemClock, ChangeNeitherGrantsNorRemovesRewards) {
    // One day in ticks: 86,400 seconds of 10,000,000 ticks each.
    constexpr std::int64_t DAY = 864'000'000'000;
    const TemporaryFolder data;
    const fs::path& folder = data.path;
    std::int64_t now = 0;
    // Opens the pass and closes it again without claiming, so asking changes nothing for the next
    // check.
    const auto isRewardDue = [](Spender& spender) {
        spender.menus.PressAndWait("AttendancePass", 0.6);
        const bool isDue = spender.game.Find("GetAll")->Need<Button>().IsInteractable();
        EXPECT_TRUE(spender.menus.CloseAll());
        return isDue;
    };
    {
        Spender spender(folder);
        spender.menus.PressAndWait("AttendancePass", 0.6);
        spender.menus.PressAndWait("GetAll", 0.6);
        EXPECT_TRUE(spender.menus.CloseAll());
        spender.menus.Open("Shop");
        spender.menus.PressInShop("BoxOther/Box1/shopAdButton_BoxNormal", 1);
        EXPECT_TRUE(spender.menus.CloseBox());
        const std::string owned = Describe();
        now = spender.game.device.UtcTicks();
        // The clock is changed while the game is running, first a day ahead and then a day back.
        // In both cases the claimed reward must stay claimed and the belongings must stay the
        // same.
        for (const int days : {1, -1}) {
            spender.game.device.SetUtcTicks(now + days * DAY);
            spender.game.Run(5);
            spender.menus.Open("Home");
            EXPECT_FALSE(isRewardDue(spender)) << days;
            EXPECT_EQ(Describe(), owned) << days;
        }
        spender.game.link.WaitForUploads();
    }
    // Here the game is started at the other time. Only a start one day later makes the next reward
    // due; the same day or the day before does not.
    for (const int days : {-1, 0, 1}) {
        Spender spender(folder, now + days * DAY);
        EXPECT_EQ(isRewardDue(spender), days == 1) << days;
        // The count is the same after every start, so the item from the box is neither lost nor
        // given again.
        EXPECT_EQ(spender.ItemCount(), 2u);
        spender.game.link.WaitForUploads();
    }
}

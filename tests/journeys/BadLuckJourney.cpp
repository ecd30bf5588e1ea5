// Every purchase, merge, growth and claim takes effect completely or not at all, even if the game is killed,
// the connection drops or the player double-taps.
#include <gmock/gmock.h>
#include "engine/base/Crypto.h"
#include "game/player/DataHelper.h"
#include "packages/zantor/local/InProcessServer.h"
#include "tests/journeys/AllBelongings.h"
#include "tests/journeys/Spender.h"

using MasterData::CurrencyType;
using testing::AnyOf;
using testing::IsEmpty;
namespace fs = std::filesystem;

namespace {
// One row of the parameter table. The function in prepare goes as far as the screen before the
// decisive press and leaves that press to the test, so belongings can be recorded between the two.
struct Deed {
    const char* name;
    std::function<std::string(Spender&)> prepare;  // opens the screen and returns the name of the button
};

// The check does not stop the test: when the item is not on the shelf, the path is still returned,
// and the failure message names it. The "Shop/" in front limits the later search for the button to
// the shop.
std::string OnShelf(Spender& he, const std::string& path) {
    he.home.Open("Shop");
    EXPECT_TRUE(he.home.OnShelf(path)) << path;
    return "Shop/" + path;
}

const Deed DEEDS[] = {
    {"GoldForCoins", [](Spender& he) { return OnShelf(he, "Golds/Pack1/Purchase"); }},
    {"CoinsForMoney", [](Spender& he) { return OnShelf(he, "Coins/Pack1/Purchase"); }},
    {"TenBoxesForCoins", [](Spender& he) { return OnShelf(he, "BoxSpecial/Front/Open2"); }},
    {"ABoxForAKey", [](Spender& he) { return OnShelf(he, "BoxSpecial/Front/Open1"); }},
    {"ABoxForAVideo", [](Spender& he) { return OnShelf(he, "BoxOther/Box1/shopAdButton_BoxNormal"); }},
    {"Growth",
     [](Spender& he) {
         he.home.Open("Growth");
         return "growthBuyButton_AtkValue";
     }},
    {"Merge",
     [](Spender& he) {
         // Selecting the rings is part of the preparation. Only the press on Merge itself is left
         // to the test, so the rings still count as separate belongings in the snapshot.
         const std::vector<std::string> rings = he.Alike(3001, 1, 3);
         he.home.Open("Equipment");
         he.home.PressAndLook("Tab2");
         for (const std::string& ring : rings) he.home.PressThing(ring);
         return "Merge";
     }},
    {"Wear",
     [](Spender& he) {
         const std::string ring = he.Alike(3001, 2, 1)[0];
         he.home.Open("Equipment");
         he.home.PressThing(ring);
         return "heroWeaponEquipButton";
     }},
    {"Stamps",
     [](Spender& he) {
         he.home.PressAndLook("AttendancePass", 0.6);
         return "GetAll";
     }},
    {"Name",
     [](Spender& he) {
         // This changes the player's data during the preparation. Moment takes its snapshot
         // afterwards, so the extra edit belongs to the state before the tap and is not mistaken
         // for an effect of it.
         he.game.Player().AddNameEditCount();
         he.home.PressAndLook("Profile");
         he.home.PressAndLook("EditNickName");
         he.TypeName("Tin");
         return "ChangeNickName/Change";
     }},
};

// The player's property, without sections that change over time.
std::string Owned(const AllBelongings& all = AllBelongings::Now()) {
    // The default argument is evaluated at each call, so Owned() describes the game as it is at
    // that moment. Results are compared as plain text, which makes the order of the sections
    // matter too.
    std::string owned = ToJson(all.money);
    for (const auto& [slot, text] : all.sections)
        if (slot != "StageData" && slot != "TodayTimeStampData" && slot != "GiftBoxData" &&
            slot != "SelectableStageEquipmentListData" && slot != "TutorialData")
            owned += "\n" + slot + text;
    return owned;
}

// The same as numbers that do not depend on the random content of a box.
std::vector<int> Count(Spender& he) {
    // Two results are compared position by position. The ads add one number each, so the vectors
    // can only be equal if both games list the same number of ads.
    auto& player = he.game.Player();
    const auto& shop = he.game.app.project.Resolve<Brisel::ViewModel::ShopViewModel>();
    const auto money = AllBelongings::Now().money;
    std::vector<int> count(money.begin(), money.end());
    // Only the number of items counts here. Two runs that draw different items from the same box
    // therefore still give equal results.
    count.push_back(static_cast<int>(he.Things()));
    for (const auto& ads : shop.adCoolDownTimeList) count.push_back(ads.remainAmount);
    count.push_back(player.GetPlayerGrowthLevel(MasterData::AbilityType::AtkValue));
    count.push_back(shop.attendancePassData.CheckedDay[0]);
    count.push_back(player.playerData.NameEditCount);
    return count;
}

// The constructor prepares one saved game in "home", and the tests play only on copies of it, so
// all runs within a test start from the same state. gtest builds a new fixture for each test and
// parameter, so no folder is shared between them.
struct BadLuck : testing::TestWithParam<Deed> {
    // In memory if possible, since each frame is flushed.
    fs::path folder = (fs::exists("/dev/shm") ? "/dev/shm" : fs::temp_directory_path()) /
                      ("brisel-luck-" + Engine::NewSecureId());
    // The device time at the end of the preparation. Every later game of the fixture starts at
    // this time, so the real time spent between runs cannot change what is due or on offer.
    std::int64_t now = 0;

    BadLuck() {
        fs::create_directories(folder / "home");
        Spender he(folder / "home");
        he.game.Player().AddCurrency(CurrencyType::Coin, 5000, false);
        he.game.Player().AddCurrency(CurrencyType::Gold, 5000, false);
        he.game.Player().AddCurrency(CurrencyType::BoxKeySpecial, 3, false);
        // The game ends with the constructor, and the tests then copy its folder. Waiting here
        // keeps an unfinished upload from being cut off and missing in all the copies.
        he.game.Link().WaitForUploads();
        now = he.game.device.UtcTicks();
    }
    ~BadLuck() override { fs::remove_all(folder); }

    // Without an overwrite option, fs::copy throws if a file already exists at the target. Each
    // copy within a test therefore needs its own name, such as "restart4" and "restart30".
    fs::path Copy(const std::string& from, const std::string& to) const {
        fs::copy(folder / from, folder / to, fs::copy_options::recursive);
        return folder / to;
    }
    // The game with the button on the screen, just before the tap.
    struct Moment {
        Spender he;
        std::string button, before;
        // Members are initialised in the order of their declaration, and this relies on it: the
        // game starts, prepare opens the screen, the comma operator runs 0.3 s more, and only then
        // are the belongings read. Declaring the members in another order would use the game
        // before it exists.
        Moment(const fs::path& folder, std::int64_t now)
            : he(folder, now), button(GetParam().prepare(he)), before((he.game.Run(0.3), Owned())) {}
        // The button must be on the screen, since the result of Find is dereferenced unchecked.
        // Ask for the place before the tap, as the tap may remove the button.
        Vector2 Place() { return he.game.PlaceOf(*he.game.Find(button)); }
        // Call this after the tap. The three seconds let the purchase finish before the screens
        // are closed, so the belongings read next are the final ones.
        void Settle() {
            he.game.Run(3);
            EXPECT_TRUE(he.home.Leave());
        }
    };
    // Opens a copied folder as a player would after a crash, without preparing or tapping
    // anything. If neither state is reached within 10 s, the current one is returned anyway, so
    // the check in the caller shows how it differs.
    std::string OwnedAfterReturn(const fs::path& there, const std::string& one,
                                 const std::string& other) const {
        Spender he(there, now);
        he.game.RunUntil([&] { return Owned() == one || Owned() == other; }, 10);
        EXPECT_THAT(he.game.errors, IsEmpty());
        return Owned();
    }
};
// The name ends the full test name, as in At/BadLuck.CountsTwoTapsInOneFrameAsOne/Growth. gtest
// therefore needs each one to be unique and free of spaces and punctuation.
INSTANTIATE_TEST_SUITE_P(At, BadLuck, testing::ValuesIn(DEEDS),
                         [](const auto& info) { return std::string(info.param.name); });
}  // namespace

TEST_P(BadLuck, TakesAllOrNothingWhenTheGameEnds) {
    // The numbers must ascend, because the frame counter runs on between copies: after the copy at
    // 5, eight more frames lead to the one at 13.
    constexpr int FRAMES[] = {3, 4, 5, 13, 40, 90};  // the finger lifts in the third frame
    std::string before, after;
    {
        // The game ends with this block, before any copy is opened. Owned() takes no game as an
        // argument, so two games alive at once could not be told apart.
        Moment moment(Copy("home", "once"), now);
        before = moment.before;
        moment.he.game.device.Tap(moment.Place());
        int frame = 0;
        for (const int wanted : FRAMES) {
            while (frame < wanted) moment.he.game.app.RunFrame(), ++frame;
            // Copying the folder while the game runs on stands for a kill at this frame: the copy
            // holds what was on disk, without anything an orderly exit would still write. One run
            // thus yields all the endings.
            Copy("once", std::to_string(wanted));
        }
        moment.Settle();
        after = Owned();
        // If the tap had no effect, both states would be the same and the checks below would prove
        // nothing.
        EXPECT_NE(before, after);
        EXPECT_THAT(moment.he.game.errors, IsEmpty());
    }
    for (const int frame : FRAMES)
        EXPECT_THAT(OwnedAfterReturn(folder / std::to_string(frame), before, after), AnyOf(before, after))
            << frame;
}

TEST_P(BadLuck, CountsTwoTapsInOneFrameAsOne) {
    const auto play = [&](const std::string& name, int fingers) {
        Moment moment(Copy("home", name), now);
        const Vector2 place = moment.Place();
        // Both touches begin before the next frame runs, so the game meets them together. They
        // have different finger numbers, which makes them two touches and not one repeated.
        for (int finger = 0; finger < fingers; ++finger)
            moment.he.game.device.Touch(TouchPhase::Began, place, finger);
        moment.he.game.Run(0.05);
        for (int finger = 0; finger < fingers; ++finger)
            moment.he.game.device.Touch(TouchPhase::Ended, place, finger);
        moment.he.game.Run(0.05);
        moment.he.game.device.Tap(place);  // another tap while the first one is processed
        moment.Settle();
        const AllBelongings all = AllBelongings::Now();
        // Boxes have random content, so the number of items is compared and not the items. The
        // section is chosen by its position, so a new order of sections would change what is
        // compared here.
        return std::tuple(all.money, moment.he.Things(), all.sections[2].second);
    };
    EXPECT_EQ(play("one", 1), play("two", 2));
}

TEST_P(BadLuck, LosesNothingInASoftRestart) {
    std::vector<int> whole;
    {
        // An undisturbed run shows the finished result first. It is kept as numbers, because
        // another run may draw other items from a box.
        Moment moment(Copy("home", "whole"), now);
        moment.he.game.device.Tap(moment.Place());
        moment.Settle();
        whole = Count(moment.he);
    }
    for (const int frames : {4, 30}) {
        Moment moment(Copy("home", "restart" + std::to_string(frames)), now);
        moment.he.game.device.Tap(moment.Place());
        for (int i = 0; i < frames; ++i) moment.he.game.app.RunFrame();
        // Counted before the restart, since this is what the player had already seen as his own.
        const std::vector<int> after = Count(moment.he);
        Brisel::Helper::DataHelper::RestartGame();
        moment.he.game.Run(1);
        moment.he.Return();
        EXPECT_THAT(Count(moment.he), AnyOf(after, whole)) << frames;  // a purchase may complete
        moment.he.home.Open("Shop");
        moment.he.game.PressBack();  // the Back key must not be blocked
        moment.he.game.Run(0.5);
        EXPECT_TRUE(moment.he.game.Find("GameExitPopup")) << frames;
        EXPECT_THAT(moment.he.game.errors, IsEmpty());
    }
}

// With or without a notice, nothing is lost, and the overlay, touches and Back key are not left blocked.
TEST_P(BadLuck, LeavesHimFreeWhenTheLineGoes) {
    // With 0, the line is gone before the tap. With 4, it goes after the finger has lifted in the
    // third frame, while the deed is under way.
    for (const int frames : {0, 4}) {
        Moment moment(Copy("home", "line" + std::to_string(frames)), now);
        // Both ends change together: the device reports no network, and the server refuses any
        // call that still arrives. The inner lambda stays in the server after this call, so it
        // must hold isCut by value.
        const auto cut = [&](bool isCut) {
            moment.he.game.device.reachability = isCut ? Reachability::None : Reachability::Local;
            moment.he.game.Link().Inside()->weather = [isCut] {
                return ZantorSDK::InProcessServer::Event{.status = isCut ? ZantorSDK::StatusCode::Unavailable
                                                                         : ZantorSDK::StatusCode::OK};
            };
        };
        if (frames == 0) cut(true);
        moment.he.game.device.Tap(moment.Place());
        for (int i = 0; i < frames; ++i) moment.he.game.app.RunFrame();
        cut(true);
        moment.he.game.Run(40);
        moment.he.game.Picture(std::string("Line-") + GetParam().name + std::to_string(frames));
        cut(false);
        moment.he.game.Run(1);
        // The game restarts after a store or ad screen closes without a connection.
        const bool isHome = moment.he.home.Leave();
        EXPECT_TRUE(isHome || AtHome::Top() == "LobbyPage") << frames << AtHome::Top();
        if (!isHome) moment.he.Return();
        moment.he.game.Picture(std::string("Left-") + GetParam().name + std::to_string(frames));
        // The line is back, and this minute gives delayed uploads time to arrive before the
        // backend is compared with the game.
        moment.he.game.Run(60);
        moment.he.game.Player().SaveGrowthData();  // the first purchase adds missing levels to the data
        const AllBelongings there = AllBelongings::OnBackend();
        EXPECT_EQ(Owned(), Owned(there)) << frames;
    }
}

// Setting the clock forward brings no reward earlier; setting it back removes none.
TEST(Clock, MayBeTurnedWithoutGainOrLoss) {
    // A day in ticks of 100 ns: 86,400 s times 10,000,000 ticks.
    constexpr std::int64_t DAY = 864'000'000'000;
    const fs::path folder = fs::temp_directory_path() / ("brisel-clock-" + Engine::NewSecureId());
    fs::create_directories(folder);
    std::int64_t now = 0;
    // Only looks at the button and leaves without pressing it, so asking does not use up the stamp
    // and can be repeated.
    const auto isStampDue = [](Spender& he) {
        he.home.PressAndLook("AttendancePass", 0.6);
        const bool isDue = he.game.Find("GetAll")->Need<Button>().IsInteractable();
        EXPECT_TRUE(he.home.Leave());
        return isDue;
    };
    {
        Spender he(folder);
        he.home.PressAndLook("AttendancePass", 0.6);
        he.home.PressAndLook("GetAll", 0.6);
        EXPECT_TRUE(he.home.Leave());
        he.home.Open("Shop");
        he.home.Take("BoxOther/Box1/shopAdButton_BoxNormal", 1);
        EXPECT_TRUE(he.home.LeaveBox());
        const std::string owned = Owned();
        // Read once, before the clock is turned. The second pass therefore jumps from a day ahead
        // to a day behind, two days back at once.
        now = he.game.device.UtcTicks();
        for (const int days : {1, -1}) {
            he.game.device.SetUtcTicks(now + days * DAY);
            he.game.Run(5);
            he.home.Open("Home");
            EXPECT_FALSE(isStampDue(he)) << days;
            EXPECT_EQ(Owned(), owned) << days;
        }
        he.game.Link().WaitForUploads();
    }
    // Unlike a turned clock in a running game, a start one day later counts as a new day, so the
    // stamp is due for 1 only. The item count must stay the same even when the game starts a day
    // early.
    for (const int days : {-1, 0, 1}) {
        Spender he(folder, now + days * DAY);
        EXPECT_EQ(isStampDue(he), days == 1) << days;
        EXPECT_EQ(he.Things(), 2u);
        he.game.Link().WaitForUploads();
    }
    fs::remove_all(folder);
}

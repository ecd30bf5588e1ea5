/*
 * Checks what the shop and the player keep across days: ads, gift boxes, the attendance pass,
 * purchases and the boxes of a floor. The fixture starts half an hour before midnight at the end
 * of a year, fills small tables, and initializes the shop before the player. Time moves in two
 * ways: Wait lets the device's clock run on, and SetClock replaces the server time, also with
 * wrong values. Daily refills happen when CheckTodayTimeStamp is called, so the tests call it
 * after changing the day.
 */
#include <gmock/gmock.h>
#include "game/player/equipment/StageOffers.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/run/RunState.h"
#include "game/services/TimeHelper.h"
#include "packages/zantor/session/TimeHelper.h"
#include "tests/game/player/ScriptedSaveBackend.h"
#include "tests/game/player/SmallTables.h"
#include "tests/Play.h"
using namespace MasterData;
using namespace Brisel;
using Brisel::Helper::RunState;
using Brisel::Helper::TimeHelper;
using Engine::DateTime;

namespace {
struct ShopState : testing::Test {
    Play play;
    ScriptedSaveBackend backend;
    ViewModel::PlayerViewModel player;
    ViewModel::ShopViewModel* shop = nullptr;

    ShopState() {
        play.device.SetUtcTicks(DateTime::Of(2026, 12, 31, 23, 30).Ticks());
        Rows<Shop>({"1 Box 1 Coin 100|0 1|2 100 0 0 0 0 0 _ 0 BoxNormal I N I L Ad|Coin 1|1 0|100 3 _",
                    "2 Gold 500 Coin 100 1 40 0 0 0 0 0 _ 0 Gold I N I L None 1 0 _ _"});
        Rows<GiftBox>({"1 Coin 1 5 600 601 50 0 20"});
        // Fourteen days, each with 10 coins on the normal track and 70 gold on the premium track.
        for (int day = 1; day <= 14; ++day)
            Rows<AttendancePass>(
                {(std::to_string(day) + " " + std::to_string(day) + " Normal|Premium Coin|Gold 10|70")
                     .c_str()});
        KX_ServerDataManager::Instance().SetBackend(&backend);
        play.app.project.Bind(player);
        play.app.project.BindSingle<ViewModel::ShopViewModel>();
        shop = &play.app.project.Resolve<ViewModel::ShopViewModel>();
        shop->Initialize();
        player.Initialize();
    }
    // Amount from the latest claim, or 0 if the type is not in it. A claim replaces the list, so a
    // second claim with nothing left gives 0 again.
    int Claimed(CurrencyType type) {
        const int* amount = RunState::Get().dicCurrencyItemList.Find(type);
        return amount ? *amount : 0;
    }
    static void SetClock(DateTime utc) {
        ZantorSDK::Helper::TimeHelper::SetServerTime(utc.WithKind(Engine::DateTimeKind::Utc));
    }
    // Passes the time in a single long frame, so nothing runs at the moments in between.
    void Wait(double seconds) {
        play.device.DelayNextFrame(seconds);
        play.Frames(1);
    }
};
}  // namespace

TEST_F(ShopState, AdsHaveCoolDownAndAreRefilledAtMidnight) {
    // Stays in use after the refill, so the refill has to change this entry in place.
    const auto* box = shop->GetAdCoolDownTimeModelData("BoxNormal");
    const std::int64_t start = play.device.UtcTicks();
    const auto secondsUntilNext = [&] {
        // A tick is 100 ns, so ten million make a second. The added half second rounds to the
        // nearest whole one.
        return (DateTime::FromFileTime(box->adCoolDownEndFileTime).Ticks() - start + 5'000'000) / 10'000'000;
    };
    EXPECT_TRUE(shop->CheckShopBoxAdNoti());
    shop->UseAd("BoxNormal");
    EXPECT_EQ(secondsUntilNext(), 300);
    EXPECT_FALSE(shop->CheckShopBoxAdNoti());
    // UseAd does not check the cool-down itself, so the remaining two ads can be used up at once.
    shop->UseAd("BoxNormal");
    shop->UseAd("BoxNormal");
    EXPECT_EQ(box->remainAmount, 0);
    // With no ads left, the cool-down ends at midnight, 30 minutes after 23:30, instead of after
    // 300 seconds.
    EXPECT_EQ(secondsUntilNext(), 1800);
    shop->CheckTodayTimeStamp();
    // A check on the same day must not refill anything.
    EXPECT_EQ(box->remainAmount, 0);
    Wait(1800);  // until the next day
    shop->CheckTodayTimeStamp();
    EXPECT_EQ(box->remainAmount, 3);
    EXPECT_TRUE(shop->CheckEndAdCoolDownTime("BoxNormal"));
}

TEST_F(ShopState, PurchaseIsCreditedOnlyIfPlayerCanPay) {
    const Shop& gold = Shop::Manager()[1];
    player.AddCurrency(CurrencyType::Coin, 39);
    EXPECT_FALSE(shop->ProcessPurchaseItem(gold));
    // 39 + 1 is exactly the price, which is enough.
    player.AddCurrency(CurrencyType::Coin, 1);
    EXPECT_TRUE(shop->ProcessPurchaseItem(gold));
    EXPECT_EQ(player.Coin(), 0);
    EXPECT_EQ(player.Gold(), 500);
}

TEST_F(ShopState, AttendancePassOpensAtFloorFiveAndCountsCalendarDays) {
    player.stageData.ReachedMaxStage = 4;
    EXPECT_EQ(shop->CheckAttendancePassStatus(), PassStatus::Lock);
    player.stageData.ReachedMaxStage = 5;
    EXPECT_EQ(shop->CheckAttendancePassStatus(), PassStatus::Open);
    // The first day counts in full, however late it is: 31 December plus 14 days ends at the start
    // of 14 January.
    EXPECT_EQ(shop->attendancePassData.EndTime, DateTime::Of(2027, 1, 14));
    // 40 minutes lead from 23:30 to 0:10, which already is the second calendar day.
    Wait(2400);
    EXPECT_EQ(shop->GetCheckableAttendancePassMaxDay(), 2);
    shop->GetRewardAttendancePass(-1);
    // Two open days with 10 coins each. The gold is held back until the premium track is bought.
    EXPECT_EQ(Claimed(CurrencyType::Coin), 20);
    EXPECT_EQ(Claimed(CurrencyType::Gold), 0);
    shop->GetRewardAttendancePass(0);
    EXPECT_EQ(Claimed(CurrencyType::Coin), 0);
    shop->PurchaseAttendancePassPremium(true);
    Wait(20 * 86400.0);
    EXPECT_EQ(shop->CheckAttendancePassStatus(), PassStatus::Open);  // until the premium track is claimed
    shop->GetRewardAttendancePass(-1);
    // All 14 premium days at once, 14 x 70 = 980, although the pass has run out. With that,
    // nothing is left to claim and it closes.
    EXPECT_EQ(Claimed(CurrencyType::Gold), 980);
    EXPECT_EQ(shop->CheckAttendancePassStatus(), PassStatus::Close);
}

TEST_F(ShopState, EntitlementsAreResetForNextAccount) {
    shop->PurchaseNoAds(true);
    shop->PurchaseAttendancePassPremium(true);
    // Both entitlements live in the global RunState, so a new shop state alone would not remove
    // them.
    shop->Initialize();
    EXPECT_FALSE(RunState::Get().isNoAds);
    EXPECT_FALSE(RunState::Get().isOpenAttendancePassPremium);
}

TEST_F(ShopState, GiftBoxesHaveCoolDownAndContainMoreOnHigherFloors) {
    player.stageData.ReachedMaxStage = 9;
    EXPECT_TRUE(player.CheckActiveGiftBox(CurrencyType::Coin));
    // The amount can differ from call to call, so the range is checked with many calls.
    for (int i = 0; i < 50; ++i) {
        const int amount = player.GetGifBoxCurrencyAmount(CurrencyType::Coin);
        EXPECT_TRUE(amount >= 500 && amount <= 600) << amount;
    }
    player.SetOpenGiftBox(CurrencyType::Coin);
    EXPECT_EQ(player.GetGiftBoxAmount(CurrencyType::Coin), std::pair(4, 5));
    Wait(599);
    EXPECT_FALSE(player.CheckActiveGiftBox(CurrencyType::Coin));
    // Together 601 seconds: the box is still closed after 599 and open again now.
    Wait(2);
    EXPECT_TRUE(player.CheckActiveGiftBox(CurrencyType::Coin));
    EXPECT_FALSE(player.CheckActiveGiftBox(CurrencyType::Gold));
}

// The clock is wrong for one start, in which all ads and gift boxes are used.
TEST_F(ShopState, AdsAndGiftBoxesAreRefilledOnDayAfterWrongClock) {
    const DateTime today = DateTime::Of(2026, 12, 31, 12);
    // One day ahead, a year ahead and three days back. After the year, a refill that waits for a
    // date later than the stored one would not come for a year.
    for (const int ahead : {1, 365, -3}) {
        SCOPED_TRACE(ahead);
        SetClock(today);
        shop->Initialize();
        player.Initialize();
        SetClock(today.AddDays(ahead));
        shop->CheckTodayTimeStamp();
        for (int i = 0; i < 3; ++i) shop->UseAd("BoxNormal");
        for (int i = 0; i < 5; ++i) player.SetOpenGiftBox(CurrencyType::Coin);
        // The clock is right again, first on the same day and then on the next. By the second
        // check everything must be refilled.
        for (const int day : {0, 1}) {
            SetClock(today.AddDays(day));
            shop->CheckTodayTimeStamp();
        }
        EXPECT_EQ(shop->GetAdCoolDownTimeModelData("BoxNormal")->remainAmount, 3);
        EXPECT_TRUE(shop->CheckShopBoxAdNoti());
        EXPECT_EQ(player.GetGiftBoxAmount(CurrencyType::Coin).first, 5);
        Wait(601);  // the longest cool-down
        EXPECT_TRUE(player.CheckActiveGiftBox(CurrencyType::Coin));
    }
}

// As after an empty battery: at some starts the clock begins long ago, and at the next it is correct.
TEST_F(ShopState, AttendancePassKeepsClaimedDaysAfterStartsWithClockSetBack) {
    const auto showsAfter = [&](int days) {
        SetClock(DateTime::Of(2026, 12, 31, 12).AddDays(days));
        shop->CheckTodayTimeStamp();
        return shop->CheckAttendancePassStatus();
    };
    player.stageData.ReachedMaxStage = 5;
    // Each correct day is new and pays 10 coins once. On the days before the start the pass stays
    // open but pays nothing, and it must not begin again, or days already claimed would be paid
    // twice.
    for (const int day : {0, -10, 1, -4000, -3999, 2}) {
        EXPECT_EQ(showsAfter(day), PassStatus::Open) << day;
        shop->GetRewardAttendancePass(0);
        EXPECT_EQ(Claimed(CurrencyType::Coin), day < 0 ? 0 : 10) << day;
    }
    EXPECT_EQ(showsAfter(14), PassStatus::Close);
    // A pass that has run out must stay closed, even if the clock falls back to before its start.
    showsAfter(-4000);
    EXPECT_EQ(showsAfter(15), PassStatus::Close);
}

TEST_F(ShopState, DamagedSaveKeepsDefaults) {
    const std::vector<ViewModel::GiftBoxData> before = player.giftBoxDataList;
    // Broken JSON, a wrong type and an object in place of the list must all leave the known boxes
    // in place.
    for (const char* text : {"null", "{", "[null]", "7", "{\"remainAmount\":1}"})
        player.LoadGiftBoxDataFromServer(text);
    EXPECT_EQ(player.giftBoxDataList.size(), before.size());
    // An empty list is a valid save, so the box comes from the table instead.
    player.LoadGiftBoxDataFromServer("[]");
    EXPECT_TRUE(player.CheckActiveGiftBox(CurrencyType::Coin));  // added after that save
    shop->LoadShopAdDataFromServer(
        R"([{"key":"BoxOld","remainAmount":1,"maxAmount":1,"adCoolDownTime":300,"adCoolDownEndFileTime":0}])");
    EXPECT_EQ(shop->GetMaxAdAmount("BoxNormal"), 3);  // added after that save
    // An entry that the shop table does not contain is kept as it was saved.
    EXPECT_EQ(shop->GetMaxAdAmount("BoxOld"), 1);
}

// The record has an unknown third track and an invalid time.
TEST_F(ShopState, AttendancePassKeepsReadableFieldsOfDamagedSave) {
    shop->LoadAttendancePassDataFromServer(
        R"({"Status":2,"isOpenPremium":true,"CheckedDay":[14,9,3],"StartTime":"?"})");
    EXPECT_TRUE(shop->attendancePassData.isOpenPremium);
    // There are two tracks, so the third number is dropped while the first two stay in their
    // places.
    EXPECT_EQ(shop->attendancePassData.CheckedDay, (std::array{14, 9}));
    EXPECT_EQ(static_cast<int>(shop->attendancePassData.Status), 2);
}

TEST_F(ShopState, BossBoxesAndTheirContentAreCountedPerFloor) {
    RunState& run = RunState::Get();
    run.AddBossBoxItem(CurrencyType::Coin, 50);
    run.AddBossBoxItem(CurrencyType::Coin, 50);
    run.AddDropItemBossBoxAmount();
    // Returns the count including the new box, so the call after a reset gives 1.
    EXPECT_EQ(run.AddDropItemBossBoxAmount(), 2);
    EXPECT_EQ(run.GetBosBoxItemAmount(CurrencyType::Coin), 100);
    run.ResetDropItemBossBoxData();
    EXPECT_EQ(run.AddDropItemBossBoxAmount(), 1);
    EXPECT_EQ(run.GetBosBoxItemAmount(CurrencyType::Coin), 0);
}

TEST_F(ShopState, WorkshopOffersHigherGradesOnHigherFloors) {
    Rows<StageEquipmentAppearTable>({"1 1 0 100 0 100", "2 2 5 30 1 35"});
    const auto grades = [&](int stage) {
        std::string found;
        for (const double draw : {0.0, 69.9, 70.0, 99.9, 100.0}) {
            // Fixes the next random draw, so each of the five draws yields one digit of the
            // result.
            play.app.random.Prescribe({draw});
            found += std::to_string(StageOffers::GetAppearEquipmentGrade(stage));
        }
        return found;
    };
    EXPECT_EQ(grades(4), "11110");
    // From floor 5 on, grade 2 has a 30% chance and takes the draws from 70 up. A draw of exactly
    // 100 falls outside and gives 0.
    EXPECT_EQ(grades(5), "11220");
    // One more percent per floor would make 75%, but the limit of 35% applies. Grade 2 then starts
    // at 65, so the draw 69.9 changes from 1 to 2.
    EXPECT_EQ(grades(50), "12220");  // limited to 35 %
}

// What the game page shows, and how it changes the player's progress and money.
#include <fstream>
#include "engine/render/Png.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Slider.h"
#include "game/battle/BattlePage.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/GameEvents.h"
#include "game/run/PendingViews.h"
#include "game/run/RunState.h"
#include "game/services/TimeHelper.h"
#include "game/stage/hud/StageHeroHpInfo.h"
#include "game/stage/hud/TopInfoController.h"
#include "game/tables/stage/BossBoxTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"
#include "tests/journeys/QuietGame.h"
#include "tests/journeys/StageGame.h"
#include "tools/MapPictures.h"

using MasterData::CurrencyType;
using testing::ElementsAre;

namespace {
// Replaces the offline reward popup and records the minutes passed to it.
class OfflineRewardProbe : public VelmorGames::Navigation::PopupController {
public:
    // Kept in the app rather than in the popup, so a test can read the minutes of every push after
    // the popups are gone.
    struct Seen {
        std::vector<int> minutes;
    };
    void OnPush(Parameters& parameters) override {
        PopupController::OnPush(parameters);
        App().Get<Seen>().minutes.push_back(parameters.GetValue<int>("off_line_time"));
    }
    BOOST_DESCRIBE_CLASS(OfflineRewardProbe, (PopupController), (), (), ())
};
// Makes the class usable as a tag in view files, which the offline reward test relies on.
ENGINE_COMPONENT(OfflineRewardProbe)
}  // namespace

TEST(GamePage, ShowsOnlyControlsOfCurrentMode) {
    struct Case {
        GameMode mode;
        int stage;
        std::vector<const char*> shown, hidden;
    };
    // Floor 5 shows a Crown instead of the Plate in manual mode, but no Crown in auto mode, so
    // both the mode and the floor decide what appears.
    const Case cases[] = {{GameMode::Manual,
                           3,
                           {"Gpoint", "Coin", "Clock", "DashFace", "Plate"},
                           {"Gold", "Idle", "BaseCamp", "Dial"}},
                          {GameMode::Manual, 5, {"Clock", "Crown"}, {"Idle", "Plate"}},
                          {GameMode::Auto,
                           5,
                           {"Gold", "Coin", "Idle", "nextStageButton", "IdleFrame", "Dial"},
                           {"Gpoint", "Clock", "BaseCamp", "Crown"}}};
    for (const auto& [mode, stage, shown, hidden] : cases) {
        StageGame game({.mode = mode, .stage = stage});
        game.Run(3);
        EXPECT_EQ(game.page->GetStatus(), eInGameStatus::Play);
        for (const char* part : shown) EXPECT_TRUE(game.Find(part)) << part;
        for (const char* part : hidden) EXPECT_FALSE(game.Find(part)) << part;
    }
}

TEST(GamePage, DiscardsFloorAndPickupsIfPlayerGivesUp) {
    StageGame game({.stage = 4});
    auto& player = game.Player();
    player.AddCurrency(CurrencyType::Coin, 10);
    game.Run(3);
    // Pickups are added on top of the 10 coins owned before. Giving up takes back only the
    // pickups, so Coin ends at 10 and not 17, while Gold and Gpoint return to 0.
    for (const auto type : {CurrencyType::Coin, CurrencyType::Gold, CurrencyType::Gpoint})
        player.AddCurrencyFromDropItem(type, 7);
    game.page->GoIdleModeFromGiveUp();
    EXPECT_EQ(player.stageData.SelectStage, 3);
    EXPECT_EQ(player.Coin(), 10);
    EXPECT_EQ(player.Gold(), 0);
    EXPECT_EQ(player.GPoint(), 0);
    EXPECT_EQ(game.page->GetGameMode(), GameMode::Auto);
}

TEST(GamePage, EndsClimbOnReturnToBaseCamp) {
    StageGame game({.mode = GameMode::Auto, .stage = 6});
    auto& player = game.Player();
    // A revival is spent and Gpoint is earned first, so that the checks below can notice if the
    // return to the camp resets neither.
    player.SubRemainRevive();
    player.AddCurrency(CurrencyType::Gpoint, 50);
    game.Run(1);
    game.page->GoBaseCamp();
    game.Run(1);
    EXPECT_EQ(player.stageData.SelectStage, 0);
    EXPECT_EQ(player.stageData.BaseCampCount, 2);
    EXPECT_EQ(player.playerData.RemainRevive, 3);
    EXPECT_EQ(player.GPoint(), 0);
    EXPECT_TRUE(game.Find("BaseCamp"));
    EXPECT_FALSE(game.Find("Workshop"));
}

TEST(GamePage, StartsNoFloorAboveTheLast) {
    StageGame game({.mode = GameMode::Auto, .stage = 30});
    game.Run(1);
    EXPECT_TRUE(game.Find("Blind"));
    game.Press("nextStageButton");
    EXPECT_EQ(game.page->GetGameMode(), GameMode::Auto);
    EXPECT_EQ(game.Read("ToastController"), Brisel::Helper::LocalizeHelper::FromPopup("Please_Wait_Update"));
    // Calls the next step directly, past the button, to show that the last floor is a limit there
    // as well.
    game.page->NextStagePlay();
    EXPECT_EQ(game.Player().stageData.SelectStage, 30);
}

TEST(GamePage, RewardsOfflineTimeFromThreeMinutesToSixHours) {
    JourneyResources resources;
    // The view must be written before the game starts with this folder. It puts the probe in the
    // place of the real popup.
    resources.Write("View/OffLineRewardPopup.xml",
                    "<Object name='OffLineRewardPopup' anchors='fill'><OfflineRewardProbe/></Object>");
    StageGame game({.mode = GameMode::Auto, .stage = 2, .resources = resources.folder});
    game.Run(1);
    // 2 minutes are too short for a reward, 500 are cut to 360, and 3.9 are rounded down to 3.
    // With -60 the last play lies in the future, which gives nothing. Only two popups are
    // therefore recorded.
    for (const double minutes : {2.0, 500.0, 3.9, -60.0}) {
        game.Player().lastPlayTime = Brisel::Helper::TimeHelper::GetServerTimeUtc().AddMinutes(-minutes);
        // Resuming makes the game compare the server time with lastPlayTime, so that time is set
        // anew before each event.
        game.device.SendEvent({DeviceEvent::RESUME});
        game.Run(0.5);
    }
    EXPECT_THAT(game.app.Get<OfflineRewardProbe::Seen>().minutes, ElementsAre(360, 3));
}

TEST(GamePage, ShowsResultsOnlyWithNetwork) {
    StageGame game({.stage = 1});
    game.Run(3);
    game.device.reachability = Reachability::None;
    game.page->SetStatus(eInGameStatus::Result);
    game.Run(0.5);
    // The first pass presses Ok while still offline, and the checks at the start of the second
    // pass prove that the popup came back. The second pass restores the network before pressing,
    // which leads to the results.
    for (const bool isThere : {false, true}) {
        EXPECT_EQ(SingleNavigation::Instance().GetTopViewName(), "CommonPopup");
        EXPECT_EQ(game.page->GetStatus(), eInGameStatus::Result);
        if (isThere) game.device.reachability = Reachability::Local;
        game.Press("Ok");
        game.Run(0.6);
    }
    EXPECT_EQ(SingleNavigation::Instance().GetTopViewName(), "StageClearResultPopup");
    EXPECT_EQ(game.app.time.scale, 1);
}

TEST(GamePage, GivesFixedBossBoxKeysOnFirstClearOnly) {
    StageGame game({.stage = 20});
    game.Run(3);
    const auto& table = *MasterData::Extension::TableExtension::GetBossBoxTable(2);
    auto& boxes = RunState::Get().BossBoxItemList;
    Brisel::GameEvents::FloorWon();
    // The floor gives two boxes, so the coins of the table count twice and there are two keys,
    // both of the type fixed for the first clear.
    EXPECT_EQ(Brisel::Helper::RunState::Get().GetBosBoxItemAmount(CurrencyType::Coin), 2 * table.CoinAmount);
    EXPECT_EQ(Brisel::Helper::RunState::Get().GetBosBoxItemAmount(table.FirstBoxKey), 2);
    EXPECT_EQ(RunState::Get().DropItemBossBoxAmount, 2);

    Brisel::GameEvents::FloorWon();
    // After a repeated win the type of the keys is left open, so the amounts of all types are
    // added up. A total of 2 also shows that the second win replaces the first rewards instead of
    // adding to them.
    int keys = 0;
    for (const auto& [type, amount] : boxes) keys += amount;
    EXPECT_EQ(keys, 2);
    EXPECT_EQ(Brisel::Helper::RunState::Get().GetBosBoxItemAmount(CurrencyType::Coin), 0);
}

TEST(GamePage, OpensAttendancePassOnFirstClearOfFloorFive) {
    // With floor 4 as the highest reached, winning floor 5 is a first clear. With 5 it is a
    // repetition and must not queue the popup.
    for (const int reached : {4, 5}) {
        StageGame game({.stage = 5});
        game.Player().stageData.ReachedMaxStage = reached;
        Brisel::GameEvents::FloorWon();
        EXPECT_EQ(Brisel::Helper::PendingViews::Get().Has(Brisel::Helper::PendingView::AttendancePassPopup),
                  reached == 4);
    }
}

TEST(GamePage, ShowsSameFieldWidthInEveryWindowSize) {
    // Finds the x in the field that lies under the middle of the left screen edge. If it stays the
    // same, so does the visible width on that side.
    const auto leftEdge = [](StageGame& game) {
        return game.Battle().inGameCamera->GetView().ToPlane({}, {0, game.device.screenSize.y / 2}).x;
    };
    StageGame game({.mode = GameMode::Auto, .stage = 2});
    game.Monsters().SetFlowTime(false);
    game.Run(3);
    const float usual = leftEdge(game);
    // The sizes change the height alone, the width alone and then both, so the camera must correct
    // for the shape of the window and not just for its pixels.
    for (const Vector2 size : {Vector2(1080, 2520), {540, 1920}, {1080, 1920}}) {
        game.device.screenSize = size;
        game.Run(0.1);
        EXPECT_NEAR(leftEdge(game), usual, 0.01f) << size.x << " " << size.y;
    }
    StageGame pulled({.mode = GameMode::Auto, .stage = 2});  // while the hero appears and the camera moves
    pulled.Monsters().SetFlowTime(false);
    pulled.Run(0.5);
    pulled.device.screenSize = {1080, 2520};
    // Together with the 0.5 seconds above this makes 3, the same moment at which the usual edge
    // was measured.
    pulled.Run(2.5);
    EXPECT_NEAR(leftEdge(pulled), usual, 0.01f);
}

TEST(MapPictures, InterpolatesScaledPictures) {
    const Bitmap source{2, 1, {0xFF000000, 0xFF0000C8}};  // black, and red at 200
    const Bitmap scaled = MapPictures::ScaleTexture(source, 4, 1);
    // Four pixels from two means steps of half a source pixel: 0, 0.5, 1 and 1.5. The second is
    // halfway between 0 and 200, so red is 100 (0x64). The last lies beyond the final pixel and
    // keeps its colour.
    EXPECT_THAT(scaled.pixels, ElementsAre(0xFF000000, 0xFF000064, 0xFF0000C8, 0xFF0000C8));
}

TEST(LifeBar, PaleBarFollowsDownInThreeSecondsAndUpInOne) {
    StageGame game({.mode = GameMode::Auto, .stage = 1});
    game.Run(1);
    auto& bar = game.Find("Life")->Need<Brisel::StageHeroHpInfo>();
    const auto& front = game.Find("Front")->Need<Slider>();
    const auto& follow = game.Find("Follow")->Need<Slider>();
    // Clears the monsters, so that no hit changes the life while the bars are measured.
    game.page->Battle().monsterManager->ClearStage();
    bar.InitHp(100);
    bar.SetHp(40, true);
    EXPECT_FLOAT_EQ(front.Value(), 0.4f);
    game.Run(1.5);
    // The three seconds are for a whole bar, not for each change: after 1.5 seconds the pale bar
    // has lost half a bar, from 1 to 0.5. It needs 1.8 seconds to reach 0.4, so after 1.9 it must
    // have stopped there.
    EXPECT_NEAR(follow.Value(), 0.5f, 0.01f);
    game.Run(0.4);
    EXPECT_FLOAT_EQ(follow.Value(), 0.4f);
    bar.SetHp(100, true);
    game.Run(0.3);
    // Upwards it moves a whole bar per second: 0.4 plus 0.3 gives 0.7.
    EXPECT_NEAR(follow.Value(), 0.7f, 0.02f);
}

TEST(GamePage, ShowsAutoPlayNoticeAgainAfterEachFloor) {
    StageGame game({.mode = GameMode::Auto, .stage = 3});
    game.Run(3);
    EXPECT_TRUE(game.Find("AutoNotice"));
    game.device.Tap({540, 700});  // the player controls the hero for a moment
    game.Run(0.2);
    EXPECT_FALSE(game.Find("AutoNotice"));
    // Leaving for the next floor and giving up must bring the notice back, although the tap had
    // hidden it.
    game.Press("nextStageButton");
    game.Run(4);
    game.page->GoIdleModeFromGiveUp();
    game.Run(0.5);
    EXPECT_TRUE(game.Find("AutoNotice"));
}

TEST(GamePage, FadesRedEdgesWithHealthOfHero) {
    constexpr int ARMOUR_THAT_REVIVES = 1305001, RELIC_WITH_HEALTH = 3100002;
    StageGame game({.mode = GameMode::Auto, .stage = 3});
    game.Equipment().AddHeroEquipmentModelData(ARMOUR_THAT_REVIVES, true);
    game.Run(3);
    game.Press("nextStageButton");
    game.Run(4);
    const auto& edges = game.Find("Danger")->Need<CanvasGroup>();
    // The share of health that is gone, from 0 for full to 1 for none, which is also the opacity
    // expected of the edges.
    const auto missing = [&] { return 1 - game.Hero().GetNowHp() / game.Hero().GetMaxHp(); };
    game.Hero().AddHp(-game.Hero().GetMaxHp() / 2);
    EXPECT_NEAR(edges.opacity, 0.5f, 0.01f);
    // Takes more than the hero has left. The opacity must stop at 1 and not follow the excess.
    game.Hero().AddHp(-game.Hero().GetMaxHp());
    EXPECT_EQ(edges.opacity, 1);
    ASSERT_TRUE(game.RunUntil([&] { return game.Hero().isDie; }, 2));
    // Waits for the armour to revive the hero, and for the hero to have appeared, before health is
    // read again.
    ASSERT_TRUE(game.RunUntil([&] { return !game.Hero().isDie && HeroFlags::Get().IsHeroAppear; }, 10));
    EXPECT_NEAR(missing(), 0.6f, 0.1f);
    // Compares with the actual health, as the armour gives back only about 40 percent and the
    // edges must stay partly visible.
    EXPECT_NEAR(edges.opacity, missing(), 0.01f);

    game.Equipment().AddStageEquipmentModelData(MasterData::EquipmentType::StageRelic, RELIC_WITH_HEALTH);
    // Rate 0 revives with full health. With the relic this is a higher maximum, so the edges
    // vanish only if they are measured against the new one.
    HeroFlags::Get().startHpRateForSpecialRevive = 0;
    game.page->ReviveHeroFromStageMode();
    EXPECT_EQ(missing(), 0);
    EXPECT_EQ(edges.opacity, 0);  // the hero has more health than at the start
}

// Ads on the screens that offer them, as somebody at a window sees them: a card in front of everything, with a cross.
#include <gmock/gmock.h>
#include "app/services/SimulatedPersonAtWindow.h"
#include "game/texts/LocalizeHelper.h"
#include "tests/journeys/Passage.h"

using MasterData::CurrencyType;
using testing::IsEmpty;

namespace {
struct AdGame : StageGame {
    Passage passage{*this};
    Brisel::SimulatedPersonAtWindow person;

    explicit AdGame(const StageStart& start) : StageGame(start) {
        device.Services().SetPerson(&person);
        StartAds();
        Run(2);
    }
    // He stays to the end, or touches the cross.
    void Watch(bool toTheEnd) {
        ASSERT_TRUE(Find("SimulatedAd"));
        Picture("Ad");
        PressBack();  // does nothing
        Run(1);
        if (!toTheEnd) Press("SimulatedAd/Close");
        EXPECT_TRUE(RunUntil([&] { return !Find("SimulatedAd"); }, 6));
        Run(1);
    }
    // What must be after an ad as it was before.
    std::string State() {
        return Format("{0}, {1}, x{2}, hero {3}", passage.Top(), page->GetStatus(), app.time.scale,
                      Hero().isDie ? "down" : "up");
    }
    void Go(DeviceEvent::Kind kind) {
        device.Happen({.kind = kind});
        app.RunFrame();
    }
};
}  // namespace

TEST(Ads, GetTheHeroUpOnceForEachThatIsWatched) {
    AdGame game({.stage = 4});
    game.Hero().AddHp(-1'000'000);
    ASSERT_TRUE(game.RunUntil([&] { return game.passage.Top() == "GameOverAniPopup"; }, 10));
    game.Run(3.5);
    const std::string fallen = game.State();
    const auto time = game.Clock().GetRemainTime();
    const int tries = game.Player().playerData.RemainRevive;
    game.passage.PressAndLook("Ad");
    game.Watch(false);
    EXPECT_EQ(game.State(), fallen);

    game.passage.PressAndLook("Ad");
    game.Go(DeviceEvent::PAUSE);  // somebody calls
    game.device.DelayNextFrame(20);
    game.Go(DeviceEvent::RESUME);
    EXPECT_EQ(game.State(), fallen);
    game.Watch(true);
    EXPECT_EQ(game.passage.Top(), "GamePage");
    EXPECT_FALSE(game.Hero().isDie);
    EXPECT_EQ(game.page->GetGameMode(), GameMode::Manual);
    EXPECT_EQ(game.Player().playerData.RemainRevive, tries - 1);
    EXPECT_NEAR(static_cast<double>(game.Clock().GetRemainTime()), static_cast<double>(time), 2);
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(Ads, CloseQuestionAboutBaseCampWhenTheyReviveHero) {
    AdGame game({.stage = 4});
    game.Hero().AddHp(-1'000'000);
    ASSERT_TRUE(game.RunUntil([&] { return game.passage.Top() == "GameOverAniPopup"; }, 10));
    game.Run(3.5);
    game.device.Services().ads.whims = {{"DISPLAYED", {.late = 30}}};
    game.passage.PressAndLook("Ad", 12);
    game.passage.PressAndLook("BaseCamp");
    EXPECT_EQ(game.passage.Top(), "CommonPopup");
    EXPECT_TRUE(game.RunUntil([&] { return !game.Hero().isDie; }, 60));
    game.Run(1);
    EXPECT_EQ(game.passage.Top(), "GamePage");
}

TEST(Ads, OpenGiftsOfIdlePlayAndLeaveItAsItWas) {
    AdGame game({.mode = GameMode::Auto, .stage = 3});
    game.Player().tutorialData.isNeedTutorial = false;
    game.Player().stageData.ReachedMaxStage = 3;
    ASSERT_TRUE(game.RunUntil([&] { return game.CanTouch("GiftGold"); }, 20));
    game.Monsters().SetFlowTime(false);
    const std::string before = game.State(), left = game.Read("GiftGold/RemainAmount");
    game.passage.PressAndLook("GiftGold");
    game.Watch(false);
    EXPECT_EQ(game.State(), before);
    EXPECT_EQ(game.Read("GiftGold/RemainAmount"), left);
    game.passage.PressAndLook("GiftGold");
    game.Watch(true);
    EXPECT_EQ(game.passage.Top(), "GetCurrencyPopup");
    game.Picture("Gift");
    game.PressBack();
    game.Run(0.5);
    EXPECT_EQ(game.State(), before);
    EXPECT_THAT(game.errors, IsEmpty());
}

// Such as one that comes when the player has moved on.
TEST(Ads, LeaveAPausedFightPaused) {
    AdGame game({.stage = 4});
    game.passage.PressAndLook("Pause", 0.5);
    const std::string paused = game.State();
    const auto monsters = game.Monsters().monsterList.size();
    int watched = 0;
    Brisel::Helper::MediationHelper::Show(Brisel::Helper::AdKey::RewardedVideo,
                                          Brisel::Helper::Ad_revenue::None, [&watched] { ++watched; });
    game.Run(0.5);
    game.Watch(true);
    EXPECT_EQ(watched, 1);
    EXPECT_EQ(game.State(), paused);
    EXPECT_EQ(game.Monsters().monsterList.size(), monsters);
    game.PressBack();
    game.Run(0.5);
    EXPECT_EQ(game.passage.Top(), "GamePage");
    EXPECT_EQ(game.app.time.scale, 1);
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(Ads, ThatAreNotThereAreExplained) {
    AdGame game({.mode = GameMode::Auto, .stage = 3});
    game.Player().tutorialData.isNeedTutorial = false;
    game.Player().stageData.ReachedMaxStage = 3;
    ASSERT_TRUE(game.RunUntil([&] { return game.CanTouch("GiftGold"); }, 20));
    game.device.Services().ads.loads = false;
    game.passage.PressAndLook("GiftGold");
    game.Watch(false);
    game.passage.PressAndLook("GiftGold", 0.5);
    EXPECT_FALSE(game.Find("SimulatedAd"));
    EXPECT_EQ(game.Read("ToastController/Message"), Brisel::Helper::LocalizeHelper::FromPopup("Ads_TimeOut"));
    game.Picture("NoAd");
    game.device.reachability = Reachability::None;
    game.passage.PressAndLook("GiftGold", 0.5);
    EXPECT_EQ(game.passage.Top(), "CommonPopup");
    EXPECT_THAT(game.errors, IsEmpty());
}

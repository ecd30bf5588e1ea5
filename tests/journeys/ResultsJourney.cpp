// How a floor ends: won, lost, or given up.
#include <gmock/gmock.h>
#include "engine/render/Particles.h"
#include "engine/ui/controls/Slider.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/player/saves/ServerItemId.h"
#include "game/services/ConfigHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/stage/BossBoxTable.h"
#include "tests/journeys/Passage.h"

using MasterData::CurrencyType;
using MasterData::EquipmentType;
using testing::IsEmpty;

namespace {
struct Fight {
    StageGame game;
    Passage passage{game};

    explicit Fight(int stage) : game({.stage = stage}) { game.Run(3); }
    void Win() {
        game.Clock().SetStageClear();
        ASSERT_TRUE(game.RunUntil([&] { return passage.Top() != "GamePage"; }, 10));
        game.Run(1.2);
    }
    void Lose() {
        game.Hero().AddHp(-1'000'000);
        ASSERT_TRUE(game.RunUntil([&] { return passage.Top() == "GameOverAniPopup"; }, 10));
        game.Run(3.5);
    }
    int Held(CurrencyType type) {
        const int item = Brisel::ServerItemId::Of(type);
        return static_cast<int>(Brisel::KX_ServerDataManager::Instance().GetItem(item));
    }
    int Relics() {
        return game.app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>().GetTotalEquippedRelicCount();
    }
    bool IsHome() { return game.page->GetGameMode() == GameMode::Auto; }
};
}  // namespace

TEST(ResultsJourney, LeadFromTheFightToTheWorkshop) {
    Fight fight(3);
    fight.game.Player().AddCurrencyFromDropItem(CurrencyType::Gpoint, 12);
    RunState::Get().counters.getGPointAmount = 12;
    fight.Win();
    ASSERT_EQ(fight.passage.Top(), "StageClearResultPopup");
    fight.game.Picture("Results");
    const int total = fight.Held(CurrencyType::Gpoint);
    EXPECT_GE(total, 12);
    EXPECT_EQ(fight.game.Read("GPointTotalAmount"), std::to_string(total));
    fight.game.PressBack();
    fight.game.Run(1.5);
    EXPECT_EQ(fight.passage.Top(), "StageClearRewardPopup");
    EXPECT_TRUE(fight.IsHome());
    fight.passage.PressAndLook("stageShopIdleButton");
    EXPECT_EQ(fight.passage.Top(), "GamePage");
    EXPECT_THAT(fight.game.errors, IsEmpty());
}

// On every floor anew: the band opens, its wheels turn, the words land, cogs rain, and all of it ends.
TEST(ResultsJourney, EachVictoryMoves) {
    Fight fight(2);
    StageGame& game = fight.game;
    using Moment = std::array<float, 4>;
    const auto watch = [&] {
        std::vector<Moment> seen;
        game.Clock().SetStageClear();
        game.app.RunFrame();
        for (int i = 0; i < 8 && game.Find("StageClear"); ++i) {
            const auto part = [&](const char* name) -> SceneObject& { return *game.Find(name); };
            seen.push_back({part("Band").transform.LocalScale().y, part("Word").transform.LocalScale().x,
                            part("Ribbon/Left").transform.LocalEulerAngles().z,
                            static_cast<float>(part("Rain").Need<Particles>().IsPlaying())});
            game.Run(0.25);
        }
        EXPECT_TRUE(game.RunUntil([&] { return !fight.passage.IsOnTheField(); }, 10));
        EXPECT_FALSE(game.Find("StageClear"));
        return seen;
    };
    const std::vector<Moment> first = watch();
    ASSERT_EQ(first.size(), 8u);
    EXPECT_LT(first.front()[0], 0.5f);
    EXPECT_NEAR(first[3][0], 1, 0.01f);
    EXPECT_GT(first.front()[1], first[3][1] + 0.5f);
    EXPECT_GT(std::abs(first[2][2] - first[6][2]), 30);
    EXPECT_EQ(first[2][3], 1);
    for (int floor = 3; floor <= 4; ++floor) {
        ASSERT_TRUE(fight.passage.GoOn());
        fight.passage.Climb();
        game.Run(3);
        const std::vector<Moment> again = watch();
        ASSERT_EQ(again.size(), first.size());
        for (std::size_t i = 0; i < first.size(); ++i)
            for (std::size_t value = 0; value < first[i].size(); ++value)
                EXPECT_NEAR(again[i][value], first[i][value], 0.1f) << floor << " " << i << " " << value;
    }
    EXPECT_THAT(game.errors, IsEmpty());
}

// The first time coins and sure keys, later keys; and a relic for each boss.
TEST(ResultsJourney, BossesLeaveBoxes) {
    for (const auto& [stage, bosses] : {std::pair(5, 1), std::pair(30, 3)}) {
        for (const bool isFirst : {true, false}) {
            SCOPED_TRACE(fmt::format("{} {}", stage, isFirst));
            Fight fight(stage);
            if (!isFirst) fight.game.Player().stageData.ReachedMaxStage = 30;
            const auto& row = MasterData::Extension::TableExtension::GetStageTable(stage);
            ASSERT_EQ(row.BossAmount, bosses);
            const auto& box = *MasterData::Extension::TableExtension::GetBossBoxTable(row.BossBoxIndex);
            fight.Win();
            ASSERT_EQ(fight.passage.Top(), "BossBoxOpenPopup");
            fight.game.Picture("Box");
            fight.game.PressBack();
            if (isFirst) {
                const int coins = bosses * box.CoinAmount;
                EXPECT_EQ(fight.game.Read("CoinAmount"), std::to_string(coins));
                fight.passage.PressAndLook("Ok", 0.1);
                fight.game.device.Tap(
                    fight.game.PlaceOf(*fight.game.Find("Ok")));  // nobody has seen the keys yet
                fight.game.Run(1);
                EXPECT_EQ(fight.game.Player().Coin(), coins);
                EXPECT_EQ(fight.Held(CurrencyType::Coin), coins);
            }
            fight.game.Picture("Keys");
            fight.passage.PressAndLook("Ok", 1);
            int keys = 0;
            for (const auto key :
                 {CurrencyType::BoxKeyNormal, CurrencyType::BoxKeyAdvance, CurrencyType::BoxKeySpecial})
                keys += fight.Held(key);
            EXPECT_EQ(keys, bosses);
            const int cogs = fight.game.Player().GPoint();
            fight.game.Picture("Relic");
            for (int relic = 0; relic < bosses; ++relic)
                fight.passage.PressAndLook(relic == 0 ? "Sell" : "Use", 1);
            EXPECT_GT(fight.game.Player().GPoint(), cogs);
            EXPECT_EQ(fight.Relics(), bosses - 1);
            fight.game.Run(0.5);
            EXPECT_EQ(fight.passage.Top(), "StageClearResultPopup");
            EXPECT_THAT(fight.game.errors, IsEmpty());
        }
    }
}

TEST(ResultsJourney, OnTheVeryFirstFloorHeGetsUpForNothing) {
    Fight fight(1);
    fight.Lose();
    fight.game.Picture("First");
    fight.game.PressBack();
    EXPECT_FALSE(fight.game.Find("ReturnIdle"));
    fight.passage.PressAndLook("FreeRevive", 1);
    EXPECT_EQ(fight.passage.Top(), "GamePage");
    EXPECT_FALSE(fight.game.Hero().isDie);
    EXPECT_EQ(fight.game.Player().playerData.RemainRevive, 3);
    EXPECT_FALSE(fight.IsHome());
    EXPECT_THAT(fight.game.errors, IsEmpty());
}

TEST(ResultsJourney, ADefeatCanBeLeftInEachWay) {
    Fight fight(4);
    auto& player = fight.game.Player();
    for (int tries = 0; tries < 3; ++tries) player.SubRemainRevive();
    player.AddCurrency(CurrencyType::Coin, 300, false);
    fight.Lose();
    fight.game.Picture("Lost");
    EXPECT_TRUE(fight.game.Find("TopCurrency"));
    fight.passage.PressAndLook("ReviveLock");
    EXPECT_EQ(player.playerData.RemainRevive, 3);
    EXPECT_EQ(player.Coin(), 0);
    EXPECT_EQ(fight.game.Read("ReviveInfo"), "3/3");
    EXPECT_TRUE(fight.game.CanTouch("Ad"));
    fight.passage.PressAndLook("ReturnIdle", 1);
    EXPECT_TRUE(fight.IsHome());
    EXPECT_EQ(player.stageData.SelectStage, 3);

    fight.passage.Climb();
    fight.game.Run(3);
    fight.Lose();
    fight.passage.PressAndLook("BaseCamp");
    fight.passage.PressAndLook("Ok", 1.5);
    EXPECT_EQ(fight.passage.Top(), "GamePage");
    EXPECT_EQ(player.stageData.SelectStage, 0);
    fight.game.PressBack();  // the key works again
    fight.game.Run(0.5);
    EXPECT_EQ(fight.passage.Top(), "GameExitPopup");
    EXPECT_THAT(fight.game.errors, IsEmpty());
}

TEST(ResultsJourney, InAPauseEverythingStandsStill) {
    Fight fight(4);
    fight.game.Player().AddCurrencyFromDropItem(CurrencyType::Coin, 5);
    fight.passage.PressAndLook("Pause", 0.5);
    ASSERT_EQ(fight.passage.Top(), "PausePopup");
    fight.game.Picture("Pause");
    const auto time = fight.game.Clock().GetRemainTime();
    const auto monsters = fight.game.Monsters().monsterList.size();
    fight.game.app.RunFor(600);
    EXPECT_EQ(fight.game.Clock().GetRemainTime(), time);
    EXPECT_EQ(fight.game.Monsters().monsterList.size(), monsters);

    fight.game.device.Tap(fight.game.PlaceOf(*fight.game.Find("MusicSlider")));
    fight.game.Run(0.2);
    EXPECT_NEAR(Brisel::ConfigHelper::MusicVolume(), 0.5f, 0.1f);
    fight.passage.PressAndLook("GiveUp");
    fight.game.Picture("GiveUp");
    EXPECT_EQ(fight.game.Read("GetCoin"), "5");
    fight.passage.PressAndLook("Cancel");
    fight.passage.PressAndLook("GiveUp");
    fight.passage.PressAndLook("Ok", 1);
    EXPECT_EQ(fight.passage.Top(), "GamePage");
    EXPECT_TRUE(fight.IsHome());
    EXPECT_EQ(fight.game.app.time.scale, 1);
    EXPECT_EQ(fight.game.Player().Coin(), 0);
    EXPECT_EQ(fight.game.Player().stageData.SelectStage, 3);

    fight.passage.PressAndLook("Pause", 0.5);
    fight.game.Picture("Settings");
    EXPECT_NEAR(fight.game.Find("MusicSlider")->Need<Slider>().Value(), 0.5f, 0.1f);
    fight.passage.PressAndLook("BaseCamp");
    EXPECT_FALSE(fight.game.Read("Title").empty());
    fight.passage.PressAndLook("Ok", 1);
    EXPECT_EQ(fight.game.Player().stageData.SelectStage, 0);
    EXPECT_THAT(fight.game.errors, IsEmpty());
}

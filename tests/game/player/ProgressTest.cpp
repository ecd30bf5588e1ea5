/*
 * Checks the parts of the player's progress that are not currencies: floors, the offer to remove
 * ads, counters, tutorials and the last play time. The tests set the public data of the view model
 * directly or call its methods, and then read that data or the JSON that reached the backend.
 * Stage data arrives in two places, a storage slot and the extra text, which must match.
 */
#include <gtest/gtest.h>
#include "engine/base/Json.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/run/RunState.h"
#include "game/services/TimeHelper.h"
#include "tests/game/player/ScriptedSaveBackend.h"
#include "tests/Play.h"
using namespace Brisel;
using Brisel::Helper::RunState;
using Brisel::Helper::TimeHelper;
using MasterData::CurrencyType;

namespace {
struct Progress : testing::Test {
    Play play;
    ScriptedSaveBackend backend;
    ViewModel::PlayerViewModel player;

    Progress() {
        KX_ServerDataManager::Instance().SetBackend(&backend);
        player.Initialize();
    }
};
}  // namespace

TEST_F(Progress, StoresHighestFloorAndCountsReturnsToCamp) {
    player.stageData = {.SelectStage = 5, .ReachedMaxStage = 7};
    player.SetStageClear();
    play.Frames(5);
    EXPECT_EQ(backend.extra,
              R"({"SelectStage":5,"ReachedMaxStage":7,"IsStageClear":true,"BaseCampCount":1})");
    // Returning to camp selects floor 0 and raises the camp count from 1 to 2, while the highest
    // floor and the clear mark stay.
    player.SetBaseCampStageData();
    play.Frames(5);
    EXPECT_EQ(backend.extra,
              R"({"SelectStage":0,"ReachedMaxStage":7,"IsStageClear":true,"BaseCampCount":2})");
    EXPECT_EQ(backend.slots["StageData"], backend.extra);
}

TEST_F(Progress, OffersRemovingAdsFromSeventhFloor) {
    const auto offered = [&](int reached, int cleared) {
        player.stageData.ReachedMaxStage = reached;
        return player.CheckShowNoAdsPurchaseGuidePopup(cleared);
    };
    EXPECT_FALSE(offered(6, 0));
    EXPECT_TRUE(offered(7, 0));
    EXPECT_TRUE(offered(7, 7));
    // Clearing floor 7 brings the offer while 7 is the highest floor reached, but no longer once 8
    // has been reached.
    EXPECT_FALSE(offered(8, 7));
    RunState::Get().isNoAds = true;
    EXPECT_FALSE(offered(7, 0));
}

TEST_F(Progress, CountsRevivalsResetsAndTutorials) {
    // More revivals than the player has: the counter stops at 0 and does not become negative.
    for (int i = 0; i < 5; ++i) player.SubRemainRevive();
    player.AddStageRewardResetCount(CurrencyType::Coin);
    player.AddStageRewardResetCount(CurrencyType::Gpoint);
    player.AddStageRewardResetCount(CurrencyType::Gold);
    player.UseStageRewardAdResetCount();
    const ViewModel::PlayerData& data = player.playerData;
    // Coins have a counter of their own. Of the two other types, just one raises the second
    // counter.
    EXPECT_EQ(std::tuple(data.RemainRevive, data.StageRewardResetCoinCount, data.StageRewardResetCount,
                         data.StageRewardAdResetCount),
              std::tuple(0, 1, 1, 0));
    player.ResetAllStageRewardResetCount();
    EXPECT_EQ(
        std::tuple(data.StageRewardResetCoinCount, data.StageRewardResetCount, data.StageRewardAdResetCount),
        std::tuple(0, 0, 1));
    player.SetCompleteTutorial(4);
    player.SetCompleteTutorial(3);
    player.SetCompleteTutorial(0);
    EXPECT_TRUE(player.tutorialData.tutorialComplete_RewardPopup);
    // The group ends at 3 although 4 came before it and 0 after it, so it is neither the highest
    // number nor the last one.
    EXPECT_EQ(player.tutorialData.tutorialComplete_Group, 3);
}

TEST_F(Progress, UsesLaterOfLocalAndRemotePlayTime) {
    const Engine::DateTime now = TimeHelper::GetServerTimeUtc();
    // With nothing stored, the local time lies so far back that any real time from the backend
    // wins.
    EXPECT_LT(player.LoadLastPlayTimeFromLocal(), now.AddYears(-99));
    player.LoadLastPlayTimeFromServer(Engine::ToJson(now.AddDays(-2)));
    EXPECT_EQ(player.lastPlayTime, now.AddDays(-2));
    player.SaveLastPlayTimeToLocal(Engine::ToJson(now.AddDays(-1)));
    player.LoadLastPlayTimeFromServer(Engine::ToJson(now.AddDays(-2)));
    EXPECT_EQ(player.lastPlayTime, now.AddDays(-1));
    // Text that is not a time leaves the known time as it is.
    player.LoadLastPlayTimeFromServer("tomorrow");
    EXPECT_EQ(player.lastPlayTime, now.AddDays(-1));
}

// Whole fights, as a player goes through them.
#include <map>
#include <set>
#include "game/battle/BattlePage.h"
#include "game/helpers/KX_Util.h"
#include "tests/journeys/StageGame.h"

using testing::IsEmpty;

TEST(StageJourney, ClimbsTheFirstThreeFloorsOfANewGame) {
    StageGame game;
    for (int floor = 1; floor <= 3; ++floor) {
        EXPECT_EQ(game.Player().stageData.SelectStage, floor);
        const auto isHome = [&] { return game.page->GetGameMode() == GameMode::Auto; };
        ASSERT_TRUE(game.PlayUntil([&] { return game.Clock().GetRemainTime() <= 12; }, 60)) << floor;
        game.Picture("Floor" + std::to_string(floor));
        ASSERT_TRUE(game.PlayUntil(isHome, 60));
        ASSERT_EQ(game.Player().stageData.ReachedMaxStage, floor) << "beaten on floor " << floor;
        game.Run(1);
        game.Picture("After" + std::to_string(floor));
        game.Press("Climb");
    }
    EXPECT_THAT(game.errors, IsEmpty());
}

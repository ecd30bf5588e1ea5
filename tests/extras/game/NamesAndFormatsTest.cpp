/*
 * Checks the parsers for table cells and the names of page prefabs: the text NULL gives no date,
 * and GamePage becomes "game_page" with "_page" added.
 */
#include <gtest/gtest.h>
#include "extras/game/CellFormats.h"
#include "extras/game/PageNames.h"

TEST(CellFormats, ParseRangesDatesAndBase64) {
    EXPECT_EQ(MasterData::ParsingRange("3|7"), (VelmorGames::Utility::Range{3, 7}));
    EXPECT_FALSE(MasterData::ParsingDateTime("NULL"));
    EXPECT_EQ(MasterData::ParsingDateTime("2024-03-07")->Day(), 7);
    EXPECT_EQ(MasterData::FromBase64("QnJpc2Vs"), "Brisel");
}

TEST(PageNames, AreInSnakeCase) {
    EXPECT_EQ(Brisel::Helper::ToPagePrefabName(Brisel::Helper::Page::GamePage), "game_page_page");
}

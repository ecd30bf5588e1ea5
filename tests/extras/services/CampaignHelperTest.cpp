/*
 * Checks the helpers behind links to other games: comparing versions, building store addresses and
 * turning titles into file names.
 */
#include <gtest/gtest.h>
#include <tuple>
#include "extras/services/CampaignHelper.h"
#include "tests/Play.h"

using namespace VelmorGames;

TEST(CampaignHelper, ComparesVersionsAndBuildsLinks) {
    Play play;
    // Parts compare as numbers, so 1.3 is older than 1.10. In "2.x" the first part decides before
    // the x matters, while a leading x gives false.
    const std::tuple<const char*, const char*, bool> versions[] = {{"1.2.10", "1.2.9", true},
                                                                   {"1.2", "1.2.1", false},
                                                                   {"1.3", "1.10", false},
                                                                   {"2.x", "1.0", true},
                                                                   {"x.1", "1.0", false}};
    for (const auto& [own, other, isNewer] : versions)
        EXPECT_EQ(CampaignHelper::CheckVersion(own, other), isNewer) << own;
    EXPECT_EQ(CampaignHelper::GetMarketUrl("", "com.velmor.store.rook", "7"),
              "market://details?id=com.velmor.store.rook");
    EXPECT_TRUE(CampaignHelper::GetMarketUrl("", "com.velmor.rook", "7").ends_with("/7"));
    // Encoding the first dot and the slash keeps the title a single file name instead of a path to
    // the parent folder.
    EXPECT_EQ(CampaignHelper::FileNameOf("../Tin: Rook"), "%2e.%2fTin%3a Rook");
}

/*
 * Checks how game icons are cached on disk and which names may become file names there. The first
 * test shows one card repeatedly with different change counts, and compares the files in the cache
 * folder with the requests that the simulated device recorded. The second calls the name checks of
 * CampaignHelper directly, without a device.
 */
#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "packages/services/promotion/CampaignAppElementBase.h"
#include "packages/services/promotion/CampaignHelper.h"
#include "tests/packages/services/Campaign.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

TEST(Promotion, NewIconReplacesCachedFile) {
    Play play;
    const Campaign campaign(play.device);
    SceneObject& card = play.Make(Campaign::Card("Card"));
    auto& element = card.Need<CampaignAppElementBase>();
    // The change count becomes part of the file name, so a new count means a new download. The run
    // afterwards gives the forgotten task time to finish.
    const auto show = [&](int change) {
        element
            .SetUp({.name = "Rook",
                    .bundleID = "com.velmor.rook",
                    .iconUrl = "http://127.0.0.1:1/icons/rook",
                    .iconChangeCount = change})
            .Forget();
        play.Run(0.2);
    };
    const auto files = [] {
        std::vector<std::string> names;
        for (const auto& entry : std::filesystem::directory_iterator(CampaignHelper::CacheFolder()))
            names.push_back(entry.path().filename());
        return names;
    };
    show(2);
    EXPECT_THAT(files(), ElementsAre("com.velmor.rook_2.png"));
    show(2'000'000'000);
    // The file for count 2 is gone: one game keeps one icon. The large count still fits into a
    // 32-bit int.
    EXPECT_THAT(files(), ElementsAre("com.velmor.rook_2000000000.png"));
    EXPECT_THAT(Campaign::IconRequests(play.device), SizeIs(2));

    // A damaged file is downloaded again; an error page is never saved.
    ASSERT_TRUE(ReplaceFile(CampaignHelper::CacheFolder() / "com.velmor.rook_2000000000.png", "x"));
    play.device.web = [](const WebRequest&) { return WebReply{404, "<html>", ""}; };
    show(2'000'000'000);
    // The third request shows that the existing file was not accepted by its name alone.
    EXPECT_THAT(Campaign::IconRequests(play.device), SizeIs(3));
    EXPECT_THAT(files(), IsEmpty());
}

TEST(Promotion, NamesFromServerCannotEscapeCacheFolder) {
    for (const char* bad :
         {"../../etc.passwd", "KEY_AGREE", "zantor.velmor.id", ".hidden.app", "a/b.c", "", "com.velmor.\n"})
        EXPECT_FALSE(CampaignHelper::IsBundleId(bad)) << bad;
    EXPECT_TRUE(CampaignHelper::IsBundleId("com.velmor.tin_rook-2"));
    // The count goes before the extension, which stays at the end.
    EXPECT_EQ(CampaignHelper::ConvertFileName("app.png", 3), "app_3.png");
}

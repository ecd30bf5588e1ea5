// The views of the publisher's other games, each in a small scene of its own.
#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "engine/device/Preferences.h"
#include "extras/services/MainCrossPromotion.h"
#include "extras/services/ScrollCrossPromotionButton.h"
#include "extras/services/VideoCrossPromotion.h"
#include "packages/services/web/InsideAppServer.h"
#include "packages/services/web/ServerConnector.h"
#include "tests/extras/widgets/VideoMaker.h"
#include "tests/packages/services/Campaign.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {
struct PromotionViews : testing::Test {
    // Must be declared before campaign, which is built from its device; members are initialised in
    // the order of declaration.
    Play play;
    Campaign campaign{play.device};
    // Games have to be announced before this call, or a further connection must be started by hand
    // as in the test of the button.
    void Connect() {
        play.Make("<Object name='App'><ServerConnector serverUrl='http://127.0.0.1:1'/></Object>");
        play.Run(0.5);
    }
    // The dot points the field at the row's own object, which therefore carries the
    // CampaignDescriptionSpreadController as well.
    static std::string Row() {
        return "<Object name='Row'><MainCrossPromotion campaignDescriptionSpreadController='.' "
               "rootObj='Root' "
               "promotionAppButtons='A B C'/><CampaignDescriptionSpreadController/><Object name='Root'>" +
               Campaign::Card("A") + Campaign::Card("B") + Campaign::Card("C") + "</Object></Object>";
    }
    static std::string NameOf(SceneObject& root, const char* path) {
        return root.Find(path)->Need<Text>().GetText();
    }
};
}  // namespace

TEST_F(PromotionViews, RowShowsGamesByWeightAndDownloadsEachIconOnce) {
    campaign.Announce();
    Connect();
    SceneObject& row = play.Make(Row());
    play.Run(1);
    EXPECT_EQ(NameOf(row, "A/Name") + ", " + NameOf(row, "C/Name"), "Marble Post, Sugar Rush Hour");
    EXPECT_TRUE(row.Find("A/Icon")->Need<Image>().sprite);
    EXPECT_THAT(Campaign::IconRequests(play.device), SizeIs(3));

    // With the record cleared and the first row destroyed, an empty list of requests proves that
    // the second row takes its icons from what was stored earlier.
    play.device.ClearRecordedCalls();
    row.Destroy();
    SceneObject& again = play.Make(Row());
    play.Run(1);
    EXPECT_TRUE(again.Find("B/Icon")->Need<Image>().sprite);
    EXPECT_THAT(Campaign::IconRequests(play.device), IsEmpty());

    again.Find("A")->Need<CampaignAppElementBase>().OnSingleButtonClick();
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::URL), ElementsAre("https://games.example/marble"));
}

TEST_F(PromotionViews, ButtonIsHiddenUntilServerSendsGames) {
    // Makes a new button for each look and also checks that its image is enabled exactly when it
    // can be pressed.
    const auto look = [&] {
        SceneObject& object = play.Make("<Object><Image/><ScrollCrossPromotionButton/></Object>");
        auto& button = object.Need<ScrollCrossPromotionButton>();
        play.Run(0.5);
        EXPECT_EQ(button.IsInteractable(), object.Need<Image>().IsEnabled());
        return button.IsInteractable();
    };
    play.Make("<Object name='App'><ServerConnector/></Object>");
    auto& server = ServerConnector::Instance();
    EXPECT_FALSE(look());  // the server has not replied yet
    server.serverUrl = InsideAppServer::ADDRESS;
    play.Run(1);
    // The connector has had its address for a second, but no games are announced yet, so the
    // button must stay hidden.
    EXPECT_FALSE(look());
    campaign.Announce();
    // Connects again by hand to fetch the games that were announced after the earlier connection.
    server.WaitForManuallyConnect().Forget();
    play.Run(0.5);
    EXPECT_TRUE(look());
}

TEST_F(PromotionViews, GamesAreSortedByWeightUnlessOrderIsRandom) {
    // b has the greatest weight and leads, while a and c tie at 5 and may follow in either order:
    // "bac" or "bca". A random order ignores the weights and can give all 3! = 6 arrangements.
    const CampaignHelper::Apps apps = {
        {.name = "a", .weight = 5}, {.name = "b", .weight = 9}, {.name = "c", .weight = 5}};
    std::set<std::string> weighed, random;
    // If all six orders are equally likely, one of them stays out of 100 rounds with a chance of
    // (5/6)^100, about 1 in 80 million, so the test hardly ever fails by luck.
    for (int i = 0; i < 100; ++i) {
        const auto order = [&](bool isRandom) {
            CampaignDescriptionSpreadController spread;
            spread.isRandomSpread = isRandom;
            // The list is sorted in place, so every round needs its own copy to start from the
            // same order.
            CampaignHelper::Apps list = apps;
            spread.SetCampaignListBySpreadMethod(list);
            return list[0].name + list[1].name + list[2].name;
        };
        weighed.insert(order(false));
        random.insert(order(true));
    }
    EXPECT_THAT(weighed, ElementsAre("bac", "bca"));
    EXPECT_THAT(random, SizeIs(6));
}

TEST_F(PromotionViews, VideoPlaysOnlyAfterEnoughPlayTime) {
    VideoMaker::Make(play.device.DataFolder() + "/video", /*pictures=*/20, /*rate=*/10);
    campaign.Announce();
    // Videos play after 300 seconds: secondsForVideoPromoPlay.
    play.device.Preferences().SetFloat(CampaignDefine::VideoPlayerPrefsKey, 300 - 3);
    Connect();
    SceneObject& view = play.Make(
        "<Object name='View'><CanvasGroup/><CampaignDescriptionSpreadController/><VideoCrossPromotion "
        "campaignDescriptionSpreadController='.' rootObj='Root' videoImage='Video' videoPlayer='Video' "
        "titleText='Title' canvasGroup='.'/><Object name='Root'><Object name='Video'><Image/><VideoPlayer/>"
        "</Object><Object name='Title'><Text/></Object></Object></Object>");
    const auto& player = view.Find("Video")->Need<Widgets::VideoPlayer>();
    // The count starts at 297. With the half second in Connect and this one it is at most 298, so
    // the video is prepared but waits; the three seconds below carry it past 300.
    play.Run(0.5);
    EXPECT_TRUE(player.IsPrepared());
    EXPECT_FALSE(player.IsPlaying());
    // While it waits the view is hidden by its opacity alone, and its object stays active.
    EXPECT_EQ(view.Need<CanvasGroup>().opacity, 0);
    play.Run(3);
    EXPECT_TRUE(player.IsPlaying());
    EXPECT_EQ(view.Need<CanvasGroup>().opacity, 1);
    // VideoCrossPromotion scales every video to this size.
    EXPECT_EQ(view.Find("Video")->Need<Image>().sprite->size, Vector2(191, 255));
    view.SetActive(false);
    EXPECT_FALSE(player.IsPlaying());

    // The video is cached; a file that is not a video is deleted.
    const auto file = CampaignHelper::CacheFolder() / "Marble Post.mp4";
    EXPECT_TRUE(std::filesystem::exists(file));
    // From now on downloads give no video either, so a good file cannot take the place of the
    // damaged one before the check at the end.
    play.device.web = [](const WebRequest&) { return WebReply{200, "<html>", ""}; };
    // Stops the test on failure, because without the damaged file the check below would prove
    // nothing.
    ASSERT_TRUE(ReplaceFile(file, "damaged"));
    // Showing the view again makes it turn to the cached file once more, which it now finds
    // damaged and deletes.
    view.SetActive(true);
    play.Run(1);
    EXPECT_FALSE(std::filesystem::exists(file));
}

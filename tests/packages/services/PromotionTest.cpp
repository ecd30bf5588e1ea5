// The views of the publisher's other games, each in a small scene of its own, because the game does not show
// all of them.
#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "engine/device/Preferences.h"
#include "packages/services/promotion/MainCrossPromotion.h"
#include "packages/services/promotion/ScrollCrossPromotionButton.h"
#include "packages/services/promotion/VideoCrossPromotion.h"
#include "packages/services/web/InsideAppServer.h"
#include "packages/services/web/ServerConnector.h"
#include "packages/services/web/ServerHelper.h"
#include "tests/Await.h"
#include "tests/packages/services/Campaign.h"

using namespace Engine;
using namespace VelmorGames;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using RecordedCall = ScriptedDevice::RecordedCall;

namespace {
constexpr const char* ELEMENT =
    "<Object name='{0}'><{1} iconImage='Icon' appNameLabel='Name' {2}/>"
    "<Object name='Icon'><Image/></Object><Object name='Name'><Text/></Object>"
    "<Object name='Desc'><Text/></Object></Object>";

std::string Element(const char* name, bool isLong = false) {
    return Format(ELEMENT, name, isLong ? "ScrollAppElement" : "CampaignAppElementBase",
                  isLong ? "descText='Desc'" : "");
}

struct Promotion : testing::Test {
    Play play;
    Campaign campaign{play.device};
    std::vector<std::string> IconRequests() {
        std::vector<std::string> all = play.device.RecordedCalls(RecordedCall::REQUEST);
        std::erase_if(all, [](const auto& line) { return line.find("icons/") == line.npos; });
        return all;
    }
    void Connect() {
        play.Make("<Object name='App'><ServerConnector serverUrl='http://127.0.0.1:1'/></Object>");
        play.Run(0.5);
    }
    std::string Row() {
        return "<Object name='Row'><MainCrossPromotion campaignDescriptionSpreadController='.' "
               "rootObj='Root' "
               "promotionAppButtons='A B C'/><CampaignDescriptionSpreadController/><Object name='Root'>" +
               Element("A") + Element("B") + Element("C") + "</Object></Object>";
    }
    static std::string NameOf(SceneObject& root, const char* path) {
        return root.Find(path)->Need<Text>().GetText();
    }
};
}  // namespace

TEST_F(Promotion, RowShowsGamesByWeightAndDownloadsEachIconOnce) {
    campaign.Announce();
    Connect();
    SceneObject& row = play.Make(Row());
    play.Run(1);
    EXPECT_EQ(NameOf(row, "A/Name") + ", " + NameOf(row, "C/Name"), "Marble Post, Sugar Rush Hour");
    EXPECT_TRUE(row.Find("A/Icon")->Need<Image>().sprite);
    EXPECT_THAT(IconRequests(), SizeIs(3));

    play.device.ClearRecordedCalls();
    row.Destroy();
    SceneObject& again = play.Make(Row());
    play.Run(1);
    EXPECT_TRUE(again.Find("B/Icon")->Need<Image>().sprite);
    EXPECT_THAT(IconRequests(), IsEmpty());

    again.Find("A")->Need<CampaignAppElementBase>().OnSingleButtonClick();
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::URL), ElementsAre("https://games.example/marble"));
}

TEST_F(Promotion, NewIconReplacesCachedFile) {
    SceneObject& card = play.Make(Element("Card"));
    auto& element = card.Need<CampaignAppElementBase>();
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
    EXPECT_THAT(files(), ElementsAre("com.velmor.rook_2000000000.png"));
    EXPECT_THAT(IconRequests(), SizeIs(2));

    // A damaged file is downloaded again; an error page is never saved.
    ASSERT_TRUE(ReplaceFile(CampaignHelper::CacheFolder() / "com.velmor.rook_2000000000.png", "x"));
    play.device.web = [](const WebRequest&) { return WebReply{404, "<html>", ""}; };
    show(2'000'000'000);
    EXPECT_THAT(IconRequests(), SizeIs(3));
    EXPECT_THAT(files(), IsEmpty());
}

TEST_F(Promotion, NamesFromServerCannotEscapeCacheFolder) {
    for (const char* bad :
         {"../../etc.passwd", "KEY_AGREE", "zantor.velmor.id", ".hidden.app", "a/b.c", "", "com.velmor.\n"})
        EXPECT_FALSE(CampaignHelper::IsBundleId(bad)) << bad;
    EXPECT_TRUE(CampaignHelper::IsBundleId("com.velmor.tin_rook-2"));
    EXPECT_EQ(CampaignHelper::FileNameOf("../Tin: Rook"), "%2e.%2fTin%3a Rook");
    EXPECT_EQ(CampaignHelper::ConvertFileName("app.png", 3), "app_3.png");
}

TEST_F(Promotion, ButtonIsHiddenUntilServerSendsGames) {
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
    EXPECT_FALSE(look());
    campaign.Announce();
    server.WaitForManuallyConnect().Forget();
    play.Run(0.5);
    EXPECT_TRUE(look());
}

TEST_F(Promotion, GamesAreSortedByWeightUnlessOrderIsRandom) {
    const CampaignHelper::Apps apps = {
        {.name = "a", .weight = 5}, {.name = "b", .weight = 9}, {.name = "c", .weight = 5}};
    std::set<std::string> weighed, random;
    for (int i = 0; i < 100; ++i) {
        const auto order = [&](bool isRandom) {
            CampaignDescriptionSpreadController spread;
            spread.isRandomSpread = isRandom;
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

TEST_F(Promotion, ComparesVersionsAndBuildsLinks) {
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
}

TEST_F(Promotion, VideoPlaysOnlyAfterEnoughPlayTime) {
    campaign.Announce();
    play.device.Preferences().SetFloat("CheckedSecondsForVideoPlay", 297);
    Connect();
    SceneObject& view = play.Make(
        "<Object name='View'><CanvasGroup/><CampaignDescriptionSpreadController/><VideoCrossPromotion "
        "campaignDescriptionSpreadController='.' rootObj='Root' videoImage='Video' videoPlayer='Video' "
        "titleText='Title' canvasGroup='.'/><Object name='Root'><Object name='Video'><Image/><VideoPlayer/>"
        "</Object><Object name='Title'><Text/></Object></Object></Object>");
    const auto& player = view.Find("Video")->Need<Widgets::VideoPlayer>();
    play.Run(0.5);
    EXPECT_TRUE(player.IsPrepared());
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_EQ(view.Need<CanvasGroup>().opacity, 0);
    play.Run(3);
    EXPECT_TRUE(player.IsPlaying());
    EXPECT_EQ(view.Need<CanvasGroup>().opacity, 1);
    EXPECT_EQ(view.Find("Video")->Need<Image>().sprite->size, Vector2(191, 255));
    view.SetActive(false);
    EXPECT_FALSE(player.IsPlaying());

    // The video is cached; a file that is not a video is deleted.
    const auto file = CampaignHelper::CacheFolder() / "Marble Post.mp4";
    EXPECT_TRUE(std::filesystem::exists(file));
    play.device.web = [](const WebRequest&) { return WebReply{200, "<html>", ""}; };
    ASSERT_TRUE(ReplaceFile(file, "damaged"));
    view.SetActive(true);
    play.Run(1);
    EXPECT_FALSE(std::filesystem::exists(file));
}

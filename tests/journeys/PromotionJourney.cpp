// Promotion of the maker's other games.
#include "game/popups/VelmorBandAds.h"
#include "packages/services/promotion/ScrollCrossPromotion.h"
#include "packages/services/web/ServerConnector.h"
#include "packages/services/web/ServerHelper.h"
#include "tests/journeys/QuietGame.h"
#include "tests/packages/services/Campaign.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// Call this once the device has its server and before the popup opens. The address goes into a
// singleton, and the game then runs for a second to react to it.
void Connect(QuietGame& game) {
    VelmorGames::ServerConnector::Instance().serverUrl = VelmorGames::InsideAppServer::ADDRESS;
    game.Run(1);
}
// Texts come in the order of GetAllBelow(). The tests count on two per listed game, name and
// description, plus one per heading. A null view gives an empty list, so a missing panel shows up
// as a failed comparison and not as a crash.
std::vector<std::string> TextsOf(const SceneObject* view) {
    std::vector<std::string> texts;
    if (!view) return texts;
    for (const Text* text : view->GetAllBelow<Text>()) texts.push_back(text->GetText());
    return texts;
}
}  // namespace

TEST(Promotion, ShowsPlaceholderWithoutCampaign) {
    QuietGame game;
    // Sets up the server directly, without a Campaign, so there is nothing to list. It has to be
    // in place before Connect().
    game.device.web = VelmorGames::InsideAppServer(game.device, game.device.DataFolder());
    Connect(game);
    NavigationHelper::PushPopup(Popup::CrossPromotionPopup);
    game.Run(1);
    EXPECT_TRUE(game.Find("Empty"));
    EXPECT_FALSE(game.Find("Promotion"));
    game.Picture("CrossPromotionPopup");
    game.Press("Close");
    game.Run(0.5);
    EXPECT_EQ(game.Top(), "QuietPage");
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(Promotion, ListsGamesOnTwoTabs) {
    QuietGame game;
    const Campaign campaign(game.device);
    campaign.Announce();
    Connect(game);
    NavigationHelper::PushPopup(Popup::CrossPromotionPopup);
    game.Run(1);
    EXPECT_FALSE(game.Find("Empty"));
    // Two headings with one game each make 2 + 2 * 2 = 6 texts, the number expected again after
    // the return to this tab.
    EXPECT_THAT(TextsOf(game.Find("TournamentPanel")),
                ElementsAre("New", "Marble Post", "Roll a letter down nine stairs. The fastest one counts.",
                            "More games", "Tin Rook", "Chess with one piece too many."));
    game.Picture("CrossPromotionPopup-tournaments");
    game.Press("Store");
    game.Run(0.5);
    EXPECT_FALSE(game.Find("TournamentPanel"));
    EXPECT_THAT(TextsOf(game.Find("StorePanel")),
                ElementsAre("More games", "Drum Major", "A parade of one.", "Lamp Lighter",
                            "The night is long, and so is the street.", "Sugar Rush Hour",
                            "Everybody wants into the same cup."));
    game.Picture("CrossPromotionPopup-store");
    game.Press("StorePanel/Element");
    EXPECT_THAT(game.device.RecordedCalls(RecordedCall::URL), ElementsAre("https://games.example/drum"));
    // Drops the calls so far, so that the check for requests below covers just the return to the
    // first tab, which must show its list again without asking the server.
    game.device.ClearRecordedCalls();
    game.Press("Tournament");
    game.Run(0.5);
    EXPECT_EQ(TextsOf(game.Find("TournamentPanel")).size(), 6u);
    EXPECT_THAT(game.device.RecordedCalls(RecordedCall::REQUEST), IsEmpty());
    game.PressBack();
    game.Run(0.5);
    EXPECT_EQ(game.Top(), "QuietPage");
    EXPECT_THAT(game.errors, IsEmpty());
}

// More games than fit on the screen, one of them with a long description.
TEST(Promotion, LoadsIconsOfAllGames) {
    QuietGame game;
    const Campaign campaign(game.device);
    campaign.Announce(10);
    Connect(game);
    NavigationHelper::PushPopup(Popup::CrossPromotionPopup);
    game.Run(2);
    for (const std::string tab : {"Tournament", "Store"}) {
        game.Press("Tabs/" + tab);
        game.Run(1);
        SceneObject& panel = *game.Find(tab + "Panel");
        game.Picture("Promotion" + tab);
        const auto elements = panel.GetAllBelow<VelmorGames::ScrollAppElement>();
        EXPECT_GE(elements.size(), 12u);
        for (const auto* element : elements)
            EXPECT_EQ(element->Owner().Find("IconImage")->Need<Image>().sprite->name, "") << tab;
        EXPECT_THAT(OnScreen::OverflowingTexts(panel), IsEmpty());
    }
    EXPECT_THAT(game.errors, IsEmpty());
}

// Pulling the list beyond its end adds two entries, at most once in 1.5 seconds.
TEST(Promotion, AddsEntriesIfListIsPulledBeyondEnd) {
    QuietGame game;
    const Campaign campaign(game.device);
    campaign.Announce();
    Connect(game);
    // Set before the popup opens, which then has no Tournament button and shows the store list
    // without a press on a tab.
    VelmorGames::ScrollCrossPromotion::SetShowHeadToHeadTab(false);
    NavigationHelper::PushPopup(Popup::CrossPromotionPopup);
    game.Run(1);
    EXPECT_FALSE(game.Find("Tournament"));
    ASSERT_TRUE(game.Find("StorePanel"));
    const std::size_t before = TextsOf(game.Find("StorePanel")).size();
    const Vector2 middle = OnScreen::CentreOf(*game.Find("StorePanel"));
    // Drags by 200 in eight steps of 25, with a frame after each so that the game sees a movement
    // and not a jump. The finger is lifted where the last step ended.
    const auto pull = [&] {
        game.device.Touch(TouchPhase::Began, middle);
        for (int i = 1; i <= 8; ++i) {
            game.device.Touch(TouchPhase::Moved, middle + Vector2(0, static_cast<float>(i) * 25));
            game.app.RunFrame();
        }
        game.device.Touch(TouchPhase::Ended, middle + Vector2(0, 200));
        game.Run(0.6);
    };
    pull();
    // Two entries have four texts. The second pull starts 0.6 seconds after the first is released,
    // too early to add more. The third starts at least 0.6 + 0.6 + 1 = 2.2 seconds after it, so
    // the wait is over. From 7 texts, the counts would be 11, 11 and 15.
    EXPECT_EQ(TextsOf(game.Find("StorePanel")).size(), before + 4);
    pull();
    EXPECT_EQ(TextsOf(game.Find("StorePanel")).size(), before + 4);
    game.Run(1);
    pull();
    EXPECT_EQ(TextsOf(game.Find("StorePanel")).size(), before + 8);
    game.Picture("MoreGames");
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(BandBanner, OpensMakersGames) {
    QuietGame game;
    NavigationHelper::LoadVelmorBanner();
    game.Run(0.1);
    SceneObject* space = game.navigation.Owner().Find("BannerSpace");
    ASSERT_TRUE(space);
    EXPECT_FALSE(OnScreen::Find(*space, "Band"));
    // The ads are still inactive here, so the search has to include inactive objects.
    space->GetBelow<Brisel::VelmorBandAds>(SceneObject::EVEN_INACTIVE)->SetActive(true);
    game.Run(0.1);
    game.Picture("BannerSpace");
    // Must precede the tap, since the link that opens is this base followed by "/games".
    VelmorGames::ServerHelper::SetUrl("http://127.0.0.1:1");
    game.device.Tap(OnScreen::CentreOf(*space));
    game.Run(0.1);
    EXPECT_THAT(game.device.RecordedCalls(RecordedCall::URL), ElementsAre("http://127.0.0.1:1/games"));
}

// The maker's other games, as the lobby shows them.
#include "engine/ui/CanvasGroup.h"
#include "packages/services/web/ServerConnector.h"
#include "tests/journeys/Game.h"
#include "tests/packages/services/Campaign.h"

namespace {
void Open(Game& game) {
    auto& connector = VelmorGames::ServerConnector::Instance();
    connector.serverUrl = VelmorGames::InsideAppServer::ADDRESS;
    game.Run(1);
    NavigationHelper::PushPopup(Popup::CrossPromotionPopup);
    game.Run(1);
}
}  // namespace

TEST(Promotions, AreAnnouncedAsSoonAsThereAreSome) {
    Game none;
    none.device.web = VelmorGames::InsideAppServer(none.device, none.device.DataFolder());
    Open(none);
    EXPECT_TRUE(none.Find("Empty"));
    EXPECT_FALSE(none.Find("Promotion"));
    none.Picture("CrossPromotionPopup");
}

TEST(Promotions, StandOnTwoTabs) {
    Game game;
    const Campaign campaign(game.device);
    campaign.Announce();
    Open(game);
    EXPECT_FALSE(game.Find("Empty"));
    ASSERT_TRUE(game.Find("TournamentPanel"));
    std::vector<std::string> texts;
    for (const Text* text : game.Find("TournamentPanel")->GetAllBelow<Text>())
        texts.push_back(text->GetText());
    EXPECT_THAT(texts, testing::ElementsAre("New", "Tin Rook", "About a rook.", "More games", "Tin Post",
                                            "About a post."));
    game.Picture("CrossPromotionPopup-tournaments");
    game.Press("Store");
    game.Run(0.5);
    EXPECT_FALSE(game.Find("TournamentPanel"));
    ASSERT_TRUE(game.Find("StorePanel"));
    game.Picture("CrossPromotionPopup-store");
    game.Press("Close");
    game.Run(0.5);
    EXPECT_EQ(game.Top(), "QuietPage");
}

// Views for the promotion of other games and for ratings.
#include "engine/device/Preferences.h"
#include "extras/services/AppReviewPanel.h"
#include "extras/widgets/video/VideoPlayer.h"
#include "packages/services/web/ServerConnector.h"
#include "tests/extras/widgets/VideoMaker.h"
#include "tests/journeys/QuietGame.h"
#include "tests/packages/services/Campaign.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// Shows one of the templates as a popup.
struct ViewGame : QuietGame {
    // The base class receives a view file that only wraps the template, so that the navigator can
    // open it by name. The member view is set after the base and before Open(), which needs it.
    explicit ViewGame(const std::string& name)
        : QuietGame(
              {}, "English",
              {{"View/" + name + ".xml", "<Object name='" + name + "' template='Extras/" + name + "'/>"}}),
          view(name) {
        Open();
    }
    const std::string view;

    void Open() {
        navigation
            .PushAsync(Configuration::Builder()
                           .SetName(view, true)
                           .SetLayer(VelmorGames::Navigation::ContentLayer::Popup)
                           .Build())
            .Forget();
        // The push is not awaited, so the game has to run until the popup is open.
        Run(0.5);
    }
    bool IsOpen() { return Top() == view; }
    template <class T>
    T& Get() {
        // The result is dereferenced without a check: the view must be open and must contain a T.
        return *navigation.GetViewController(view)->Owner().GetBelow<T>();
    }
};

void Connect(QuietGame& game) {
    // The address is set only here, so a test can first look at its view before any games have
    // arrived.
    VelmorGames::ServerConnector::Instance().serverUrl = VelmorGames::InsideAppServer::ADDRESS;
    game.Run(1);
}
}  // namespace

TEST(PromotionScreens, ShowThreeGamesInMainView) {
    ViewGame game("MainCrossPromotion");
    EXPECT_FALSE(game.Find("App1"));
    const Campaign campaign(game.device);
    campaign.Announce();
    Connect(game);
    EXPECT_EQ(game.Read("App1"), "Marble Post");
    EXPECT_EQ(game.Read("App3"), "Sugar Rush Hour");
    game.Picture("MainCrossPromotion");
    game.Press("App2");
    EXPECT_THAT(game.device.RecordedCalls(RecordedCall::URL), ElementsAre("https://games.example/tin"));
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(PromotionScreens, PlayVideoAfterFiveMinutes) {
    ViewGame game("VideoCrossPromotion");
    VideoMaker::Make(game.device.DataFolder() + "/video", 20, 10);
    const Campaign campaign(game.device);
    campaign.Announce();
    // Videos wait for 300 seconds of play. The saved 298 and the second run by Connect make about
    // 299, which is too early; another 1.5 seconds pass the limit.
    game.device.Preferences().SetFloat("CheckedSecondsForVideoPlay", 298);
    Connect(game);
    EXPECT_FALSE(game.Get<VelmorGames::Widgets::VideoPlayer>().IsPlaying());
    game.Run(1.5);
    EXPECT_TRUE(game.Get<VelmorGames::Widgets::VideoPlayer>().IsPlaying());
    game.Picture("VideoCrossPromotion");
    game.Press("Root");
    EXPECT_THAT(game.device.RecordedCalls(RecordedCall::URL), ElementsAre("https://games.example/marble"));
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(Rating, OpensStoreForFourOrFiveStars) {
    struct Case {
        const char *star, *button;
        // savedAnswer is what ShowReviewPopup holds afterwards: 2 when the store was opened, 0
        // when the panel was just closed.
        int lights, savedAnswer;
    };
    ViewGame game("AppReviewPanel");
    for (const auto& [star, button, lights, savedAnswer] :
         {Case{"Star5", "SubmitButton", 5, 2}, Case{"Star3", "OnlyCloseButton", 3, 0},
          Case{"Star4", "SubmitButton", 4, 2}, Case{"Star4", "CloseButton", 4, 0}}) {
        // All cases share one game, and each ends with the popup closed, so it is opened again
        // from the second case on.
        if (!game.IsOpen()) game.Open();
        auto& panel = game.Get<VelmorGames::Server::AppReviewPanel>();
        panel.SetPanelString("How is the climb?", "Brisel polishes every star himself.", "Not now",
                             "To the store");
        panel.SetReviewPanel([&game] { game.navigation.PopAsync().Forget(); });
        EXPECT_FALSE(game.Find("SubmitButton"));
        // Choosing one star first shows that a later choice replaces it: Star3 must then light
        // three stars.
        game.Press("Star1");
        game.Press(star);
        game.Run(0.5);
        game.Picture(std::string("AppReviewPanel-") + star);
        int lit = 0;
        // The child "On" is found only while its star is lit, so the sum is the number of lit
        // stars.
        for (int i = 1; i <= 5; ++i) lit += game.Find("Star" + std::to_string(i) + "/On") != nullptr;
        EXPECT_EQ(lit, lights);
        // EXPECT_NE on two conditions demands that exactly one holds: OnlyCloseButton appears for
        // up to three stars and is absent for four or five.
        EXPECT_NE(game.Find("OnlyCloseButton") != nullptr, lights > 3);
        game.Press(button);
        game.Run(0.5);
        EXPECT_FALSE(game.IsOpen());
        EXPECT_EQ(game.device.Preferences().GetInt("ShowReviewPopup", -1), savedAnswer);
    }
    // Two of the four cases press SubmitButton, so the store page must be opened exactly twice.
    const std::string page = "market://details?id=" + game.device.AppIdentifier();
    EXPECT_THAT(game.device.RecordedCalls(RecordedCall::URL), ElementsAre(page, page));
    EXPECT_THAT(game.errors, IsEmpty());
}

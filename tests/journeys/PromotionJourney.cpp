// What the maker's library offers beside this game's own screens. Nobody in the game opens these views, so each
// has a scene of its own in scenes/.
#include "engine/base/Files.h"
#include "engine/device/Preferences.h"
#include "game/popups/behaviours/VelmorBandAds.h"
#include "packages/services/web/AppReviewPanel.h"
#include "packages/services/web/ServerHelper.h"
#include "tests/journeys/Game.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// The game with one of the scenes in front of it, as a popup.
struct SceneGame : Game {
    explicit SceneGame(const std::string& name, Screen screen = {}, const std::string& language = "English")
        : Game(screen, language, {{"View/" + name + ".xml", *ReadFile(JOURNEY_SCENES "/" + name + ".xml")}}),
          scene(name) {
        Open();
    }
    const std::string scene;

    void Open() {
        navigation
            .PushAsync(Configuration::Builder()
                           .SetName(scene, true)
                           .SetLayer(VelmorGames::Navigation::ContentLayer::Popup)
                           .Build())
            .Forget();
        Run(0.5);
    }
    bool IsOpen() { return Top() == scene; }
    template <class T>
    T& Get() {
        return *navigation.GetViewController(scene)->Owner().GetBelow<T>();
    }
};
}  // namespace

TEST(Rating, SendsWhoLikesTheGameToTheStore) {
    struct Case {
        const char *star, *button;
        int lights, kept;
    };
    SceneGame game("AppReviewPanel");
    for (const auto& [star, button, lights, kept] :
         {Case{"Star5", "SubmitButton", 5, 2}, Case{"Star3", "OnlyCloseButton", 3, 0},
          Case{"Star4", "SubmitButton", 4, 2}, Case{"Star4", "CloseButton", 4, 0}}) {
        if (!game.IsOpen()) game.Open();
        auto& panel = game.Get<VelmorGames::Server::AppReviewPanel>();
        panel.SetPanelString("How is the climb?", "Brisel polishes every star himself.", "Not now",
                             "To the store");
        panel.SetReviewPanel([&game] { game.navigation.PopAsync().Forget(); });
        EXPECT_FALSE(game.Find("SubmitButton"));
        game.Press("Star1");
        game.Press(star);
        game.Run(0.5);
        game.Picture(std::string("AppReviewPanel-") + star);
        int lit = 0;
        for (int i = 1; i <= 5; ++i) lit += game.Find("Star" + std::to_string(i) + "/On") != nullptr;
        EXPECT_EQ(lit, lights);
        EXPECT_NE(game.Find("OnlyCloseButton") != nullptr, lights > 3);
        game.Press(button);
        game.Run(0.5);
        EXPECT_FALSE(game.IsOpen());
        EXPECT_EQ(game.device.Preferences().GetInt("ShowReviewPopup", -1), kept);
    }
    const std::string page = "market://details?id=" + game.device.AppIdentifier();
    EXPECT_THAT(game.device.Deeds(Deed::URL), ElementsAre(page, page));
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(BandBanner, LeadsToTheMakersGames) {
    Game game;
    NavigationHelper::LoadVelmorBanner();
    game.Run(0.1);
    SceneObject* space = game.navigation.Owner().Find("BannerSpace");
    ASSERT_TRUE(space);
    EXPECT_FALSE(OnScreen::Find(*space, "Band"));
    space->GetBelow<Brisel::VelmorBandAds>(true)->SetActive(true);
    game.Run(0.1);
    game.Picture("BannerSpace");
    VelmorGames::ServerHelper::SetUrl("http://127.0.0.1:1");
    game.device.Tap(OnScreen::PlaceOf(*space));
    game.Run(0.1);
    EXPECT_THAT(game.device.Deeds(Deed::URL), ElementsAre("http://127.0.0.1:1/games"));
}

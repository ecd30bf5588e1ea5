// Dialogs of the simulated services: the purchase, the sign-in and an ad.
#include "app/services/ServiceDialogs.h"
#include "game/texts/LocalizeHelper.h"
#include "tests/journeys/QuietGame.h"

namespace {
struct Dialogs : QuietGame {
    using QuietGame::QuietGame;
    Brisel::ServiceDialogs dialogs;
    std::string replies;

    // Opens three dialogs at once; they appear one after the other.
    void AskEverything() {
        // Each answer is appended as it arrives, so the string records the order of the replies as
        // well as their values.
        const auto addReply = [this](bool yes) { replies += yes ? "yes " : "no "; };
        dialogs.AskToBuy(LocalizeHelper::FromShop("KEY_SHOP_COIN_6"), "$99.99", addReply);
        dialogs.AskToSignIn(addReply);
        dialogs.ShowAd(addReply);
        EXPECT_TRUE(app.IsCovered());
        Run(0.5);
    }
    SceneObject* Shown(const std::string& path) { return OnScreen::Find(navigation.Owner(), path); }
    void Touch(const std::string& path) {
        ASSERT_TRUE(OnScreen::CanTouch(Shown(path))) << path;
        device.Tap(OnScreen::CentreOf(*Shown(path)));
        Run(0.5);
    }
    void ExpectFit(const std::string& view, const std::string& picture) {
        // A failed assertion leaves only this helper, and the test goes on with its next step.
        ASSERT_TRUE(Shown(view));
        // The picture is taken before the texts are checked, so it exists even when they overflow.
        Picture(picture);
        EXPECT_THAT(OnScreen::OverflowingTexts(*Shown(view)), testing::IsEmpty()) << picture;
    }
};
}  // namespace

TEST(SimulatedServices, ShowDialogsAboveAllScreensInEveryLanguage) {
    for (const auto& [name, screen, languages] : SCREEN_CASES) {
        // One game serves all languages of a screen, so each round must leave neither a dialog nor
        // a reply behind for the next.
        Dialogs game(screen);
        NavigationHelper::BeginNetworkProgress(true);  // as during a purchase
        for (const std::string language : languages) {
            game.app.Get<Localisation>().SetLanguage(language);
            const std::string end = "-" + std::string(name) + "-" + language;
            game.AskEverything();
            game.ExpectFit("SimulatedStore", "SimulatedStore" + end);
            game.Touch("SimulatedStore/Ok");
            game.ExpectFit("SimulatedSignIn", "SimulatedSignIn" + end);
            // Back answers the sign-in with "no" and lets the ad appear.
            game.PressBack();
            game.Run(0.5);
            game.ExpectFit("SimulatedAd", "SimulatedAd" + end);
            game.PressBack();  // does not close an ad
            game.Touch("SimulatedAd/Close");
            // Ok gives "yes", Back on the sign-in gives "no" and Close on the ad gives "no"; the
            // Back press before Close adds nothing. The exchange also empties the string for the
            // next language.
            EXPECT_EQ(std::exchange(game.replies, ""), "yes no no ");
            EXPECT_FALSE(game.Shown("SimulatedAd") || game.app.IsCovered());
        }
        EXPECT_THAT(game.errors, testing::IsEmpty());
    }
}

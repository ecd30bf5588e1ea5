// Dialogs of the simulated services: the purchase, the sign-in and an ad.
#include "app/services/ServiceDialogs.h"
#include "game/texts/LocalizeHelper.h"
#include "tests/journeys/QuietGame.h"

namespace {
struct Dialogs : QuietGame {
    using QuietGame::QuietGame;
    Brisel::ServiceDialogs person;
    std::string replies;

    // Opens three dialogs at once; they appear one after the other.
    void AskEverything() {
        const auto addReply = [this](bool yes) { replies += yes ? "yes " : "no "; };
        person.AskToBuy(LocalizeHelper::FromShop("KEY_SHOP_COIN_6"), "$99.99", addReply);
        person.AskToSignIn(addReply);
        person.ShowAd(addReply);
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
        ASSERT_TRUE(Shown(view));
        Picture(picture);
        for (const Text* text : Shown(view)->GetAllBelow<Text>()) {
            const Vector2 box = text->GetTransform().Size(), needed = text->Layout(box).Size();
            EXPECT_LE(needed.x, box.x + 1) << picture << ": " << text->GetText();
            EXPECT_LE(needed.y, box.y + 1) << picture << ": " << text->GetText();
        }
    }
};
}  // namespace

TEST(SimulatedServices, ShowDialogsAboveAllScreensInEveryLanguage) {
    struct Case {
        const char* name;
        Screen screen;
        std::vector<const char*> languages;
    };
    const Case cases[] = {{"9x16",
                           {{1080, 1920}},
                           {"English", "German", "Spanish", "Portuguese", "Korean", "Japanese",
                            "Chinese (Traditional)", "Chinese (Simplified)", "Vietnamese", "Indonesian"}},
                          {"9x20", {{1080, 2400}, 110}, {"German", "Vietnamese", "Japanese"}},
                          {"3x4", {{1536, 2048}}, {"German", "Vietnamese", "Japanese"}}};
    for (const auto& [name, screen, languages] : cases) {
        Dialogs game(screen);
        NavigationHelper::BeginNetworkProgress(true);  // as during a purchase
        for (const std::string language : languages) {
            game.app.Get<Localisation>().SetLanguage(language);
            const std::string end = "-" + std::string(name) + "-" + language;
            game.AskEverything();
            game.ExpectFit("SimulatedStore", "SimulatedStore" + end);
            game.Touch("SimulatedStore/Ok");
            game.ExpectFit("SimulatedSignIn", "SimulatedSignIn" + end);
            game.PressBack();
            game.Run(0.5);
            game.ExpectFit("SimulatedAd", "SimulatedAd" + end);
            game.PressBack();
            game.Touch("SimulatedAd/Close");
            EXPECT_EQ(std::exchange(game.replies, ""), "yes no no ");
            EXPECT_FALSE(game.Shown("SimulatedAd") || game.app.IsCovered());
        }
        EXPECT_THAT(game.errors, testing::IsEmpty());
    }
}

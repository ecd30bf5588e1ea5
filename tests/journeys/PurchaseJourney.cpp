// Star coins for money, bought in the shop by somebody who sits at a window.
#include <gmock/gmock.h>
#include "app/services/SimulatedPersonAtWindow.h"
#include "app/services/TrustOfBackend.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ListView.h"
#include "game/player/equipment/FirstOutfit.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunState.h"
#include "tests/journeys/GameStart.h"

using namespace Engine;
using Brisel::Helper::NavigationHelper;
using testing::HasSubstr;

namespace {
constexpr const char *COINS = "Coins/Pack1/Purchase", *NO_ADS = "NoAds/Offer/Purchase";

// The whole game with its backend, from the title on, until the shop of idle play stands open.
struct Shop : GameStart {
    Brisel::SimulatedPersonAtWindow person;

    explicit Shop(const std::filesystem::path& folder) : GameStart(folder) {
        Brisel::LetBackendTrust(link, device.Services());
        device.Services().SetPerson(&person);
        Agree(device);
        Begin();
        EXPECT_TRUE(Meet("LobbyPage", 30));
        Brisel::Helper::RunState::Get().gameMode = MasterData::GameMode::Auto;
        Brisel::FirstOutfit::Complete();
        Player().tutorialData.isNeedTutorial = false;
        Player().SetSelectStage(3);
        NavigationHelper::ChangeScene(Brisel::Helper::Scene::Game);
        EXPECT_TRUE(Meet("GamePage"));
        Run(2);
        Press("bottomMenuButton_Shop");
        Run(0.5);
    }
    Brisel::ViewModel::PlayerViewModel& Player() {
        return app.project.Resolve<Brisel::ViewModel::PlayerViewModel>();
    }
    // The button of an offer, scrolled to.
    SceneObject* PriceOf(const std::string& offer) {
        auto& list = *Find("Shop")->GetBelow<ListView>();
        for (float offset = 0; offset <= list.LongestOffset(); offset += 200) {
            for (const auto* cell : list.ActiveCells())
                if (SceneObject* price = cell->Owner().Find(offer); OnScreen::CanTouch(price)) return price;
            list.ScrollTo(offset);
            Run(0.1);
        }
        return nullptr;
    }
    // Everything on the screen, the dialogs of the services included.
    static SceneObject* Seen(const std::string& path) {
        return OnScreen::Find(Navigation::Instance().Owner(), path);
    }
    void Touch(const SceneObject* button) {
        ASSERT_TRUE(OnScreen::CanTouch(button));
        device.Tap(OnScreen::PlaceOf(*button));
        Run(0.3);
    }
    void Buy(const std::string& offer = COINS) {
        Touch(PriceOf(offer));
        Run(1);
    }
    void LeaveNotice() {
        Run(1);
        OnScreen::TakePicture(device, "Notice-" + View());
        if (View() != "GamePage") Press("Ok");
        Run(0.5);
    }
};
}  // namespace

TEST(Purchases, LeaveTheShopOpenHoweverTheyEnd) {
    const ScriptedDevice home;
    Shop shop(home.DataFolder());
    // He fights on behind the shop and picks up a coin now and then, but never as many as a pack holds.
    const auto packs = [&shop, before = shop.Player().Coin()] { return (shop.Player().Coin() - before) / 160; };
    EXPECT_EQ(OnScreen::Read(shop.PriceOf(COINS)), "$0.99");
    shop.Buy();
    ASSERT_TRUE(shop.Seen("SimulatedStore"));
    OnScreen::TakePicture(shop.device, "Buying");
    shop.Touch(shop.Seen("SimulatedStore/Cancel"));
    shop.LeaveNotice();
    for (const char* reason : {"PurchasingUnavailable", "ExistingPurchasePending", "ProductUnavailable",
                               "SignatureInvalid", "UserCancelled", "PaymentDeclined", "DuplicateTransaction",
                               "ValidationFailure", "StoreNotConnected", "PurchaseMissing", "Unknown"}) {
        shop.device.Services().store.refusal = reason;
        shop.Buy();
        EXPECT_FALSE(shop.Seen("SimulatedStore"));
        shop.LeaveNotice();
        EXPECT_EQ(shop.View(), "GamePage") << reason;
        EXPECT_EQ(packs(), 0) << reason;
    }
    shop.device.Services().store.refusal = "";
    for (int bought = 1; bought <= 2; ++bought) {
        shop.Buy();
        shop.Touch(shop.Seen("SimulatedStore/Ok"));
        shop.LeaveNotice();
        EXPECT_EQ(packs(), bought);
    }
    EXPECT_TRUE(shop.device.Services().store.Remembered().pending.empty());
}

// What a guest owns would be lost with his device, so he is asked for an account first.
TEST(Purchases, OfWhatLastsAreForAnAccount) {
    const ScriptedDevice home;
    Shop shop(home.DataFolder());
    for (const bool signsIn : {false, true}) {
        shop.Buy(NO_ADS);
        EXPECT_EQ(shop.View(), "PurchaseGuideForGuestPopup");
        shop.Press("Ok");
        shop.Run(0.5);
        shop.Press("ConnectGoogle");
        shop.Run(0.5);
        OnScreen::TakePicture(shop.device, "SigningIn");
        shop.Touch(shop.Seen(signsIn ? "SimulatedSignIn/Ok" : "SimulatedSignIn/Cancel"));
        shop.Run(2);
        if (signsIn) break;
        OnScreen::TakePicture(shop.device, "NotSignedIn");
        while (shop.View() != "GamePage") shop.device.Key("Escape"), shop.Run(1);
    }
    shop.Touch(shop.Seen("SimulatedStore/Ok"));
    shop.LeaveNotice();
    EXPECT_TRUE(Brisel::Helper::RunState::Get().isNoAds);
    EXPECT_FALSE(shop.PriceOf(NO_ADS)->GetBelow<Button>()->IsInteractable());
}

// Purchases in the shop, with the simulated store's dialog.
#include <gmock/gmock.h>
#include "app/services/ServiceDialogs.h"
#include "engine/ui/controls/Button.h"
#include "game/player/DataHelper.h"
#include "game/screens/SharedViews.h"
#include "game/texts/LocalizeHelper.h"
#include "tests/journeys/OpenShop.h"

using namespace Engine;
using testing::HasSubstr;

namespace {
// With the dialogs of the simulated services.
struct Shop : OpenShop {
    Brisel::ServiceDialogs dialogs;

    explicit Shop(const std::filesystem::path& folder) : OpenShop(folder) {
        device.Services().SetUser(&dialogs);
        Enter();
    }
    // Searches the whole screen, including dialogs of the services.
    static SceneObject* Seen(const std::string& path) {
        return OnScreen::Find(Navigation::Instance().Owner(), path);
    }
    void Touch(const SceneObject* button) {
        ASSERT_TRUE(OnScreen::CanTouch(button));
        device.Tap(OnScreen::CentreOf(*button));
        Run(0.3);
    }
    void LeaveNotice() {
        Run(1);
        OnScreen::TakePicture(device, "Notice-" + Top());
        if (Top() != "GamePage") Press("Ok");
        Run(0.5);
    }
};
}  // namespace

TEST(Purchases, KeepShopOpenAfterSuccessCancelAndFailure) {
    const ScriptedDevice home;
    Shop shop(home.DataFolder());
    // The hero keeps fighting behind the shop and collects a few coins, but fewer than a pack contains.
    const auto packs = [&shop, before = shop.Player().Coin()] {
        return (shop.Player().Coin() - before) / Shop::PACK;
    };
    EXPECT_EQ(OnScreen::Read(shop.menus.FindInShop(Shop::COINS)), "$0.99");
    shop.Buy();
    ASSERT_TRUE(shop.Seen("SimulatedStore"));
    OnScreen::TakePicture(shop.device, "Buying");
    shop.Touch(shop.Seen("SimulatedStore/Cancel"));
    shop.LeaveNotice();
    for (const char* reason : {"UserCancelled", "PaymentDeclined"}) {
        shop.device.Services().store.refusal = reason;
        shop.Buy();
        EXPECT_FALSE(shop.Seen("SimulatedStore"));
        shop.LeaveNotice();
        EXPECT_EQ(shop.Top(), "GamePage") << reason;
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

TEST(Purchases, WaitWhileStoreDialogIsOpen) {
    const ScriptedDevice home;
    Shop shop(home.DataFolder());
    shop.Buy();
    shop.Run(600);
    shop.Touch(shop.Seen("SimulatedStore/Ok"));
    EXPECT_TRUE(shop.Meet("PurchaseSuccessPopup"));
}

// Permanent purchases of a guest would be lost with the device, so the shop asks for an account first.
TEST(Purchases, RequireAccountForPermanentProducts) {
    const ScriptedDevice home;
    Shop shop(home.DataFolder());
    for (const bool signsIn : {false, true}) {
        shop.Buy(Shop::NO_ADS);
        EXPECT_EQ(shop.Top(), "PurchaseGuideForGuestPopup");
        shop.Press("Ok");
        shop.Run(0.6);
        shop.Press("ConnectGoogle");
        shop.Run(signsIn ? 90 : 0.6);  // the player may take long to sign in
        OnScreen::TakePicture(shop.device, "SigningIn");
        shop.Touch(shop.Seen(signsIn ? "SimulatedSignIn/Ok" : "SimulatedSignIn/Cancel"));
        shop.Run(2);
        if (signsIn) break;
        OnScreen::TakePicture(shop.device, "NotSignedIn");
        while (shop.Top() != "GamePage") shop.device.Key("Escape"), shop.Run(1);
    }
    shop.Touch(shop.Seen("SimulatedStore/Ok"));
    shop.LeaveNotice();
    EXPECT_TRUE(Brisel::Helper::RunState::Get().isNoAds);
    EXPECT_FALSE(shop.menus.FindInShop(Shop::NO_ADS)->GetBelow<Button>()->IsInteractable());
}

// The backend's database was replaced by an older copy. The store does not sell the product twice.
TEST(Purchases, UnlockOwnedProductThatSaveLacks) {
    const ScriptedDevice home;
    const std::filesystem::path folder = home.DataFolder(), backend = folder / "backend";
    for (const bool isBought : {false, true}) {
        OpenShop game(folder);
        game.Enter();
        if (isBought) game.device.Services().store.Deliver("502_no_ads");
        game.Run(3);
        EXPECT_EQ(Brisel::Helper::RunState::Get().isNoAds, isBought);
        game.link.WaitForUploads();
        if (!isBought) std::filesystem::copy(backend, folder / "copy");
    }
    std::filesystem::remove_all(backend);
    std::filesystem::rename(folder / "copy", backend);
    Shop shop(folder);
    EXPECT_FALSE(Brisel::Helper::RunState::Get().isNoAds);
    Brisel::Helper::RunState::Get().connectedAccountType = ZantorSDK::LoginProvider::Google;
    shop.Buy(Shop::NO_ADS);
    EXPECT_FALSE(shop.Seen("SimulatedStore"));
    EXPECT_EQ(shop.Top(), "PurchaseSuccessPopup");
    EXPECT_TRUE(Brisel::Helper::RunState::Get().isNoAds);
}

// The store does not respond until the purchase times out; the game also restarts during a purchase.
TEST(Purchases, TimeOutIfStoreDoesNotRespond) {
    const ScriptedDevice home;
    OpenShop shop(home.DataFolder());
    shop.Enter();
    shop.device.Services().store.callbackFaults = {{"ASKING", {SimulatedService::NEVER}},
                                                   {"PENDING", {.late = 400}}};
    shop.Buy();
    const int before = shop.Player().Coin();
    EXPECT_TRUE(shop.Meet("CommonPopup", 200));
    shop.Run(0.5);
    shop.Press("Ok");
    shop.Run(0.5);

    shop.device.Services().store.callbackFaults["FAILED"] = {SimulatedService::NEVER};
    shop.Buy();
    Brisel::Helper::DataHelper::RestartGame();
    shop.ContinueToShop();
    shop.Buy();
    EXPECT_EQ(shop.Top(), "CommonPopup");  // the first order is still open
    shop.Press("Ok");
    shop.Run(0.5);
    shop.device.Services().store.callbackFaults.clear();
    EXPECT_TRUE(shop.RunUntil([&] { return shop.Player().Coin() >= before + OpenShop::PACK; }, 400));
    shop.Run(0.1);  // a toast reports the credit, so that the player does not buy again
    const auto& toast = *shop.app.Get<Brisel::Helper::SharedViews>().toastController;
    EXPECT_EQ(OnScreen::Read(&toast.Owner()), Brisel::Helper::LocalizeHelper::FromShop("Purchase_Success"));
    shop.Buy();
    EXPECT_EQ(shop.Top(), "PurchaseSuccessPopup");
}

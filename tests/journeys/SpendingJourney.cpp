// Spends coins and keys on everything that the menus offer. In the end, the backend must hold what the game
// shows.
#include <gmock/gmock.h>
#include "engine/base/Crypto.h"
#include "game/player/DataHelper.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "tests/journeys/AllBelongings.h"
#include "tests/journeys/Spender.h"

using MasterData::AbilityType;
using MasterData::CurrencyType;
using MasterData::EquipmentType;
using testing::IsEmpty;
namespace fs = std::filesystem;

namespace {
void Confirm(Spender& he, const std::string& popup) {
    ASSERT_TRUE(he.game.RunUntil([&] { return he.game.CanTouch(popup + "/Ok"); }, 10)) << popup;
    he.game.Picture(popup);
    he.home.PressAndLook(popup + "/Ok", 0.5);
}
void ChangeName(Spender& he, const std::string& name) {
    he.home.PressAndLook("EditNickName");
    he.TypeName(name);
    he.game.Picture("Name-" + name);
    he.home.PressAndLook("ChangeNickName/Change", 1);
    he.home.PressAndLook("ChangeNickName/Close");
}

struct Spending : testing::Test {
    // In memory if possible, since each frame is flushed.
    fs::path folder = (fs::exists("/dev/shm") ? "/dev/shm" : fs::temp_directory_path()) /
                      ("brisel-spender-" + Engine::NewSecureId());
    Spending() { fs::create_directories(folder); }
    ~Spending() override { fs::remove_all(folder); }
};
}  // namespace

TEST_F(Spending, IsWhatTheBackendHoldsInTheEnd) {
    Spender he(folder);
    StageGame& game = he.game;
    auto& player = game.Player();
    const auto coins = [&] { return player.GetCurrency(CurrencyType::Coin); };
    int before = coins();

    he.home.Open("Shop");
    he.home.Take("Coins/Pack3/Purchase");
    Confirm(he, "PurchaseSuccessPopup");
    const auto packs =
        game.app.project.Resolve<Brisel::ViewModel::ShopViewModel>().GetShopList(MasterData::ItemType::Coin);
    EXPECT_EQ(coins() - before, packs[2]->Amount);
    player.AddCurrency(CurrencyType::Coin, 3000 - coins(), false);
    player.AddCurrency(CurrencyType::BoxKeySpecial, 10, false);

    he.home.Take("Golds/Pack2/Purchase");
    Confirm(he, "PurchaseSuccessPopup");
    before = coins();
    EXPECT_GT(player.Gold(), 0);
    const std::size_t things = he.Things();
    he.home.Take("BoxSpecial/Front/Open2");  // ten boxes for keys
    EXPECT_TRUE(he.home.LeaveBox());
    EXPECT_EQ(coins(), before);
    EXPECT_EQ(player.BoxKeySpecial(), 0);
    he.home.Take("BoxSpecial/Front/Open2", 1);  // ten boxes for coins
    game.device.Key("Return");                  // must close the box, not buy another one
    EXPECT_TRUE(he.home.LeaveBox());
    EXPECT_EQ(before - coins(), 1350);
    EXPECT_EQ(he.Things(), things + 20);
    for (int video = 0; video < 4; ++video) {  // all ads of one day
        he.home.Take(video < 3 ? "BoxOther/Box1/shopAdButton_BoxNormal" : "BoxOther/Box2/Open1", 1);
        EXPECT_TRUE(he.home.LeaveBox()) << video;
        game.Run(301);
    }
    EXPECT_EQ(he.Things(), things + 24);

    he.home.Merge(he.Alike(3001, 1, 3));
    const std::string ring = *he.Equipment().HeroEquipmentList().back().UniqueID;
    std::vector<std::string> alike = he.Alike(3001, 2, 2);
    he.home.Merge({ring, alike[0], alike[1]});
    he.home.Wear(*he.Equipment().HeroEquipmentList().back().UniqueID);
    EXPECT_EQ(he.Equipment().GetHeroEquipmentEquippedTableData(EquipmentType::HeroRing)->Grade, 3);
    for (int kind = 0; kind < 7; ++kind) he.home.PressAndLook("EquippedManager/Sorting", 0.1);

    player.AddCurrency(CurrencyType::Gold, 500'000, false);
    he.home.Open("Growth");
    const std::string grow = "growthBuyButton_AtkValue";
    for (int i = 0; i < 3; ++i) he.home.PressAndLook(grow, 0.2);
    EXPECT_EQ(player.GetPlayerGrowthLevel(AbilityType::AtkValue), 4);
    game.device.Touch(TouchPhase::Began, game.PlaceOf(*game.Find(grow)));
    game.Run(3);
    game.device.Touch(TouchPhase::Ended, {540, 100});
    game.Run(0.2);
    EXPECT_EQ(player.GetPlayerGrowthLevel(AbilityType::AtkValue), 21);  // the limit
    he.home.Open("Home");

    he.home.PressAndLook("Profile");
    before = coins();
    ChangeName(he, "Tin");
    EXPECT_EQ(coins(), before);
    ChangeName(he, "Tock");
    EXPECT_EQ(coins(), before - 100);
    EXPECT_EQ(Brisel::Helper::DataHelper::AuthenticationRepository().Nickname(), "Tock");
    he.home.PressAndLook("Default/Close");
    EXPECT_EQ(game.Read("Profile"), "Tock");

    const AllBelongings here = AllBelongings::Now(), there = AllBelongings::OnBackend();
    EXPECT_EQ(here.money, there.money);
    EXPECT_EQ(here.sections, there.sections);
    EXPECT_THAT(game.errors, IsEmpty());
}

// A guest's entitlements would be lost with the device, so the shop asks for an account first.
TEST_F(Spending, OnRightsBeginsWithAnAccount) {
    Spender he(folder);
    StageGame& game = he.game;
    auto& shop = game.app.project.Resolve<Brisel::ViewModel::ShopViewModel>();
    he.home.PressAndLook("AttendancePass", 0.6);
    he.home.PressAndLook("AttendancePassPopup/Purchase", 0.6);
    Confirm(he, "PurchaseGuideForGuestPopup");
    game.Run(0.5);
    game.Picture("GuestAccount");
    he.home.PressAndLook("ConnectGoogle");
    ASSERT_TRUE(game.RunUntil([&] { return shop.attendancePassData.isOpenPremium; }, 20)) << AtHome::Top();
    game.Run(1);
    game.Picture("PremiumBought");
    EXPECT_FALSE(game.Find("AttendancePassPopup/Purchase"));
    he.home.PressAndLook("GetAll");
    he.home.PressAndLook("getCurrencyPopupOkButton");
    EXPECT_EQ(shop.attendancePassData.CheckedDay, (std::array{1, 1}));
    EXPECT_TRUE(he.home.Leave());

    he.home.Open("Shop");
    he.home.Take("NoAds/Offer/Purchase");
    Confirm(he, "PurchaseSuccessPopup");
    EXPECT_TRUE(shop.IsNoAds);
    he.home.Open("Home");
    he.home.Open("Shop");
    EXPECT_FALSE(he.home.OnShelf("NoAds/Offer/Purchase")->Need<Button>().IsInteractable());
    game.Picture("NoAdsOwned");
    const AllBelongings here = AllBelongings::Now(), there = AllBelongings::OnBackend();
    EXPECT_EQ(here.money, there.money);
    for (std::size_t i = 0; i < here.sections.size(); ++i)
        if (here.sections[i].first == "PurchaseData" || here.sections[i].first == "AttendancePassData")
            EXPECT_EQ(here.sections[i], there.sections[i]);
    EXPECT_THAT(game.errors, IsEmpty());
}

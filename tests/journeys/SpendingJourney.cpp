// Spends coins and keys on everything that the menus offer. In the end, the backend must hold what the game
// shows.
#include <gmock/gmock.h>
#include "game/player/DataHelper.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "tests/journeys/PlayerSnapshot.h"
#include "tests/journeys/Spender.h"

using MasterData::AbilityType;
using MasterData::CurrencyType;
using MasterData::EquipmentType;
using testing::IsEmpty;
namespace fs = std::filesystem;

namespace {
void Confirm(Spender& spender, const std::string& popup) {
    // The popup may appear late, so its button is awaited for up to ten seconds. A failure leaves
    // only this helper and not the calling test.
    ASSERT_TRUE(spender.game.RunUntil([&] { return spender.game.CanTouch(popup + "/Ok"); }, 10)) << popup;
    spender.game.Picture(popup);
    spender.menus.PressAndWait(popup + "/Ok", 0.5);
}
void ChangeName(Spender& spender, const std::string& name) {
    spender.menus.PressAndWait("EditNickName");
    // Opening the panel has focused its field, so the old name can be deleted and the new one
    // typed.
    spender.TypeName(name);
    spender.game.Picture("Name-" + name);
    spender.menus.PressAndWait("ChangeNickName/Change", 1);
    spender.menus.PressAndWait("ChangeNickName/Close");
}

struct Spending : testing::Test {
    const TemporaryFolder data;
    // Refers into the member above, which therefore has to be declared first. The folder belongs
    // to the fixture and so outlives the game that a test creates in it.
    const fs::path& folder = data.path;
    Spending() { fs::create_directories(folder); }
};
}  // namespace

TEST_F(Spending, MatchesBackendAfterAllUploads) {
    Spender spender(folder);
    StageGame& game = spender.game;
    auto& player = game.Player();
    const auto coins = [&] { return player.GetCurrency(CurrencyType::Coin); };
    int before = coins();

    spender.menus.Open("Shop");
    spender.menus.PressInShop("Coins/Pack3/Purchase");
    Confirm(spender, "PurchaseSuccessPopup");
    const auto packs =
        game.app.project.Resolve<Brisel::ViewModel::ShopViewModel>().GetShopList(MasterData::ItemType::Coin);
    // The list counts from zero, so index 2 is Pack3.
    EXPECT_EQ(coins() - before, packs[2]->Amount);
    // Adds the difference, which may be negative, so that the balance is exactly 3000 whatever the
    // pack contained.
    player.AddCurrency(CurrencyType::Coin, 3000 - coins());
    // Exactly enough for one purchase of ten boxes, so the second one has to be paid in coins.
    player.AddCurrency(CurrencyType::BoxKeySpecial, 10);

    spender.menus.PressInShop("Golds/Pack2/Purchase");
    Confirm(spender, "PurchaseSuccessPopup");
    // Read again, because the gold pack has just been paid for in coins.
    before = coins();
    EXPECT_GT(player.Gold(), 0);
    const std::size_t items = spender.ItemCount();
    spender.menus.PressInShop("BoxSpecial/Front/Open2");  // ten boxes for keys
    EXPECT_TRUE(spender.menus.CloseBox());
    EXPECT_EQ(coins(), before);
    EXPECT_EQ(player.BoxKeySpecial(), 0);
    spender.menus.PressInShop("BoxSpecial/Front/Open2", 1);  // ten boxes for coins
    game.device.Key("Return");                               // must close the box, not buy another one
    EXPECT_TRUE(spender.menus.CloseBox());
    EXPECT_EQ(before - coins(), 1350);
    // Ten items for keys and ten for coins.
    EXPECT_EQ(spender.ItemCount(), items + 20);
    for (int ad = 0; ad < 4; ++ad) {  // all ads of one day
        // The first three rounds use up the ads of Box1 and the fourth opens Box2. Each gives one
        // item, hence 24 in total.
        spender.menus.PressInShop(ad < 3 ? "BoxOther/Box1/shopAdButton_BoxNormal" : "BoxOther/Box2/Open1", 1);
        EXPECT_TRUE(spender.menus.CloseBox()) << ad;
        // Just longer than the five minutes until the next ad.
        game.Run(301);
    }
    EXPECT_EQ(spender.ItemCount(), items + 24);

    // Three equal rings merge into one of the next grade: three of grade 1 make one of grade 2,
    // which makes one of grade 3 with the two others added below.
    spender.menus.Merge(spender.AddEqualItems(Spender::RING, 1, 3));
    // The merged ring is the last entry of the list. Its ID has to be read now, before further
    // rings are added behind it.
    const std::string ring = *spender.Equipment().HeroEquipmentList().back().UniqueID;
    std::vector<std::string> alike = spender.AddEqualItems(Spender::RING, 2, 2);
    spender.menus.Merge({ring, alike[0], alike[1]});
    spender.menus.Equip(*spender.Equipment().HeroEquipmentList().back().UniqueID);
    EXPECT_EQ(spender.Equipment().GetHeroEquipmentEquippedTableData(EquipmentType::HeroRing)->Grade, 3);
    for (int kind = 0; kind < 7; ++kind) spender.menus.PressAndWait("EquippedManager/Sorting", 0.1);

    // Must pay for the growth from level 1 to 21, or money would end it before the limit does.
    player.AddCurrency(CurrencyType::Gold, 500'000);
    spender.menus.Open("Growth");
    const std::string grow = "growthBuyButton_AtkValue";
    for (int i = 0; i < 3; ++i) spender.menus.PressAndWait(grow, 0.2);
    // Growth starts at level 1, so three presses lead to level 4.
    EXPECT_EQ(player.GetPlayerGrowthLevel(AbilityType::AtkValue), 4);
    // Holding the button repeats the purchase: within three seconds, the level rises from 4 to 21
    // and stops there.
    game.device.Touch(TouchPhase::Began, game.CentreOf(*game.Find(grow)));
    game.Run(3);
    game.device.Touch(TouchPhase::Ended, {540, 100});
    game.Run(0.2);
    EXPECT_EQ(player.GetPlayerGrowthLevel(AbilityType::AtkValue), 21);  // the limit
    spender.menus.Open("Home");

    spender.menus.PressAndWait("Profile");
    before = coins();
    ChangeName(spender, "Tin");
    // The first change of name is free and the second costs 100 coins. The balance is not read
    // again in between, so both are compared with the same value.
    EXPECT_EQ(coins(), before);
    ChangeName(spender, "Tock");
    EXPECT_EQ(coins(), before - 100);
    // The new name must reach the account as well as the label in the menu.
    EXPECT_EQ(Brisel::Helper::DataHelper::AuthenticationRepository().Nickname(), "Tock");
    spender.menus.PressAndWait("Default/Close");
    EXPECT_EQ(game.Read("Profile"), "Tock");

    // Taken at the very end, so the comparison covers everything spent above. Uploads that are
    // still missing by now show up as differences.
    const PlayerSnapshot here = PlayerSnapshot::Now(), there = PlayerSnapshot::OnBackend();
    EXPECT_EQ(here.money, there.money);
    EXPECT_EQ(here.sections, there.sections);
    EXPECT_THAT(game.errors, IsEmpty());
}

// A guest's entitlements would be lost with the device, so the shop asks for an account first.
TEST_F(Spending, OnEntitlementsRequiresAccount) {
    Spender spender(folder);
    StageGame& game = spender.game;
    auto& shop = game.app.project.Resolve<Brisel::ViewModel::ShopViewModel>();
    spender.menus.PressAndWait("AttendancePass", 0.6);
    spender.menus.PressAndWait("AttendancePassPopup/Purchase", 0.6);
    Confirm(spender, "PurchaseGuideForGuestPopup");
    game.Run(0.5);
    game.Picture("GuestAccount");
    spender.menus.PressAndWait("ConnectGoogle");
    // Purchase is not pressed again: connecting the account must carry on with the purchase that
    // was interrupted.
    ASSERT_TRUE(game.RunUntil([&] { return shop.attendancePassData.isOpenPremium; }, 20)) << CampMenus::Top();
    game.Run(1);
    game.Picture("PremiumBought");
    EXPECT_FALSE(game.Find("AttendancePassPopup/Purchase"));
    spender.menus.PressAndWait("GetAll");
    spender.menus.PressAndWait("getCurrencyPopupOkButton");
    // One press collects the first day in both entries.
    EXPECT_EQ(shop.attendancePassData.CheckedDay, (std::array{1, 1}));
    EXPECT_TRUE(spender.menus.CloseAll());

    spender.menus.Open("Shop");
    spender.menus.PressInShop("NoAds/Offer/Purchase");
    Confirm(spender, "PurchaseSuccessPopup");
    EXPECT_TRUE(shop.IsNoAds);
    // Leaves the shop and returns, to check that the offer is still marked as owned on a later
    // visit.
    spender.menus.Open("Home");
    spender.menus.Open("Shop");
    EXPECT_FALSE(spender.menus.FindInShop("NoAds/Offer/Purchase")->Need<Button>().IsInteractable());
    game.Picture("NoAdsOwned");
    const PlayerSnapshot here = PlayerSnapshot::Now(), there = PlayerSnapshot::OnBackend();
    EXPECT_EQ(here.money, there.money);
    // Compares only the two sections that hold entitlements. The index serves both snapshots, so
    // they must list their sections in the same order.
    for (std::size_t i = 0; i < here.sections.size(); ++i)
        if (here.sections[i].first == "PurchaseData" || here.sections[i].first == "AttendancePassData")
            EXPECT_EQ(here.sections[i], there.sections[i]);
    EXPECT_THAT(game.errors, IsEmpty());
}

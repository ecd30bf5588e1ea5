// The workshop between two floors.
#include <gmock/gmock.h>
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/StageOffers.h"
#include "game/player/equipment/StageTrade.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/stage/workshop/StageClearRewardPopupController.h"
#include "game/stage/workshop/StageClearWeaponArea.h"
#include "game/tables/hero/HeroTable.h"
#include "tests/journeys/AllocatedBytes.h"
#include "tests/journeys/ScreenDriver.h"

using Brisel::ViewModel::EquipmentData;
using MasterData::CurrencyType;
using MasterData::EquipmentType;
using testing::IsEmpty;
namespace TableExtension = MasterData::Extension::TableExtension;

namespace {
// Idle play with money and chosen offers.
struct Workshop {
    // Declared before the screen driver, which is built from it and must be destroyed first.
    StageGame game;
    ScreenDriver screens{game};

    // Floor 4 is also the floor that the price checks below pass to GetEquipmentCost. The money is
    // plenty, so that a refused purchase has another cause than an empty purse.
    explicit Workshop(const StageStart& start = {.mode = GameMode::Auto, .stage = 4}) : game(start) {
        game.Run(1);
        game.Player().AddCurrency(CurrencyType::Gpoint, 100'000);
    }
    // An empty or sold card gives 0, so two rows of offers can be compared as plain numbers, and a
    // sold-out row is all zeros.
    std::vector<int> Offers() {
        std::vector<int> offers;
        for (const EquipmentData& offer : game.Equipment().SelectableStageEquipmentList())
            offers.push_back(offer.equipmentType == EquipmentType::None ? 0 : offer.equipmentIndex);
        return offers;
    }
    void Open() { screens.PressAndWait("Workshop", 1); }
    // The first opening on a device replaces the offers, so open it twice.
    void OpenWith(std::vector<EquipmentData> offers) {
        Open();
        Done();
        // Set while the workshop is closed, so that the second opening shows these cards.
        game.Equipment().SetSelectableStageEquipmentList(std::move(offers));
        Open();
    }
    void Done() { screens.PressAndWait("stageShopIdleButton", 0.5); }
    int Money() { return game.Player().GetCurrency(CurrencyType::Gpoint); }
    static std::vector<const MasterData::HeroEquipmentTable*> Weapons(int grade) {
        return TableExtension::GetStageEquipmentTableListForGrade(grade);
    }
    static EquipmentData Offer(const MasterData::HeroEquipmentTable& weapon) {
        return {EquipmentType::StageWeapon, weapon.EquipmentIndex, {}};
    }
    // The hero's initial weapon is not among them: after one weapon is added this gives 1, while
    // the weapon manager holds 2.
    std::size_t Held(EquipmentType type) { return game.Equipment().GetStageEquipmentList(type).size(); }
    // Ends when the game reports no free slot, so each added weapon must take one, even if it
    // equals the others.
    void FillSlots(int index) {
        while (game.Equipment().IsEnableAddWeaponCount())
            game.Equipment().AddStageEquipmentModelData(EquipmentType::StageWeapon, index);
    }
};

// Trades at random, presses each button twice in one frame, and calculates what the player must own. At times
// the game is killed right after a trade.
class RandomTrades {
public:
    // Starts with equal weapons in all slots, so that merges and refusals for want of a slot occur
    // from the first trades on. The reckoning begins from what the game really holds.
    RandomTrades() {
        Enter();
        _shop->Done();
        _shop->FillSlots(Workshop::Weapons(1)[0]->EquipmentIndex);
        _shop->Open();
        _owned = Now();
    }
    void DoOne() {
        // The upper bound is left out, as with the cards 0 to 3 below: of eight draws, 0 to 5 buy
        // an offer, 6 merges or sells, and 7 buys new offers.
        const int draw = _dice.Range(0, 8);
        if (draw < 6)
            Buy(static_cast<std::size_t>(_dice.Range(0, 4)));
        else if (draw < 7)
            MergeOrSell();
        else
            BuyNewOffers();
        EXPECT_TRUE(Now() == _owned);
        // Four rounds out of five end here; the fifth goes on to kill the game.
        if (_dice.Range(0, 5)) return;
        // Whatever the trade has not saved by itself is lost here, as if the process had died. The
        // next game on the same folder must still show the finished trade.
        _shop->game.device.Preferences().DiscardUnsavedChanges();
        Enter();
        EXPECT_TRUE(Now() == _owned) << "after a restart";
    }

private:
    // Equality compares the whole map, so an item with amount 0 would differ from one that is
    // absent. That is why Remove erases it.
    struct Goods {
        int cogs = 0;
        std::map<int, int> items;  // amount by index
        std::vector<int> offers;   // 0: sold
        bool operator==(const Goods&) const = default;
    };
    static constexpr int FLOOR = 4, SLOTS = 5;

    // Starts a new game on the folder of the last one, which is destroyed first. The new seed
    // matters: offers drawn afresh after a restart do not simply repeat the old ones from the same
    // random numbers.
    void Enter() {
        _shop.reset();
        const auto seed = static_cast<std::uint64_t>(_dice.Range(1, 1000));
        _shop.emplace(
            StageStart{.mode = GameMode::Auto, .stage = FLOOR, .seed = seed, .folder = _folder.path});
        _shop->game.Monsters().SetFlowTime(false);  // no pickups
        // The constructor of Workshop has added money that the reckoning does not know, so the
        // expected amount is put back.
        SetMoney(_owned.cogs);
        _shop->Open();
    }
    Goods Now() {
        Goods now{_shop->Money(), {}, _shop->Offers()};
        // Entries with the same index add up: two entries of amount 1 are counted as 2.
        for (const auto& item : _shop->game.Equipment().StageEquipmentList())
            now.items[item.EquipmentIndex] += item.Amount;
        return now;
    }
    // Changes the reckoning together with the game, so that the two cannot drift apart.
    void SetMoney(int cogs) {
        _owned.cogs = cogs;
        _shop->game.Player().SetCurrency(CurrencyType::Gpoint, cogs);
    }
    // Queues both taps before the frame runs, so the second arrives before the game has had a
    // frame to answer the first. A failed assertion leaves only this method; the loop of the test
    // then stops at HasFailure.
    void PressTwice(const std::string& button) {
        const SceneObject* found = _shop->game.Find(button);
        ASSERT_TRUE(OnScreen::CanTouch(found)) << button;
        for (int tap = 0; tap < 2; ++tap)
            for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended})
                _shop->game.device.Touch(phase, OnScreen::CentreOf(*found));
        _shop->game.app.RunFrame();
        // Half of the time the result is compared after a single frame, so a trade must be booked
        // at once and not when its animation ends.
        if (_dice.Range(0, 2)) _shop->game.Run(1);
    }

    // Null for a relic, which is how Buy and CountWeapons tell the two kinds apart.
    static const MasterData::HeroEquipmentTable* WeaponOf(int index) {
        return TableExtension::GetStageEquipmentTable(index);
    }
    // The index must be owned: for an absent one the map would create 0 and count down to -1.
    void Remove(int index) {
        if (--_owned.items[index] == 0) _owned.items.erase(index);
    }
    // Turns one copy into the weapon with the same local index, one grade higher. Callers check
    // Mergable first, since the row of the next grade is used without a null check.
    void Raise(int index) {
        Remove(index);
        ++_owned.items[TableExtension::GetStageEquipmentTable(WeaponOf(index)->EquipmentLocalIndex,
                                                              WeaponOf(index)->Grade + 1)
                           ->EquipmentIndex];
    }
    // Counts copies, not kinds: three equal weapons take three slots. Relics take none.
    int CountWeapons() const {
        int count = 0;
        for (const auto& [index, amount] : _owned.items) count += WeaponOf(index) ? amount : 0;
        return count;
    }

    // With exactly enough money, or one cog less.
    void Buy(std::size_t card) {
        const int index = _owned.offers[card];
        if (index == 0) return;
        const auto* weapon = WeaponOf(index);
        const int cost = weapon ? weapon->Cost : TableExtension::GetStageRelicTable(index)->Cost;
        const int price = Brisel::StageOffers::GetEquipmentCost(FLOOR, cost);
        // The player can pay in three cases out of four. Relics ignore the slots, so isFull stays
        // false for them.
        const bool canPay = _dice.Range(0, 4), isFull = weapon && CountWeapons() == SLOTS;
        // At a price of 30 he holds 30 or 29. After a purchase exactly 0 must be left, and after a
        // refusal all 29.
        SetMoney(canPay ? price : price - 1);
        // The last trade may have been left after one frame, and its animation can still block
        // touches.
        _shop->game.Run(1);
        PressTwice("stageShopBuyButton_" + std::to_string(card));
        // A bought weapon merges only if no slot is free. With a free slot it is added beside its
        // equal.
        const bool canMerge = isFull && weapon->Mergable && _owned.items.contains(index);
        // A refused purchase changes neither cards nor items, so the reckoning stays as SetMoney
        // left it.
        if (!canPay || (isFull && !canMerge)) return;
        _owned.cogs = 0;
        _owned.offers[card] = 0;
        // In a merge the bought copy never takes a slot: the owned one is raised instead. The cast
        // gives both branches the type void.
        canMerge ? Raise(index) : void(++_owned.items[index]);
    }
    void MergeOrSell() {
        const auto weapons = _shop->game.Equipment().GetStageEquipmentList(EquipmentType::StageWeapon);
        if (weapons.empty()) return;
        const int index = weapons[0]->EquipmentIndex;
        _shop->game.Run(1);
        _shop->screens.PressIcon(*weapons[0]->UniqueID);
        // The reckoning decides which button to expect: a mergable weapon owned at least twice is
        // merged, any other is sold.
        if (_owned.items[index] > 1 && WeaponOf(index)->Mergable) {
            PressTwice("EquipmentInfoPopup/Merge");
            // Merging by hand uses up two copies, one here and one in Raise: of three equal
            // weapons one is left, beside one of the next grade.
            Remove(index);
            Raise(index);
        } else {
            PressTwice("EquipmentInfoPopup/Sell");
            Remove(index);
            _owned.cogs += WeaponOf(index)->Sell;
        }
    }
    // The price is asked for anew each time, since it rises with the renewals. One cog more than
    // the price must leave exactly 1.
    void BuyNewOffers() {
        const int price = Brisel::StageTrade::NewOfferPrice(CurrencyType::Gpoint);
        SetMoney(price + 1);
        _shop->game.Run(1);
        PressTwice("ResetItem");
        EXPECT_NE(_shop->Offers(), _owned.offers);
        // Random offers cannot be calculated, so they are taken over from the game once they have
        // proved to be different. A later restart must bring back these very cards.
        _owned.offers = _shop->Offers();
        _owned.cogs = 1;
    }

    // Declared before the shop, so the folder is removed only after the game that uses it is gone.
    const TemporaryFolder _folder;
    Random _dice;
    std::optional<Workshop> _shop;
    Goods _owned;
};
}  // namespace

TEST(WorkshopJourney, AddsBoughtWeaponToFightAtOnce) {
    Workshop shop;
    const auto& weapon = *Workshop::Weapons(1)[0];
    const auto& relic = *TableExtension::GetStageRelicTableListForGrade(1)[0];
    // The two empty entries count as sold cards.
    shop.OpenWith({Workshop::Offer(weapon), {EquipmentType::StageRelic, relic.EquipmentIndex, {}}, {}, {}});
    EXPECT_FALSE(shop.game.CanTouch("stageShopBuyButton_2"));  // sold already
    // One initial weapon, and five empty slots.
    int shown = 0;
    for (const auto* cell :
         shop.game.Find("StageClearWeaponArea")->GetAllBelow<Brisel::EquipmentIconCellView>())
        shown += cell->ItemObject().IsActive();
    EXPECT_EQ(shown, 1);
    int before = shop.Money();
    shop.game.Press("stageShopBuyButton_0");
    EXPECT_EQ(shop.Money(), before - Brisel::StageOffers::GetEquipmentCost(4, weapon.Cost));
    before = shop.Money();
    // Taps the place on the screen, where the sold card no longer offers anything; the money must
    // not change.
    shop.game.device.Tap(shop.game.CentreOf(*shop.game.Find("stageShopBuyButton_0")));  // an empty card
    shop.game.Run(0.2);
    EXPECT_EQ(shop.Money(), before);
    shop.game.Press("stageShopBuyButton_1");
    // Four zeros: two cards were empty from the start, and two have now been bought.
    EXPECT_EQ(shop.Offers(), std::vector<int>(4));
    EXPECT_EQ(shop.Held(EquipmentType::StageRelic), 1u);
    shop.Done();
    // The initial weapon and the bought one, before any change of floor.
    EXPECT_EQ(shop.game.Hero().weaponManager->Weapons().size(), 2u);
    shop.screens.Climb();
    shop.game.Run(4);
    // Climbing must neither lose the bought weapon nor add it a second time.
    EXPECT_EQ(shop.game.Hero().weaponManager->Weapons().size(), 2u);
    EXPECT_THAT(shop.game.errors, IsEmpty());
}

TEST(WorkshopJourney, MergesEqualWeaponsIfAllSlotsAreTaken) {
    Workshop shop;
    const auto all = Workshop::Weapons(1);
    // The tables must hold a mergable weapon of grade 1, as the result is used without a check.
    const auto mergable = std::find_if(all.begin(), all.end(), [](const auto* row) { return row->Mergable; });
    const auto& twin = **mergable;
    // Takes the second row if the first is the twin, so the two always differ.
    const auto& other = *all[all[0] == &twin ? 1 : 0];
    // One copy of the twin goes in first, and the other weapon fills the remaining slots. So the
    // twin on offer has exactly one added copy to merge with.
    shop.game.Equipment().AddStageEquipmentModelData(EquipmentType::StageWeapon, twin.EquipmentIndex);
    shop.FillSlots(other.EquipmentIndex);
    const std::size_t slots = shop.Held(EquipmentType::StageWeapon);
    // The id is kept from before the purchase, because the raised weapon must still be found under
    // it.
    const std::string uid = *shop.game.Equipment().GetStageEquipmentModelData(twin.EquipmentIndex)->UniqueID;
    shop.OpenWith({Workshop::Offer(twin), Workshop::Offer(*all.back()), {}, {}});

    // All slots are taken: only an offer that merges with an owned weapon can be bought.
    int before = shop.Money();
    shop.game.Press("stageShopBuyButton_1");
    EXPECT_EQ(shop.Money(), before);
    shop.game.Press("stageShopBuyButton_0");
    EXPECT_LT(shop.Money(), before);
    EXPECT_FALSE(shop.game.CanTouch("stageShopIdleButton"));  // while the merge animation runs
    // Back is pressed in the middle of the merge, and must not close the workshop.
    shop.game.PressBack();
    shop.game.Run(1);
    EXPECT_EQ(shop.screens.Top(), "StageClearRewardPopup");
    const auto* better = shop.game.Equipment().GetStageEquipmentTableData(uid);
    EXPECT_EQ(better->Grade, 2);
    EXPECT_EQ(better->EquipmentLocalIndex, twin.EquipmentLocalIndex);
    // The bought copy went into the owned one, so the number of weapons is unchanged.
    EXPECT_EQ(shop.Held(EquipmentType::StageWeapon), slots);

    // Merges two equal weapons by hand.
    if (other.Mergable) {
        const auto pair = shop.game.Equipment().GetStageEquipmentModelData(other.EquipmentIndex);
        shop.screens.PressIcon(*pair->UniqueID);
        EXPECT_EQ(shop.screens.Top(), "EquipmentInfoPopup");
        shop.screens.PressAndWait("Merge");
        EXPECT_EQ(shop.Held(EquipmentType::StageWeapon), slots - 1);
    }

    before = shop.Money();
    shop.screens.PressIcon(uid);
    shop.game.Picture("Item");
    shop.screens.PressAndWait("Sell");
    // The sale must pay the value of the raised weapon, not that of the one first owned.
    EXPECT_EQ(shop.Money(), before + better->Sell);
    EXPECT_EQ(shop.game.Equipment().GetStageEquipmentTableData(uid), nullptr);
    EXPECT_THAT(shop.game.errors, IsEmpty());
}

TEST(WorkshopJourney, RaisesPriceOfNewOffers) {
    Workshop shop;
    auto& player = shop.game.Player();
    player.AddCurrency(CurrencyType::Coin, 1000);
    shop.Open();
    const auto& stage = TableExtension::GetStageTable(4);
    const auto first = shop.Offers();
    const int cogs = shop.Money();
    // A double tap pays once, since the new offers are not visible yet.
    shop.game.Press("ResetItem");
    shop.game.Press("ResetItem");
    EXPECT_EQ(shop.Money(), cogs - stage.ResetCostItem);
    // The second tap must neither cost anything nor be counted.
    EXPECT_NE(shop.Offers(), first);
    shop.game.Run(1);
    shop.game.Press("ResetItem");
    // Three presses, but two renewals: the double tap counts as one.
    EXPECT_EQ(player.playerData.StageRewardResetCount, 2);
    // Strictly less, as the second renewal costs more than the first: with a first price of 10,
    // more than 20 must be gone.
    EXPECT_LT(shop.Money(), cogs - 2 * stage.ResetCostItem);
    shop.game.Run(1);
    shop.game.Press("ResetCoin");
    // Coins still cost the basic price, although cogs have already paid for two renewals.
    EXPECT_EQ(player.Coin(), 1000 - stage.ResetCostCoin);
    shop.game.Run(1);

    // The offers stay the same after reopening.
    const auto row = shop.Offers();
    shop.game.PressBack();
    shop.game.Run(0.5);
    EXPECT_EQ(shop.screens.Top(), "GamePage");
    shop.Open();
    EXPECT_EQ(shop.Offers(), row);
    EXPECT_THAT(shop.game.errors, IsEmpty());
}

// Buys, merges, sells and pays for new offers in every way. The offers must be the same after reopening the
// workshop and after a restart.
TEST(WorkshopJourney, KeepsOffersAfterReopeningAndRestart) {
    const TemporaryFolder folder;
    std::vector<std::string> cards;
    // Reads the names on the cards as the player sees them, not the data behind them. A card that
    // cannot be touched gives an empty name.
    const auto read = [](StageGame& game) {
        std::vector<std::string> names;
        for (const char* card : {"Offer1", "Offer2", "Offer3", "Offer4"})
            names.push_back(game.CanTouch(card) ? game.Read(std::string(card) + "/Name") : "");
        return names;
    };
    {
        Workshop shop({.mode = GameMode::Auto, .stage = 4, .folder = folder.path});
        shop.game.StartAds();
        shop.game.Player().AddCurrency(CurrencyType::Coin, 1000);
        const auto& twin = *Workshop::Weapons(1)[0];
        shop.FillSlots(twin.EquipmentIndex);
        const std::size_t slots = shop.Held(EquipmentType::StageWeapon);
        shop.OpenWith({Workshop::Offer(twin), {}, {}, {}});
        // All slots hold the same weapon, so the purchase merges and the count stays. With five
        // slots: 5 after buying, 4 after merging by hand, 3 after selling.
        shop.screens.PressAndWait("stageShopBuyButton_0", 1);
        // Looked up before each press, since a merge or sale may have removed the item that had
        // the last id.
        const auto uidOf = [&](int index) {
            return *shop.game.Equipment().GetStageEquipmentModelData(index)->UniqueID;
        };
        shop.screens.PressIcon(uidOf(twin.EquipmentIndex));
        shop.screens.PressAndWait("Merge", 1);
        EXPECT_EQ(shop.Held(EquipmentType::StageWeapon), slots - 1);
        shop.screens.PressIcon(uidOf(twin.EquipmentIndex));
        shop.screens.PressAndWait("Sell", 1);
        EXPECT_EQ(shop.Held(EquipmentType::StageWeapon), slots - 2);
        for (const char* way : {"ResetItem", "ResetCoin", "ResetAd"}) {
            const auto before = shop.Offers();
            shop.screens.PressAndWait(way, 2);
            EXPECT_NE(shop.Offers(), before) << way;
        }
        // This counts the renewals left for ads, not those used: one ad has brought it to 0.
        EXPECT_EQ(shop.game.Player().playerData.StageRewardAdResetCount, 0);
        const auto last = shop.Offers();
        // With none left, a further press must leave the offers alone.
        shop.screens.PressAndWait("ResetAd", 2);
        EXPECT_EQ(shop.Offers(), last);
        shop.screens.PressAndWait("stageShopBuyButton_1", 1);
        cards = read(shop.game);
        // Only the card just bought is empty; a purchase must not renew the other three.
        EXPECT_EQ(std::count(cards.begin(), cards.end(), ""), 1);
        shop.Done();
        shop.Open();
        EXPECT_EQ(read(shop.game), cards);
        EXPECT_THAT(shop.game.errors, IsEmpty());
    }
    // The block above has ended, so the first game is destroyed before this one reads its folder.
    StageGame tomorrow({.mode = GameMode::Auto, .stage = SAVED_FLOOR, .folder = folder.path});
    tomorrow.Run(1);
    ScreenDriver(tomorrow).PressAndWait("Workshop", 1);
    EXPECT_EQ(read(tomorrow), cards);
}

TEST(WorkshopJourney, TakesPriceAndItemOnceForEachTrade) {
    RandomTrades trades;
    // Stops at the first failure, because each trade is reckoned from the result of the one
    // before.
    for (int i = 0; i < 60 && !HasFailure(); ++i) trades.DoOne();
}

// The player closes and reopens the workshop while the ad runs.
TEST(WorkshopJourney, RenewsVisibleOffersAfterDelayedAd) {
    Workshop shop;
    shop.game.StartAds();
    // Long enough to outlast closing and reopening, which take about two seconds.
    shop.game.device.Services().ads.length = 6;
    shop.Open();
    const auto before = shop.Offers();
    shop.game.Press("ResetAd");
    shop.game.Find("StageClearRewardPopup")->Need<Brisel::StageClearRewardPopupController>().OnClick_GoIdle();
    shop.game.Run(1);
    shop.game.page->autoModeController->OnClick_Maintenance();
    shop.game.Run(1);
    // The ad is still running, so nothing may be granted yet. Otherwise the checks below would
    // prove nothing about the delay.
    ASSERT_EQ(shop.Offers(), before);
    ASSERT_EQ(shop.game.Read("RemainResetAd"), "1");
    // Now about eight seconds have passed since the press, and the reward must reach the reopened
    // workshop.
    shop.game.Run(6);
    EXPECT_NE(shop.Offers(), before);
    EXPECT_EQ(shop.game.Read("RemainResetAd"), "0");
    EXPECT_THAT(shop.game.errors, IsEmpty());
}

// Each defeat restarts idle play, which queues popups until the field is visible.
TEST(WorkshopJourney, KeepsMemoryConstantDuringDefeatsBehindIt) {
    Workshop shop;
    // The device's own record of calls would grow with time and spoil the measurement.
    shop.game.device.recordsCalls = false;
    shop.game.Monsters().SetFlowTime(false);
    shop.Open();
    const auto fall = [&shop](int seconds) {
        while (seconds-- > 0) {
            // A hundred restarts in each second, far more than in real play, so that even a small
            // leftover from each one adds up.
            for (int i = 0; i < 100; ++i) shop.game.page->autoModeController->SetActive(true);
            shop.game.Run(1);
        }
    };
    // Warms up first, so that buffers which grow only once are not counted.
    fall(3);
    const long before = AllocatedBytes();
    fall(20);
    // 20 seconds make 2000 restarts, so fewer than 10 bytes may remain for each.
    EXPECT_LT(AllocatedBytes() - before, 20'000) << "bytes";
}

// Camera, sound and touches must work afterwards.
TEST(WorkshopJourney, ContinuesAfterRestartDuringMerge) {
    Workshop shop;
    const auto& twin = *Workshop::Weapons(1)[0];
    // With all slots taken by the same weapon, the purchase below starts a merge, and the restart
    // cuts it short.
    shop.FillSlots(twin.EquipmentIndex);
    shop.OpenWith({Workshop::Offer(twin), {}, {}, {}});
    shop.game.Press("stageShopBuyButton_0");
    shop.game.page->RestartGame();
    shop.game.Run(3);
    ASSERT_TRUE(shop.game.WalkIntoTower());
    shop.game.Player().SetPlayedTutorial(true);
    shop.game.Run(8);
    // The restart has replaced the page, so the game must look it up again before it is used.
    shop.game.FindPage();
    ASSERT_TRUE(shop.game.page);
    EXPECT_FALSE(RunState::Get().isQuietVolume);
    EXPECT_TRUE(shop.game.CanTouch("Pause"));
    EXPECT_THAT(shop.game.errors, IsEmpty());
}

// Idle play, which has just restarted behind the workshop, waits for it to close.
TEST(WorkshopJourney, RestartsAfterDefeatBehindIt) {
    Workshop shop;
    shop.Open();
    shop.game.page->RestartIdleModePlay();
    // Too short for the workshop to close, so the restart of idle play is still waiting when the
    // whole game restarts. That must end on the title all the same.
    shop.game.Run(0.25);
    shop.game.page->RestartGame();
    shop.game.Run(2);
    EXPECT_EQ(shop.screens.Top(), "TitlePage");
    EXPECT_THAT(shop.game.errors, IsEmpty());
}

TEST(WorkshopJourney, AddsAnyItemInDeveloperMode) {
    Workshop shop;
    shop.Open();
    auto& relics = shop.game.Find("StageClearRelicArea")->Need<Brisel::StageClearWeaponArea>();
    auto& weapons = shop.game.Find("StageClearWeaponArea")->Need<Brisel::StageClearWeaponArea>();
    // Without developer mode the click must do nothing, and the workshop stays on top.
    relics.OnClick_CheatGetStageRelic();
    shop.game.Run(0.5);
    EXPECT_EQ(shop.screens.Top(), "StageClearRewardPopup");
    Brisel::Helper::DataHelper::SetIsCheat(true);
    relics.OnClick_CheatGetStageRelic();
    shop.game.Run(0.5);
    ASSERT_EQ(shop.screens.Top(), "CheatSelectEquipmentListPopup");
    shop.game.Picture("CheatRelics");
    shop.screens.PressAndWait("List/Cell");
    EXPECT_EQ(shop.Held(EquipmentType::StageRelic), 1u);
    weapons.OnClick_CheatGetStageWeapon();
    shop.game.Run(0.5);
    shop.screens.PressAndWait("List/Cell");
    EXPECT_EQ(shop.Held(EquipmentType::StageWeapon), 1u);
    // With no slot free, the weapon list must not even open.
    shop.FillSlots(Workshop::Weapons(1)[0]->EquipmentIndex);
    weapons.OnClick_CheatGetStageWeapon();
    shop.game.Run(0.5);
    EXPECT_EQ(shop.screens.Top(), "StageClearRewardPopup");  // no free slot
    relics.OnClick_CheatGetStageRelic();
    shop.game.Run(0.5);
    // Clears the relics from within their own list.
    shop.screens.PressAndWait("AllClear");
    EXPECT_EQ(shop.Held(EquipmentType::StageRelic), 0u);
    EXPECT_THAT(shop.game.errors, IsEmpty());
}

TEST(WorkshopJourney, FitsPhonesAndTablets) {
    const std::tuple<Vector2, float, const char*> screens[] = {
        {{1080, 1920}, 0, "English"}, {{1080, 2400}, 90, "German"}, {{1536, 2048}, 0, "Vietnamese"}};
    for (const auto& [size, notch, language] : screens) {
        Workshop shop(
            {.mode = GameMode::Auto, .stage = 4, .screen = size, .notch = notch, .language = language});
        // One weapon each of grades 1, 2 and 3, so the icons of owned weapons are on the screen
        // too.
        for (int i = 0; i < 3; ++i)
            shop.game.Equipment().AddStageEquipmentModelData(EquipmentType::StageWeapon,
                                                             Workshop::Weapons(1 + i)[0]->EquipmentIndex);
        const auto weapons = Workshop::Weapons(5);
        // The weapon with the most abilities needs the longest card. Filling all four cards with
        // it tests the tightest layout.
        const auto* longest = *std::ranges::max_element(
            weapons, {}, [](const auto* weapon) { return weapon->AbilityTypes.size(); });
        shop.OpenWith(std::vector(4, Workshop::Offer(*longest)));
        for (const char* button : {"stageShopBuyButton_0", "stageShopBuyButton_3", "ResetItem", "ResetAd",
                                   "AbilityInfo", "stageShopIdleButton"})
            EXPECT_TRUE(shop.game.CanTouch(button)) << language << button;
        const SceneObject& cards = *shop.game.Find("SelectableEquipmentArea");
        // An offset of 0 means that the list has nothing to scroll, so each line of the weapon is
        // visible.
        for (const ListView* stats : cards.GetAllBelow<ListView>())
            EXPECT_EQ(stats->LongestOffset(), 0) << language << ": a card hides some of its weapon";
        EXPECT_THAT(OnScreen::OverflowingTexts(cards), IsEmpty()) << language;
        shop.game.Picture("Workshop" + std::string(language));
        shop.screens.PressAndWait("AbilityInfo");
        shop.game.Picture("Stats" + std::string(language));
    }
}

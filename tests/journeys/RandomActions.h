// Performs random player actions on the models. It calculates the expected amount of each currency
// separately, by the rules that a player knows, to check the models against.
#pragma once
#include <array>
#include <iterator>
#include "engine/core/Random.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/StageOffers.h"
#include "game/player/equipment/StageTrade.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/run/RunState.h"
#include "game/tables/AllTables.h"
#include "game/tables/Constants.h"
#include "game/tables/TableExtension.h"

// Keeps a second set of books beside the models: an action calls a model, then books by its own
// arithmetic what that call should have changed. Settled amounts and the pickups of an unfinished
// floor are held apart, because the end of a floor either keeps those pickups or drops them. A
// caller hands the starting amounts to Begin, calls DoOne repeatedly and compares the models with
// Shown, or with Owned for what is settled. The game mode in the global run state decides where a
// pickup is booked.
class RandomActions {
public:
    using CurrencyType = MasterData::CurrencyType;
    using EquipmentType = MasterData::EquipmentType;
    using StageTrade = Brisel::StageTrade;
    static constexpr std::array CURRENCIES = {CurrencyType::Coin,          CurrencyType::Gold,
                                              CurrencyType::Gpoint,        CurrencyType::BoxKeyNormal,
                                              CurrencyType::BoxKeyAdvance, CurrencyType::BoxKeySpecial};
    using Amounts = std::array<int, CURRENCIES.size()>;

    // The random source is borrowed, so it must outlive this object.
    explicit RandomActions(Engine::Random& dice) : _dice(dice) {}

    // The amounts must match the models at this moment, since nothing is read back from them here.
    // Auto mode makes pickups count as settled until ChangeMoney starts a climb.
    void Begin(const Amounts& owned) {
        _owned = owned;
        _pickups = {};
        SetMode(MasterData::GameMode::Auto);
    }
    const Amounts& Owned() const { return _owned; }  // without pickups of an unfinished floor
    // With 100 owned and 12 pending, Shown gives 112 while Owned still gives 100.
    Amounts Shown() const {
        Amounts shown = _owned;
        for (std::size_t i = 0; i < shown.size(); ++i) shown[i] += _pickups[i];
        return shown;
    }

    // Range excludes its upper bound for integers, as Draw relies on. So 0 to 4 come up here:
    // money gets two chances in five, the other groups one each.
    void DoOne() {
        switch (_dice.Range(0, 5)) {
            case 0:
            case 1:
                return ChangeMoney(Draw(CURRENCIES), _dice.Range(1, 900));
            case 2:
                return ChangeProgress();
            case 3:
                return Shop();
            default:
                return Equip();
        }
    }

    // In Manual mode the amount stays pending until the floor ends or Count settles it; in Auto
    // mode it is owned at once.
    void PickUp(CurrencyType type, int amount) {
        Player().AddCurrencyFromDropItem(type, amount);
        (IsClimbing() ? _pickups : _owned)[IndexOf(type)] += amount;
    }
    // Books nothing: the start of a floor must neither settle nor drop pickups.
    void BeginFloor() {
        Player().SetStageClear(false);
        Player().SaveStageData();
    }

private:
    static Brisel::ViewModel::PlayerViewModel& Player() {
        return Engine::App().project.Resolve<Brisel::ViewModel::PlayerViewModel>();
    }
    static Brisel::ViewModel::ShopViewModel& ShopModel() {
        return Engine::App().project.Resolve<Brisel::ViewModel::ShopViewModel>();
    }
    static Brisel::ViewModel::EquipmentViewModel& Equipment() {
        return Engine::App().project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
    }
    // The list must not be empty. The result refers into the list, so a caller that goes on to
    // change the list copies the element first.
    template <class List>
    auto Draw(const List& list) -> const std::remove_reference_t<decltype(*std::begin(list))>& {
        return *std::next(std::begin(list), _dice.Range(0, static_cast<int>(std::size(list))));
    }
    // The mode is global state that the models can see too, not a private flag of this class.
    void SetMode(MasterData::GameMode mode) { Brisel::Helper::RunState::Get().gameMode = mode; }
    static bool IsClimbing() {
        return Brisel::Helper::RunState::Get().gameMode == MasterData::GameMode::Manual;
    }

    // ---- money

    static std::size_t IndexOf(CurrencyType type) {
        // Gives 0 for Coin up to 5 for BoxKeySpecial, and 6 for a currency that is not tracked.
        // ClaimAttendanceRewards uses that last value to skip such currencies; Count would throw
        // on it.
        return static_cast<std::size_t>(std::find(CURRENCIES.begin(), CURRENCIES.end(), type) -
                                        CURRENCIES.begin());
    }
    void Count(CurrencyType type, int change) {  // includes the currency's pending pickups
        int& owned = _owned.at(IndexOf(type));
        // The exchange empties the pickups in the same step, so they cannot be counted twice. With
        // 50 owned and 20 pending, a change of -30 gives 40, and a change of -100 stops at 0.
        owned = std::max(0, owned + std::exchange(_pickups.at(IndexOf(type)), 0) + change);
    }
    void Add(CurrencyType type, int change) {
        Player().AddCurrency(type, change);
        Count(type, change);
    }
    // The model decides whether the price can be paid. A refusal leaves both the model and the
    // books as they were.
    bool Pay(CurrencyType type, int price) {
        if (!Player().IsEnoughCurrency(type, price)) return false;
        Add(type, -price);
        return true;
    }
    // Counting a change of 0 settles each currency without altering its total: 100 owned and 12
    // pending become 112 and 0.
    void Flush() {
        Player().SaveServerFromTempItemList().Forget();
        for (const CurrencyType type : CURRENCIES) Count(type, 0);
    }
    void ChangeMoney(CurrencyType type, int amount) {
        // Four of the ten numbers fall to the default, so pickups are the most frequent change.
        switch (_dice.Range(0, 10)) {
            case 0:
                return Add(type, amount);
            case 1:
                return Add(type, -amount);
            case 2:
                Player().SetCurrency(type, amount);
                // Pickups are settled first, so that the difference is taken from the full amount.
                // With 100 owned, 12 pending and a new amount of 40, the change is 40 - 112 = -72,
                // which ends at 40. Without this line it would be -60 and end at 52.
                Count(type, 0);
                return Count(type, amount - _owned[IndexOf(type)]);
            case 3:
                return Flush();
            case 4: {  // a boss box: shows the amount first, then saves it separately
                Player().AddCurrency(type, amount, true);
                Engine::OrderedMap<CurrencyType, int> box;
                box[type] = amount;
                Player().SaveServerFromBossBoxItemList(box).Forget();
                // Bypasses Count on purpose of the rule that a box is saved separately: pending
                // pickups must stay pending, and Count would settle them.
                _owned[IndexOf(type)] += amount;
                return;
            }
            case 5:
                // The same number starts a climb or ends it. Before a climb, earlier pickups are
                // flushed: they are already in _owned, and a lost floor clears the model's
                // temporary list.
                if (IsClimbing()) return EndFloor();
                Flush();
                return SetMode(MasterData::GameMode::Manual);
            default:
                return PickUp(type, amount);
        }
    }
    // Both outcomes are equally likely. Either way _pickups is empty before the mode returns to
    // Auto.
    void EndFloor() {  // keeps or loses the floor's pickups
        if (_dice.Range(0, 2) == 0) {
            Flush();
        } else {
            Player().ClearTempItemListForSendServer();
            for (const CurrencyType type : CURRENCIES) Player().GetCurrency(type);
            // Cleared without Count, so _owned keeps the value it had without the floor's pickups.
            _pickups = {};
        }
        SetMode(MasterData::GameMode::Auto);
    }

    // ---- progress

    void ChangeProgress() {
        auto& player = Player();
        // Twelve equally likely numbers, of which the last two go to the default and buy growth.
        switch (_dice.Range(0, 12)) {
            case 0:
                player.SetSelectStage(_dice.Range(1, 20));
                player.SetStageClear();
                // Add gives the keys to the model and to the books alike; OpenBox can spend them
                // later.
                return Add(CurrencyType::BoxKeyNormal, 2);
            case 1:
                return BeginFloor();
            case 2:
                player.SetCurrency(CurrencyType::Gpoint, 0);
                // Takes away the shown amount, not only the owned one, because Count adds the
                // pickups first: 30 owned and 12 pending give 30 + 12 - 42 = 0.
                Count(CurrencyType::Gpoint, -Shown()[IndexOf(CurrencyType::Gpoint)]);
                player.SetBaseCampStageData();
                return player.ResetAllStageRewardResetCount();
            case 3:
                player.SetPlayedIntro(true);
                player.SetPlayedTutorial(_dice.Range(0, 2));
                return player.SetPlayedIdleTutorial(_dice.Range(0, 2));
            case 4:
                return player.SubRemainRevive();
            case 5:
                // The cost is booked only if the model reports a purchase.
                if (player.BuyRevives()) Count(CurrencyType::Coin, -MasterData::Constants::REVIVE_OPEN_COST);
                return;
            case 6:
                if (Pay(CurrencyType::Coin, 10)) player.AddNameEditCount();
                return;
            case 7: {
                const CurrencyType type = _dice.Range(0, 2) ? CurrencyType::Coin : CurrencyType::Gpoint;
                // Read before the purchase, so that the booked price is the one that applied, even
                // if buying changes the next price.
                const int price = StageTrade::NewOfferPrice(type);
                if (StageTrade::NewOffer(type)) Count(type, -price);
                return player.UseStageRewardAdResetCount();
            }
            case 8:
                return player.SetCompleteTutorial(_dice.Range(0, 6));
            case 9:
                return player.SaveLastPlayTime(_dice.Range(0, 2));
            default:
                return Grow(*Draw(MasterData::Extension::TableExtension::GetPlayerGrowthTableList()));
        }
    }
    void Grow(const MasterData::PlayerGrowthTable& row) {
        auto& player = Player();
        const int level = player.GetPlayerGrowthLevel(row.AbilityType);
        player.SaveGrowthData();  // reading a level for the first time adds it
        // Worked out from the level before the purchase and for one step, since BuyGrowth moves
        // the level on. The table row names the currency that pays.
        const int price = player.GetGrowthCostForNext(
            row,
            MasterData::Extension::TableExtension::GetPlayerGrowthValueTableListFromAbility(row.AbilityType),
            level, 1);
        if (player.BuyGrowth(row, 1)) Count(row.CostCurrencyType, -price);
    }

    // ---- shop

    void Shop() {
        auto& shop = ShopModel();
        // Cases 0 to 4 and 7 book nothing, so a model that changed a balance there would differ
        // from the books.
        switch (_dice.Range(0, 9)) {
            case 0:
                return shop.UseAd(Draw(shop.adCoolDownTimeList).key);
            case 1:
                return shop.SetEndAdCoolDownTime(Draw(shop.adCoolDownTimeList).key);
            case 2:
                return shop.CheckTodayTimeStamp();
            case 3:
                return shop.PurchaseNoAds(_dice.Range(0, 2));
            case 4:
                return shop.PurchaseAttendancePassPremium(_dice.Range(0, 2));
            case 5:
                return ClaimAttendanceRewards();
            case 6: {
                const CurrencyType type = Draw(Player().giftBoxDataList).giftCurrencyType;
                // The model itself reports the amount, so this checks that the balance follows the
                // report, not how large the gift should be.
                return Count(type, Player().OpenGiftBox(type));
            }
            case 7:
                return Player().ResetGiftBoxRemainAmount();
            default: {
                const MasterData::Shop& row = *Draw(shop.ShopItemDatas);
                // The order of the conditions matters: a row with another price currency is never
                // offered to the model. After a purchase only Gold is booked as a gain; for
                // example, 500 gold for 100 coins books +500 and -100.
                if (row.NeedCurrencyType != CurrencyType::Coin || !shop.ProcessPurchaseItem(row)) return;
                if (row.ShopItemType == MasterData::ItemType::Gold) Count(CurrencyType::Gold, row.Amount);
                return Count(CurrencyType::Coin, -row.Price);
            }
        }
    }
    void ClaimAttendanceRewards() {
        auto& shop = ShopModel();
        if (shop.CheckAttendancePassStatus() != MasterData::PassStatus::Open) return;
        shop.ClaimAttendancePass(_dice.Range(-1, 2));
        // The rewards are read from the list in the run state after the claim. Entries for
        // untracked currencies are skipped, because Count would throw on them.
        for (const auto& [type, amount] : Brisel::Helper::RunState::Get().dicCurrencyItemList)
            if (IndexOf(type) < CURRENCIES.size()) Count(type, amount);
    }

    // ---- equipment

    void Equip() {
        using namespace MasterData::Extension::TableExtension;
        auto& equipment = Equipment();
        const bool hasHero = equipment.GetEquippedHeroModelData();  // the lobby gives a new player a hero
        // Without a hero the choice is fixed to case 0, so the other cases can rely on an equipped
        // hero.
        switch (hasHero ? _dice.Range(0, 9) : 0) {
            case 0:
                return equipment.SetEquipHero(Draw(GetHeroTableList())->HeroIndex);
            case 1:
            case 2:
                return OpenBox();
            case 3: {
                if (equipment.HeroEquipmentList().empty()) return;
                // A copy, because equipping or unequipping may change the list from which it was
                // drawn.
                const auto item = Draw(equipment.HeroEquipmentList());
                return _dice.Range(0, 3)
                           ? equipment.SetEquipHeroEquipmentModelData(item.EquipmentType, *item.UniqueID)
                           : equipment.SetUnEquipHeroEquipmentModelData(item.EquipmentType);
            }
            case 4:
                return Merge();
            case 5:
            case 6:
                if (equipment.StageEquipmentList().empty()) return;
                return SellOrMerge(Draw(equipment.StageEquipmentList()));
            default:
                // Clears the stage equipment in one of twenty visits to this branch. Otherwise an
                // empty offer list is filled and the turn ends, so buying needs a later turn.
                if (_dice.Range(0, 20) == 0) return equipment.ClearAllStageEquipment();
                if (equipment.SelectableStageEquipmentList().empty())
                    return equipment.SetSelectableStageEquipmentList(
                        Brisel::StageOffers(equipment, Player().stageData.SelectStage).Draw(4, false));
                const auto offer = Draw(equipment.SelectableStageEquipmentList());
                if (offer.equipmentType == EquipmentType::None) return;  // bought already
                // The price is chosen here and passed to the trade, so the expected cost is known
                // without asking a model. It is booked only if there is no refusal.
                const int price = _dice.Range(1, 30);
                if (!StageTrade::Buy(offer.equipmentType, offer.equipmentIndex, price).refusal)
                    Count(CurrencyType::Gpoint, -price);
        }
    }
    // The item is passed by value, since selling or merging may remove the entry it came from. A
    // relic is sold at the price given here; other items are merged if possible and sold only if
    // not.
    void SellOrMerge(Brisel::ViewModel::StageEquipmentModelData item) {
        if (item.EquipmentType == EquipmentType::StageRelic) {
            StageTrade::SellRelic(item.EquipmentIndex, 3);
            return Count(CurrencyType::Gpoint, 3);
        }
        if (!StageTrade::Merge(*item.UniqueID).empty()) return;
        // Must be read before the sale, while the id still belongs to an owned item.
        const int price = Equipment().GetStageEquipmentTableData(*item.UniqueID)->Sell;
        if (StageTrade::Sell(*item.UniqueID)) Count(CurrencyType::Gpoint, price);
    }
    // Opens the normal box with one key, or with coins if there is none.
    void OpenBox() {
        // The find result is dereferenced twice, first the iterator and then the pointer in the
        // list. The tables must contain the normal box and its Coin button.
        const MasterData::Shop& box = **std::ranges::find(
            ShopModel().ShopItemDatas, MasterData::ShopId::BoxNormal, &MasterData::Shop::ShopId);
        // One position serves both BoxAmounts and BoxCosts, which run parallel to the button
        // types.
        const auto button = static_cast<std::size_t>(
            std::ranges::find(box.ShopBoxButtonTypes, MasterData::ShopBoxButtonType::Coin) -
            box.ShopBoxButtonTypes.begin());
        const int amount = box.BoxAmounts.at(button);
        // Decided before BuyBox spends anything. Pending keys count as well: if the amount is 1, a
        // single key picked up on this floor pays for the box, and with none the coins do.
        const bool hasKeys = Shown()[IndexOf(CurrencyType::BoxKeyNormal)] >= amount;
        const auto* item = Draw(MasterData::Extension::TableExtension::GetHeroEquipmentTableList());
        if (!ShopModel().BuyBox(box, button, {item})) return;
        hasKeys ? Count(CurrencyType::BoxKeyNormal, -amount)
                : Count(CurrencyType::Coin, -box.BoxCosts.at(button));
    }
    // Merges any three items: the merge rules are tested elsewhere.
    void Merge() {
        auto& equipment = Equipment();
        if (equipment.HeroEquipmentList().size() < 3) return;
        // Read before the loop, which removes this very item.
        const int index = equipment.HeroEquipmentList()[0].EquipmentIndex;
        // The front item is removed three times, because the rest move up. The id is copied into a
        // new string so that it outlives the entry being removed.
        for (int i = 0; i < 3; ++i)
            equipment.RemoveHeroEquipmentModelData(std::string(*equipment.HeroEquipmentList()[0].UniqueID));
        equipment.AddHeroEquipmentModelData(index, true);
    }

    Engine::Random& _dice;
    // Both use the order of CURRENCIES. Pickups gather only in Manual mode.
    Amounts _owned{}, _pickups{};
};

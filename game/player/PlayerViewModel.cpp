/*
 * Joins the parts of the player's state into actions that touch several of them at once. A
 * purchase works out its price from the growth tables or constants, checks it against the
 * currencies, and only then changes levels or counters. Initialize resets the parts, which are
 * filled from the save afterwards.
 */
#include "game/player/PlayerViewModel.h"
#include "game/player/PlayerBundle.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/PlayerGrowthTable.h"
#include "game/tables/hero/PlayerGrowthValueTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel::ViewModel {
using MasterData::CurrencyType;
using namespace MasterData::Extension::TableExtension;

void PlayerViewModel::Initialize() {
    InitializeCurrencies();
    InitializeProgress();
    InitializeGrowth();
    InitializeGiftBoxes();
    IsUnlockedAds = IsPurchasePackage = false;
}

bool PlayerViewModel::CheckEnablePlayerGrowthUp() const {
    for (const System::PlayerGrowthElement& element : GrowthValues()) {
        const auto* growth = GetPlayerGrowthTable(element.abilityType);
        const auto& values = GetPlayerGrowthValueTableListFromAbility(element.abilityType);
        // Without table rows or a reached floor the limit is 0, so the stat is skipped.
        if (!growth || element.level >= GetMaxLevel(values, stageData.ReachedMaxStage)) continue;
        const int price = GetGrowthCostForNext(*growth, values, element.level, 1);
        // A price of 0 means that the table has no further level, not that the level is free.
        if (price >= 1 && IsEnoughCurrency(CurrencyType::Gold, price)) return true;
    }
    return false;
}

bool PlayerViewModel::BuyGrowth(const MasterData::PlayerGrowthTable& growth, int levels) {
    // The price depends on the current level, so it is taken before the level is raised.
    // GetPlayerGrowthLevel also creates a missing entry, so AddPlayerGrowthLevel below finds one
    // to raise.
    const int price =
        GetGrowthCostForNext(growth, GetPlayerGrowthValueTableListFromAbility(growth.AbilityType),
                             GetPlayerGrowthLevel(growth.AbilityType), levels);
    if (levels == 0 || price < 1 || !IsEnoughCurrency(growth.CostCurrencyType, price)) return false;
    AddPlayerGrowthLevel(growth.AbilityType, levels);
    SubCurrency(growth.CostCurrencyType, price);
    SaveGrowthData();
    return true;
}

bool PlayerViewModel::BuyRevives() {
    constexpr int PRICE = MasterData::Constants::REVIVE_OPEN_COST;
    if (!IsEnoughCurrency(CurrencyType::Coin, PRICE)) return false;
    SubCurrency(CurrencyType::Coin, PRICE);
    // Refills the revives to the maximum instead of adding to them, and saves the counter itself.
    ResetRemainRevive();
    return true;
}

// A free change is counted too, and AddNameEditCount saves the count.
void PlayerViewModel::PayNameChange(bool isFree) {
    if (!isFree) SubCurrency(CurrencyType::Coin, MasterData::Constants::CHANGE_NICKNAME_COST);
    AddNameEditCount();
}

int PlayerViewModel::OpenGiftBox(CurrencyType currencyType) {
    SetOpenGiftBox(currencyType);
    const int amount = GetGifBoxCurrencyAmount(currencyType);
    AddCurrency(currencyType, amount);
    return amount;
}

System::PlayerBundle PlayerViewModel::GetBundle() const {
    System::PlayerBundle bundle;
    bundle.IsUnlockedAds = IsUnlockedAds;
    bundle.IsPurchasePackage = IsPurchasePackage;
    return bundle;
}

void PlayerViewModel::SetBundle(const System::PlayerBundle& bundle) {
    IsUnlockedAds = bundle.IsUnlockedAds;
    IsPurchasePackage = bundle.IsPurchasePackage;
}
}  // namespace Brisel::ViewModel

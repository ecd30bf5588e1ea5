/*
 * Spends three currencies in turn without asking the player: coins on boxes, stage points in the
 * workshop, gold on growth. Since no step draws on another's currency, none can starve the next.
 * What is bought goes straight into the equipment and player view models. The stage row is looked
 * up once, in the constructor, so an object keeps to the stage that was selected when it was
 * built.
 */
#include "game/stage/UsualPurchases.h"
#include "engine/core/Application.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunBookkeeping.h"
#include "game/tables/AllTables.h"
#include "game/tables/CellParser.h"
#include "game/tables/TableExtension.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace MasterData;
using Helper::RunBookkeeping;
using VelmorGames::Utility::Util;
namespace TableExtension = MasterData::Extension::TableExtension;

namespace {
constexpr int OFFERS = 4, SURE_WEAPONS = 2, LAST_STAGE_OF_SURE_WEAPONS = 10;
constexpr int MOST_NEW_OFFERS = 3;
constexpr int COMMON_COST = 40;  // of something that makes a new offer worth its price
}  // namespace

UsualPurchases::UsualPurchases()
    : _player(Engine::App().project.Resolve<ViewModel::PlayerViewModel>()),
      _equipment(Engine::App().project.Resolve<ViewModel::EquipmentViewModel>()),
      _stage(TableExtension::GetStageTable(_player.stageData.SelectStage)) {}

void UsualPurchases::Make() {
    OpenBoxes();
    VisitWorkshop();
    Grow();
}

// ---- the workshop

bool UsualPurchases::Pay(int price) {
    // Nothing is taken when the money is short, so a false result leaves the balance as it was.
    if (!_player.IsEnoughCurrency(CurrencyType::Gpoint, price)) return false;
    _player.SubCurrency(CurrencyType::Gpoint, price);
    return true;
}

void UsualPurchases::VisitWorkshop() {
    float newOffer = static_cast<float>(_stage.ResetCostItem);
    // Round 0 is the offer found on arrival, so at most 4 rounds of 4 offers are considered.
    for (int round = 0; round <= MOST_NEW_OFFERS; ++round) {
        for (int i = 0; i < OFFERS; ++i) {
            const int grade = std::max(1, RunBookkeeping::GetAppearEquipmentGrade(_stage.StageNumber));
            // On stages up to 10 the first two offers of the first round are weapons, whatever the
            // draw says.
            const bool isSure =
                round == 0 && i < SURE_WEAPONS && _stage.StageNumber <= LAST_STAGE_OF_SURE_WEAPONS;
            if (isSure || Util::RandomBool(2))
                ConsiderWeapon(*Util::Choice(TableExtension::GetStageEquipmentTableListForGrade(grade)));
            else
                ConsiderRelic(*Util::Choice(TableExtension::GetStageRelicTableListForGrade(grade)));
        }
        const int price = static_cast<int>(newOffer);
        // A new offer is only worth it if a common item can still be bought afterwards; otherwise
        // the visit ends with the money kept.
        const int worthIt = price + RunBookkeeping::GetEquipmentCost(_stage.StageNumber, COMMON_COST);
        if (!_player.IsEnoughCurrency(CurrencyType::Gpoint, worthIt)) return;
        Pay(price);
        // The price grows by a fixed share of the base, not of the last price. It stays a float so
        // that fractions add up: base 5 at a rate of 50 gives 5, 7.5 and 10, charged as 5, 7 and
        // 10.
        newOffer += static_cast<float>(_stage.ResetCostItem) * _stage.ResetCostItemRate / 100;
    }
}

void UsualPurchases::ConsiderWeapon(const HeroEquipmentTable& offer) {
    const int price = RunBookkeeping::GetEquipmentCost(_stage.StageNumber, offer.Cost);
    // Checked before anything changes, because MakeRoomFor may sell a weapon for this offer.
    if (!_player.IsEnoughCurrency(CurrencyType::Gpoint, price)) return;
    const auto* twin = _equipment.GetStageEquipmentModelData(offer.EquipmentIndex);
    // Merging is considered only when all places are taken. While one is free, a second copy is
    // added as a weapon of its own.
    if (!_equipment.IsEnableAddWeaponCount() && twin && offer.Mergable) {
        Pay(price);
        return _equipment.UpgradeStageEquipment(*twin);
    }
    if (!MakeRoomFor(offer)) return;
    Pay(price);
    _equipment.AddStageEquipmentModelData(EquipmentType::StageWeapon, offer.EquipmentIndex);
}

// Sells the weakest weapon if the new one is better.
bool UsualPurchases::MakeRoomFor(const HeroEquipmentTable& offer) {
    if (_equipment.IsEnableAddWeaponCount()) return true;
    // Starting with the offer itself means that only a strictly lower grade can be sold. For an
    // offer of grade 3 and held grades 3, 2 and 1, the search moves to 2 and then to 1.
    const HeroEquipmentTable* worst = &offer;
    std::string uid;
    for (const auto* held : _equipment.GetStageEquipmentList(EquipmentType::StageWeapon)) {
        const auto* row = TableExtension::GetStageEquipmentTable(held->EquipmentIndex);
        if (!row || row->Grade >= worst->Grade) continue;
        worst = row;
        uid = *held->UniqueID;
    }
    // No id means that nothing held is weaker, so the offer is declined and nothing is sold.
    if (uid.empty()) return false;
    _player.AddCurrency(CurrencyType::Gpoint, worst->Sell, false);
    _equipment.RemoveStageEquipmentModelData(uid);
    return true;
}

// While places are free, only when money is plenty.
void UsualPurchases::ConsiderRelic(const StageRelicTable& offer) {
    const int price = RunBookkeeping::GetEquipmentCost(_stage.StageNumber, offer.Cost);
    // At a price of 25 the player needs 62 while a weapon place is free, but only 25 once all are
    // taken. Multiplying before dividing keeps the half in integer arithmetic.
    const int plenty = _equipment.IsEnableAddWeaponCount() ? price * 5 / 2 : price;
    if (_player.IsEnoughCurrency(CurrencyType::Gpoint, plenty) && Pay(price))
        _equipment.AddStageEquipmentModelData(EquipmentType::StageRelic, offer.EquipmentIndex);
}

// ---- at home

// Whatever is cheapest, as long as there is gold.
void UsualPurchases::Grow() {
    // Buys one level per pass and then compares all prices again, since the next level of the same
    // stat may cost more than that of another.
    for (;;) {
        const PlayerGrowthTable* cheapest = nullptr;
        int least = std::numeric_limits<int>::max();
        for (const auto* stat : TableExtension::GetPlayerGrowthTableList()) {
            const auto& values = TableExtension::GetPlayerGrowthValueTableListFromAbility(stat->AbilityType);
            const int level = _player.GetPlayerGrowthLevel(stat->AbilityType);
            if (level >= _player.GetMaxLevel(values, _player.stageData.ReachedMaxStage)) continue;
            const int price = _player.GetGrowthCostForNext(*stat, values, level, 1);
            // A price below 1 counts as not for sale. Of equal prices, the first in the table
            // wins.
            if (price >= 1 && price < least) least = price, cheapest = stat;
        }
        // If the lowest price is too high, so are all others. This is the only way out of the
        // loop, so the levels are saved once, after the last purchase.
        if (!cheapest || !_player.IsEnoughCurrency(CurrencyType::Gold, least))
            return _player.SaveGrowthData();
        _player.SubCurrency(CurrencyType::Gold, least);
        _player.AddPlayerGrowthLevel(cheapest->AbilityType, 1);
    }
}

void UsualPurchases::OpenBoxes() {
    const Shop& box = *TableExtension::GetShopTable(ShopId::BoxNormal);
    // Takes the last listed cost, so the list must not be empty.
    const int price = box.BoxCosts.back();
    const auto weights = CellParser::ParsingList<int>(box.GachaRate);
    while (_player.IsEnoughCurrency(CurrencyType::Coin, price)) {
        _player.SubCurrency(CurrencyType::Coin, price);
        // The drawn index counts from 0 and grades from 1.
        const int grade = Util::RandomPercentageList(weights) + 1;
        Wear(*Util::Choice(TableExtension::GetHeroEquipmentTableListFromGrade(grade)));
    }
}

// The better one of each kind. Three alike become one of the next grade.
void UsualPurchases::Wear(const HeroEquipmentTable& thing) {
    // Ids are collected first and removed later, so the list does not change while it is being
    // read. Worn equipment is left out and never used up by a merge.
    std::vector<std::string> alike;
    for (const auto& held : _equipment.HeroEquipmentList())
        if (held.EquipmentIndex == thing.EquipmentIndex && !held.IsEquip) alike.push_back(*held.UniqueID);
    const auto* merge = TableExtension::GetHeroEquipmentMergeTableFromGrade(thing.Grade);
    // The new thing counts although it has not been added yet: with a NeedAmount of 3, two unworn
    // copies are enough. They are removed, the new one is never stored, and the call repeats with
    // the next grade, which may merge again.
    if (thing.Mergable && merge && std::ssize(alike) + 1 >= merge->NeedAmount) {
        for (const std::string& uid : alike) _equipment.RemoveHeroEquipmentModelData(uid);
        return Wear(*TableExtension::GetHeroEquipmentTable(thing.EquipmentLocalIndex, thing.Grade + 1));
    }
    const std::string uid = *_equipment.AddHeroEquipmentModelData(thing.EquipmentIndex, false).UniqueID;
    const auto* worn = _equipment.GetHeroEquipmentEquippedModelData(thing.EquipmentType);
    // An equal grade does not replace what is worn; the new thing then stays unworn and can count
    // towards a later merge.
    if (!worn || worn->Grade < thing.Grade)
        _equipment.SetEquipHeroEquipmentModelData(thing.EquipmentType, uid);
}
}  // namespace Brisel

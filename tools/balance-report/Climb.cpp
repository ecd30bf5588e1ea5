/*
 * Plays a simulated player's climb floor by floor, with fights, income, waiting and purchases.
 * PlayFloor leads: it repeats the fight, after each defeat earns idle income and spends it, and
 * after the last try hands out boss rewards and spends again. Wait fills the purses and Spend
 * empties them into the build, which the next fight then uses. All steps share one random
 * generator, so adding, removing or reordering a draw changes the whole course for a given seed.
 */
#include "tools/balance-report/Climb.h"
#include "game/tables/CellParser.h"
#include "game/tables/Constants.h"
#include "game/tables/TableExtension.h"

namespace Balance {
using namespace MasterData::Extension;

namespace {
constexpr int TOY_BOW = 1102010, PAPER_KNIFE = 1101022;  // the first weapons
constexpr std::size_t MOST_WEAPONS = 5;                  // from the workshop
constexpr int OFFERS = 4;
constexpr int MOST_NEW_OFFERS = 3;     // that the player pays for in one visit
constexpr int COMMON_COST = 40;        // of an item that justifies paying for new offers
constexpr double COLLECTED = 0.85;     // fraction of the drops that the player collects in time
constexpr double MINUTES_BETWEEN = 2;  // time in menus, while idle play continues
constexpr double MINUTES_AFTER_DEFEAT = 6;
constexpr double OFFLINE_MINUTES_PER_HOUR = 60;  // offline minutes for each hour of play, including nights
constexpr double FREE_BOXES_PER_HOUR = 1.5;

// The surcharge is a percentage and the result is cut to a whole number: a cost of 45 at a rate of
// 15 gives 51.75, hence 51.
int PriceOf(const StageTable& stage, int cost) {
    return int(float(cost) + stage.StageEquipmentCostUpRate * 0.01f * float(cost));
}
}  // namespace

Climb::Climb(std::uint64_t seed) : _random(seed) {
    // Slots are indexed by EquipmentType and start out as null, which the totals skip.
    _build.equipped.resize(6);
    const int firstWeapon = _random.Range(0, 2) ? TOY_BOW : PAPER_KNIFE;
    // The first weapon does not enter _inventory, so it never counts towards a merge.
    _build.equipped[0] = TableExtension::GetHeroEquipmentTable(firstWeapon);
    _gold = Constants::TUTORIAL_GIFT_BOX_GOLD_AMOUNT;
}

// Average yield of one kill, weighted by drop rate. Rows of other currencies still add to the
// weights and so lower the average: weight 30 for 5 gold and weight 70 for something else give 150
// / 100 = 1.5 gold.
Drops DropsPerKill(bool idle) {
    Drops sum;
    double weights = 0;
    for (const auto* row : TableExtension::GetDropItemTableList()) {
        const double weight = idle ? row->RateIdleMode : row->RateStageMode;
        weights += weight;
        const double amount = weight * row->GetCurrencyAmount;
        if (row->GetCurrencyType == CurrencyType::Gpoint) sum.gpoint += amount;
        if (row->GetCurrencyType == CurrencyType::Gold) sum.gold += amount;
        if (row->GetCurrencyType == CurrencyType::Coin) sum.coins += amount;
    }
    return {sum.gpoint / weights, sum.gold / weights, sum.coins / weights};
}

FloorVisit Climb::PlayFloor(const StageTable& stage) {
    constexpr int MAX_TRIES = 30;
    FloorVisit visit;
    const int number = stage.StageNumber;
    // Ends after 30 tries even without a victory, so a build that is too weak can't hold up the
    // simulation; the steps below the loop then run as after a win.
    for (Outcome fight; !fight.won && visit.tries < MAX_TRIES;) {
        fight = Fight(_build, stage, _random);
        ++visit.tries;
        const Drops drops = DropsPerKill(false);
        const double reached = fight.kills * COLLECTED;
        // The fields of visit are overwritten on each try and describe the last one, while the
        // purses and _hours add up over all tries.
        visit.gpoint =
            float(reached * drops.gpoint + (fight.won ? _build.Total(AbilityType::HarvestingValue) : 0));
        visit.gold = float(reached * drops.gold);
        visit.coins = float(reached * drops.coins);
        _gpoint += double(visit.gpoint);
        _gold += double(visit.gold);
        _coins += double(visit.coins);
        visit.kills = fight.kills;
        visit.mostAlive = fight.mostAlive;
        visit.lifeLeft = fight.lifeLeft;
        visit.seconds = fight.seconds;
        _hours += double(fight.seconds) / 3600;
        // Leaves before the waiting and spending that belong to a defeat.
        if (fight.won) break;
        Wait(TableExtension::GetStageTable(number - 1), MINUTES_AFTER_DEFEAT);
        Spend(TableExtension::GetStageTable(std::max(1, number - 1)), false);
    }
    // Must be set before the last Spend, because BuyGrowth derives its level limit from it.
    // Purchases between tries still use the previous value.
    _highest = number;
    if (const auto* box = TableExtension::GetBossBoxTable(stage.BossBoxIndex); box && stage.BossAmount) {
        _coins += box->CoinAmount * stage.BossAmount;
        _freeBoxes += stage.BossAmount;
        // Each boss gives one relic at no cost, with its grade drawn for this floor.
        for (int i = 0; i < stage.BossAmount; ++i) {
            const auto& relics = TableExtension::GetStageRelicTableListForGrade(DrawGrade(number));
            _build.relics.push_back(relics[std::size_t(_random.Range(0, int(relics.size())))]);
        }
    }
    Wait(stage, MINUTES_BETWEEN);
    // The count includes growth levels as well as workshop purchases.
    visit.bought = Spend(stage, true);

    visit.weapons = float(_build.AllWeapons().size());
    for (const auto* weapon : _build.AllWeapons()) {
        visit.grade += float(weapon->Grade) / visit.weapons;
        visit.damage += StrikeOf(_build, *weapon).OnOne();
    }
    for (const auto& [type, level] : _build.growth) visit.growth += float(level) / 6;
    visit.life = _build.Total(AbilityType::MaxHpValue);
    visit.hours = _hours;
    return visit;
}

void Climb::Wait(const StageTable& stage, double minutes) {
    const Drops drops = DropsPerKill(true);
    // The collected drops are taken as a rate per minute.
    const double collected = double(SimulateIdlePlay(_build, stage, _random).collected) * minutes;
    _gpoint += collected * drops.gpoint;
    // Offline gold grows with the floor: 2 minutes on floor 5 give 2 / 60 * 60 * 15 = 30.
    _gold += collected * drops.gold + minutes / 60 * OFFLINE_MINUTES_PER_HOUR * (stage.StageNumber + 10);
    _coins += collected * drops.coins;
    _hours += minutes / 60;
    // Usually adds a fraction, 0.05 for 2 minutes, which is kept until OpenBoxes finds a whole
    // box.
    _freeBoxes += minutes / 60 * FREE_BOXES_PER_HOUR;
}

int Climb::Spend(const StageTable& stage, bool afterClear) {
    OpenBoxes();
    // C++ doesn't fix which operand runs first. The result is the same either way, since the
    // workshop uses gpoint and random draws, and growth uses only gold, levels and _highest.
    return VisitWorkshop(stage, afterClear) + BuyGrowth();
}

int Climb::DrawGrade(int stage) {
    const auto rows = TableExtension::GetStageEquipmentAppearTableList(stage);
    float roll = _random.Range(0.0f, 100.0f);
    // Row i stands for grade i + 1. The rarest grade is tried first, and row 0 is left out because
    // grade 1 takes whatever remains.
    for (std::size_t i = rows.size(); i-- > 1;) {
        const float rate =
            std::min(rows[i]->MaxRate,
                     rows[i]->DefaultRate + rows[i]->IncreaseRate * float(stage - rows[i]->MinAppearStage));
        // Subtracting the failed rate lets one roll serve all grades. With four rows, rates of 2
        // for grade 4 and 4 for grade 3, a roll of 5 leaves 3, which is below 4 and gives grade 3.
        if (roll < rate) return int(i) + 1;
        roll -= rate;
    }
    return 1;
}

int Climb::VisitWorkshop(const StageTable& stage, bool afterClear) {
    int bought = 0;
    double newOffer = stage.ResetCostItem;
    for (int round = 0; round <= MOST_NEW_OFFERS; ++round) {
        for (int i = 0; i < OFFERS; ++i) {
            const int grade = DrawGrade(stage.StageNumber);
            // The first two cards after a victory on the first floors are weapons.
            const bool weapon =
                (afterClear && round == 0 && stage.StageNumber < 11 && i < 2) || _random.Range(0, 2);
            if (weapon) {
                const auto& offers = TableExtension::GetStageEquipmentTableListForGrade(grade);
                const auto& offer = *offers[std::size_t(_random.Range(0, int(offers.size())))];
                // A refused offer returns false and adds 0.
                bought += BuyWeapon(offer, PriceOf(stage, offer.Cost));
                continue;
            }
            const auto& offers = TableExtension::GetStageRelicTableListForGrade(grade);
            const auto& offer = *offers[std::size_t(_random.Range(0, int(offers.size())))];
            // At a price of 20, a relic needs 50 gpoint while a weapon slot is free, but only 20
            // once all are taken.
            const int price = PriceOf(stage, offer.Cost);
            // Weapons come first: a relic only if all slots are taken or the money suffices for both.
            if (_gpoint < price || (_build.weapons.size() < MOST_WEAPONS && _gpoint < price * 2.5)) continue;
            _gpoint -= price;
            _build.relics.push_back(&offer);
            ++bought;
        }
        // New offers are worth their cost only if a common item can still be paid for afterwards.
        if (_gpoint < newOffer + PriceOf(stage, COMMON_COST)) break;
        _gpoint -= newOffer;
        // The step is a share of the first cost, so the cost rises evenly: 10 at a rate of 50 goes
        // to 15, then 20.
        newOffer += stage.ResetCostItem * double(stage.ResetCostItemRate) / 100;
    }
    return bought;
}

// Returns false with purse and weapons unchanged. The price must be covered before a sale, so the
// money from the sold weapon can't help to pay it.
bool Climb::BuyWeapon(const HeroEquipmentTable& weapon, int price) {
    if (_gpoint < price) return false;
    auto& weapons = _build.weapons;
    if (weapons.size() >= MOST_WEAPONS) {
        // Compares table rows, so a twin has the same grade too.
        const auto twin = std::find(weapons.begin(), weapons.end(), &weapon);
        const auto worst = std::min_element(weapons.begin(), weapons.end(),
                                            [](const auto* a, const auto* b) { return a->Grade < b->Grade; });
        // With full slots the purchase is merged straight into its twin and needs no slot. The
        // raised twin may now equal another weapon, hence the further merge.
        if (twin != weapons.end() && weapon.Mergable) {
            *twin = TableExtension::GetStageEquipmentTable(weapon.EquipmentLocalIndex, weapon.Grade + 1);
            _gpoint -= price;
            MergeWeapons();
            return true;
        }
        if ((*worst)->Grade >= weapon.Grade) return false;
        // The sale value must be read before erase, which invalidates worst.
        _gpoint += (*worst)->Sell;
        weapons.erase(worst);
    }
    _gpoint -= price;
    weapons.push_back(&weapon);
    MergeWeapons();
    return true;
}

// Merges only while the slots are full, since separate weapons are kept as long as there is room.
// One merge goes from five to four, so the repeated call stops there.
void Climb::MergeWeapons() {
    auto& weapons = _build.weapons;
    for (std::size_t i = 0; i < weapons.size(); ++i)
        for (std::size_t j = i + 1; j < weapons.size(); ++j)
            if (weapons[i] == weapons[j] && weapons[i]->Mergable && weapons.size() >= MOST_WEAPONS) {
                weapons[i] = TableExtension::GetStageEquipmentTable(weapons[i]->EquipmentLocalIndex,
                                                                    weapons[i]->Grade + 1);
                // j lies behind i, so the raised weapon keeps its place.
                weapons.erase(weapons.begin() + std::ptrdiff_t(j));
                return MergeWeapons();
            }
}

// Always buys the cheapest level.
int Climb::BuyGrowth() {
    const auto priceOf = [&](const PlayerGrowthTable& stat) {
        // An ability without an entry counts as level 1. The lookup inserts a 0, which adds
        // nothing to the totals.
        const int level = std::max(1, _build.growth[stat.AbilityType]);
        float price = float(stat.DefaultCostValue);
        for (const auto* band : TableExtension::GetPlayerGrowthValueTableListFromAbility(stat.AbilityType))
            for (int step = band->MinLevel; step <= band->MaxLevel; ++step) {
                // Prices build on each other from the first step, with each rise cut to a whole
                // number: 105 at a rate of 10 goes to 115, 126 and 138.
                price += std::trunc(band->AddCostValueRate * price * 0.01f);
                if (step == level + 1) return price;
            }
        // No further level exists. This value is never less than the starting least, so the
        // ability is not chosen.
        return std::numeric_limits<float>::max();
    };
    int levels = 0;
    for (;;) {
        const PlayerGrowthTable* best = nullptr;
        float least = std::numeric_limits<float>::max();
        for (const auto* stat : TableExtension::GetPlayerGrowthTableList()) {
            if (std::max(1, _build.growth[stat->AbilityType]) >=
                _highest * Constants::PLAYER_GROWTH_MAX_LEVEL_LIMIT_FOR_STAGE_MULTIPLE)
                continue;
            if (const float price = priceOf(*stat); price < least) least = price, best = stat;
        }
        // best stays null when each ability has reached its limit or its last level.
        if (!best || _gold < double(least)) return levels;
        _gold -= double(least);
        int& level = _build.growth[best->AbilityType];
        // The first purchase leads from the implied level 1 to 2.
        level = std::max(1, level) + 1;
        ++levels;
    }
}

// Opens normal boxes for ads, keys and coins.
void Climb::OpenBoxes() {
    const Shop& box = *TableExtension::GetShopTable(ShopId::BoxNormal);
    const int price = box.BoxCosts.back();
    const auto weights = CellParser::ParsingList<int>(box.GachaRate);
    // Free boxes are used up before coins are spent, and a fraction of a box stays for later.
    while (_freeBoxes >= 1 || _coins >= price) {
        if (_freeBoxes >= 1)
            _freeBoxes -= 1;
        else
            _coins -= price;
        // With weights 60, 30 and 10, a roll of 75 drops to 15, then to -15, which gives grade 2.
        // The weights must add up to at least 100, or the index would run past their end.
        int roll = _random.Range(0, 100), grade = 0;
        while (roll >= 0) roll -= weights[std::size_t(grade++)];
        const auto items = TableExtension::GetHeroEquipmentTableListFromGrade(grade);
        Equip(*items[std::size_t(_random.Range(0, int(items.size())))]);
    }
}

void Climb::Equip(const HeroEquipmentTable& item) {
    // Merges three equal items into one of the next grade.
    _inventory.push_back(&item);
    const auto* need = TableExtension::GetHeroEquipmentMergeTableFromGrade(item.Grade);
    if (item.Mergable && need &&
        std::count(_inventory.begin(), _inventory.end(), &item) >= need->NeedAmount) {
        // item refers to the table row and not to the inventory, so it can still be used after the
        // erase.
        std::erase(_inventory, &item);
        // The merged item takes the same path, so it can complete another merge or be put on.
        return Equip(*TableExtension::GetHeroEquipmentTable(item.EquipmentLocalIndex, item.Grade + 1));
    }
    // An equal grade doesn't replace the worn item, so the first one found stays.
    auto& place = _build.equipped[std::size_t(item.EquipmentType)];
    if (!place || place->Grade < item.Grade) place = &item;
}
}  // namespace Balance

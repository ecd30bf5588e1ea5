/*
 * Checks the shop offers, the attendance pass and the gift boxes after the tables are loaded.
 * CheckShop starts three passes that share nothing but the report, so a problem in one does not
 * stop the others. For offers, single rows are checked first, with extra rules for boxes.
 * Meanwhile the rows per ShopId and the product ids are collected, and these totals are judged
 * after the loop.
 */
#include <map>
#include <numeric>
#include <set>
#include "game/tables/AllTables.h"
#include "game/tables/Constants.h"
#include "game/tables/TableExtension.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;
using namespace MasterData::Extension;

namespace {
// Product ids of the store; 1: can be bought only once.
const std::map<std::string, int> PRODUCTS = {
    {"502_coin_160", 0},   {"502_coin_1000", 0},  {"502_coin_2400", 0}, {"502_coin_5000", 0},
    {"502_coin_13000", 0}, {"502_coin_28000", 0}, {"502_no_ads", 1},    {"502_daily_pass", 1},
};

// Compares the columns of a box with each other. GachaRate is the source, from which the expected
// text of GachaAppearGrade is rebuilt.
void CheckBox(Report& report, const Shop& row) {
    const auto weights = CellParser::ParsingList<int>(row.GachaRate);
    // A wrong number of weights is reported, but the loop below follows the weights that exist and
    // so stays inside the list.
    report.Expect(row, weights.size() == Constants::MAX_EQUIPMENT_GRADE,
                  "GachaRate has {} weights, but there are {} grades", weights.size(),
                  Constants::MAX_EQUIPMENT_GRADE);
    const int sum = std::accumulate(weights.begin(), weights.end(), 0);
    report.Expect(row, sum == 100, "GachaRate \"{}\" adds up to {} %, not 100", row.GachaRate, sum);
    std::string grades;
    // The weight at position 0 belongs to grade 1. Weights of 0, 70 and 30 skip grade 1 and build
    // the text "2|3".
    for (std::size_t grade = 1; grade <= weights.size(); ++grade) {
        if (weights[grade - 1] == 0) continue;
        grades += (grades.empty() ? "" : "|") + std::to_string(grade);
        // A grade with a weight but no items would leave nothing to pick from.
        report.Expect(row, !TableExtension::GetHeroEquipmentTableListFromGrade(int(grade)).empty(),
                      "GachaRate allows grade {}, but HeroEquipmentTable has no item of that grade", grade);
    }
    // This compares text, so the order of the grades and the separators must match too: "3|2" is
    // reported where "2|3" is expected.
    report.Expect(row, grades == row.GachaAppearGrade,
                  "GachaAppearGrade is \"{}\", but GachaRate allows \"{}\"", row.GachaAppearGrade, grades);

    const auto& buttons = row.ShopBoxButtonTypes;
    // Ad, Coin, Coin passes, while Coin, Ad is reported for button 2. The message counts buttons
    // from 1.
    for (std::size_t i = 0; i < buttons.size(); ++i)
        report.Expect(
            row, buttons[i] != ShopBoxButtonType::None && (i == 0 || buttons[i] != ShopBoxButtonType::Ad),
            "ShopBoxButtonTypes: button {} is {}, but must be Coin; only the first can be Ad", i + 1,
            NameOf(buttons[i]));
    // AdAmounts matters here only if the first button is Ad. With another first button, its length
    // is not checked.
    report.Expect(row, buttons[0] != ShopBoxButtonType::Ad || row.AdAmounts.size() == 1,
                  "{} AdAmounts, but the ad button needs one: the number of ads a day", row.AdAmounts.size());
    // Reads as "if this is BoxNormal, its first button is Ad". Other boxes pass through the first
    // half of the condition.
    report.Expect(row, row.ShopId != ShopId::BoxNormal || buttons[0] == ShopBoxButtonType::Ad,
                  "the first button of BoxNormal must be Ad, because the tutorial uses it");
}

// Checks one row from general to special. Boxes and gold leave early, because the rest is about
// products sold for real money through the store.
void CheckOffer(Report& report, const Shop& row) {
    const std::size_t buttons = row.ShopBoxButtonTypes.size();
    report.Expect(row, row.BoxAmounts.size() == buttons && row.BoxCosts.size() == buttons,
                  "{} ShopBoxButtonTypes, {} BoxAmounts and {} BoxCosts; each button needs one of both",
                  buttons, row.BoxAmounts.size(), row.BoxCosts.size());
    // A pack with OriginAmount 1000 and Amount 1200 contains a bonus of 200; equal numbers mean no
    // bonus.
    report.Expect(row, row.Amount >= row.OriginAmount,
                  "Amount {} includes the bonus, so it must not be below OriginAmount {}", row.Amount,
                  row.OriginAmount);
    if (row.ShopItemType == ItemType::Box) CheckBox(report, row);
    if (row.ShopItemType == ItemType::Gold)
        report.Expect(row, row.Price > 0, "Price {} must be above 0", row.Price);
    // The return ends the checks for these two types even when the rule holds. Their empty IapId
    // would otherwise be reported as an unknown product.
    if (row.ShopItemType == ItemType::Box || row.ShopItemType == ItemType::Gold)
        return report.Expect(row, row.IapId.empty(),
                             "IapId \"{}\" must be empty, because {} is not sold in the store", row.IapId,
                             NameOf(row.ShopItemType));
    // An unknown product must end the function here, because the next rule reads the entry that
    // was found.
    const auto product = PRODUCTS.find(row.IapId);
    if (product == PRODUCTS.end())
        return report.Expect(row, false, "IapId: the store has no product \"{}\"", row.IapId);
    // The number in PRODUCTS is the required ConsumableType: 502_no_ads needs 1, and the coin
    // packs need 0.
    report.Expect(row, row.ConsumableType == product->second,
                  "ConsumableType {} must be {} for the product {}", row.ConsumableType, product->second,
                  row.IapId);
    report.Expect(row, row.PriceUsd > 0, "PriceUsd {} must be above 0", row.PriceUsd);
    report.Expect(
        row, row.ShopId != ShopId::AttendancePassPremium || row.ShopItemType == ItemType::None,
        "ShopItemType must be None, because AttendancePassPremium is sold with the pass, not in the shop");
}

void CheckOffers(Report& report) {
    std::map<ShopId, int> offers;
    std::set<std::string> products;
    for (const Shop& row : Shop::Manager()) {
        CheckOffer(report, row);
        // A ShopId that is seen for the first time starts at 0, so its first row makes it 1.
        ++offers[row.ShopId];
        // Empty ids are left out, since all boxes and gold packs share them and would count as
        // duplicates.
        if (!row.IapId.empty())
            report.Expect(row, products.insert(row.IapId).second, "duplicate IapId {}", row.IapId);
    }
    // Comparing the sizes is enough together with CheckOffer, which reports unknown ids. If every
    // id is known and the set has as many as PRODUCTS, no product lacks a row.
    report.Expect(products.size() == PRODUCTS.size(), "Shop: {} of the {} products of the store have a row",
                  products.size(), PRODUCTS.size());
    // Looking up an id without rows adds it with 0, so a missing offer is reported as "0 rows".
    for (const ShopId id : {ShopId::BoxSpecial, ShopId::BoxNormal, ShopId::BoxAdvance, ShopId::NoAds,
                            ShopId::AttendancePassPremium})
        report.Expect(offers[id] == 1, "Shop: ShopId {} has {} rows, but needs exactly one", NameOf(id),
                      offers[id]);
    // The first half is needed because 0 is divisible by 3 as well. Three or six packs pass; none
    // or four are reported.
    report.Expect(offers[ShopId::Gold] > 0 && offers[ShopId::Gold] % 3 == 0,
                  "Shop: {} packs of gold, but the menu shows them in rows of three", offers[ShopId::Gold]);
}

void CheckPass(Report& report) {
    int day = 0;
    for (const AttendancePass& row : AttendancePass::Manager()) {
        // Expect receives day by reference and formats it after the increment, so the message
        // shows the expected day. The counter follows the rows, not the cells: days 1, 3, 4 are
        // reported twice, as 3 instead of 2 and 4 instead of 3.
        report.Expect(row, row.Day == ++day, "Day {} should be {}: the rows must be in order, without gaps",
                      row.Day, day);
        // The order counts: the first entry of the lists in this row is for the normal pass, the
        // second for the premium pass.
        report.Expect(row,
                      row.PassType == std::vector{AttendancePassType::Normal, AttendancePassType::Premium},
                      "PassType must be Normal|Premium");
        report.Expect(row, row.CurrencyType.size() == 2 && row.Amount.size() == 2,
                      "{} entries in CurrencyType and {} in Amount, but each needs two: normal and premium",
                      row.CurrencyType.size(), row.Amount.size());
        for (const CurrencyType type : row.CurrencyType)
            report.Expect(row,
                          type != CurrencyType::None && type != CurrencyType::Cash &&
                              type != CurrencyType::Ad && type != CurrencyType::Hp,
                          "CurrencyType {} cannot be a reward, because the player has no balance of it",
                          NameOf(type));
    }
    // After the loop, day equals the number of rows, whatever their Day cells contain.
    report.Expect(day == Constants::ATTENDANCE_PASS_SHOW_DAYS,
                  "AttendancePass: {} days, but the pass shows {}", day,
                  Constants::ATTENDANCE_PASS_SHOW_DAYS);
}

void CheckGifts(Report& report) {
    // Three rules work together here: different currencies, three rows, and a row for each of the
    // three currencies below. Only one row each for Coin, Gold and Gpoint satisfies them all.
    report.ExpectUnique(GiftBox::Manager(), "CurrencyType", [](const auto& row) { return row.CurrencyType; });
    report.Expect(GiftBox::Manager().size() == 3, "GiftBox: {} rows, but there are 3 gift boxes",
                  GiftBox::Manager().size());
    for (const CurrencyType type : {CurrencyType::Coin, CurrencyType::Gold, CurrencyType::Gpoint})
        report.Expect(TableExtension::GetGiftBoxTable(type), "GiftBox: no row for {}", NameOf(type));
    for (const GiftBox& row : GiftBox::Manager()) {
        // Equal limits are allowed and give a fixed cooldown.
        report.Expect(row, 0 < row.MinCooldown && row.MinCooldown <= row.MaxCooldown,
                      "MinCooldown {} must be above 0 and at most MaxCooldown {}", row.MinCooldown,
                      row.MaxCooldown);
        report.Expect(row, row.MinAddRewardRate <= row.MaxAddRewardRate,
                      "MinAddRewardRate {} is above MaxAddRewardRate {}", row.MinAddRewardRate,
                      row.MaxAddRewardRate);
    }
}
}  // namespace

void CheckShop(Report& report) {
    CheckOffers(report);
    CheckPass(report);
    CheckGifts(report);
}
}  // namespace Check

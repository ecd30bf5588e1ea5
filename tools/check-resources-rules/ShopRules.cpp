#include <map>
#include <numeric>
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

void CheckBox(Report& report, const Shop& row) {
    const auto weights = CellParser::ParsingList<int>(row.GachaRate);
    report.Expect(row, weights.size() == Constants::MAX_EQUIPMENT_GRADE, "{} weights, not one for each grade",
                  weights.size());
    const int sum = std::accumulate(weights.begin(), weights.end(), 0);
    report.Expect(row, sum == 100, "the chances add up to {} %", sum);
    std::string grades;
    for (std::size_t grade = 1; grade <= weights.size(); ++grade) {
        if (weights[grade - 1] == 0) continue;
        grades += (grades.empty() ? "" : "|") + std::to_string(grade);
        report.Expect(row, !TableExtension::GetHeroEquipmentTableListFromGrade(int(grade)).empty(),
                      "nothing of grade {} can be in it", grade);
    }
    report.Expect(row, grades == row.GachaAppearGrade, "lists grades {}, but contains {}",
                  row.GachaAppearGrade, grades);

    const auto& buttons = row.ShopBoxButtonTypes;
    for (std::size_t i = 0; i < buttons.size(); ++i)
        report.Expect(
            row, buttons[i] != ShopBoxButtonType::None && (i == 0 || buttons[i] != ShopBoxButtonType::Ad),
            "button {} is {}; only the first can be Ad", i + 1, NameOf(buttons[i]));
    report.Expect(row, buttons[0] != ShopBoxButtonType::Ad || row.AdAmounts.size() == 1,
                  "lacks the number of ads per day");
    report.Expect(row, row.ShopId != ShopId::BoxNormal || buttons[0] == ShopBoxButtonType::Ad,
                  "the tutorial opens this box with an ad");
}

void CheckOffer(Report& report, const Shop& row) {
    const std::size_t buttons = row.ShopBoxButtonTypes.size();
    report.Expect(row, row.BoxAmounts.size() == buttons && row.BoxCosts.size() == buttons,
                  "{} buttons, {} amounts and {} costs", buttons, row.BoxAmounts.size(), row.BoxCosts.size());
    report.Expect(row, row.Amount >= row.OriginAmount, "contains less than without its bonus");
    if (row.ShopItemType == ItemType::Box) CheckBox(report, row);
    if (row.ShopItemType == ItemType::Gold) report.Expect(row, row.Price > 0, "costs nothing");
    if (row.ShopItemType == ItemType::Box || row.ShopItemType == ItemType::Gold)
        return report.Expect(row, row.IapId.empty(), "is not sold in the store");
    const auto product = PRODUCTS.find(row.IapId);
    if (product == PRODUCTS.end()) return report.Expect(row, false, "the store has no \"{}\"", row.IapId);
    report.Expect(row, row.ConsumableType == product->second, "ConsumableType is {}", row.ConsumableType);
    report.Expect(row, row.PriceUsd > 0, "costs nothing");
    report.Expect(row, row.ShopId != ShopId::AttendancePassPremium || row.ShopItemType == ItemType::None,
                  "is listed with the pass, not in the shop");
}

void CheckOffers(Report& report) {
    std::map<ShopId, int> offers;
    std::set<std::string> products;
    for (const Shop& row : Shop::Manager()) {
        CheckOffer(report, row);
        ++offers[row.ShopId];
        if (!row.IapId.empty()) report.Expect(row, products.insert(row.IapId).second, "is there already");
    }
    report.Expect(products.size() == PRODUCTS.size(), "Shop: {} of {} products are offered", products.size(),
                  PRODUCTS.size());
    for (const ShopId id : {ShopId::BoxSpecial, ShopId::BoxNormal, ShopId::BoxAdvance, ShopId::NoAds,
                            ShopId::AttendancePassPremium})
        report.Expect(offers[id] == 1, "Shop: {} has {} rows, not 1", NameOf(id), offers[id]);
    report.Expect(offers[ShopId::Gold] > 0 && offers[ShopId::Gold] % 3 == 0,
                  "Shop: {} packs of gold do not fill rows of three", offers[ShopId::Gold]);
}

void CheckPass(Report& report) {
    int day = 0;
    for (const AttendancePass& row : AttendancePass::Manager()) {
        report.Expect(row, row.Day == ++day, "day {} where {} should be", row.Day, day);
        report.Expect(row,
                      row.PassType == std::vector{AttendancePassType::Normal, AttendancePassType::Premium},
                      "has one normal and one premium reward, in this order");
        report.Expect(row, row.CurrencyType.size() == 2 && row.Amount.size() == 2, "has not two rewards");
        for (const CurrencyType type : row.CurrencyType)
            report.Expect(row,
                          type != CurrencyType::None && type != CurrencyType::Cash &&
                              type != CurrencyType::Ad && type != CurrencyType::Hp,
                          "{} cannot be owned", NameOf(type));
    }
    report.Expect(day == Constants::ATTENDANCE_PASS_SHOW_DAYS, "AttendancePass: {} days", day);
}

void CheckGifts(Report& report) {
    report.ExpectUnique(GiftBox::Manager(), "CurrencyType", [](const auto& row) { return row.CurrencyType; });
    report.Expect(GiftBox::Manager().size() == 3, "GiftBox: {} gifts, not 3", GiftBox::Manager().size());
    for (const CurrencyType type : {CurrencyType::Coin, CurrencyType::Gold, CurrencyType::Gpoint})
        report.Expect(TableExtension::GetGiftBoxTable(type), "GiftBox lacks {}", NameOf(type));
    for (const GiftBox& row : GiftBox::Manager()) {
        report.Expect(row, 0 < row.MinCooldown && row.MinCooldown <= row.MaxCooldown,
                      "comes after {} to {} s", row.MinCooldown, row.MaxCooldown);
        report.Expect(row, row.MinAddRewardRate <= row.MaxAddRewardRate, "its bonus is {} to {} %",
                      row.MinAddRewardRate, row.MaxAddRewardRate);
    }
}
}  // namespace

void CheckShop(Report& report) {
    CheckOffers(report);
    CheckPass(report);
    CheckGifts(report);
}
}  // namespace Check

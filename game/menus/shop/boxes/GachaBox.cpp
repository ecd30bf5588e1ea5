/*
 * Draws the contents of a box from the rates in its shop row. Open parses the rates once and calls
 * Draw for each item, which first rolls a grade and then picks a random item of that grade. The
 * items are only returned here, not added to the player.
 */
#include "game/menus/shop/boxes/GachaBox.h"
#include <numeric>
#include "engine/core/Application.h"
#include "game/popups/TutorialManager.h"
#include "game/tables/CellParser.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/shop/Shop.h"
#include "game/tables/TableExtension.h"
#include "packages/logging/Log.h"

namespace Brisel {
namespace TableExtension = MasterData::Extension::TableExtension;

namespace {
constexpr auto CATEGORY = "MainMenuShop";
constexpr int TUTORIAL_GRADE = 2;

GachaBox::Item RandomOf(const MasterData::Extension::Rows<MasterData::HeroEquipmentTable>& items) {
    // Range needs at least one value, so an empty list gives null, which Open leaves out of its
    // result.
    if (items.empty()) return nullptr;
    return items[static_cast<std::size_t>(Engine::App().random.Range(0, static_cast<int>(items.size())))];
}
}  // namespace

std::vector<int> GachaBox::RatesOf(const MasterData::Shop& box) {
    return MasterData::CellParser::ParsingList<int>(box.GachaRate);
}

std::vector<GachaBox::Item> GachaBox::Open(const MasterData::Shop& box, int amount) {
    const std::vector<int> rates = RatesOf(box);
    const int total = std::accumulate(rates.begin(), rates.end(), 0);
    Log::Verbose(CATEGORY, "GoBoxGachaResult GachaRate: {0}, totalRate: {1}", box.GachaRate, total);
    std::vector<Item> items;
    // Without rates the total is 0 and nothing is drawn. The result can also be shorter than
    // amount if a grade has no items.
    for (int i = 0; i < amount && total > 0; ++i)
        if (const Item item = Draw(rates, total)) items.push_back(item);
    return items;
}

GachaBox::Item GachaBox::Draw(const std::vector<int>& rates, int total) {
    const int rand = Engine::App().random.Range(0, total);
    // Adds up rates until the sum exceeds the roll; the entry reached, counted from 1, is the
    // grade. With rates 60, 30, 10, a roll of 59 gives grade 1, 60 gives grade 2 and 99 gives
    // grade 3. The roll is below the total, so the loop ends within the list, and a rate of 0 is
    // never chosen.
    int rate = 0, grade = 0;
    while (rate <= rand) rate += rates[static_cast<std::size_t>(grade++)];
    // During the tutorial the rolled grade is ignored and a weapon of TUTORIAL_GRADE is picked,
    // though the log below still shows the roll.
    const Item item = TutorialManager::Instance().isActiveTutorial
                          ? GetRandEquipmentTableFromGradeForTutorial(TUTORIAL_GRADE)
                          : GetRandEquipmentTableFromGrade(grade);
    Log::Verbose(CATEGORY,
                 "GoBoxGachaResult rand: {0}, rate: {1}, rateArr[{2}], grade: {3}, "
                 "equipmentIndex: {4}",
                 rand, rate, grade - 1, grade, item ? item->EquipmentIndex : 0);
    return item;
}

GachaBox::Item GachaBox::GetRandEquipmentTableFromGrade(int grade) {
    return RandomOf(TableExtension::GetHeroEquipmentTableListFromGrade(grade));
}

GachaBox::Item GachaBox::GetRandEquipmentTableFromGradeForTutorial(int grade) {
    return RandomOf(TableExtension::GetHeroEquipmentTableList(MasterData::EquipmentType::HeroWeapon, grade));
}
}  // namespace Brisel

// Draws the content of a shop box: first a grade, by the weights in the box's row, then any equipment of that
// grade. During the tutorial it always contains a good weapon.
#pragma once
#include <vector>
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
class GachaBox {
public:
    using Item = const MasterData::HeroEquipmentTable*;

    static std::vector<int> RatesOf(const MasterData::Shop& box);  // weights by grade, starting with grade 1
    static std::vector<Item> Open(const MasterData::Shop& box,
                                  int amount);  // fewer if the tables have no equipment of a drawn grade

private:
    static Item Draw(const std::vector<int>& rates, int total);  // null if there is no such equipment
    static Item GetRandEquipmentTableFromGrade(int grade);
    static Item GetRandEquipmentTableFromGradeForTutorial(int grade);
};
}  // namespace Brisel

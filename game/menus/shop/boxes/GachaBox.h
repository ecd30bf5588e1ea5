// What comes out of a box of the shop: a grade, by the weights of its row, and then any thing of that grade.
// The first box, in a lesson, always holds a good weapon.
#pragma once
#include <vector>
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
class GachaBox {
public:
    using Thing = const MasterData::HeroEquipmentTable*;

    static std::vector<int> RatesOf(const MasterData::Shop& box);  // by grade, the first for grade 1
    static std::vector<Thing> Open(const MasterData::Shop& box,
                                   int amount);  // less if the tables lack things

private:
    static Thing Draw(const std::vector<int>& rates, int total);  // none if there is no such thing
    static Thing GetRandEquipmentTableFromGrade(int grade);
    static Thing GetRandEquipmentTableFromGradeForTutorial(int grade);
};
}  // namespace Brisel

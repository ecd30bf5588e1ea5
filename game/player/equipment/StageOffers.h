// Draws and prices what the workshop offers: so many weapons and relics, no two alike. Weapons are drawn by grade,
// by reach and by family; what the player carries already makes its own kind likelier, so that families come
// together.
//
// An attempt that fits nothing is made again. After a thousand of them, whatever is left of that kind will do.
#pragma once
#include <utility>
#include <vector>
#include "game/player/Forward.h"
#include "game/player/records/EquipmentData.h"
#include "game/tables/Forward.h"

namespace Brisel {
class StageOffers {
public:
    using Row = std::vector<ViewModel::EquipmentData>;

    StageOffers(const ViewModel::EquipmentViewModel& equipment, int stage);
    // Weapons first, then relics. isFirst: the first row of a floor. An offer that could not be found is None.
    Row Draw(int amount, bool isFirst);
    // A single relic, as a boss leaves it; none if the game has none.
    static const MasterData::StageRelicTable* DrawRelic(int stage);
    // 1 to 5; now and then 0: draw again.
    static int GetAppearEquipmentGrade(int stage);
    static int GetEquipmentCost(int stage, int originCost);
    static void ShuffleList(Row& list);

private:
    int CountWeapons(int amount, bool isFirst) const;
    std::pair<int, int> GetEquippedWeaponDistanceTypeAmount() const;  // near, far
    int SetSelectEquipmentFeatureType() const;
    int TryWeapon() const;
    int TryRelic() const;
    void Add(MasterData::EquipmentType type);
    void AddAnyOther(MasterData::EquipmentType type);
    bool IsOffered(int index) const;

    int _stage;
    std::vector<const MasterData::HeroEquipmentTable*> _carried;
    std::vector<int> _familyWeights;
    int _near = 0, _far = 0;
    Row _row;
};
}  // namespace Brisel

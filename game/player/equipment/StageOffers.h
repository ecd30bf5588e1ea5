// Draws the offers of the workshop and computes their prices. The weapons and relics of an offer list are all
// different. Weapons are drawn by grade, reach and family; reaches and families that the player already
// carries are more likely.
//
// A draw without a match is repeated. After 1000 attempts, any remaining item of the type is taken.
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
    // Returns weapons first, then relics. isFirst: the first offers on a floor. If all items are used up, the
    // type of an offer is None.
    Row Draw(int amount, bool isFirst);
    // Draws the relic for a boss box. Returns null if the tables have no relics.
    static const MasterData::StageRelicTable* DrawRelic(int stage);
    // Draws a grade from 1 to 5. Sometimes returns 0: then draw again.
    static int GetAppearEquipmentGrade(int stage);
    static int GetEquipmentCost(int stage, int originCost);
    static void ShuffleList(Row& list);

private:
    int CountWeapons(int amount, bool isFirst) const;
    std::pair<int, int> GetEquippedWeaponDistanceTypeAmount() const;  // near, far
    int SetSelectEquipmentFeatureType() const;                        // draws a family
    int TryWeapon() const;
    int TryRelic() const;
    void Add(MasterData::EquipmentType type);
    void AddAnyRemaining(MasterData::EquipmentType type);
    bool IsOffered(int index) const;

    int _stage;
    std::vector<const MasterData::HeroEquipmentTable*> _carried;
    std::vector<int> _familyWeights;
    int _near = 0, _far = 0;
    Row _row;
};
}  // namespace Brisel

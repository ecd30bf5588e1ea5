// The player's heroes and the things that he keeps for good. Each change is stored at once.
#pragma once
#include <string>
#include <vector>
#include "game/player/equipment/UnknownThings.h"
#include "game/player/records/HeroEquipmentModelData.h"
#include "game/player/records/HeroModelData.h"
#include "game/tables/Forward.h"

namespace Brisel::ViewModel {
class HeroInventory {
public:
    // ---- heroes
    const std::vector<HeroModelData>& HeroList() const { return _heroList; }
    void SetEquipHero(int heroIndex);
    const HeroModelData* GetEquippedHeroModelData() const;
    const HeroModelData* GetHeroModelData(int heroIndex) const;
    const MasterData::HeroTable& GetEquippedHeroTableData() const;  // one must be equipped
    void SaveHeroData();
    void LoadHeroDataFromServer(const std::string& jsonData);

    // ---- things
    const std::vector<HeroEquipmentModelData>& HeroEquipmentList() const { return _heroEquipmentList; }
    std::vector<const HeroEquipmentModelData*> GetHeroEquipmentEquippedModelDataList() const;
    const HeroEquipmentModelData* GetHeroEquipmentEquippedModelData(
        MasterData::EquipmentType equipmentType) const;
    const MasterData::HeroEquipmentTable* GetHeroEquipmentEquippedTableData(
        MasterData::EquipmentType type) const;
    bool IsHeroEquipped(const std::string& uID) const;
    void SetEquipHeroEquipmentModelData(MasterData::EquipmentType equipmentType, const std::string& uID);
    void SetUnEquipHeroEquipmentModelData(MasterData::EquipmentType equipmentType);
    // Takes nothing else off: whoever adds a worn thing sees to the old one.
    const HeroEquipmentModelData& AddHeroEquipmentModelData(int equipmentIndex, bool isEquip);
    void RemoveHeroEquipmentModelData(std::string uID);  // a copy: it may be the one of the record that goes
    void ClearAllHeroEquipment();
    // A better weapon than the worn one lies in the bag.
    bool CheckExistUpgradeWeaponMoreThanEquipped() const;
    void SaveHeroEquipmentData();
    void LoadHeroEquipmentDataFromServer(const std::string& jsonData);

protected:
    void InitializeHeroes();
    unsigned _heroVersion = 0;  // counts the saves and loads, and so the changes

private:
    std::vector<HeroModelData> _heroList;
    std::vector<HeroEquipmentModelData> _heroEquipmentList;
    UnknownThings<HeroEquipmentModelData> _unknownThings;
};
}  // namespace Brisel::ViewModel

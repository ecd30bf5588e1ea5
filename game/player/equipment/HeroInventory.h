// The player's heroes and permanent equipment. Each change is saved at once.
#pragma once
#include <string>
#include <vector>
#include "game/player/equipment/UnknownItems.h"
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
    const MasterData::HeroTable& GetEquippedHeroTableData() const;  // throws if none is equipped
    void SaveHeroData();
    void LoadHeroDataFromServer(const std::string& jsonData);

    // ---- permanent equipment
    const std::vector<HeroEquipmentModelData>& HeroEquipmentList() const { return _heroEquipmentList; }
    const HeroEquipmentModelData* GetHeroEquipmentEquippedModelData(
        MasterData::EquipmentType equipmentType) const;
    const MasterData::HeroEquipmentTable* GetHeroEquipmentEquippedTableData(
        MasterData::EquipmentType type) const;
    bool IsHeroEquipped(const std::string& uID) const;
    void SetEquipHeroEquipmentModelData(MasterData::EquipmentType equipmentType, const std::string& uID);
    void SetUnEquipHeroEquipmentModelData(MasterData::EquipmentType equipmentType);
    // Does not unequip the current item of that type: with isEquip, the caller must do that.
    const HeroEquipmentModelData& AddHeroEquipmentModelData(int equipmentIndex, bool isEquip = false);
    void RemoveHeroEquipmentModelData(std::string uID);  // by value: it may be the id in the removed record
    // Returns whether the inventory has a better weapon than the equipped one.
    bool CheckExistUpgradeWeaponMoreThanEquipped() const;
    void SaveHeroEquipmentData(bool isProgress = true);
    void LoadHeroEquipmentDataFromServer(const std::string& jsonData);

    // ---- unused in Brisel
    std::vector<const HeroEquipmentModelData*> GetHeroEquipmentEquippedModelDataList() const;
    void ClearAllHeroEquipment();

protected:
    void InitializeHeroes();
    unsigned _heroVersion = 0;  // incremented by each save and load

private:
    std::vector<HeroModelData> _heroList;
    std::vector<HeroEquipmentModelData> _heroEquipmentList;
    UnknownItems<HeroEquipmentModelData> _unknownItems;
};
}  // namespace Brisel::ViewModel

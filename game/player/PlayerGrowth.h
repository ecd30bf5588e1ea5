// Permanent upgrades of single stats: their levels, what a level gives, and what the next ones cost. A
// changed level is not saved here: PlayerViewModel::BuyGrowth takes the price and saves it.
#pragma once
#include <string>
#include <vector>
#include "game/player/records/PlayerGrowthElement.h"
#include "game/tables/Forward.h"

namespace Brisel::ViewModel {
class PlayerGrowth {
public:
    using GrowthValueTables = std::vector<const MasterData::PlayerGrowthValueTable*>;

    const std::vector<System::PlayerGrowthElement>& GrowthValues() const { return _growthValues; }
    void SaveGrowthData() const;
    void LoadGrowthDataFromServer(const std::string& jsonData);

    // Adds an entry with level 1 if the stat has none.
    int GetPlayerGrowthLevel(MasterData::AbilityType abilityType);
    void SetPlayerGrowthLevel(MasterData::AbilityType abilityType, int level);
    void AddPlayerGrowthLevel(MasterData::AbilityType abilityType, int addLevel);
    int GetPlayerGrowthValue(MasterData::AbilityType abilityType) const;
    // Returns the sum of what all levels up to this one add.
    static int GetGrowthValue(const GrowthValueTables& growthValueTableList, int level);

    static int GetGrowthCostForNext(const MasterData::PlayerGrowthTable& growthTable,
                                    const GrowthValueTables& growthValueTableList, int nowLevel,
                                    int addLevel);
    // Returns the highest level that can be bought now: three for each floor reached, limited by the table.
    static int GetMaxLevel(const GrowthValueTables& growthValueTableList, int reachedMaxStage);

    unsigned GrowthVersion() const { return _version; }  // incremented by each change

    // ---- unused in Brisel
    // Returns the total cost of all levels up to nowLevel, limited to the largest int.
    static int GetGrowthCostForNextLevel(const MasterData::PlayerGrowthTable& growthTable,
                                         const GrowthValueTables& growthValueTableList, int nowLevel);

protected:
    void InitializeGrowth();

private:
    const System::PlayerGrowthElement* Find(MasterData::AbilityType abilityType) const;
    System::PlayerGrowthElement* FindToChange(MasterData::AbilityType abilityType);

    std::vector<System::PlayerGrowthElement> _growthValues;
    unsigned _version = 0;
};
}  // namespace Brisel::ViewModel

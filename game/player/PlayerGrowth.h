// Permanent upgrades of single abilities: their levels, what a level gives, and what the next ones cost.
// A changed level is not saved here: PlayerViewModel::BuyGrowth takes the price and saves it.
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

    // An ability without an entry gets one, level 1.
    int GetPlayerGrowthLevel(MasterData::AbilityType abilityType);
    void SetPlayerGrowthLevel(MasterData::AbilityType abilityType, int level);
    void AddPlayerGrowthLevel(MasterData::AbilityType abilityType, int addLevel);
    int GetPlayerGrowthValue(MasterData::AbilityType abilityType) const;
    // What all levels up to that one bring together.
    static int GetGrowthValue(const GrowthValueTables& growthValueTableList, int level);

    // What all levels up to nowLevel cost together. Never above what an int holds.
    static int GetGrowthCostForNextLevel(const MasterData::PlayerGrowthTable& growthTable,
                                         const GrowthValueTables& growthValueTableList, int nowLevel);
    static int GetGrowthCostForNext(const MasterData::PlayerGrowthTable& growthTable,
                                    const GrowthValueTables& growthValueTableList, int nowLevel,
                                    int addLevel);
    // The level up to which an ability can be raised: three for each floor reached, never beyond the table.
    static int GetMaxLevel(const GrowthValueTables& growthValueTableList, int reachedMaxStage);

    unsigned GrowthVersion() const { return _version; }  // counts the changes

protected:
    void InitializeGrowth();

private:
    const System::PlayerGrowthElement* Find(MasterData::AbilityType abilityType) const;
    System::PlayerGrowthElement* Change(MasterData::AbilityType abilityType);

    std::vector<System::PlayerGrowthElement> _growthValues;
    unsigned _version = 0;
};
}  // namespace Brisel::ViewModel

#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A floor of the tower. Row 0 is the base camp, the last row the highest floor.
struct StageTable : BaseTable<StageTable> {
    int Index = 0;
    int StageNumber = 0;  // saved
    int PlayTime = 0;     // seconds
    MasterData::StageClearCondition StageClearCondition = MasterData::StageClearCondition::TimeOver;
    int IdleModeMonsterGroupIndex = 0;
    int MonsterGroupIndex = 0;
    int BossAmount = 0;  // also the number of boss boxes
    // Price of new offers in the workshop, and the increase for each further purchase in percent of it.
    int ResetCostItem = 0;
    float ResetCostItemRate = 0;
    int ResetCostCoin = 0;
    float ResetCostCoinRate = 0;
    float StageEquipmentCostUpRate = 0;
    float MonsterHpUpRate = 0;
    float MonsterBodyAtkUpRate = 0;
    float MonsterWeaponAtkUpRate = 0;
    float BossMonsterHpUpRate = 0;
    float BossMonsterBodyAtkUpRate = 0;
    float BossMonsterWeaponAtkUpRate = 0;
    std::string BgTileAniName;
    std::string IdleModeOutlineBgColor;  // this and all colours: hexadecimal digits without "#"
    int BossBoxIndex = 0;
    int BgType = 0;  // 1 is the first background
    std::string BgColor;
    std::string AniName;
    std::vector<std::string> MonsterEyeColor;   // not visible: figures keep their own eye colour
    std::vector<std::string> MonsterBodyColor;  // of monsters, of bosses
    std::vector<float> MapSize;
};
BOOST_DESCRIBE_STRUCT(StageTable, (),
                      (Index, StageNumber, PlayTime, StageClearCondition, IdleModeMonsterGroupIndex,
                       MonsterGroupIndex, BossAmount, ResetCostItem, ResetCostItemRate, ResetCostCoin,
                       ResetCostCoinRate, StageEquipmentCostUpRate, MonsterHpUpRate, MonsterBodyAtkUpRate,
                       MonsterWeaponAtkUpRate, BossMonsterHpUpRate, BossMonsterBodyAtkUpRate,
                       BossMonsterWeaponAtkUpRate, BgTileAniName, IdleModeOutlineBgColor, BossBoxIndex,
                       BgType, BgColor, AniName, MonsterEyeColor, MonsterBodyColor, MapSize))
}  // namespace MasterData

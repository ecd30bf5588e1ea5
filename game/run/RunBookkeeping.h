// The small tallies of a stage and of the stage shop: rewards being granted, boss boxes, the steps by which
// boss mode grows harder, and the grade and price of offers.
#pragma once
#include <string>
#include <vector>
#include "engine/core/Application.h"
#include "game/tables/Enums.h"

namespace Brisel::Helper {
struct RunBookkeeping {
    static void ClearDicCurrencyItemList();
    static void AddDicCurrencyItemList(MasterData::CurrencyType type, int amount);

    static void SetDropItemBossBoxAmount(int amount);
    static int AddDropItemBossBoxAmount();  // the new count
    static void ResetDropItemBossBoxData();
    static void AddBossBoxItem(MasterData::CurrencyType currencyType, int amount);
    static int GetBosBoxItemAmount(MasterData::CurrencyType currencyType);

    static void ResetBossModeMonsterAtkUpCount();
    static void AddBossModeMonsterAtkUpCount();

    // 1 to 5; now and then 0: draw again.
    static int GetAppearEquipmentGrade(int stage);
    static int GetEquipmentCost(int stage, int originCost);

    template <class T>
    static void ShuffleList(std::vector<T>& list) {
        Engine::Random& random = Engine::App().random;
        const int count = static_cast<int>(list.size());
        for (int i = 0; i < count; ++i) {
            const auto a = static_cast<std::size_t>(random.Range(0, count));
            const auto b = static_cast<std::size_t>(random.Range(0, count));
            std::swap(list[a], list[b]);
        }
    }
};
}  // namespace Brisel::Helper

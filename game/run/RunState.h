// State of the running game that is never saved: the mode of play, purchases, and the counters of the current
// fight. Fields keep their values when the scene changes. State of the hero is in HeroFlags, and views to
// show later are in PendingViews.
#pragma once
#include <array>
#include <functional>
#include <string>
#include <vector>
#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "engine/core/Application.h"
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"
#include "packages/zantor/session/LoginProvider.h"

namespace Brisel::Helper {
// Counters of the current floor, or of idle play since it started. Reset together.
struct RunCounters {
    int monsterNormalKillAmount = 0, monsterBossKillAmount = 0;
    int getGPointAmount = 0, getCoinAmount = 0, getGoldAmount = 0;
    int harvest = 0;  // harvest bonus added so far
};

struct RunState {
    static RunState& Get() { return Engine::App().Get<RunState>(); }

    // A new player chooses between these two weapons.
    static constexpr std::array<int, 2> DefaultWeaponEquipmentIndex = {1101022, 1102010};
    // Numbers of levels that can be bought at once.
    static constexpr std::array<int, 3> PLAYER_GROWTH_MULTIPLE_VALUES = {1, 10, 100};

    MasterData::GameMode gameMode = MasterData::GameMode::None;
    bool IsRestart = false;           // a soft restart is in progress
    bool isDevServer = false;         // the backend in use is a development one
    int loadCount = 0;                // number of loads of the save that have ended; see SaveCheck
    std::string loadedPlayer;         // id of the player whose save is in use; empty until it has been loaded
    bool isSessionTakenOver = false;  // another device has taken over; the game pauses until the next sign-in
    // Login provider of the signed-in player. A guest's progress is lost with the device.
    ZantorSDK::LoginProvider connectedAccountType = ZantorSDK::LoginProvider::Guest;
    bool isQuietVolume = false;  // a menu covers the field: battle effects are muted

    // ---- permanent purchases, for all screens
    bool isNoAds = false;
    bool isOpenAttendancePassPremium = false;

    RunCounters counters;
    bool cheatIsHeroNodie = false;  // developer panel: the hero cannot be defeated

    // ---- boss fights after the time limit: number of steps by which monsters have become stronger
    int bossModeMonsterAtkUpCount = 0;
    void ResetBossModeMonsterAtkUpCount();
    void AddBossModeMonsterAtkUpCount();

    // ---- rewards to grant next
    Engine::OrderedMap<MasterData::CurrencyType, int> dicCurrencyItemList;
    void ClearDicCurrencyItemList() { dicCurrencyItemList.Clear(); }
    void AddDicCurrencyItemList(MasterData::CurrencyType type, int amount) {
        dicCurrencyItemList[type] += amount;
    }

    // ---- boss boxes of this floor and their content
    const MasterData::BossBoxTable* bossBoxTable = nullptr;
    int DropItemBossBoxAmount = 0;
    Engine::OrderedMap<MasterData::CurrencyType, int> BossBoxItemList;
    std::vector<const MasterData::StageRelicTable*> BossBoxRelicList;  // one for each boss
    int BossBoxRelicStage = 0;  // the floor that sets their grades and prices
    void SetDropItemBossBoxAmount(int amount) { DropItemBossBoxAmount = amount; }
    int AddDropItemBossBoxAmount() { return ++DropItemBossBoxAmount; }  // returns the new number
    void AddBossBoxItem(MasterData::CurrencyType type, int amount) { BossBoxItemList[type] += amount; }
    int GetBosBoxItemAmount(MasterData::CurrencyType type) const;
    void ResetDropItemBossBoxData();

    std::vector<Engine::Color> gradeColors;  // by grade

    void ResetGameResultInfo() { counters = {}; }
};
}  // namespace Brisel::Helper

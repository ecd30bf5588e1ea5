// What the running game remembers across its screens and never saves: the mode of play, what has been bought, and
// the counters of the current run. Each field begins as written here and survives scene changes. What concerns the
// hero alone stands in HeroFlags, what is to be shown next in ShownNext.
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
// What one run has brought so far. All of it begins anew at once.
struct RunCounters {
    int monsterNormalKillAmount = 0, monsterBossKillAmount = 0;
    int getGPointAmount = 0, getCoinAmount = 0, getGoldAmount = 0;
    int harvest = 0;  // that came on top
};

struct RunState {
    static RunState& Get() { return Engine::App().Get<RunState>(); }

    // A new player chooses between these two weapons.
    static constexpr std::array<int, 2> DefaultWeaponEquipmentIndex = {1101022, 1102010};
    // By how many levels at once an ability can be raised.
    static constexpr std::array<int, 3> PLAYER_GROWTH_MULTIPLE_VALUES = {1, 10, 100};

    MasterData::GameMode gameMode = MasterData::GameMode::None;
    bool IsRestart = false;     // the title is entered by a soft restart
    bool isDevServer = false;   // the backend in use is a development one
    int accountsLeft = 0;       // by players who were signed in here; PlayerCheck compares both
    int loads = 0;              // of a save; each begins when a player leaves or signs in
    bool hasLostPlace = false;  // to another device of his: the game rests until he signs in anew
    // Who vouches for the signed-in player: a guest's progress is lost with his device.
    ZantorSDK::LoginProvider connectedAccountType = ZantorSDK::LoginProvider::Guest;
    bool isQuietVolume = false;  // a menu covers the field: battle effects are muted

    // ---- purchases that other screens must know
    bool isNoAds = false;
    bool isOpenAttendancePassPremium = false;

    RunCounters counters;
    bool cheatIsHeroNodie = false;  // of the developer's panel

    // ---- a boss who has outlasted the clock: steps by which everything hits harder
    int bossModeMonsterAtkUpCount = 0;
    void ResetBossModeMonsterAtkUpCount();
    void AddBossModeMonsterAtkUpCount();

    // ---- rewards that are being granted
    Engine::OrderedMap<MasterData::CurrencyType, int> dicCurrencyItemList;
    void ClearDicCurrencyItemList() { dicCurrencyItemList.Clear(); }
    void AddDicCurrencyItemList(MasterData::CurrencyType type, int amount) {
        dicCurrencyItemList[type] += amount;
    }

    // ---- boss boxes of this floor, and all that is in them
    const MasterData::BossBoxTable* bossBoxTable = nullptr;
    int DropItemBossBoxAmount = 0;
    Engine::OrderedMap<MasterData::CurrencyType, int> BossBoxItemList;
    std::vector<const MasterData::StageRelicTable*> BossBoxRelicList;  // one for each boss
    int BossBoxRelicStage = 0;  // the floor that sets their grades and prices
    void SetDropItemBossBoxAmount(int amount) { DropItemBossBoxAmount = amount; }
    int AddDropItemBossBoxAmount() { return ++DropItemBossBoxAmount; }  // one has been caught; the new count
    void AddBossBoxItem(MasterData::CurrencyType type, int amount) { BossBoxItemList[type] += amount; }
    int GetBosBoxItemAmount(MasterData::CurrencyType type) const;
    void ResetDropItemBossBoxData();

    std::vector<Engine::Color> gradeColors;  // by grade

    void ResetGameResultInfo() { counters = {}; }
};
}  // namespace Brisel::Helper

/*
 * Times the spawn attempts for one row of a monster group. UpdateTime runs the timer and calls
 * CreateMonster, which rolls the chance, spawns on success and then either sets the time of the
 * next attempt or stops for good.
 */
#include "game/battle/monsters/waves/MonsterCreateController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/tables/stage/MonsterGroupTable.h"
#include "packages/utility/Util.h"

namespace Brisel {
using VelmorGames::Utility::Util;

namespace {
constexpr float FIRST_ATTEMPT_DELAY = 1;  // seconds, added to FirstCreateTime
}

// Keeps a reference to the row, which must therefore outlive this object. The timer runs from the
// start: a FirstCreateTime of 3 puts the first attempt at 4 seconds.
MonsterCreateController::MonsterCreateController(MonsterManager& monsterManager,
                                                 const MasterData::MonsterGroupTable& row)
    : _monsterManager(monsterManager),
      _monsterGroupTable(row),
      _nextCreateTime(row.FirstCreateTime + FIRST_ATTEMPT_DELAY),
      _createRate(row.CreateRate) {}

void MonsterCreateController::UpdateTime() {
    if (_isFlowTime && _flowTime.Step(_nextCreateTime)) CreateMonster();
}

void MonsterCreateController::CreateMonster() {
    const auto& row = _monsterGroupTable;
    // With a CreateRate of 30, the attempts have a chance of 30, 60 and 90 percent until one
    // succeeds; then it is 30 again.
    if (Util::RandomPercentage(_createRate)) {
        _createRate = row.CreateRate;
        // The + 1 makes MaxAmount itself a possible result.
        const int amount = Util::RandomRange(row.MinAmount, row.MaxAmount + 1);
        _monsterManager.CreateWaveMonsterShowMarks(row.MonsterIndex, amount, row.CreateDistance);
    } else {
        _createRate += row.CreateRate;
    }
    // A MaxRepeatTime of 0 means a single attempt, even if that one failed.
    _isFlowTime = row.MaxRepeatTime != 0;
    if (!_isFlowTime) return;
    _flowTime.Restart();
    _nextCreateTime = Util::RandomRange(row.MinRepeatTime, row.MaxRepeatTime);
}
}  // namespace Brisel

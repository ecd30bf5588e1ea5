// Simulates a floor without the battle: monsters arrive by the rules of their groups and attack the hero, and
// every weapon attacks the nearest ones. There is no field and no steering; constants approximate both.
#pragma once
#include "engine/core/Random.h"
#include "tools/balance-report/Build.h"

namespace Balance {
struct Outcome {
    bool won = false;
    int kills = 0;
    float lifeLeft = 0;  // percent
    float seconds = 0;
    int mostAlive = 0;
};
Outcome Fight(const Build& build, const StageTable& stage, Engine::Random& random);

// Averages per minute of idle play on a floor. The hero collects drops only while no monster is alive; a
// defeat removes the remaining ones.
struct IdleResult {
    float collected = 0;  // collected drops
    float defeats = 0;
};
IdleResult SimulateIdlePlay(const Build& build, const StageTable& stage, Engine::Random& random);
}  // namespace Balance

// A floor played with numbers alone: monsters arrive by the rules of their groups, walk up and hurt, and
// every weapon strikes those that have come nearest. There is no field and nobody steers, so a few guesses
// stand for the player.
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

// Idle play on a floor, a minute of it on average. He gathers only while nobody is there, and what lies about when he
// falls is gone.
struct Rest {
    float gathered = 0;  // things that monsters have dropped
    float falls = 0;
};
Rest RestOn(const Build& build, const StageTable& stage, Engine::Random& random);
}  // namespace Balance

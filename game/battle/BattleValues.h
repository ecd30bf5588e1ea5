// What can be read off the fight at any moment. Gauges follow these values by themselves; only the battle
// changes them.
#pragma once
#include "engine/core/Reactive.h"

namespace Brisel {
struct BattleValues {
    Engine::ReactiveValue<float> heroHp{0};
    Engine::ReactiveValue<int> fever{0};  // how far he is wound up, of Constants::MAX_FEVER_AMOUNT
    Engine::ReactiveValue<bool> isFever{false};
    Engine::ReactiveValue<float> feverTime{0};  // seconds that the present one has lasted
};
}  // namespace Brisel

// Observable values of the battle. The screen's gauges subscribe to them; only the battle changes them.
#pragma once
#include "engine/core/Reactive.h"

namespace Brisel {
struct BattleValues {
    Engine::ReactiveValue<float> heroHp{0};
    Engine::ReactiveValue<int> fever{0};  // 0 to Constants::MAX_FEVER_AMOUNT
    Engine::ReactiveValue<bool> isFever{false};
    Engine::ReactiveValue<float> feverTime{0};  // seconds since the fever began
};
}  // namespace Brisel

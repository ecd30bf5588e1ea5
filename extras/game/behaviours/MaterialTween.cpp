#include "extras/game/behaviours/MaterialTween.h"
#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"

namespace Brisel::Behaviours {
ENGINE_COMPONENT(MaterialTween)

void MaterialTween::OnStart() {
    for (auto set = tweens.rbegin(); set != tweens.rend(); ++set) LoopTween(*set);
}

void MaterialTween::LoopTween(const TweenSet& set) {
    auto& renderer = Owner().Need<Engine::Renderer>();
    Engine::EffectOverrides overrides;
    renderer.GetOverrides(overrides);
    overrides.SetFloat(set.attribute, set.startVal);
    renderer.SetOverrides(overrides);
    Engine::Tween(*this)
        .Effect(set.attribute, set.endVal, set.duration)
        .Delay(set.delay)
        .Loops(set.numOfLoops, set.loopT);
}
}  // namespace Brisel::Behaviours

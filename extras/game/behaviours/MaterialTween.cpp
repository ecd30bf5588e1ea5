/*
 * Starts one looping tween per entry of the list, each writing a single effect field of the
 * renderer on this object.
 */
#include "extras/game/behaviours/MaterialTween.h"
#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"

namespace Brisel::Behaviours {
using namespace Engine;
ENGINE_COMPONENT(MaterialTween)

static float Effects::*FieldOf(std::string_view attribute) {
    if (attribute == "_HitEffectBlend") return &Effects::hitEffectBlend;
    if (attribute == "_FadeAmount") return &Effects::dissolveAmount;
    if (attribute == "_OutlineAlpha") return &Effects::outlineAlpha;
    if (attribute == "_OutlineWidth") return &Effects::outlineWidth;
    if (attribute == "_FillPhase") return &Effects::fillPhase;
    throw std::logic_error("no effect " + std::string(attribute));
}

void MaterialTween::OnStart() {
    // Runs from the last entry to the first. If two entries name the same attribute, the start
    // value of the earlier one is thus written last.
    for (auto set = tweens.rbegin(); set != tweens.rend(); ++set) LoopTween(*set);
}

void MaterialTween::LoopTween(const TweenSet& set) {
    // The name is resolved once, before anything is shown, so an unknown one throws here and the
    // entries before it in the list are not started.
    const auto show = [&renderer = Owner().Need<Renderer>(), field = FieldOf(set.attribute)](float value) {
        renderer.ChangeEffects().*field = value;
    };
    // Shows the start value during the delay too.
    show(set.startVal);
    TweenNumber(*this, set.startVal, set.endVal, set.duration, show)
        .Delay(set.delay)
        .Loops(set.numOfLoops, set.loopT);
}
}  // namespace Brisel::Behaviours

/*
 * Applies one playback command to all tween animations on the object that owns the given one,
 * itself included. Each public function passes a small lambda to ForSet, which walks the owner's
 * components in order, so the argument mainly serves to find the object.
 */
#include "packages/utility/TweenExt.h"

namespace VelmorGames {
using Engine::TweenAnimation;
using Engine::Tweening;

template <class F>
static void ForSet(TweenAnimation& animation, const F& call) {
    const auto& components = animation.Owner().Components();
    for (std::size_t i = 0; i < components.size(); ++i)  // by index: a callback may add one
        if (auto* each = dynamic_cast<TweenAnimation*>(components[i].get())) call(*each);
}

void TweenExt::DOPlayAll(TweenAnimation& animation) {
    ForSet(animation, [](TweenAnimation& each) { each.Play(); });
}
void TweenExt::DORewindAll(TweenAnimation& animation) {
    ForSet(animation, [](TweenAnimation& each) { each.Rewind(); });
}
void TweenExt::DOSmoothRewindAll(TweenAnimation& animation) {
    ForSet(animation, [](TweenAnimation& each) { each.SmoothRewind(); });
}
void TweenExt::DOPlayForwardsAll(TweenAnimation& animation) {
    ForSet(animation, [](TweenAnimation& each) { each.PlayForwards(); });
}
void TweenExt::DOPlayBackwardsAll(TweenAnimation& animation) {
    ForSet(animation, [](TweenAnimation& each) { each.PlayBackwards(); });
}

Tweening TweenExt::DORestartAll(TweenAnimation& animation, bool includeDelay, bool firstReturn) {
    Tweening result;
    bool isFirst = true;
    ForSet(animation, [&](TweenAnimation& each) {
        const Tweening restarted = each.Restart(includeDelay);
        // With firstReturn only the first tween is kept; otherwise each call overwrites it and the
        // last remains. All animations restart either way.
        if (isFirst || !firstReturn) result = restarted;
        isFirst = false;
    });
    return result;
}

void TweenExt::DORestartAllByIdEx(TweenAnimation& animation, const std::string& id) {
    ForSet(animation, [&](TweenAnimation& each) {
        // Several animations may share an id, and all of them restart. An id that none bears does
        // nothing.
        if (each.id == id) each.Restart();
    });
}
}  // namespace VelmorGames

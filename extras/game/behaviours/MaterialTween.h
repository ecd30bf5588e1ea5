// Animates effect parameters of its renderer, such as "_FadeAmount" or "_OutlineAlpha".
#pragma once
#include "engine/animation/Tween.h"

namespace Brisel::Behaviours {
struct TweenSet {
    float delay = 0, duration = 1;  // seconds
    float startVal = 0, endVal = 1;
    std::string attribute;
    Engine::LoopKind loopT = Engine::LoopKind::Restart;
    int numOfLoops = -1;  // -1: endless
    BOOST_DESCRIBE_CLASS(TweenSet, (), (delay, duration, startVal, endVal, attribute, loopT, numOfLoops), (),
                         ())
};

class MaterialTween : public Engine::Component {
public:
    void OnStart() override;

private:
    void LoopTween(const TweenSet& set);

    std::vector<TweenSet> tweens;

    BOOST_DESCRIBE_CLASS(MaterialTween, (Engine::Component), (), (), (tweens))
};
}  // namespace Brisel::Behaviours

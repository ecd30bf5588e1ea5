// A clockwork monster that dances round the dial. Three strikes and it runs down: it topples, dissolves and
// spills its cogs. A little later somebody has wound it up again.
#pragma once
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/core/Reactive.h"
#include "engine/render/Particles.h"
#include "engine/render/WorldText.h"

namespace Showcase {
class Reveller : public Engine::Component {
public:
    Engine::Event<> onRunDown;

    void Strike(Engine::Vector2 from);
    bool IsUp() const { return _life > 0; }
    void Dress(Engine::Color body, Engine::Color eyes);  // in the colours of a floor

    void OnCreate() override;
    void OnStep() override;

private:
    Engine::Task<> RunDown();
    void ShowNumber(int damage);
    void Stand();

    Engine::Ref<Engine::Figure> figure;
    Engine::Ref<Engine::Particles> sparks, cogs;
    Engine::Ref<Engine::WorldText> number;
    float angle = 0;                   // where on the ring it begins, in degrees
    Engine::Vector2 ring{4.1f, 3.3f};  // half its width and height
    int _life = 3;
    Engine::Vector2 _recoil;  // how far it was pushed off the ring

    BOOST_DESCRIBE_CLASS(Reveller, (Engine::Component), (), (), (figure, sparks, cogs, number, angle, ring))
};
}  // namespace Showcase

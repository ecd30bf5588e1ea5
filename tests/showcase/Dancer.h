// A clockwork monster that dances around the dial. After three hits it runs down: it falls over, dissolves
// and drops cogwheels. It returns a little later.
#pragma once
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/core/Reactive.h"
#include "engine/render/Particles.h"
#include "engine/render/WorldText.h"

namespace Showcase {
class Dancer : public Engine::Component {
public:
    Engine::Event<> onRunDown;

    void Hit(Engine::Vector2 from);
    bool IsUp() const { return _life > 0; }
    void Dress(Engine::Color body, Engine::Color eyes);  // colours of the floor

    void OnCreate() override;
    void OnStep() override;

private:
    Engine::Task<> RunDown();
    void ShowNumber(int damage);
    void Stand();

    Engine::Ref<Engine::Figure> figure;
    Engine::Ref<Engine::Particles> sparks, cogs;
    Engine::Ref<Engine::WorldText> number;
    float angle = 0;                   // initial position on the ring, in degrees
    Engine::Vector2 ring{4.1f, 3.3f};  // half the width and height
    int _life = 3;
    Engine::Vector2 _recoil;  // offset from the ring after a hit

    BOOST_DESCRIBE_CLASS(Dancer, (Engine::Component), (), (), (figure, sparks, cogs, number, angle, ring))
};
}  // namespace Showcase

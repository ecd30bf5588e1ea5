// The hero of the showcase. By itself, it walks to the nearest dancer and attacks with its spring glove.
// Buttons make it dash through the crowd or turn its key.
#pragma once
#include "engine/render/AfterImage.h"
#include "tests/showcase/Dancer.h"

namespace Showcase {
class Brisel : public Engine::Component {
public:
    void Dash();     // to the far side of the ring; hits all dancers on the way
    void TurnKey();  // doubles its speed for a few seconds
    void Say(const std::string& term);
    bool IsWound() const { return _isWound; }

    void OnCreate() override;
    void OnStep() override;

private:
    Engine::Task<> DashTo(Dancer& target);
    Engine::Task<> StartFever();
    Engine::Task<> Punch(Engine::Ref<Dancer> target);
    std::vector<Dancer*> Dancers() const;
    Engine::Vector2 WayTo(const Dancer& dancer) const;
    void Face(Engine::Vector2 way);
    void Play(const std::string& state);

    Engine::Ref<Engine::SceneObject> dancers;
    Engine::Ref<Engine::Figure> figure;
    Engine::Ref<Engine::Animator> glove;
    Engine::Ref<Engine::AfterImage> trail;
    Engine::Ref<Engine::Particles> steam;
    Engine::Ref<Engine::WorldText> speech;
    bool _isBusy = false, _isDashing = false, _isWound = false;

    BOOST_DESCRIBE_CLASS(Brisel, (Engine::Component), (), (), (dancers, figure, glove, trail, steam, speech))
};
}  // namespace Showcase

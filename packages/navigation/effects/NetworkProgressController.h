// What the player sees while the game waits for the network: a dim background at once, and a spinner after
// two seconds, so that a quick answer only dims the screen. It does not count: the first Stop ends it.
#pragma once
#include "engine/animation/Tween.h"

namespace VelmorGames::Navigation {
class NetworkProgressController : public Engine::Component {
public:
    void OnCreate() override;
    void Play(bool lazy = true);  // not lazy: with the spinner at once
    void Stop();

private:
    Engine::Task<> RevealAsync(bool lazy, Engine::CancellationToken ct);
    void EndReveal();

    Engine::Ref<Engine::SceneObject> backgroundObject, iconObject;
    bool enableRotate = true, enablePunchScale = false;  // the spinner's loops
    std::optional<Engine::CancellationSource> _cts;
    std::vector<Engine::Tweening> _loops;

    BOOST_DESCRIBE_CLASS(NetworkProgressController, (Engine::Component), (), (),
                         (backgroundObject, iconObject, enableRotate, enablePunchScale))
};
}  // namespace VelmorGames::Navigation

// Shown while the game waits for the network: dims the screen at once and adds a spinner after two seconds.
// Calls are not counted: the first Stop hides it.
#pragma once
#include "engine/animation/Tween.h"

namespace VelmorGames::Navigation {
class NetworkProgressController : public Engine::Component {
public:
    void OnCreate() override;
    void Play(bool lazy = true);  // lazy: delays the spinner
    void Stop();

private:
    Engine::Task<> RevealAsync(bool lazy, Engine::CancellationToken ct);
    void EndReveal();

    Engine::Ref<Engine::SceneObject> backgroundObject, iconObject;
    bool enableRotate = true, enablePunchScale = false;  // animations of the spinner
    std::optional<Engine::CancellationSource> _cts;
    std::vector<Engine::Tweening> _loops;

    BOOST_DESCRIBE_CLASS(NetworkProgressController, (Engine::Component), (), (),
                         (backgroundObject, iconObject, enableRotate, enablePunchScale))
};
}  // namespace VelmorGames::Navigation

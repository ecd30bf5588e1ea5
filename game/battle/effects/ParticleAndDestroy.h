// A particle effect that plays once. When its particles are gone, it runs the given action or else returns to
// its pool. Without isAutoDestroy it stays until Destroy is called.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
class InGameManager;

class ParticleAndDestroy : public Engine::Component {
public:
    void Play(InGameManager& inGameManager, bool isAutoDestroy = true);
    void Destroy();

    void OnFrame() override;
    void OnReturnToPool() override;

    // ---- unused in Brisel
    void PlayAndAction(InGameManager& inGameManager, std::function<void()> action, bool isAutoDestroy);

private:
    Engine::Ref<InGameManager> _inGameManager;
    Engine::Ref<Engine::Particles> _particleSystem;
    bool _isPlay = false;
    std::function<void()> didAction;

    BOOST_DESCRIBE_CLASS(ParticleAndDestroy, (Engine::Component), (), (), ())
};
}  // namespace Brisel

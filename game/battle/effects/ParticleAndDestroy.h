// An effect that plays once. When its particles are gone it goes back to its pool, or does what it was told
// to do instead. One that is not to end by itself stays until Destroy.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
class InGameManager;

class ParticleAndDestroy : public Engine::Component {
public:
    void Play(InGameManager& inGameManager, bool isAutoDestroy);
    void PlayAndAction(InGameManager& inGameManager, std::function<void()> action, bool isAutoDestroy);
    void Destroy();

    void OnFrame() override;
    void OnPark() override;

    std::function<void()> didAction;

private:
    Engine::Ref<InGameManager> _inGameManager;
    Engine::Ref<Engine::Particles> _particleSystem;
    bool _isPlay = false;

    BOOST_DESCRIBE_CLASS(ParticleAndDestroy, (Engine::Component), (), (), ())
};
}  // namespace Brisel

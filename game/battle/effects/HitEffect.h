// The particles of a hit. Returns to its pool when the last one is gone.
#pragma once
#include "engine/core/Component.h"

namespace Engine {
class Particles;
}

namespace Brisel {
class InGameManager;

class HitEffect : public Engine::Component {
public:
    void Play(InGameManager& inGameManager);
    void OnFrame() override;

private:
    Engine::Ref<InGameManager> _inGameManager;
    Engine::Ref<Engine::Particles> _particleSystem;
    bool _isPlay = false;

    BOOST_DESCRIBE_CLASS(HitEffect, (Engine::Component), (), (), ())
};
}  // namespace Brisel

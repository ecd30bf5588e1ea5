/*
 * Starts a particle effect and watches it each frame; _isPlay decides whether its end has any
 * consequence.
 */
#include "game/battle/effects/ParticleAndDestroy.h"
#include "engine/render/Particles.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"

namespace Brisel {
ENGINE_COMPONENT(ParticleAndDestroy)

void ParticleAndDestroy::Play(InGameManager& inGameManager, bool isAutoDestroy) {
    _inGameManager = &inGameManager;
    if (!_particleSystem) _particleSystem = Owner().GetBelow<Engine::Particles>();
    if (!_particleSystem->IsPlaying()) _particleSystem->Play();
    // If false, OnFrame ignores the end of the particles, and an action given to PlayAndAction
    // does not run.
    _isPlay = isAutoDestroy;
}

void ParticleAndDestroy::PlayAndAction(InGameManager& inGameManager, std::function<void()> action,
                                       bool isAutoDestroy) {
    didAction = std::move(action);
    Play(inGameManager, isAutoDestroy);
}

void ParticleAndDestroy::Destroy() {
    if (_inGameManager) _inGameManager->Despawn(&Owner());
}

void ParticleAndDestroy::OnFrame() {
    if (!_isPlay || _particleSystem->IsPlaying()) return;
    _isPlay = false;
    // Taken out before the call, so it runs once and may set a successor. The action then replaces
    // the despawn.
    if (const auto action = std::exchange(didAction, nullptr))
        action();
    else
        Destroy();
}

void ParticleAndDestroy::OnReturnToPool() {
    _isPlay = false;
    didAction = nullptr;
}
}  // namespace Brisel

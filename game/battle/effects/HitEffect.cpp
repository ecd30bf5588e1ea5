/*
 * Plays the particles below its object and checks them each frame until they have stopped.
 */
#include "game/battle/effects/HitEffect.h"
#include "engine/render/Particles.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"

namespace Brisel {
ENGINE_COMPONENT(HitEffect)

void HitEffect::Play(InGameManager& inGameManager) {
    _inGameManager = &inGameManager;
    if (!_particleSystem) _particleSystem = Owner().GetBelow<Engine::Particles>();
    _particleSystem->Play();
    _isPlay = true;
}

void HitEffect::OnFrame() {
    if (!_isPlay || _particleSystem->IsPlaying()) return;
    // Cleared before the despawn, so that a later frame does not return the object twice.
    _isPlay = false;
    if (_inGameManager) _inGameManager->Despawn(&Owner());
}
}  // namespace Brisel

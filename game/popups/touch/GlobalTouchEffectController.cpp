/*
 * Looks at the input in each frame; for a touch that has just begun it takes an effect from the
 * pool, places it at the touch and has it returned 1.5 seconds later. Touches without a position
 * on particleParents are skipped.
 */
#include "game/popups/touch/GlobalTouchEffectController.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "game/popups/touch/ParticlePoolSystem.h"
#include "packages/utility/input/InputLegacyHelper.h"

namespace Brisel {
using VelmorGames::Utility::InputLegacyHelper;
using VelmorGames::Utility::InputTouch;
ENGINE_COMPONENT(GlobalTouchEffectController)

void GlobalTouchEffectController::OnStart() {
    Engine::App().Get<Engine::Touches>();  // starts tracking touches
    // The template's root must be named TouchParticles, as Spawn looks it up by that name.
    ParticlePoolSystem::Instance().LoadAsync({particles}).Forget();
}

void GlobalTouchEffectController::OnFrame() {
    if (!InputLegacyHelper::IsInput()) return;
    constexpr float SECONDS = 1.5f;
    constexpr std::size_t MAX_TOUCHES = 10;
    std::array<InputTouch, MAX_TOUCHES> touches;
    const int count = InputLegacyHelper::GetTouches(touches);
    for (int i = 0; i < count; ++i) {
        const InputTouch& touch = touches[static_cast<std::size_t>(i)];
        // A touch lasts many frames; without this test a held finger would spawn an effect in each
        // of them.
        if (touch.phase != Engine::TouchPhase::Began) continue;
        const auto position = Engine::ScreenToLocal(*particleParents, touch.position);
        if (!position) continue;
        auto& pool = ParticlePoolSystem::Instance();
        Engine::SceneObject& effect = pool.Spawn(ParticleType::TouchParticles, *particleParents);
        pool.Despawn(effect, SECONDS);
        // Must follow Spawn, which resets the transform.
        effect.transform.SetLocalPosition({position->x, position->y, 0});
    }
}
}  // namespace Brisel

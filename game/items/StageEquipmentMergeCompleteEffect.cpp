/*
 * Switches the effect's object on or off. When it is switched on, a coroutine starts that the
 * caller does not wait for: after a short delay it colours and starts the particles, bounces the
 * icon and plays a sound.
 */
#include "game/items/StageEquipmentMergeCompleteEffect.h"
#include "engine/animation/Tween.h"
#include "engine/render/Particles.h"
#include "engine/templates/ComponentType.h"
#include "game/services/AudioHelper.h"
#include "packages/logging/Log.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(StageEquipmentMergeCompleteEffect)

void StageEquipmentMergeCompleteEffect::SetActive(bool active, int grade) {
    Owner().SetActive(active);
    if (active) Play(grade).Forget();
}

// Waits a moment, until the list has positioned the icon.
Task<> StageEquipmentMergeCompleteEffect::Play(int grade) {
    co_await Delay(0.01);
    Log::Verbose("StageEquipmentMergeCompleteEffect", "SetActive grade: {0}", grade);
    // Grade 2 uses entry 0. Grade 1 gives -1, which wraps to a huge number, fails the check and
    // leaves the colours as they are.
    const auto entry = static_cast<std::size_t>(grade - 2);
    if (entry < mergeGradeColor.size())
        particleImage->color = particleImage->endColor = mergeGradeColor[entry];
    particleImage->Play();
    Tween(*icon).PunchScale({0.6f, 0.6f}, 0.9f, 3, 0.3f).RealTime();
    Helper::AudioHelper::Play(Helper::Fx::gacha_get_01);
}
}  // namespace Brisel

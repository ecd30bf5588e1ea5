/*
 * When the component is created, copies the size and match mode of _androidScaler to the
 * CanvasScaler on the same object, if there is one.
 */
#include "extras/utility/PlatformCanvasScaler.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Utility {
ENGINE_COMPONENT(PlatformCanvasScaler)

void PlatformCanvasScaler::OnCreate() {
    auto* scaler = Owner().Get<Engine::CanvasScaler>();
    if (!scaler) return;
    scaler->referenceSize = {static_cast<float>(_androidScaler.Width),
                             static_cast<float>(_androidScaler.Height)};
    scaler->matchMode = _androidScaler.MatchMode;
}
}  // namespace VelmorGames::Utility

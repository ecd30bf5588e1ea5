/*
 * Sets drawing layers on whole object trees and runs routines that can be stopped. A routine and
 * its handle share one flag, through which either side ends the run.
 */
#include "extras/utility/extension/SceneObjects.h"
#include "engine/base/Errors.h"
#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"
#include "extras/utility/extension/RoutineRunner.h"

namespace VelmorGames::Utility::UtilityExtension {
void ChangeLayers(Engine::SceneObject& go, const std::string& layerName) {
    DrawLayer layer{};
    // The name must match an enumerator: "Weapon" gives 5, counted from Default as 0.
    if (!boost::describe::enum_from_string(layerName.c_str(), layer))
        throw Engine::ArgumentError("no layer '" + layerName + "'");
    ChangeLayersRecursively(go.transform, static_cast<int>(layer));
}

void ChangeLayersRecursively(Engine::Transform& trans, int layer) {
    for (auto* renderer : trans.Owner().GetAllBelow<Engine::Renderer>(Engine::SceneObject::EVEN_INACTIVE))
        renderer->layer = layer;
}

RoutineHandle StartRoutineSafe(Engine::Component& component, RoutineHandle& slot,
                               std::function<bool()> progress) {
    // Ends the routine already in the slot, so that one slot never drives two.
    StopRoutineSafe(slot, component);
    const auto runs = slot = std::make_shared<bool>(true);
    component.Owner().GetOrAdd<RoutineRunner>().StartRoutine([runs, progress = std::move(progress)] {
        // The flag is tested before progress, so a stopped routine does no more work, and cleared
        // afterwards, so holders of the handle see that it has finished.
        if (*runs && !progress()) *runs = false;
        return *runs;
    });
    return runs;
}

void StopRoutineSafe(const RoutineHandle& handle, Engine::Component&) {
    if (handle) *handle = false;
}
}  // namespace VelmorGames::Utility::UtilityExtension

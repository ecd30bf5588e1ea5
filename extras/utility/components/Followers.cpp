/*
 * Updates the position of an object from its target in each frame. FollowTarget converts the
 * target's world position to canvas units, using the canvas found in OnStart; TransformFollower
 * works in world space.
 */
#include "extras/utility/components/Followers.h"
#include "engine/templates/ComponentType.h"
#include "extras/utility/extension/Screens.h"

namespace VelmorGames::Utility {
ENGINE_COMPONENT(FollowTarget)
ENGINE_COMPONENT(TransformFollower)

void FollowTarget::OnStart() { _canvas = UtilityExtension::GetCanvas(GetTransform()); }

void FollowTarget::OnFrame() {
    // Without any one of these, the element stays where it was last placed.
    if (!_canvas || !targetObject || !targetCamera || !GetTransform().IsRect()) return;
    GetTransform().SetAnchoredPosition(
        UtilityExtension::WorldToCanvasPosition(*_canvas, targetObject->transform.Position(), *targetCamera) +
        offset);
}

void TransformFollower::Refresh() {
    if (!Target) return;
    const Engine::Vector3 from = GetTransform().Position(), to = Target->transform.Position();
    GetTransform().SetPosition(Engine::Vector3(PositionAxis.X ? to.x : from.x, PositionAxis.Y ? to.y : from.y,
                                               PositionAxis.Z ? to.z : from.z) +
                               OffsetPosition);
    // Runs after SetPosition, so that the object faces the target from its new place.
    if (LookAt)
        GetTransform().LookAt(to);
    else
        GetTransform().SetRotation(Target->transform.Rotation());
}
}  // namespace VelmorGames::Utility

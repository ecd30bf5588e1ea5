#include "engine/render/Camera.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(Camera)

// Scales of the camera's ancestors affect only its position, not the picture.
View Camera::GetView() const {
    const Vector2 screen = App().device.ScreenSize();
    const Affine eye = Affine::Of(GetTransform().Position(), GetTransform().Rotation(), {1, 1, 1});
    return orthographic ? View::Orthographic(eye, orthographicSize, screen)
                        : View::Perspective(eye, fieldOfView, screen);
}
}  // namespace Engine

/*
 * Finds a camera by tag if none is set, then scales the sprite so that its width or height matches
 * the camera's view.
 */
#include "extras/widgets/pictures/SpriteAspectRatioFitter.h"
#include "engine/core/Application.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(SpriteAspectRatioFitter)
using Engine::Vector2;

void SpriteAspectRatioFitter::OnCreate() {
    if (targetCamera) return;
    for (Engine::SceneObject* root :
         {&Engine::App().scenes.Current().root, &Engine::App().scenes.Persistent()})
        for (Engine::Camera* camera : root->GetAllBelow<Engine::Camera>())
            if (!targetCamera && camera->Owner().Tag() == targetCameraTag) targetCamera = camera;
}

void SpriteAspectRatioFitter::OnStart() {
    if (setupOnStart) UpdateScaler();
}

void SpriteAspectRatioFitter::UpdateScaler() {
    const auto* renderer = Owner().Get<Engine::SpriteRenderer>();
    const Vector2 screen = Engine::App().device.ScreenSize();
    if (!renderer || !renderer->sprite || screen.x <= 0 || screen.y <= 0) return;
    const Vector2 own =
        renderer->size == Vector2() ? renderer->sprite->size / Engine::PIXELS_PER_UNIT : renderer->size;
    const Vector2 seen = own * GetTransform().WorldScale().XY();
    // Both are the orthographic size (half the view height) at which one side just fits. A sprite
    // of 8 x 4 on a 1920 x 1080 screen gives 2.25 and 2: fitting takes 2.25, covering takes 2.
    const float byWidth = seen.x / 2 / (screen.x / screen.y), byHeight = seen.y / 2;
    const float half =
        aspectMode == AspectMode::FitInCamera ? std::max(byWidth, byHeight) : std::min(byWidth, byHeight);
    if (half <= 0) return;
    // The factor is relative to the current scale, so a second call with the same view gives a
    // factor of 1.
    GetTransform().SetLocalScale(GetTransform().LocalScale() * (targetCamera->orthographicSize / half));
}
}  // namespace VelmorGames::Widgets

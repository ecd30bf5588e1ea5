// Colour and opacity of any scene object, whichever component holds them: what tracks and tweens of templates move.
// An object without them reads as white and opaque, and setting does nothing.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
Color ColorOf(const SceneObject& object);
void SetColorOf(SceneObject& object, Color color);
float OpacityOf(const SceneObject& object);  // of the whole subtree if the object has a group, else its own
void SetOpacityOf(SceneObject& object, float opacity);
}  // namespace Engine

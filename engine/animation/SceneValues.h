// The values of any scene object that can be animated by name, whatever component holds them.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
Color* FindColor(SceneObject& object);    // of what is seen there; null if nothing is
float* FindOpacity(SceneObject& object);  // of the whole subtree if the object has a group, else its own
}  // namespace Engine

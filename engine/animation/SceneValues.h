// Colour, opacity and picture of any scene object, whichever component stores them, for tweens and animation
// clips. An object without them reads as white, opaque and without a picture, and setting them does nothing.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/render/Sprite.h"
#include "engine/resources/Resources.h"

namespace Engine {
Color ColorOf(const SceneObject& object);
void SetColorOf(SceneObject& object, Color color);
Asset<Sprite> SpriteOf(const SceneObject& object);
void SetSpriteOf(SceneObject& object, Asset<Sprite> sprite);
float FillOf(const SceneObject& object);  // the visible part of a picture, 0 to 1
void SetFillOf(SceneObject& object, float fill);
float OpacityOf(const SceneObject& object);  // of the whole subtree if the object has a group, else its own
void SetOpacityOf(SceneObject& object, float opacity);
}  // namespace Engine

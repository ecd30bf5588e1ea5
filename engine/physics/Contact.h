// The argument of Component::OnContactEnter, …Stay and …Exit, which are called when a collider of the
// component's object touches another one. At least one of the two is a trigger: solids do not report contacts
// with each other.
#pragma once
#include "engine/physics/Collider.h"

namespace Engine {
struct Contact {
    Collider& own;
    Collider& other;
    SceneObject& object;  // owner of the other collider
};
}  // namespace Engine

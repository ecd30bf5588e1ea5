// What a component is told when a collider of its object touches another one (Component::OnContactEnter,
// …Stay and …Exit). At least one of the two is a trigger: solids that only push each other apart are not
// reported.
#pragma once
#include "engine/physics/Collider.h"

namespace Engine {
struct Contact {
    Collider& own;
    Collider& other;
    SceneObject& object;  // that carries the other collider
};
}  // namespace Engine

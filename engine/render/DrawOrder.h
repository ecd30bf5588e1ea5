// All enabled drawables from back to front: first the world, then the canvases. The drawing loop uses this
// order, touches the reverse one. It is collected from the scenes' objects each time instead of being
// maintained, and works without graphics.
#pragma once
#include <array>
#include <unordered_map>
#include "engine/render/Drawable.h"

namespace Engine {
class Camera;
class SortingGroup;

class DrawOrder {
public:
    struct Item {
        Drawable* drawable;
        int state;         // index of its DrawState
        int layer, order;  // on canvases the order is the canvas's
        float height;      // in the world: y of the object or of its group
        int sequence;      // in document order
    };

    // Collects the drawables and cameras of all scenes. The result is valid until an object changes.
    void Collect();
    const std::vector<Item>& World() const { return _items[WORLD]; }  // the foremost last
    const std::vector<Item>& Canvases() const { return _items[CANVASES]; }
    const DrawState& StateOf(const Item& item) const { return _states[static_cast<std::size_t>(item.state)]; }
    const std::vector<Camera*>& Cameras() const { return _cameras; }  // lowest depth first

private:
    enum Space { WORLD, CANVASES };
    enum Role { NONE, DRAWABLE, RENDERER, SCOPE, GROUP, CAMERA };
    Role RoleOf(const Component& component);
    void Walk(const SceneObject& object, int state);
    void Add(Component& component, Role role, int state);
    // Sorts the items from `first` on, which belong to the group, among themselves. Then gives them all the
    // layer, order and height of the group, so that nothing else is drawn between them.
    void SortGroup(std::size_t first, const SortingGroup& group);

    std::unordered_map<const ComponentType*, Role> _roles;  // cached for each type
    std::array<std::vector<Item>, 2> _items;                // by Space
    std::vector<DrawState> _states;
    std::vector<Camera*> _cameras;
};
}  // namespace Engine

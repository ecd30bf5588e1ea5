// Everything that is on, from the back to the front: first the world, then the canvases. The drawing loop
// follows it, and so do touches, from its end. It is worked out anew from the living objects each time, so
// nobody has to keep it true; it needs no graphics.
#pragma once
#include <array>
#include <unordered_map>
#include "engine/render/Drawable.h"

namespace Engine {
class Camera;

class DrawOrder {
public:
    struct Item {
        Drawable* drawable;
        int state;         // index of what holds for it
        int layer, order;  // on canvases the order is the canvas's
        float height;      // in the world: of its own place or of its group's
        int turn;          // in document order
    };

    enum Part { WORLD, CANVASES };
    // Looks at all living scenes again. What is known of them is valid until an object changes.
    void Collect();
    const std::vector<Item>& World() const { return _items[WORLD]; }  // the front-most last
    const std::vector<Item>& Canvases() const { return _items[CANVASES]; }
    const std::vector<Item>& Collect(Part part) { return Collect(), _items[part]; }
    const DrawState& StateOf(const Item& item) const { return _states[static_cast<std::size_t>(item.state)]; }
    const std::vector<Camera*>& Cameras() const { return _cameras; }  // lowest depth first

private:
    enum Role { NONE, DRAWABLE, RENDERER, SCOPE, GROUP, CAMERA };
    Role RoleOf(const Component& component);
    void Walk(const SceneObject& object, int state);
    void Add(Component& component, Role role, int state);
    // Sorts what lies below a group, then lets all of it take the group's place.
    void Close(std::size_t first, const Item& place);

    std::unordered_map<const ComponentType*, Role> _roles;  // found out once for each type
    std::array<std::vector<Item>, 2> _items;                // by Part
    std::vector<DrawState> _states;
    std::vector<Camera*> _cameras;
};
}  // namespace Engine

// Everything that is on, from the back to the front. The drawing loop follows it, and so do touches, from its
// end. It is worked out anew from the living objects each time, so nobody has to keep it true; it needs no
// graphics.
#pragma once
#include <unordered_map>
#include "engine/render/Drawable.h"

namespace Engine {
class DrawOrder {
public:
    struct Item {
        Drawable* drawable;
        int state;  // index in States()
        // In the world by layer and order, then from high to low; on canvases by the canvas's order. Then by
        // turn.
        int layer, order;
        float height;
        int turn;
    };

    enum Part { WORLD, CANVASES };
    // All drawables of that part in the living scenes, the front-most last. Valid until an object changes.
    const std::vector<Item>& Collect(Part part);
    const DrawState& StateOf(const Item& item) const { return _states[static_cast<std::size_t>(item.state)]; }

private:
    enum Role { NONE, DRAWABLE, SCOPE, GROUP };
    Role RoleOf(const Component& component);
    void Walk(SceneObject& object, int state);
    void AddGroup(SceneObject& object, int state, int layer, int order);
    void Sort(std::size_t first);

    std::unordered_map<const ComponentType*, Role> _roles;
    std::vector<Item> _items;
    std::vector<DrawState> _states;
    Part _part = WORLD;
};
}  // namespace Engine

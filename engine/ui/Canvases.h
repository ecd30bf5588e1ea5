// Knows all canvases that are shown: in which order they lie on each other, what is seen on them from back to
// front, and how their contents arrange themselves. Drawing and touches both ask here, so what is in front is also
// what gets hit.
#pragma once
#include "engine/core/Application.h"
#include "engine/ui/Canvas.h"

namespace Engine {
class Graphic;

class Canvases : public Module {
public:
    struct Item {
        Graphic* graphic;
        float opacity;      // of all groups above it
        bool takesTouches;  // its own will is asked besides
        Rect clip;          // in pixels
    };

    Canvases() : Module(LAYOUT) {}
    void Add(Canvas& canvas) { _canvases.push_back(&canvas); }
    void Remove(Canvas& canvas) { std::erase(_canvases, &canvas); }

    const std::vector<Item>& BackToFront();  // valid until the next call
    // Brings all rectangles where they belong. It happens at the end of every frame and before every touch; call it
    // to read sizes in the frame in which something changed.
    void Settle();

    void OnAnimate() override { Settle(); }

private:
    struct State {
        float opacity = 1;
        bool takesTouches = true;
        Rect clip{{-INFINITY, -INFINITY}, {INFINITY, INFINITY}};
    };
    std::vector<Canvas*> Sheets() const;
    static void Apply(const SceneObject& object, State& state);
    void Collect(const SceneObject& object, State state);
    static bool ArrangeTree(const SceneObject& object);

    std::vector<Canvas*> _canvases;
    std::vector<Item> _items;
};
}  // namespace Engine

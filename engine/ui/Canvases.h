// Keeps all canvases that are shown in shape: as large as the screen, and everything on them arranged.
#pragma once
#include "engine/core/Application.h"
#include "engine/ui/Canvas.h"

namespace Engine {
class Canvases : public Module {
public:
    Canvases() : Module(LAYOUT) {}
    void Add(Canvas& canvas) { _canvases.push_back(&canvas); }
    void Remove(Canvas& canvas) { std::erase(_canvases, &canvas); }

    // Brings all rectangles where they belong. It happens at the end of every frame and before every touch;
    // call it to read sizes in the frame in which something changed.
    void Settle();

    void OnAnimate() override { Settle(); }

private:
    bool Arrange(const SceneObject& object);

    std::vector<Canvas*> _canvases;
};
}  // namespace Engine

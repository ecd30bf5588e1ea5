// Updates the layout of all active canvases: fits them to the screen and calls OnArrange on their components.
#pragma once
#include "engine/core/Application.h"
#include "engine/ui/Canvas.h"

namespace Engine {
class Canvases : public Module {
public:
    Canvases() : Module(LAYOUT) {}
    void Add(Canvas& canvas) { _canvases.push_back(&canvas); }
    void Remove(Canvas& canvas) { std::erase(_canvases, &canvas); }

    // Updates the layout now. This also happens at the end of every frame and before every touch; call it to
    // read final sizes in the frame in which something has changed.
    void UpdateLayout();

    void OnAnimate() override { UpdateLayout(); }

private:
    bool Arrange(const SceneObject& object);

    std::vector<Canvas*> _canvases;
};
}  // namespace Engine

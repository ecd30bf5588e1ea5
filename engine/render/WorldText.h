// A text in the world, such as a damage number, centred at the object's (0, 0).
#pragma once
#include "engine/render/Renderer.h"
#include "engine/text/Label.h"

namespace Engine {
class WorldText : public Renderer, public Label {
public:
    void Draw(Painter& painter) override;

private:
    BOOST_DESCRIBE_CLASS(WorldText, (Renderer, Label), (), (), ())
};
}  // namespace Engine

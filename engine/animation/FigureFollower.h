// Moves its object along with a piece of a figure, such as a muzzle, a blade with its hit area, or a hit
// point. Updated in each frame after the animators, even if nothing is drawn.
#pragma once
#include "engine/animation/Figure.h"

namespace Engine {
class FigureFollower : public Component {
public:
    Ref<Figure> figure;
    std::string piece;

    void Follow();
    void OnEnable() override;
    void OnDisable() override;

private:
    BOOST_DESCRIBE_CLASS(FigureFollower, (Component), (figure, piece), (), ())
};
}  // namespace Engine

// Takes its object along with a piece of a figure: a muzzle, a blade with its hit area, a hit point. It moves
// after the animators of each frame, drawn or not.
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

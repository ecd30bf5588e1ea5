// A veil over what lies behind it. Its strength "_Size" runs from 0, nothing to see, upwards; at 1 the veil
// has the full colour of the image.
#pragma once
#include "engine/ui/Image.h"

namespace VelmorGames::Widgets {
class BlurImage : public Engine::Image {
public:
    float _Size = 0;

    void Draw(Engine::Painter& painter) override;

private:
    BOOST_DESCRIBE_CLASS(BlurImage, (Engine::Image), (_Size), (), ())
};
}  // namespace VelmorGames::Widgets

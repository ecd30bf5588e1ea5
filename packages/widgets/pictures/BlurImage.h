// Shows what lies behind it, blurred: drawn once, when it is first seen, into a small picture. Its strength "_Size"
// is how far every point is spread, in canvas pixels, from 0, nothing to see, upwards. The colour tints it.
#pragma once
#include "engine/render/Png.h"
#include "engine/ui/Image.h"

namespace VelmorGames::Widgets {
class BlurImage : public Engine::Image {
public:
    float _Size = 0;

    void Draw(Engine::Painter& painter) override;
    void OnDisable() override;

private:
    void BlurAgain();

    Engine::Picture _behind;
    float _shownSize = 0;

    BOOST_DESCRIBE_CLASS(BlurImage, (Engine::Image), (_Size), (), ())
};
}  // namespace VelmorGames::Widgets

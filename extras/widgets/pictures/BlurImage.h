// Shows a blurred copy of what is behind it, at a low resolution. The copy is made only once each time the
// image is enabled. "_Size" is the blur radius in canvas pixels; at 0 the image is invisible. The colour
// tints it.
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
    void UpdateBlur();

    Engine::Bitmap _background;
    float _blurredSize = 0;

    BOOST_DESCRIBE_CLASS(BlurImage, (Engine::Image), (_Size), (), ())
};
}  // namespace VelmorGames::Widgets

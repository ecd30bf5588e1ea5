#include "extras/widgets/pictures/BlurImage.h"
#include "engine/core/Application.h"
#include "engine/render/Drawing.h"
#include "engine/render/LivePictures.h"
#include "engine/render/Painter.h"
#include "engine/render/PictureTools.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
using namespace Engine;
ENGINE_COMPONENT(BlurImage)

static constexpr float DOWNSCALING = 8;  // canvas pixels for each pixel of the small picture

void BlurImage::Draw(Painter& painter) {
    if (_Size <= 0) return;
    if (_background.pixels.empty()) {
        // Draw at twice the size and scale down, so that thin lines do not disappear.
        const Vector2 screen = App().device.ScreenSize();
        const int width = static_cast<int>(std::min(1080 / DOWNSCALING, screen.x / 2));
        const int height = static_cast<int>(static_cast<float>(width) * screen.y / screen.x);
        const Vector2 drawn{static_cast<float>(2 * width), static_cast<float>(2 * height)};
        _background = Scaled(App().Get<Drawing>().Behind(drawn), width, height);
    }
    if (_blurredSize != _Size) UpdateBlur();
    if (!sprite) return;
    // A blur of less than one small pixel cannot be drawn, so fade the picture out instead.
    const Color whole = std::exchange(color, color.WithAlpha(color.a * Clamp01(_Size / DOWNSCALING)));
    Image::Draw(painter);
    color = whole;
}

void BlurImage::UpdateBlur() {
    _blurredSize = _Size;
    const float radius = std::max(1.0f, _Size / DOWNSCALING);
    const auto reduced = [radius](int length) {
        return std::max(1, static_cast<int>(static_cast<float>(length) / radius));
    };
    const Bitmap coarse = Scaled(_background, reduced(_background.width), reduced(_background.height));
    const Bitmap blurred = Scaled(coarse, _background.width, _background.height);
    auto& live = App().Get<LivePictures>();
    if (!sprite || !live.Replace(*sprite, blurred)) sprite = live.Add(blurred);
}

void BlurImage::OnDisable() {
    _background = {};
    sprite = nullptr;
    _blurredSize = 0;
}
}  // namespace VelmorGames::Widgets

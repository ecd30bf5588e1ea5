// Small pictures of the field, for those who draw maps: the middle of the battle, without the bars over it.
#include "engine/base/Format.h"
#include "engine/base/Math.h"
#include "engine/render/Drawing.h"
#include "engine/render/Png.h"
#include "engine/ui/CanvasGroup.h"
#include "game/stage/GamePageController.h"

namespace Brisel {
using namespace Engine;

namespace {
constexpr int CUT = 545, CUT_LEFT = 48, CUT_BOTTOM = 295;  // pixels of the screen
constexpr int SIZE = 100;

std::uint32_t PixelAt(const Picture& picture, int x, int y) {
    x = std::clamp(x, 0, picture.width - 1);
    y = std::clamp(y, 0, picture.height - 1);
    return picture.pixels[static_cast<std::size_t>(y * picture.width + x)];
}

Picture CutOut(const Picture& whole) {
    Picture cut{CUT, CUT, {}};
    const int top = whole.height - CUT_BOTTOM - CUT;
    for (int y = 0; y < CUT; ++y)
        for (int x = 0; x < CUT; ++x) cut.pixels.push_back(PixelAt(whole, CUT_LEFT + x, top + y));
    return cut;
}
}  // namespace

void GamePageController::ScreenShot(int level, int stage) {
    const std::filesystem::path folder = Format("Screenshots/MiniMap/Map_{0:D2}", level);
    const std::filesystem::path file = folder / Format("{0:D2}_{1:D2}.png", level, stage);
    std::error_code ignored;  // a folder that cannot be made is noticed when writing
    std::filesystem::create_directories(folder, ignored);
    float& opacity = Owner().GetOrAdd<CanvasGroup>().opacity;
    const float before = std::exchange(opacity, 0.0f);
    if (App().Get<Drawing>().SaveScreenshot(file))
        WritePng(ScaleTexture(CutOut(ReadPng(file)), SIZE, SIZE), file);
    opacity = before;
}

Picture GamePageController::ScaleTexture(const Picture& source, int targetWidth, int targetHeight) {
    return Scaled(source, targetWidth, targetHeight);
}
}  // namespace Brisel

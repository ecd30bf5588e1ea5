// Takes thumbnails of the battlefield for level designers, without the status bars.
#pragma once
#include "engine/base/Format.h"
#include "engine/base/Math.h"
#include "engine/core/Application.h"
#include "engine/render/Drawing.h"
#include "engine/render/Png.h"
#include "engine/ui/CanvasGroup.h"

// The screenshot goes through a file: it is saved at full size, read back, cut to a square, scaled
// down and written over the same file.
class MapPictures {
public:
    using Bitmap = Engine::Bitmap;

    // Saves to "Screenshots/MiniMap" in the current folder. The page is hidden for the screenshot.
    static void ScreenShot(Engine::SceneObject& page, int level, int stage) {
        // Numbers are padded to two digits: level 3, stage 7 becomes Map_03/03_07.png.
        const std::filesystem::path folder = Engine::Format("Screenshots/MiniMap/Map_{0:D2}", level);
        const std::filesystem::path file = folder / Engine::Format("{0:D2}_{1:D2}.png", level, stage);
        std::error_code ignored;  // reported when the file cannot be written
        std::filesystem::create_directories(folder, ignored);
        float& opacity = page.GetOrAdd<Engine::CanvasGroup>().opacity;
        // Remembers the opacity the page had, which need not be 1, and puts it back at the end,
        // also when no screenshot could be saved.
        const float before = std::exchange(opacity, 0.0f);
        if (Engine::App().Get<Engine::Drawing>().SaveScreenshot(file))
            Engine::WritePng(ScaleTexture(CutOut(Engine::ReadPng(file)), SIZE, SIZE), file);
        opacity = before;
    }

    // Blends the four source pixels around each target position. Scaling 545 pixels to 100, x = 1
    // falls on 5.45, which takes 55 % of column 5 and 45 % of column 6.
    static Bitmap ScaleTexture(const Bitmap& source, int targetWidth, int targetHeight) {
        Bitmap scaled{targetWidth, targetHeight, {}};
        for (int y = 0; y < targetHeight; ++y)
            for (int x = 0; x < targetWidth; ++x) {
                const float left = static_cast<float>(x * source.width) / static_cast<float>(targetWidth);
                const float top = static_cast<float>(y * source.height) / static_cast<float>(targetHeight);
                const int column = static_cast<int>(left), row = static_cast<int>(top);
                const float right = left - static_cast<float>(column), down = top - static_cast<float>(row);
                const auto line = [&](int at) {
                    // The next column can lie outside the source: enlarging 2 pixels to 4, x = 3
                    // asks for column 2. PixelAt then repeats the edge.
                    return Mix(PixelAt(source, column, at), PixelAt(source, column + 1, at), right);
                };
                scaled.pixels.push_back(Mix(line(row), line(row + 1), down));
            }
        return scaled;
    }

private:
    static constexpr int CUT = 545, CUT_LEFT = 48, CUT_BOTTOM = 295;  // pixels of the screen
    static constexpr int SIZE = 100;

    static std::uint32_t PixelAt(const Bitmap& picture, int x, int y) {
        x = std::clamp(x, 0, picture.width - 1);
        y = std::clamp(y, 0, picture.height - 1);
        return picture.pixels[static_cast<std::size_t>(y * picture.width + x)];
    }
    static std::uint32_t Mix(std::uint32_t from, std::uint32_t to, float t) {
        std::uint32_t mixed = 0;
        // Mixes the four bytes of a pixel separately, so none carries into its neighbour. Adding
        // 0.5 rounds: 10 and 20 at 0.25 give 12.5 and become 13.
        for (int shift = 0; shift < 32; shift += 8) {
            const auto a = static_cast<float>(from >> shift & 255), b = static_cast<float>(to >> shift & 255);
            mixed |= static_cast<std::uint32_t>(Engine::Lerp(a, b, t) + 0.5f) << shift;
        }
        return mixed;
    }
    static Bitmap CutOut(const Bitmap& whole) {
        Bitmap cut{CUT, CUT, {}};
        // CUT_BOTTOM is measured from the lower edge, but rows count from the top. At a height of
        // 1280 the square starts at row 440 and leaves 295 rows below it.
        const int top = whole.height - CUT_BOTTOM - CUT;
        for (int y = 0; y < CUT; ++y)
            for (int x = 0; x < CUT; ++x) cut.pixels.push_back(PixelAt(whole, CUT_LEFT + x, top + y));
        return cut;
    }
};

/*
 * Builds one batch per frame and has it drawn. CollectFrame fills the batch through a Painter,
 * LoadPages then makes the texture pages that its vertices use available, and Graphics draws it.
 * The batch has to be complete before LoadPages, which finds the needed pages by looking at the
 * vertices.
 */
#include "engine/render/Drawing.h"
#include "engine/render/Camera.h"
#include "engine/render/Painter.h"

namespace Engine {
void Drawing::DrawFrame() {
    const Vector2 pixels = App().device.ScreenSize();
    // Without a visible area nothing is created either, so _pages can still be null after this
    // call; SaveScreenshot checks for that.
    if (pixels.x < 1 || pixels.y < 1) return;
    if (!_pages) {
        _glyphs = std::make_unique<GlyphAtlas>();
        _pages = std::make_unique<PageStore>(*_glyphs);
    }
    CollectFrame();
    _pages->LoadPages(_batch);
    _pages->GetGraphics().Draw(_batch, pixels, _clearColor, pixels);
}

void Drawing::CollectFrame() {
    _glyphs->BeginFrame();
    _batch.Clear();
    _order.Collect();
    Painter painter(_batch, *_glyphs);
    _clearColor = background;
    bool first = true;
    for (const Camera* camera : _order.Cameras()) {
        if (!camera->drawsWorld) continue;
        // Only the first camera that draws the world decides the clear colour; later ones draw
        // over its picture.
        if (std::exchange(first, false)) _clearColor = camera->background;
        painter.SetView(camera->GetView());
        for (const DrawOrder::Item& item : _order.World()) DrawItem(painter, item);
    }
    for (const DrawOrder::Item& item : _order.Canvases()) {
        painter.SetView(_order.StateOf(item).view);
        DrawItem(painter, item);
    }
}

Bitmap Drawing::Behind(Vector2 size) {
    _pages->LoadPages(_batch);
    // Coordinates stay those of the screen and only the viewport shrinks: a 1920 x 1080 screen
    // with size 480 x 270 gives the whole picture at a quarter of its width.
    _pages->GetGraphics().Draw(_batch, App().device.ScreenSize(), _clearColor, size);
    const int width = static_cast<int>(size.x), height = static_cast<int>(size.y);
    return {width, height, Graphics::ReadBack(width, height)};
}

void Drawing::DrawItem(Painter& painter, const DrawOrder::Item& item) {
    const DrawState& state = _order.StateOf(item);
    if (state.opacity <= 0) return;
    painter.SetOpacity(state.opacity);
    painter.SetClip(state.clip);
    App().Guard([&] { item.drawable->Draw(painter); });
}

bool Drawing::SaveScreenshot(const std::filesystem::path& path) {
    DrawFrame();
    const Vector2 size = App().device.ScreenSize();
    Bitmap picture{static_cast<int>(size.x), static_cast<int>(size.y), {}};
    if (_pages && picture.width > 0) {
        picture.pixels = Graphics::ReadBack(picture.width, picture.height);
        if (WritePng(picture, path)) return true;
    }
    App().WriteLog(LogChannel::Error, "cannot write the screenshot " + path.string());
    return false;
}
}  // namespace Engine

#include "engine/render/Drawing.h"
#include "engine/render/Camera.h"
#include "engine/render/Png.h"

namespace Engine {
// The first picture waits for what it shows, and so does one that is kept; others show it as soon as it has come.
void Drawing::DrawPicture(bool isKept) {
    const Vector2 pixels = App().device.ScreenSize();
    if (pixels.x < 1 || pixels.y < 1) return;
    const bool isFirst = !_pages;
    if (isFirst) {
        _glyphs = std::make_unique<GlyphAtlas>();
        _pages = std::make_unique<PageStore>(*_glyphs);
    }
    _glyphs->BeginFrame();
    _batch.Clear();
    _order.Collect();
    Painter painter(_batch, *_glyphs);
    Color ground = background;
    bool first = true;
    for (const Camera* camera : _order.Cameras()) {
        if (!camera->drawsWorld) continue;
        if (std::exchange(first, false)) ground = camera->background;
        painter.SetView(camera->GetView());
        for (const DrawOrder::Item& item : _order.World()) DrawItem(painter, item);
    }
    for (const DrawOrder::Item& item : _order.Canvases()) {
        painter.SetView(_order.StateOf(item).view);
        DrawItem(painter, item);
    }
    _pages->Place(_batch, isFirst || isKept);
    _pages->Card().Draw(_batch, pixels, ground);
}

void Drawing::DrawItem(Painter& painter, const DrawOrder::Item& item) {
    const DrawState& state = _order.StateOf(item);
    if (state.opacity <= 0) return;
    painter.SetOpacity(state.opacity);
    painter.SetClip(state.clip);
    try {
        item.drawable->Draw(painter);
    } catch (...) {  // one that fails does not hide the others
        App().Report(std::current_exception());
    }
}

bool Drawing::SaveScreenshot(const std::filesystem::path& path) {
    DrawPicture(true);
    const Vector2 size = App().device.ScreenSize();
    Picture picture{static_cast<int>(size.x), static_cast<int>(size.y), {}};
    if (_pages && picture.width > 0) {
        picture.pixels = _pages->Card().ReadBack(picture.width, picture.height);
        if (WritePng(picture, path)) return true;
    }
    App().WriteLog(LogChannel::Error, "no screenshot could be written to " + path.string());
    return false;
}
}  // namespace Engine

#include "engine/render/Drawing.h"
#include "engine/render/Camera.h"
#include "engine/render/Painter.h"

namespace Engine {
// While a page that the new frame needs is still loading, the previous frame is shown again. The first frame and
// screenshots wait for their pages instead.
void Drawing::DrawFrame(bool isScreenshot) {
    constexpr double MAX_WAIT = 0.5;  // seconds; then the frame is shown without the missing pages
    const Vector2 pixels = App().device.ScreenSize();
    if (pixels.x < 1 || pixels.y < 1) return;
    const bool isFirst = !_pages;
    if (isFirst) {
        _glyphs = std::make_unique<GlyphAtlas>();
        _pages = std::make_unique<PageStore>(*_glyphs);
    }
    CollectFrame();
    const bool isWhole = _pages->LoadPages(_next.batch, isFirst || isScreenshot);
    if (isWhole) _lastCompleteAt = App().time.real;
    if (isWhole || App().time.real - _lastCompleteAt > MAX_WAIT) std::swap(_next, _shown);
    _pages->GetGraphics().Draw(_shown.batch, pixels, _shown.background, pixels);
}

void Drawing::CollectFrame() {
    _glyphs->BeginFrame();
    _next.batch.Clear();
    _order.Collect();
    Painter painter(_next.batch, *_glyphs);
    _next.background = background;
    bool first = true;
    for (const Camera* camera : _order.Cameras()) {
        if (!camera->drawsWorld) continue;
        if (std::exchange(first, false)) _next.background = camera->background;
        painter.SetView(camera->GetView());
        for (const DrawOrder::Item& item : _order.World()) DrawItem(painter, item);
    }
    for (const DrawOrder::Item& item : _order.Canvases()) {
        painter.SetView(_order.StateOf(item).view);
        DrawItem(painter, item);
    }
}

Bitmap Drawing::Behind(Vector2 size) {
    _pages->LoadPages(_next.batch, false);
    _pages->GetGraphics().Draw(_next.batch, App().device.ScreenSize(), _next.background, size);
    const int width = static_cast<int>(size.x), height = static_cast<int>(size.y);
    return {width, height, Graphics::ReadBack(width, height)};
}

void Drawing::DrawItem(Painter& painter, const DrawOrder::Item& item) {
    const DrawState& state = _order.StateOf(item);
    if (state.opacity <= 0) return;
    painter.SetOpacity(state.opacity);
    painter.SetClip(state.clip);
    try {
        item.drawable->Draw(painter);
    } catch (...) {  // the others are still drawn
        App().Report(std::current_exception());
    }
}

bool Drawing::SaveScreenshot(const std::filesystem::path& path) {
    DrawFrame(true);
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

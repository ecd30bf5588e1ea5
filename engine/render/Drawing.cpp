#include "engine/render/Drawing.h"
#include <future>
#include "engine/render/Camera.h"
#include "engine/render/LivePictures.h"
#include "engine/render/Png.h"
#include "engine/render/SpriteAtlas.h"

namespace Engine {
// Pages are unpacked side by side: that is most of what the start of the game waits for.
void Drawing::Open() {
    const int pages = App().resources.Load<SpriteAtlas>("")->PageCount();
    _graphics = std::make_unique<Graphics>(GlyphAtlas::PAGES + pages + 1);  // one for LivePictures
    _glyphs = std::make_unique<GlyphAtlas>();
    std::vector<std::future<Picture>> pictures;
    for (int page = 0; page < pages; ++page)
        pictures.push_back(
            std::async(std::launch::async, ReadPng, App().resources.FullPath(SpriteAtlas::PagePath(page))));
    for (int page = 0; page < pages; ++page) {
        const Picture picture = pictures[static_cast<std::size_t>(page)].get();
        if (picture.width == SpriteAtlas::PAGE_SIZE && picture.height == SpriteAtlas::PAGE_SIZE)
            _graphics->SetRows(GlyphAtlas::PAGES + page, 0, picture.height, picture.pixels.data());
        else
            App().WriteLog(LogChannel::Error,
                           SpriteAtlas::PagePath(page) + " is damaged: its pictures stay unseen");
    }
}

void Drawing::DrawPicture() {
    const Vector2 pixels = App().device.ScreenSize();
    if (pixels.x < 1 || pixels.y < 1) return;
    if (!_graphics) Open();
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
    UpdateLetters();
    App().Get<LivePictures>().CopyTo(*_graphics);
    _graphics->Draw(_batch, pixels, ground);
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

void Drawing::UpdateLetters() {
    auto& pages = _glyphs->Pages();
    for (std::size_t i = 0; i < pages.size(); ++i) {
        GlyphAtlas::Page& page = pages[i];
        const int rows = page.changedTo - page.changedFrom;
        if (rows <= 0) continue;
        const std::size_t offset = static_cast<std::size_t>(page.changedFrom) * GlyphAtlas::PAGE_SIZE;
        _graphics->SetRows(static_cast<int>(i), page.changedFrom, rows, page.pixels.data() + offset);
        page.changedFrom = GlyphAtlas::PAGE_SIZE;
        page.changedTo = 0;
    }
}

bool Drawing::SaveScreenshot(const std::filesystem::path& path) {
    DrawPicture();
    const Vector2 size = App().device.ScreenSize();
    Picture picture{static_cast<int>(size.x), static_cast<int>(size.y), {}};
    if (_graphics && picture.width > 0) {
        picture.pixels = _graphics->ReadBack(picture.width, picture.height);
        if (WritePng(picture, path)) return true;
    }
    App().WriteLog(LogChannel::Error, "no screenshot could be written to " + path.string());
    return false;
}
}  // namespace Engine

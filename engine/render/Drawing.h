// Draws each frame: the world through its cameras, then the canvases. To draw at all, call
// App().Get<Drawing>() once at the start; a headless game does not, and so never uses graphics.
#pragma once
#include <filesystem>
#include "engine/core/Application.h"
#include "engine/render/DrawOrder.h"
#include "engine/render/PageStore.h"
#include "engine/render/Png.h"
#include "engine/text/GlyphAtlas.h"

namespace Engine {
class Drawing : public Module {
public:
    Drawing() : Module(DRAWING) {}
    void OnDraw() override { DrawFrame(); }

    Color background = INK;  // used if no camera draws the world
    // Writes the present frame as a PNG file. Logs an error and returns false if that fails.
    bool SaveScreenshot(const std::filesystem::path& path);

    // ---- unused in Brisel
    // Returns what the present frame has drawn so far, scaled to a size. For drawables that show what is
    // behind them. This costs as much as drawing a frame, so do not call it in every frame.
    Bitmap Behind(Vector2 size);

private:
    void DrawFrame();
    void CollectFrame();
    void DrawItem(Painter& painter, const DrawOrder::Item& item);

    DrawOrder _order;
    Batch _batch;
    Color _clearColor;
    std::unique_ptr<GlyphAtlas> _glyphs;
    std::unique_ptr<PageStore> _pages;
};
}  // namespace Engine

// Draws the picture of each frame: the world through its cameras, then the canvases. Whoever runs the game on
// a device that draws asks for it once, App().Get<Drawing>(); without it nothing of graphics is ever touched.
#pragma once
#include <filesystem>
#include "engine/core/Application.h"
#include "engine/render/DrawOrder.h"
#include "engine/render/PageStore.h"
#include "engine/text/GlyphAtlas.h"

namespace Engine {
class Drawing : public Module {
public:
    Drawing() : Module(DRAWING) {}
    void OnDraw() override { DrawPicture(); }

    Color background{0.114f, 0.071f, 0.2f, 1};  // where no camera has one of its own
    // What is seen now, as a PNG. False with an error line if it cannot be written.
    bool SaveScreenshot(const std::filesystem::path& path);
    int DrawCalls() const { return _pages ? _pages->Card().DrawCalls() : 0; }  // of the last picture

private:
    void DrawPicture(bool isKept = false);
    void DrawItem(Painter& painter, const DrawOrder::Item& item);

    DrawOrder _order;
    Batch _batch;
    std::unique_ptr<GlyphAtlas> _glyphs;
    std::unique_ptr<PageStore> _pages;
};
}  // namespace Engine

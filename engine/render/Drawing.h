// Draws the picture of each frame: the world through its cameras, then the canvases. Whoever runs the game on
// a device that draws asks for it once, App().Get<Drawing>(); without it nothing of graphics is ever touched.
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
    void OnDraw() override { DrawPicture(false); }

    Color background{0.114f, 0.071f, 0.2f, 1};  // where no camera has one of its own
    // What is seen now, as a PNG. False with an error line if it cannot be written.
    bool SaveScreenshot(const std::filesystem::path& path);
    int DrawCalls() const { return _pages ? _pages->Card().DrawCalls() : 0; }  // of the last picture
    // What has been drawn so far of the picture that is being made, at another size: for a drawable that shows what
    // lies behind it. Costs as much as a picture, so it is asked for once and not in every frame.
    Picture Behind(Vector2 size);
    int PagesOnCard() const { return _pages ? _pages->Card().Layers() : 0; }

private:
    void DrawPicture(bool isKept);
    void CollectPicture();
    void DrawItem(Painter& painter, const DrawOrder::Item& item);

    DrawOrder _order;
    struct Collected {
        Batch batch;
        Color ground;  // where nothing is drawn
    } _next, _shown;
    double _wholeAt = 0;  // real time at which the last whole picture was made
    std::unique_ptr<GlyphAtlas> _glyphs;
    std::unique_ptr<PageStore> _pages;
};
}  // namespace Engine

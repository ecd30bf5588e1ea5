// Loads texture pages to the graphics card on demand. A page is read on another thread when something on it
// is first drawn. The card holds a few pages, each on a texture layer; the least recently used one is
// replaced, and read again when it is needed.
//
// Page numbers: first the pages of the letters, then those of the atlas, last that of LivePictures.
#pragma once
#include <future>
#include <vector>
#include "engine/render/Batch.h"
#include "engine/render/Graphics.h"
#include "engine/render/LivePictures.h"
#include "engine/text/GlyphAtlas.h"

namespace Engine {
class PageStore {
public:
    explicit PageStore(GlyphAtlas& letters);

    // Uploads the pages that the batch uses. Returns false while one of them is still loading; its pictures
    // are then not drawn. waits: blocks until all pages are loaded.
    bool LoadPages(const Batch& batch, bool waits);
    Graphics& GetGraphics() { return *_graphics; }
    const Graphics& GetGraphics() const { return *_graphics; }

private:
    enum class State { UNLOADED, LOADING, LOADED, DAMAGED };
    struct Page {
        State state = State::UNLOADED;
        int layer = -1;
        long seen = 0;  // number of the last frame that used it
        std::future<Bitmap> picture;
    };
    bool IsFile(std::size_t page) const { return page >= GlyphAtlas::PAGES && page + 1 < _pages.size(); }
    std::string FileOf(std::size_t page) const;
    void StartLoading(std::size_t page);
    void Upload(std::size_t page);          // uploads a page that has been read
    void CopyFromMemory(std::size_t page);  // uploads changed parts of letters and live pictures
    void CopyLetters(GlyphAtlas::Page& letters, int layer);
    int FreeLayer();

    GlyphAtlas& _letters;
    std::unique_ptr<Graphics> _graphics;
    std::vector<Page> _pages;
    long _now = 0;  // number of the frame
};
}  // namespace Engine

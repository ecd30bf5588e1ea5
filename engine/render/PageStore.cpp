#include "engine/render/PageStore.h"
#include <malloc.h>
#include "engine/core/Application.h"
#include "engine/render/SpriteAtlas.h"

namespace Engine {
// A fight uses five pages: one of letters, three common ones, and one of its floor. Menus add two.
static constexpr int LAYERS = 7;

PageStore::PageStore(GlyphAtlas& letters)
    : _letters(letters), _pages(static_cast<std::size_t>(App().Get<LivePictures>().Page()) + 1) {
    // Blocks above this size return to the system when they are freed, so a page needs main memory only until
    // it has been uploaded.
    constexpr int LARGE = 1 << 20;
    mallopt(M_MMAP_THRESHOLD, LARGE);
}

std::string PageStore::FileOf(std::size_t page) const {
    return SpriteAtlas::PagePath(static_cast<int>(page) - GlyphAtlas::PAGES);
}

bool PageStore::LoadPages(const Batch& batch, bool waits) {
    ++_now;
    std::vector<bool> used(_pages.size());
    used[0] = true;  // an empty frame also needs a texture with a layer
    for (const Vertex& vertex : batch.Vertices()) used[vertex.page] = true;
    for (std::size_t page = 0; page < _pages.size(); ++page) {
        if (!used[page]) continue;
        _pages[page].seen = _now;
        if (_pages[page].state == State::UNLOADED && IsFile(page)) StartLoading(page);
    }
    // Compile the shaders while the first pages are being read: both take most of the first frame's time.
    if (!_graphics) _graphics = std::make_unique<Graphics>(LAYERS);

    bool isWhole = true;
    for (std::size_t page = 0; page < _pages.size(); ++page) {
        Page& each = _pages[page];
        if (!IsFile(page)) {
            if (used[page]) CopyFromMemory(page);
            continue;
        }
        if (each.state != State::LOADING) continue;
        const bool isReady = each.picture.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
        if (isReady || (waits && used[page]))
            Upload(page);
        else if (used[page])
            isWhole = false;
    }
    for (std::size_t page = 0; page < _pages.size(); ++page)
        _graphics->SetLayer(static_cast<int>(page), _pages[page].layer);
    return isWhole;
}

void PageStore::StartLoading(std::size_t page) {
    _pages[page].state = State::LOADING;
    _pages[page].picture = std::async(std::launch::async, ReadPng, App().resources.FullPath(FileOf(page)));
}

void PageStore::Upload(std::size_t page) {
    Page& taken = _pages[page];
    const Bitmap picture = taken.picture.get();
    if (picture.width != SpriteAtlas::PAGE_SIZE || picture.height != SpriteAtlas::PAGE_SIZE) {
        taken.state = State::DAMAGED;
        return App().WriteLog(LogChannel::Error, FileOf(page) + " is damaged; its pictures are not drawn");
    }
    taken.layer = FreeLayer();
    taken.state = State::LOADED;
    _graphics->SetRows(taken.layer, 0, picture.height, picture.pixels.data());
}

void PageStore::CopyFromMemory(std::size_t page) {
    Page& copied = _pages[page];
    const bool isNewLayer = copied.layer < 0;
    if (isNewLayer) copied.layer = FreeLayer();
    copied.state = State::LOADED;
    if (page >= GlyphAtlas::PAGES)
        return App().Get<LivePictures>().CopyTo(*_graphics, copied.layer, isNewLayer);
    GlyphAtlas::Page& letters = _letters.Pages()[page];
    if (isNewLayer) letters.changedFrom = 0, letters.changedTo = GlyphAtlas::PAGE_SIZE;
    CopyLetters(letters, copied.layer);
}

void PageStore::CopyLetters(GlyphAtlas::Page& letters, int layer) {
    const int rows = letters.changedTo - letters.changedFrom;
    if (rows <= 0) return;
    const std::size_t offset = static_cast<std::size_t>(letters.changedFrom) * GlyphAtlas::PAGE_SIZE;
    _graphics->SetRows(layer, letters.changedFrom, rows, letters.pixels.data() + offset);
    letters.changedFrom = GlyphAtlas::PAGE_SIZE;
    letters.changedTo = 0;
}

// Returns a free layer, or that of the least recently used page. If the frame needs more pages than there
// are layers, adds one, which is slow and needs twice the memory for a moment.
int PageStore::FreeLayer() {
    std::vector<bool> taken(static_cast<std::size_t>(_graphics->Layers()));
    Page* oldest = nullptr;
    for (Page& page : _pages) {
        if (page.layer < 0) continue;
        taken[static_cast<std::size_t>(page.layer)] = true;
        if (page.seen < _now && (!oldest || page.seen < oldest->seen)) oldest = &page;
    }
    const auto free = std::ranges::find(taken, false);
    if (free != taken.end()) return static_cast<int>(free - taken.begin());
    if (!oldest) {
        _graphics->GrowTo(_graphics->Layers() + 1);
        return _graphics->Layers() - 1;
    }
    oldest->state = State::UNLOADED;
    return std::exchange(oldest->layer, -1);
}
}  // namespace Engine

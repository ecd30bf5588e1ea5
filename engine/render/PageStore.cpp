#include "engine/render/PageStore.h"
#include <bitset>
#include "engine/core/Application.h"
#include "engine/render/SpriteAtlas.h"

namespace Engine {
void PageStore::Place(Batch& batch, bool waits) {
    std::bitset<MOST_PAGES> used;
    for (const Vertex& vertex : batch.Vertices()) used.set(vertex.page);
    used.set(0);  // a picture without anything has a card, too
    const double now = App().time.real;
    int wanted = 0;
    for (std::size_t page = 0; page < MOST_PAGES; ++page) {
        if (used[page]) {
            _pages[page].seen = now;
            Ask(page);
        }
        wanted += _pages[page].state == HERE || _pages[page].state == COMING;
    }
    if (!_card) _card = std::make_unique<Graphics>(wanted);
    for (std::size_t page = 0; page < MOST_PAGES; ++page) {
        if (_pages[page].state != COMING) continue;
        const bool isReady = IsOfLetters(page) || _pages[page].picture.wait_for(std::chrono::seconds(0)) ==
                                                      std::future_status::ready;
        if (isReady || (waits && used[page])) Take(page);
    }
    for (std::size_t page = 0; page < GlyphAtlas::PAGES; ++page)
        if (_pages[page].state == HERE) CopyLetters(page);
    for (Vertex& vertex : batch.Vertices()) {
        const int layer = _pages[vertex.page].layer;
        if (layer < 0) vertex.tint = vertex.glow = 0;  // it comes in a moment
        vertex.page = static_cast<std::uint8_t>(std::max(layer, 0));
    }
}

void PageStore::Ask(std::size_t page) {
    Page& asked = _pages[page];
    if (asked.state != AWAY) return;
    asked.state = COMING;
    if (IsOfLetters(page)) return;
    const std::string file = SpriteAtlas::PagePath(static_cast<int>(page) - GlyphAtlas::PAGES);
    asked.picture = std::async(std::launch::async, ReadPng, App().resources.FullPath(file));
}

void PageStore::Take(std::size_t page) {
    Page& taken = _pages[page];
    if (IsOfLetters(page)) {
        taken.layer = FreeLayer();
        taken.state = HERE;
        GlyphAtlas::Page& letters = _letters.Pages()[page];
        letters.changedFrom = 0;
        letters.changedTo = GlyphAtlas::PAGE_SIZE;
        return;
    }
    const Picture picture = taken.picture.get();
    const bool isWhole = picture.width == SpriteAtlas::PAGE_SIZE && picture.height == SpriteAtlas::PAGE_SIZE;
    taken.state = isWhole ? HERE : DAMAGED;
    if (!isWhole) {
        const std::string file = SpriteAtlas::PagePath(static_cast<int>(page) - GlyphAtlas::PAGES);
        return App().WriteLog(LogChannel::Error, file + " is damaged: its pictures stay unseen");
    }
    taken.layer = FreeLayer();
    _card->SetRows(taken.layer, 0, picture.height, picture.pixels.data());
}

void PageStore::CopyLetters(std::size_t page) {
    GlyphAtlas::Page& letters = _letters.Pages()[page];
    const int rows = letters.changedTo - letters.changedFrom;
    if (rows <= 0) return;
    const std::size_t offset = static_cast<std::size_t>(letters.changedFrom) * GlyphAtlas::PAGE_SIZE;
    _card->SetRows(_pages[page].layer, letters.changedFrom, rows, letters.pixels.data() + offset);
    letters.changedFrom = GlyphAtlas::PAGE_SIZE;
    letters.changedTo = 0;
}

// One that is free, or that of the page not seen for longest; if all are looked at, the card gets one more.
int PageStore::FreeLayer() {
    constexpr double FORGOTTEN = 20;  // seconds
    std::vector<bool> taken(static_cast<std::size_t>(_card->Layers()));
    Page* oldest = nullptr;
    for (Page& page : _pages) {
        if (page.layer < 0) continue;
        taken[static_cast<std::size_t>(page.layer)] = true;
        const bool canGo = App().time.real - page.seen > FORGOTTEN;
        if (canGo && (!oldest || page.seen < oldest->seen)) oldest = &page;
    }
    const auto free = std::find(taken.begin(), taken.end(), false);
    if (free != taken.end()) return static_cast<int>(free - taken.begin());
    if (!oldest) {
        _card->GrowTo(_card->Layers() + 1);
        return _card->Layers() - 1;
    }
    oldest->state = AWAY;
    return std::exchange(oldest->layer, -1);
}
}  // namespace Engine

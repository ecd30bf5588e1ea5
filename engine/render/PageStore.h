// Which pages of pictures lie on the graphics card. A page is read when something on it is first drawn, beside the
// game's own thread. The card holds a few at a time, each on a layer: when one more is needed, that which has not been
// seen for longest goes, and is read again when it is needed.
//
// Pages are counted through: first those of the letters, then those of the atlas, last that of LivePictures.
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

    // Has what the batch shows on the card. False while a page is still being read; what lies on it is left out then.
    // waits: returns only when all of them are there.
    bool Bring(const Batch& batch, bool waits);
    Graphics& Card() { return *_card; }
    const Graphics& Card() const { return *_card; }

private:
    enum class State { AWAY, COMING, HERE, DAMAGED };
    struct Page {
        State state = State::AWAY;
        int layer = -1;
        long seen = 0;  // the last picture that showed it
        std::future<Picture> picture;
    };
    bool IsFile(std::size_t page) const { return page >= GlyphAtlas::PAGES && page + 1 < _pages.size(); }
    std::string FileOf(std::size_t page) const;
    void BeginToRead(std::size_t page);
    void Take(std::size_t page);            // what has been read, onto a layer
    void CopyFromMemory(std::size_t page);  // letters and live pictures: what has changed
    void CopyLetters(GlyphAtlas::Page& letters, int layer);
    int FreeLayer();

    GlyphAtlas& _letters;
    std::unique_ptr<Graphics> _card;
    std::vector<Page> _pages;
    long _now = 0;  // number of the picture
};
}  // namespace Engine

// Which pages of pictures lie on the graphics card. A page is read when something on it is first to be drawn, beside
// the game's own thread; until it has come, what lies on it is not seen. The card has as many layers as are in
// use at a time: a page that nobody has looked at for a while gives its layer to the next one.
#pragma once
#include <array>
#include <future>
#include "engine/render/Batch.h"
#include "engine/render/Graphics.h"
#include "engine/render/Png.h"
#include "engine/text/GlyphAtlas.h"

namespace Engine {
class PageStore {
public:
    static constexpr std::size_t MOST_PAGES = 64;
    explicit PageStore(GlyphAtlas& letters) : _letters(letters) {}

    // Turns the pages that the batch names into layers. waits: whatever it shows is there when the call returns,
    // for the first picture of all and for pictures that are kept.
    void Place(Batch& batch, bool waits);
    Graphics& Card() { return *_card; }
    bool IsOpen() const { return _card != nullptr; }

private:
    enum State { AWAY, COMING, HERE, DAMAGED };
    struct Page {
        State state = AWAY;
        int layer = -1;
        double seen = 0;  // real time
        std::future<Picture> picture;
    };
    static bool IsOfLetters(std::size_t page) { return page < GlyphAtlas::PAGES; }
    void Ask(std::size_t page);
    void Take(std::size_t page);
    void CopyLetters(std::size_t page);
    int FreeLayer();

    GlyphAtlas& _letters;
    std::unique_ptr<Graphics> _card;
    std::array<Page, MOST_PAGES> _pages;
};
}  // namespace Engine

#include "engine/render/PageStore.h"
#include <malloc.h>
#include <future>
#include "engine/core/Application.h"
#include "engine/render/LivePictures.h"
#include "engine/render/SpriteAtlas.h"

namespace Engine {
PageStore::PageStore(GlyphAtlas& letters)
    : _letters(letters),
      _isLoaded(static_cast<std::size_t>(App().resources.Load<SpriteAtlas>("")->PageCount())) {
    // Blocks above this size return to the system when they are freed, so a page needs main memory only until
    // it has been uploaded.
    constexpr int LARGE = 1 << 20;
    mallopt(M_MMAP_THRESHOLD, LARGE);
}

void PageStore::LoadPages(const Batch& batch) {
    std::vector<bool> used(GlyphAtlas::PAGES + _isLoaded.size() + 1);
    for (const Vertex& vertex : batch.Vertices()) used[vertex.page] = true;
    std::map<int, std::future<Bitmap>> missing;  // read in parallel
    for (std::size_t page = 0; page < _isLoaded.size(); ++page) {
        if (!used[GlyphAtlas::PAGES + page] || _isLoaded[page]) continue;
        _isLoaded[page] = true;
        const int number = static_cast<int>(page);
        missing[number] =
            std::async(std::launch::async, ReadPng, App().resources.FullPath(SpriteAtlas::PagePath(number)));
    }
    // Compile the shaders while the first pages are being read: both take most of the first frame's time.
    if (!_graphics) _graphics = std::make_unique<Graphics>();
    for (auto& [number, picture] : missing) {
        const Bitmap read = picture.get();
        if (read.width == Graphics::PAGE_SIZE && read.height == Graphics::PAGE_SIZE)
            _graphics->SetPart(GlyphAtlas::PAGES + number, 0, 0, read.width, read.height, read.pixels.data());
        else
            App().WriteLog(LogChannel::Error,
                           SpriteAtlas::PagePath(number) + " is damaged; its pictures are not drawn");
    }
    UploadLetters();
    if (used.back()) App().Get<LivePictures>().CopyTo(*_graphics);
}

void PageStore::UploadLetters() {
    constexpr int WIDTH = GlyphAtlas::PAGE_SIZE;
    for (int number = 0; number < GlyphAtlas::PAGES; ++number) {
        GlyphAtlas::Page& page = _letters.Pages()[static_cast<std::size_t>(number)];
        const int first = page.changedFrom, rows = page.changedTo - first;
        if (rows <= 0) continue;
        _graphics->SetPart(number, 0, first, WIDTH, rows,
                           page.pixels.data() + static_cast<std::size_t>(first) * WIDTH);
        page.changedFrom = WIDTH;
        page.changedTo = 0;
    }
}
}  // namespace Engine

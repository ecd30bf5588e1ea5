// Loads texture pages to the graphics card when something on them is first drawn. They stay there. Page
// numbers: first the pages of the letters, then those of the atlas, last that of LivePictures.
#pragma once
#include <vector>
#include "engine/render/Batch.h"
#include "engine/render/Graphics.h"
#include "engine/text/GlyphAtlas.h"

namespace Engine {
class PageStore {
public:
    explicit PageStore(GlyphAtlas& letters);

    void LoadPages(const Batch& batch);  // those that the batch uses
    Graphics& GetGraphics() const { return *_graphics; }

private:
    void UploadLetters();

    GlyphAtlas& _letters;
    std::unique_ptr<Graphics> _graphics;
    std::vector<bool> _isLoaded;  // for each page of the atlas
};
}  // namespace Engine

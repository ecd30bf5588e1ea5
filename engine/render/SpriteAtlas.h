// Where every sprite lies on the pages that the build has packed, and which paths of the game stand for which
// drawing (art/sprites/*.tsv). One resource, read once; the pages' pixels are only read when something is
// drawn.
#pragma once
#include <map>
#include <memory>
#include <string_view>
#include <vector>
#include "engine/core/Reactive.h"
#include "engine/render/Sprite.h"

namespace Engine {
class SpriteAtlas;

// Somebody has asked for a sprite of an atlas that the game does not have, the atlas being the folder of its path.
// Whoever has it may give it, within the call.
struct LateAtlases {
    Event<const std::string& /*atlas*/, const std::function<void(const SpriteAtlas&)>& /*give*/> onWanted;
};

class SpriteAtlas {
public:
    static constexpr int PAGE_SIZE = 2048;  // pixels

    static std::unique_ptr<SpriteAtlas> LoadResource(Resources& resources, const std::string& path);
    const Sprite* Find(std::string_view path) const;                 // null if there is none
    std::vector<std::string> List(const std::string& folder) const;  // paths of the game, sorted
    int PageCount() const { return _pageCount; }
    static std::string PagePath(int page) { return "Art/page" + std::to_string(page) + ".png"; }

private:
    void ReadDrawings(const std::string& table, const std::string& file);
    void ReadNames(const std::string& table, const std::string& file);
    std::map<std::string, Sprite, std::less<>> _drawings;
    std::map<std::string, const Sprite*, std::less<>> _names;
    int _pageCount = 0;
};
}  // namespace Engine

// The index of the texture atlas: the place of each drawing on the pages that the build has packed, and the
// drawing for each sprite path of the game (art/sprites/*.tsv). The pages are loaded when they are first
// drawn. There is only one atlas; load it with the path "".
#pragma once
#include <map>
#include <memory>
#include <string_view>
#include <vector>
#include "engine/core/Reactive.h"
#include "engine/render/Sprite.h"

namespace Engine {
// Emitted for each missing sprite, with the folder of its path.
struct MissingSprites {
    Event<const std::string& /*folder*/> onWanted;
};

class SpriteAtlas {
public:
    static std::unique_ptr<SpriteAtlas> LoadResource(Resources& resources, const std::string& path);
    const Sprite* Find(std::string_view path) const;                 // null if there is none
    std::vector<std::string> List(const std::string& folder) const;  // sprite paths, sorted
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

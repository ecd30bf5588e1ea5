/*
 * Builds the index of sprites from text tables and answers lookups by path. Loading must read the
 * drawings before the names, because each row of names points to a drawing that is already stored.
 * Those pointers stay valid because the entries of a std::map do not move. A missing table is
 * skipped, whereas a damaged row throws with its file and line. Loading a sprite copies it out of
 * the index, so it does not depend on the atlas afterwards.
 */
#include "engine/render/SpriteAtlas.h"
#include <sstream>
#include <stdexcept>
#include "engine/core/Application.h"
#include "engine/text/GlyphAtlas.h"

namespace Engine {
static constexpr const char* DRAWINGS = "Art/atlas.tsv";
static constexpr const char* NAMES = "Sprites";  // folder of tables with the columns path and drawing

[[noreturn]] static void Fail(const std::string& file, int line, const std::string& what) {
    throw std::runtime_error(file + ":" + std::to_string(line) + ": " + what);
}

std::unique_ptr<Sprite> Sprite::LoadResource(Resources& resources, const std::string& path) {
    if (const Sprite* found = resources.Load<SpriteAtlas>("")->Find(path))
        return std::make_unique<Sprite>(*found);
    // Cuts off the last part of the path: "Ui/Hero/knife" emits "Ui/Hero", and a path without a
    // slash is emitted whole. Resources::Load keeps the null result, so asking again for the same
    // path does not emit again.
    App().Get<MissingSprites>().onWanted.Emit(path.substr(0, path.rfind('/')));
    return nullptr;
}

std::unique_ptr<SpriteAtlas> SpriteAtlas::LoadResource(Resources& resources, const std::string&) {
    auto atlas = std::make_unique<SpriteAtlas>();
    if (const auto table = resources.ReadFile(DRAWINGS)) atlas->ReadDrawings(*table, DRAWINGS);
    for (const std::string& file : resources.List(NAMES))
        if (const auto table = resources.ReadFile(file)) atlas->ReadNames(*table, file);
    return atlas;
}

const Sprite* SpriteAtlas::Find(std::string_view path) const {
    const auto found = _names.find(path);
    return found == _names.end() ? nullptr : found->second;
}

std::vector<std::string> SpriteAtlas::List(const std::string& folder) const {
    const std::string start = folder + "/";
    std::vector<std::string> found;
    // Paths with the same start are neighbours in the sorted map, so the loop can stop at the
    // first other one. The slash in the start keeps "Ui2/a" out of the folder "Ui", while
    // subfolders are included.
    for (auto name = _names.lower_bound(start); name != _names.end() && name->first.starts_with(start);
         ++name)
        found.push_back(name->first);
    return found;
}

static Sprite::Resolution ReadResolution(std::istream& cells, Vector2 size) {
    Sprite::Resolution resolution;
    float x = 0, y = 0, width = 0, height = 0, left = 0, top = 0;
    cells >> resolution.page >> x >> y >> width >> height >> resolution.scale >> left >> top;
    constexpr float PAGE = Graphics::PAGE_SIZE;
    // Marks the row as failed instead of throwing, because only the caller knows the file and
    // line; it tests the stream after both resolutions.
    if (resolution.scale <= 0 || resolution.page < 0 || x < 0 || y < 0 || x + width > PAGE ||
        y + height > PAGE)
        cells.setstate(std::ios::failbit);
    resolution.page += GlyphAtlas::PAGES;  // the letters' pages come first
    resolution.uv = {{x / PAGE, y / PAGE}, {(x + width) / PAGE, (y + height) / PAGE}};
    // The table measures from the upper edge in atlas pixels, the sprite from the lower edge in
    // canvas pixels. With size.y 100, scale 2, top 20 and height 60, the visible part reaches from
    // 100 - 80 / 2 = 60 up to 100 - 20 / 2 = 90.
    resolution.visible = {{left / resolution.scale, size.y - (top + height) / resolution.scale},
                          {(left + width) / resolution.scale, size.y - top / resolution.scale}};
    return resolution;
}

void SpriteAtlas::ReadDrawings(const std::string& table, const std::string& file) {
    std::istringstream lines(table);
    std::string line;
    for (int number = 1; std::getline(lines, line); ++number) {
        if (line.empty() || line[0] == '#') continue;
        std::istringstream cells(line);
        Sprite sprite;
        cells >> sprite.name;
        // This row must come before the drawings: the count starts at 0, and a drawing whose first
        // page is not below it is rejected.
        if (sprite.name == "pages") {
            if (!(cells >> _pageCount)) Fail(file, number, "damaged");
            continue;
        }
        auto& border = sprite.border;
        cells >> sprite.size.x >> sprite.size.y >> sprite.pivot.x >> sprite.pivot.y;
        cells >> border.top >> border.right >> border.bottom >> border.left;
        for (Sprite::Resolution& resolution : sprite.resolutions)
            resolution = ReadResolution(cells, sprite.size);
        if (!cells || sprite.resolutions[0].page >= _pageCount + GlyphAtlas::PAGES)
            Fail(file, number, "damaged");
        // A repeated drawing overwrites the stored sprite in place, so pointers to it stay valid
        // and see the new values.
        const auto [entry, fresh] = _drawings.insert_or_assign(sprite.name, sprite);
        _names["Art/" + sprite.name] = &entry->second;
    }
}

void SpriteAtlas::ReadNames(const std::string& table, const std::string& file) {
    std::istringstream lines(table);
    std::string line;
    for (int number = 1; std::getline(lines, line); ++number) {
        if (line.empty() || line[0] == '#') continue;
        const auto tab = line.find('\t');
        if (tab == std::string::npos)
            Fail(file, number, "a line must have a path, a tab and the name of a drawing");
        const std::string path = line.substr(0, tab), name = line.substr(tab + 1);
        const auto drawing = _drawings.find(name);
        if (drawing == _drawings.end()) Fail(file, number, "no drawing '" + name + "' for '" + path + "'");
        // emplace keeps an existing entry, so this also catches repeats across tables and paths
        // equal to the "Art/" name of a drawing.
        if (!_names.emplace(path, &drawing->second).second)
            Fail(file, number, "'" + path + "' is listed twice");
    }
}
}  // namespace Engine

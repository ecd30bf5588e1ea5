// Packs the drawings into the texture atlas: atlas DRAWINGS SIZES OUT
//
// Each drawing is rasterised at its size on the canvas (art/sizes.tsv), and at half that size for smaller
// windows. It is trimmed to its visible part and packed on pages of 2048 x 2048. The game loads a page when
// something on it is first shown, so SIZES defines groups of drawings that appear together. OUT/atlas.tsv
// lists the positions; engine/render/SpriteAtlas reads it. The pixels are premultiplied.
#include <fnmatch.h>
#include <librsvg/rsvg.h>
#include <png.h>
#include <algorithm>
#include <atomic>
#include <cmath>
#include <cstdint>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <memory>
#include <mutex>
#include <pugixml.hpp>
#include <sstream>
#include <thread>
#include <vector>

namespace fs = std::filesystem;

namespace {
constexpr int PAGE = 2048;
constexpr int GAP = 10;      // transparent pixels around a sprite, for its outline
// Must not exceed GAP, or the repeated pixels would run into the neighbouring sprite.
constexpr int TILE_GAP = 2;  // repeated pixels around a tile
constexpr int WORKERS = 4;
constexpr double SMALL = 0.5;  // scale of the second copy

// How to rasterise the drawings whose name matches the pattern. The edge is "tile" for drawings
// that are repeated side by side.
struct Rule {
    std::string pattern, edge;
    double width = 0;  // canvas pixels; 0: that of the viewBox
    // Multiplies the resolution but not the size on the canvas: at width 100 and detail 2, the
    // copies are 200 and 100 pixels wide.
    double detail = 1;
};

// Patterns of drawings that appear at the same time.
using Group = std::vector<std::string>;

struct Image {
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;  // R, G, B, A in memory, premultiplied
    std::uint32_t At(int x, int y) const { return pixels[static_cast<size_t>(y) * width + x]; }
};

// A rasterised drawing, trimmed to its visible part.
struct Copy {
    Image image;
    double scale = 1;       // atlas pixels per canvas pixel
    int left = 0, top = 0;  // position of the visible part in the whole drawing, in pixels
    // Set by Pack. The position is that of the visible part itself, inside its gap.
    int page = 0, x = 0, y = 0;
    int repeatX = 0, repeatY = 0;  // pixels by which a tile is repeated beyond its edges
};

struct Drawing {
    // The pivot and border are kept as the text of the drawing's attributes, and are empty if it
    // has none.
    std::string name, pivot, border;
    double width = 0, height = 0;  // canvas pixels
    double unit = 1;               // canvas pixels per unit of the viewBox
    // The full size comes first, then the small one. Pack keeps pointers to these elements, so the
    // list must not change after it.
    std::vector<Copy> copies;
};

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error(what); }

struct Sizes {
    std::vector<Rule> rules;
    std::vector<Group> groups;
};

// Reads rules and groups in the order of the file. A line is a rule with pattern, width, detail
// and an optional edge, or a group that starts with "together". Blank lines, remarks and the
// column titles are skipped.
Sizes ReadSizes(const fs::path& path) {
    Sizes sizes;
    std::ifstream file(path);
    for (std::string line; std::getline(file, line);) {
        if (line.empty() || line[0] == '#' || line.starts_with("pattern")) continue;
        std::istringstream cells(line);
        if (line.starts_with("together")) {
            Group& group = sizes.groups.emplace_back();
            for (std::string word; cells >> word;) group.push_back(word);
            continue;
        }
        Rule rule;
        // Read as text first, because "=" stands for the width of the viewBox and leaves
        // rule.width at 0.
        std::string width;
        cells >> rule.pattern >> width >> rule.detail;
        // Passes a width that is not a number on to the stream of the line, so that one check
        // covers all three cells.
        if (width != "=" && !(std::istringstream(width) >> rule.width)) cells.setstate(std::ios::failbit);
        if (!cells) Fail(path.string() + ": not a pattern, width and detail: '" + line + "'");
        // Read after the check, because this cell may be missing; the edge then stays empty.
        cells >> rule.edge;
        sizes.rules.push_back(rule);
    }
    return sizes;
}

// The first match wins, so a special pattern must stand above a general one in the file. The
// result refers into rules, which must outlive it. A drawing that matches no rule is an error.
const Rule& RuleFor(const std::vector<Rule>& rules, const std::string& name) {
    for (const Rule& rule : rules)
        if (fnmatch(rule.pattern.c_str(), name.c_str(), 0) == 0) return rule;
    Fail("sizes.tsv: no pattern matches the drawing " + name);
}

Image Rasterise(RsvgHandle* handle, int width, int height, const std::string& name) {
    // Cairo clears a new surface, so whatever the drawing does not cover stays transparent.
    cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height);
    cairo_t* context = cairo_create(surface);
    const RsvgRectangle whole{0, 0, static_cast<double>(width), static_cast<double>(height)};
    GError* error = nullptr;
    if (!rsvg_handle_render_document(handle, context, &whole, &error)) Fail(name + ": " + error->message);
    // Needed before the pixels are read directly, as Cairo may still have drawing to finish.
    cairo_surface_flush(surface);
    Image image{width, height, std::vector<std::uint32_t>(static_cast<size_t>(width) * height)};
    const unsigned char* data = cairo_image_surface_get_data(surface);
    // A row of the surface can be longer than its pixels, so rows are found by the stride and not
    // by the width.
    const int stride = cairo_image_surface_get_stride(surface);
    for (int y = 0; y < height; ++y) {
        const auto* row = reinterpret_cast<const std::uint32_t*>(data + static_cast<size_t>(y) * stride);
        for (int x = 0; x < width; ++x) {
            // Green and alpha stay while red and blue change places: 0x80402010 becomes
            // 0x80102040, which a little-endian machine stores as the bytes 40 20 10 80, that is
            // R, G, B, A. Cairo's colours are already premultiplied.
            const std::uint32_t p = row[x];  // A R G B from the highest byte down
            image.pixels[static_cast<size_t>(y) * width + x] =
                (p & 0xff00ff00u) | ((p >> 16) & 0xffu) | ((p & 0xffu) << 16);
        }
    }
    cairo_destroy(context);
    cairo_surface_destroy(surface);
    return image;
}

Copy Trim(const Image& whole, double scale) {
    // The limits start outside the picture on the opposite side, so the first visible pixel sets
    // all four.
    int left = whole.width, right = -1, top = whole.height, bottom = -1;
    // The highest byte is alpha; even the faintest pixel counts as visible.
    for (int y = 0; y < whole.height; ++y)
        for (int x = 0; x < whole.width; ++x)
            if (whole.At(x, y) >> 24) {
                left = std::min(left, x), right = std::max(right, x);
                top = std::min(top, y), bottom = std::max(bottom, y);
            }
    Copy copy;
    copy.scale = scale;
    // Nothing is visible. The copy keeps an empty image, which still gets a place in the atlas,
    // but Paste has no pixels to write for it.
    if (right < 0) return copy;
    copy.left = left, copy.top = top;
    // Both limits are inclusive: visible columns 3 to 9 give left 3 and width 7.
    copy.image = {right - left + 1, bottom - top + 1, {}};
    for (int y = top; y <= bottom; ++y) {
        const auto row = whole.pixels.begin() + static_cast<std::ptrdiff_t>(y) * whole.width;
        copy.image.pixels.insert(copy.image.pixels.end(), row + left, row + right + 1);
    }
    return copy;
}

// Makes both copies of a drawing. It shares only the constant rules with other calls and opens its
// own SVG handle, so several threads can run it at once.
Drawing Draw(const fs::path& path, const std::vector<Rule>& rules) {
    Drawing drawing;
    drawing.name = path.stem();
    pugi::xml_document document;
    if (!document.load_file(path.c_str())) Fail(path.string() + ": not valid XML");
    const pugi::xml_node root = document.document_element();
    drawing.pivot = root.attribute("data-pivot").value();
    drawing.border = root.attribute("data-border").value();
    std::istringstream box(root.attribute("viewBox").value());
    // The numbers must be separated by white space, as a comma stops the reading and counts as no
    // valid viewBox.
    double x = 0, y = 0, width = 0, height = 0;
    if (!(box >> x >> y >> width >> height) || width <= 0 || height <= 0)
        Fail(path.string() + ": no valid viewBox");

    const Rule& rule = RuleFor(rules, drawing.name);
    // A viewBox of 50 x 20 with a width of 100 in the rule gives 2 canvas pixels per unit and a
    // height of 40.
    drawing.width = rule.width == 0 ? width : rule.width;
    drawing.unit = drawing.width / width;
    drawing.height = height * drawing.unit;

    GError* error = nullptr;
    RsvgHandle* handle = rsvg_handle_new_from_file(path.c_str(), &error);
    if (!handle) Fail(path.string() + ": " + error->message);
    const bool tile = rule.edge == "tile";
    for (const double size : {1.0, SMALL}) {
        // Rounds to whole pixels, but at least one, and then derives the scale from the rounded
        // width. A drawing 25 wide has a small copy of 13 pixels, so its scale is 0.52 and not
        // 0.5, and the height follows from that.
        const int pixels = std::max(1, static_cast<int>(std::lround(drawing.width * rule.detail * size)));
        const double scale = pixels / drawing.width;
        const int rows = std::max(1, static_cast<int>(std::lround(drawing.height * scale)));
        Copy& copy = drawing.copies.emplace_back(Trim(Rasterise(handle, pixels, rows, drawing.name), scale));
        // A side that was trimmed has no neighbour: above a bank of clouds is the sky.
        if (tile && copy.image.width == pixels) copy.repeatX = TILE_GAP;
        if (tile && copy.image.height == rows) copy.repeatY = TILE_GAP;
        // Pack relies on this: a sprite and its gaps must fit on an empty page, which leaves at
        // most 2028 pixels for the image.
        if (std::max(copy.image.width, copy.image.height) + 2 * GAP > PAGE)
            Fail(path.string() + ": larger than an atlas page; reduce its width or detail in sizes.tsv");
    }
    g_object_unref(handle);
    return drawing;
}

// Rasterises in parallel but returns the drawings in the order of the paths, whichever thread
// finishes first. The list has its full length from the start, so each thread fills its own
// elements without a lock.
std::vector<Drawing> DrawAll(const std::vector<fs::path>& paths, const std::vector<Rule>& rules) {
    std::vector<Drawing> drawings(paths.size());
    std::atomic<size_t> next = 0;
    std::mutex lock;
    std::string failure;
    const auto work = [&] {
        // The atomic counter hands each index to one thread only, and a free thread takes the next
        // one, however long the others need.
        for (size_t i; (i = next++) < paths.size();) {
            try {
                drawings[i] = Draw(paths[i], rules);
            } catch (const std::exception& error) {
                // The text is shared by the threads, unlike the drawings. The exception has to be
                // caught here, because one that leaves a thread ends the program.
                const std::lock_guard guard(lock);
                failure += std::string(error.what()) + "\n";
            }
        }
    };
    std::vector<std::jthread> workers;
    for (int i = 0; i < WORKERS; ++i) workers.emplace_back(work);
    // Destroying the threads waits for them, so all drawings and messages are complete after this
    // line.
    workers.clear();
    // One run reports all drawings that failed, not just the first.
    if (!failure.empty()) Fail(failure);
    return drawings;
}

// Shelf packing: each shelf is as high as its first sprite. Starts on a new page, and returns the number of
// pages used so far.
int Pack(std::vector<Copy*> copies, int firstPage) {
    // With the highest first, a later sprite is never higher than an existing shelf. Sprites of
    // equal height keep their order, so the same input gives the same atlas.
    std::ranges::stable_sort(copies, std::greater<>(), [](const Copy* copy) { return copy->image.height; });
    // The page counts from 0 within this call, y is the upper edge of the shelf, and used is the
    // width already taken.
    struct Shelf {
        int page, y, height, used;
    };
    std::vector<Shelf> shelves;
    std::vector<int> filled;  // height taken on each page
    for (Copy* copy : copies) {
        const int width = copy->image.width + 2 * GAP, height = copy->image.height + 2 * GAP;
        // Only the width is compared, as the sorting ensures that the height fits. A sprite 500
        // wide takes 520 with its gaps, so three fit on a shelf and a fourth would need 2080.
        auto shelf = std::ranges::find_if(shelves, [&](const Shelf& s) { return s.used + width <= PAGE; });
        if (shelf == shelves.end()) {
            // A new shelf goes on the first page with enough height left, which can be an earlier
            // one; only if there is none does a page begin.
            auto page = std::ranges::find_if(filled, [&](int used) { return used + height <= PAGE; });
            if (page == filled.end()) page = filled.insert(filled.end(), 0);
            shelf =
                shelves.insert(shelves.end(), {static_cast<int>(page - filled.begin()), *page, height, 0});
            *page += height;
        }
        copy->page = firstPage + shelf->page;
        copy->x = shelf->used + GAP;
        copy->y = shelf->y + GAP;
        shelf->used += width;
    }
    // Without copies no page is used, and the next group starts at the same number.
    return firstPage + static_cast<int>(filled.size());
}

bool IsIn(const Group& group, const std::string& name) {
    return std::ranges::any_of(
        group, [&](const std::string& pattern) { return fnmatch(pattern.c_str(), name.c_str(), 0) == 0; });
}

// Packs group by group; drawings without a group come last.
int Pack(std::vector<Drawing>& drawings, const std::vector<Group>& groups) {
    // The extra part is for drawings without a group: the search then returns the end of the
    // groups, whose index is that of the last part. A drawing in several groups goes to the first.
    std::vector<std::vector<Copy*>> parts(groups.size() + 1);
    for (Drawing& drawing : drawings) {
        const auto group =
            std::ranges::find_if(groups, [&](const Group& each) { return IsIn(each, drawing.name); });
        // Both sizes of a drawing go to the same part. The pointers lead into drawings, so Pack
        // writes the positions straight into them.
        for (Copy& copy : drawing.copies) parts[static_cast<size_t>(group - groups.begin())].push_back(&copy);
    }
    int pages = 0;
    for (const auto& part : parts) pages = Pack(part, pages);
    return pages;
}

// A tile also writes its opposite edge into the gap, so that smoothing at the border meets the
// right colours. With a width of 10 and 2 repeated pixels, x runs from -2 to 11: -2 takes column 8
// and 11 takes column 1. The width is added first because the remainder of a negative number is
// negative.
void Paste(const Copy& copy, Image& page) {
    for (int y = -copy.repeatY; y < copy.image.height + copy.repeatY; ++y)
        for (int x = -copy.repeatX; x < copy.image.width + copy.repeatX; ++x)
            page.pixels[static_cast<size_t>(copy.y + y) * PAGE + copy.x + x] = copy.image.At(
                (x + copy.image.width) % copy.image.width, (y + copy.image.height) % copy.image.height);
}

void WritePage(const Image& page, const fs::path& path) {
    // libpng requires this struct to be zeroed and its version set before use.
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = PAGE;
    png.height = PAGE;
    png.format = PNG_FORMAT_RGBA;
    // Favours speed over the size of the file.
    png.flags = PNG_IMAGE_FLAG_FAST;
    // The first 0 asks for the bytes to be stored as they are, without conversion to 8 bits; the
    // second says that rows follow each other without padding.
    if (!png_image_write_to_file(&png, path.c_str(), 0, page.pixels.data(), 0, nullptr))
        Fail(path.string() + ": " + png.message);
}

// In canvas pixels from the lower left corner; the default is the centre.
std::string Pivot(const Drawing& drawing) {
    // Calculates in units of the viewBox, from the top left, and converts at the end. With 50 x 20
    // units at 2 pixels each, a pivot of "10 5" becomes "20 30", as y is turned over: 40 - 5 * 2.
    double x = drawing.width / drawing.unit / 2, y = drawing.height / drawing.unit / 2;
    // An empty attribute ends the reading before a number is converted, so the centre stays.
    std::istringstream(drawing.pivot) >> x >> y;
    std::ostringstream text;
    text << x * drawing.unit << ' ' << drawing.height - y * drawing.unit;
    return text.str();
}

void WriteIndex(const std::vector<Drawing>& drawings, int pages, const fs::path& path) {
    std::ofstream file(path);
    // The number of pages comes before the drawings on a line of its own.
    file << "# name, width height, pivot, border (top right bottom left), then for each copy: page x y "
            "width height, scale, left top\npages\t"
         << pages << '\n';
    for (const Drawing& drawing : drawings) {
        file << drawing.name << '\t' << drawing.width << ' ' << drawing.height << '\t' << Pivot(drawing)
             << '\t' << (drawing.border.empty() ? "0 0 0 0" : drawing.border);
        // The order of these values must stay that of the heading above, and the full size stays
        // the first copy.
        for (const Copy& copy : drawing.copies)
            file << '\t' << copy.page << ' ' << copy.x << ' ' << copy.y << ' ' << copy.image.width << ' '
                 << copy.image.height << ' ' << copy.scale << ' ' << copy.left << ' ' << copy.top;
        file << '\n';
    }
    // A stream keeps its error state, so this one check also covers a file that could not be
    // opened and a failed earlier write.
    if (!file.flush()) Fail(path.string() + " cannot be written");
}

void Make(const fs::path& source, const fs::path& sizes, const fs::path& out) {
    std::vector<fs::path> paths;
    for (const auto& entry : fs::directory_iterator(source))
        if (entry.path().extension() == ".svg") paths.push_back(entry.path());
    // The order in which a folder is listed is unspecified. Sorting makes the packing and the
    // index the same in every run.
    std::ranges::sort(paths);
    const auto [rules, groups] = ReadSizes(sizes);
    std::vector<Drawing> drawings = DrawAll(paths, rules);
    const int count = Pack(drawings, groups);
    std::vector<const Copy*> copies;
    for (const Drawing& drawing : drawings)
        for (const Copy& copy : drawing.copies) copies.push_back(&copy);

    // The output is touched only now, so a drawing or rule with an error leaves the previous atlas
    // as it was. Old pages are removed because the new atlas may have fewer.
    fs::create_directories(out);
    for (const auto& entry : fs::directory_iterator(out))
        if (entry.path().extension() == ".png") fs::remove(entry.path());
    std::vector<std::jthread> workers;
    // One thread for each page. The number is captured by value, as the loop goes on to change it,
    // while the copies are only read.
    for (int number = 0; number < count; ++number)
        workers.emplace_back([&, number] {
            // All zero and thus transparent wherever nothing is pasted. Each page takes 16 MiB of
            // memory while it is made.
            Image page{PAGE, PAGE, std::vector<std::uint32_t>(static_cast<size_t>(PAGE) * PAGE)};
            for (const Copy* copy : copies)
                if (copy->page == number) Paste(*copy, page);
            WritePage(page, out / ("page" + std::to_string(number) + ".png"));
        });
    // Waits for all pages, so the index is written after the pages it refers to.
    workers.clear();
    WriteIndex(drawings, count, out / "atlas.tsv");
}
}  // namespace

// Returns 2 for a wrong number of arguments and 1 if the atlas could not be made, so a build can
// stop on either.
int main(int count, char** arguments) {
    if (count != 4) {
        std::cerr << "atlas DRAWINGS SIZES OUT\n";
        return 2;
    }
    try {
        Make(arguments[1], arguments[2], arguments[3]);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}

/*
 * Chooses fonts for text, shapes it with HarfBuzz and draws its glyphs with FreeType. A file
 * number, an index into SOURCES, connects the steps: FileFor finds the file that has a character,
 * and Shape and Draw must then get the same number, because glyph indices are valid only within
 * their font. Files are opened at first use and kept. Shape and CapHeight measure in fractions of
 * the em, so their results suit every size, whereas Draw works in pixels and changes the size of
 * the shared face.
 */
#include "engine/text/Fonts.h"
#include <ft2build.h>
#include <hb-ot.h>
#include <hb.h>
#include <array>
#include "engine/base/Text.h"
#include "engine/core/Application.h"
#include "engine/text/Localisation.h"
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace Engine {
namespace {
// The first two are the fonts of FontFace, the others have the regional shapes of Han characters.
struct Source {
    const char* path;
    unsigned index;  // within a collection
};
constexpr std::array<Source, 6> SOURCES{{{"Fonts/LeagueSpartan-Black.otf", 0},
                                         {"Fonts/NotoSans-Bold.ttf", 0},
                                         {"Fonts/NotoSansCJK-Bold.ttc", 0},
                                         {"Fonts/NotoSansCJK-Bold.ttc", 1},
                                         {"Fonts/NotoSansCJK-Bold.ttc", 2},
                                         {"Fonts/NotoSansCJK-Bold.ttc", 3}}};
// These are indices into SOURCES and continue from 2, so KOREAN is 3, SIMPLIFIED 4 and TRADITIONAL
// 5. Both orders must change together.
enum { JAPANESE = 2, KOREAN, SIMPLIFIED, TRADITIONAL };

int HanFile() {
    const std::string& language = App().Get<Localisation>().Language();
    if (language == "Korean") return KOREAN;
    if (language == "Chinese (Simplified)") return SIMPLIFIED;
    if (language == "Chinese (Traditional)") return TRADITIONAL;
    return JAPANESE;
}

constexpr float PIXEL = 64;  // FreeType's units per pixel
}  // namespace

struct Fonts::Library {
    FT_Library library = nullptr;
    FT_Stroker stroker = nullptr;
    Library() {
        if (FT_Init_FreeType(&library) || FT_Stroker_New(library, &stroker))
            throw std::runtime_error("cannot start the font library");
    }
    ~Library() {
        // The stroker belongs to the library and has to go first.
        FT_Stroker_Done(stroker);
        FT_Done_FreeType(library);
    }
    Library(const Library&) = delete;
};

struct Fonts::File {
    File(FT_Library library, const std::string& path, unsigned index) {
        blob = hb_blob_create_from_file_or_fail(path.c_str());
        unsigned length = 0;
        const char* data = blob ? hb_blob_get_data(blob, &length) : nullptr;
        // FreeType does not copy the bytes, so the blob must live as long as the face.
        if (!data ||
            FT_New_Memory_Face(library, reinterpret_cast<const FT_Byte*>(data), length, index, &face)) {
            hb_blob_destroy(blob);
            throw std::runtime_error("cannot read the font " + path);
        }
        hb_face_t* shapes = hb_face_create(blob, index);
        font = hb_font_create(shapes);
        // The font holds its own reference to the face, so this one can be released.
        hb_face_destroy(shapes);
        em = static_cast<float>(face->units_per_EM);
    }
    ~File() {
        hb_font_destroy(font);
        FT_Done_Face(face);
        hb_blob_destroy(blob);
    }
    File(const File&) = delete;

    hb_blob_t* blob = nullptr;  // the file's bytes, mapped once for both libraries
    hb_font_t* font = nullptr;
    FT_Face face = nullptr;
    float em = 1;
};

Fonts::Fonts() : _library(std::make_unique<Library>()), _files(SOURCES.size()) {}
// The faces must be closed before the library, since FT_Done_FreeType frees all faces that are
// still open and File would then free them again.
Fonts::~Fonts() { _files.clear(); }

// Throws if the font cannot be read. The slot then stays empty, and the next call tries again.
Fonts::File& Fonts::Open(int file) const {
    auto& opened = _files[static_cast<std::size_t>(file)];
    const Source& source = SOURCES[static_cast<std::size_t>(file)];
    if (!opened)
        opened =
            std::make_unique<File>(_library->library, App().resources.FullPath(source.path), source.index);
    return *opened;
}

// Includes control characters such as line breaks, the no-break space, and the wide and zero-width
// characters from U+2000 to U+200D. They count as present in every font, so a gap does not cause a
// change of font.
static bool IsBlank(char32_t c) { return c <= ' ' || c == 0xA0 || (c >= 0x2000 && c <= 0x200D); }

// A single missing character moves the whole text to Body, so that one text does not mix two
// styles.
FontFace Fonts::FaceFor(std::string_view text, FontFace wanted) const {
    if (wanted == FontFace::Body) return wanted;
    const FT_Face face = Open(static_cast<int>(wanted)).face;
    while (!text.empty()) {
        const char32_t c = TakeCharacter(text);
        if (!IsBlank(c) && !FT_Get_Char_Index(face, c)) return FontFace::Body;
    }
    return wanted;
}

// Tries the wanted font, then Body, then the Han font of the current language. FreeType returns
// index 0 for a character that a font lacks.
int Fonts::FileFor(char32_t character, FontFace face) const {
    const int first = static_cast<int>(face);
    if (IsBlank(character) || FT_Get_Char_Index(Open(first).face, character)) return first;
    constexpr int BODY = static_cast<int>(FontFace::Body);
    if (FT_Get_Char_Index(Open(BODY).face, character)) return BODY;
    const int han = HanFile();
    return FT_Get_Char_Index(Open(han).face, character) ? han : first;  // an empty box if no font has it
}

std::vector<ShapedGlyph> Fonts::Shape(std::string_view text, int file) const {
    const File& opened = Open(file);
    const std::unique_ptr<hb_buffer_t, void (*)(hb_buffer_t*)> buffer(hb_buffer_create(), hb_buffer_destroy);
    hb_buffer_add_utf8(buffer.get(), text.data(), static_cast<int>(text.size()), 0,
                       static_cast<int>(text.size()));
    hb_buffer_guess_segment_properties(buffer.get());
    // The guess above supplies script and language, but it may also choose right to left; this
    // line must follow it to keep the glyphs in order from left to right.
    hb_buffer_set_direction(buffer.get(), HB_DIRECTION_LTR);
    hb_shape(opened.font, buffer.get(), nullptr, 0);
    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer.get(), &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer.get(), &count);
    std::vector<ShapedGlyph> glyphs(count);
    // After shaping, codepoint holds a glyph index, and cluster is the byte offset of its
    // character in the text. Positions are in font units: an advance of 600 with an em of 1000
    // gives 0.6, which is 12 pixels at size 20.
    for (unsigned i = 0; i < count; ++i)
        glyphs[i] = {infos[i].codepoint,
                     infos[i].cluster,
                     static_cast<float>(places[i].x_advance) / opened.em,
                     {static_cast<float>(places[i].x_offset) / opened.em,
                      static_cast<float>(places[i].y_offset) / opened.em}};
    return glyphs;
}

float Fonts::CapHeight(FontFace face) const {
    const File& file = Open(static_cast<int>(face));
    hb_position_t height = 0;
    constexpr float USUAL = 0.7f;
    return hb_ot_metrics_get_position(file.font, HB_OT_METRICS_TAG_CAP_HEIGHT, &height)
               ? static_cast<float>(height) / file.em
               : USUAL;
}

// Fills small counters (the enclosed areas of a letter) that its outline nearly closes. FreeType's stroker
// inverts the area where the outlines of two sides overlap, which would leave a speck of background.
static void CloseCounters(FT_Outline& letter, int outline) {
    // With an outline of 2 the stroke takes 2 pixels from each side of a counter, 4 in all. The
    // limit is 6 pixels, or 384 units, so counters that would keep only a small gap are closed
    // too.
    const auto narrow = static_cast<FT_Pos>(3 * PIXEL) * outline;
    const FT_Orientation ofInk = FT_Outline_Get_Orientation(&letter);
    // contours holds the index of each contour's last point. If they end at 9 and 15, the second
    // has first 10, last 5 and six points.
    for (int i = 0, first = 0; i < letter.n_contours; first = letter.contours[i++] + 1) {
        auto last = static_cast<short>(letter.contours[i] - first);
        FT_Outline contour{
            1, static_cast<short>(last + 1), letter.points + first, letter.tags + first, &last, letter.flags};
        FT_BBox box;
        FT_Outline_Get_CBox(&contour, &box);
        const bool isNarrow = std::min(box.xMax - box.xMin, box.yMax - box.yMin) < narrow;
        // A contour that runs against the direction of the ink is a counter. Moving all its points
        // onto the first leaves it without area, while the point count and the other contours'
        // indices stay valid.
        if (isNarrow && FT_Outline_Get_Orientation(&contour) != ofInk)
            std::fill_n(contour.points, contour.n_points, *contour.points);
    }
}

GlyphBitmap Fonts::Draw(int file, unsigned glyph, float pixelSize, int outline) const {
    const FT_Face face = Open(file).face;
    FT_Glyph shape = nullptr;
    // Without a resolution FreeType assumes 72 dpi, where a point is a pixel, so size 20 is passed
    // as 1280. The flags ensure an unhinted outline instead of an embedded bitmap.
    if (FT_Set_Char_Size(face, 0, static_cast<FT_F26Dot6>(pixelSize * PIXEL), 0, 0) ||
        FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP))
        return {};
    // This edits the outline in the face's glyph slot, so it must come before FT_Get_Glyph copies
    // it.
    if (outline > 0) CloseCounters(face->glyph->outline, outline);
    if (FT_Get_Glyph(face->glyph, &shape)) return {};
    if (outline > 0) {
        FT_Stroker_Set(_library->stroker, static_cast<FT_Fixed>(static_cast<float>(outline) * PIXEL),
                       FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&shape, _library->stroker, false, true);  // outer border, replaces shape
    }
    GlyphBitmap bitmap;
    // On success the bitmap replaces shape and the outline is freed; on failure shape stays as it
    // was. Either way one FT_Done_Glyph below is enough.
    if (!FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true)) {
        const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        const auto width = static_cast<int>(drawn->bitmap.width),
                   height = static_cast<int>(drawn->bitmap.rows);
        bitmap = {drawn->left, drawn->top, width, height, {}};
        // Rows in FreeType's buffer are pitch bytes apart, which can differ from the width.
        // Copying them one by one leaves width * height bytes without gaps.
        for (int y = 0; y < height; ++y) {
            const unsigned char* row =
                drawn->bitmap.buffer + static_cast<std::ptrdiff_t>(y) * drawn->bitmap.pitch;
            bitmap.coverage.insert(bitmap.coverage.end(), row, row + width);
        }
    }
    FT_Done_Glyph(shape);
    return bitmap;
}
}  // namespace Engine

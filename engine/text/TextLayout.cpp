// The text is shaped once, for a font size of 1, into a row of letters. Then it is broken into lines for
// decreasing font sizes until it fits, and the letters get their positions.
#include "engine/text/TextLayout.h"
#include <set>
#include "engine/base/Text.h"
#include "engine/core/Application.h"
#include "engine/render/Sprite.h"
#include "engine/text/Fonts.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/RichText.h"

namespace Engine {
namespace {
constexpr float LINE_HEIGHT = 1.2f;   // of the font size
constexpr float ICON_HEIGHT = 1.25f;  // of the font size
constexpr float SHRINK = 0.96f;       // factor between two attempts
constexpr float TOLERANCE = 0.01f;    // canvas pixels

bool IsWithin(char32_t c, char32_t first, char32_t last) { return c >= first && c <= last; }
// Han and Kana are written without spaces, so a line may break after any character. Hangul has spaces.
bool BreaksAnywhere(char32_t c) {
    return IsWithin(c, 0x2E80, 0xA4CF) || IsWithin(c, 0xF900, 0xFAFF) || IsWithin(c, 0xFF00, 0xFFEF);
}
// The long vowel mark 0x30FC counts as well, so that no line breaks after it in the middle of a
// word.
bool IsKatakana(char32_t c) { return IsWithin(c, 0x30A1, 0x30FA) || c == 0x30FC; }
bool MayNotBegin(char32_t c) {
    return std::u32string_view(
               U"、。，．・：；？！）」』】〉》〕ー…ぁぃぅぇぉっゃゅょァィゥェォッャュョ々!),.:;?]}%”’")
               .find(c) != std::u32string_view::npos;
}
bool MayNotEnd(char32_t c) {
    return std::u32string_view(U"（「『【〈《〔([{“‘").find(c) != std::u32string_view::npos;
}

// Names already reported. They are kept by the application instead of a builder, because a builder
// lives only for one layout and would report the same picture again.
struct MissingIcons {
    std::set<std::string> logged;
};

// Returns null for a missing icon, which is logged: the text is still shown without it.
Asset<Sprite> FindIcon(const std::string& name, Resources& resources) {
    auto icon = resources.Load<Sprite>("Text/" + name);
    if (!icon && App().Get<MissingIcons>().logged.insert(name).second)
        App().WriteLog(LogChannel::Error, "a text contains the missing picture 'Text/" + name + "'");
    return icon;
}
}  // namespace

// Works in two stages. The constructor parses the text, chooses the face, loads the icons and
// shapes everything for a font size of 1; Build then only breaks lines and scales, so trying
// another size needs no new shaping. It holds references to the style and the fonts and must not
// outlive them.
class TextBuilder {
public:
    TextBuilder(std::string_view text, const TextStyle& style, Fonts& fonts, Resources& resources)
        : _rich(RichText::Read(text, style.rich)), _style(style), _fonts(fonts) {
        _face = fonts.FaceFor(WithoutIcons(), style.font);
        // Has to be filled before Shape, which takes the widths of the icons from it. A missing
        // icon keeps its null entry, so that the indexes still match the placeholders in the text.
        for (const std::string& name : _rich.sprites) _sprites.push_back(FindIcon(name, resources));
        Shape();
    }

    void Build(TextLayout& layout, Vector2 box) {
        float size = _style.size;
        Break(size, box.x);
        // Each round takes off 4 %, for example from 34 to 32.64 and then to 31.33. The last
        // attempt is made at exactly minSize and is kept even if it does not fit. With a minSize
        // of 0 the text keeps its size.
        while (_style.minSize > 0 && size > _style.minSize && !Fits(size, box)) {
            size = std::max(size * SHRINK, _style.minSize);
            Break(size, box.x);
        }
        layout._style = _style;
        layout._fontSize = size;
        layout._lineCount = static_cast<int>(_lines.size());
        layout._size = {Widest() * size, LineHeight(size) * static_cast<float>(_lines.size())};
        Place(layout, size, box);
    }

private:
    // A shaped glyph, an icon or a line feed. The cluster of its glyph is a byte offset in the
    // plain text, by which PlaceGlyph finds the colour; icon is an index into _sprites, or -1.
    struct Letter {
        char32_t character;
        int file = 0;
        ShapedGlyph glyph;
        int icon = -1;
    };
    struct Line {
        // end is one past the last letter and includes trailing blanks. A line feed belongs to no
        // line, so there is a gap of one between two paragraphs.
        std::size_t begin, end;  // letters
        float width;             // for a font size of 1, without trailing blanks
    };

    std::string WithoutIcons() const {
        std::string letters;
        for (std::string_view rest = _rich.plain; !rest.empty();) {
            const char32_t c = TakeCharacter(rest);
            if (c != RichText::ICON) AppendCharacter(letters, c);
        }
        return letters;
    }

    // Consecutive letters from one font file are shaped together, for kerning and combining marks.
    void Shape() {
        std::string_view rest = _rich.plain;
        std::size_t begin = 0;
        int file = -1, icon = 0;
        // Shapes the run that ends here, if there is one, and starts the next. In "ab\ncd" the
        // line feed finishes "ab", begin moves behind it, and the call after the loop finishes
        // "cd".
        const auto finish = [&](std::size_t end) {
            if (end > begin && file >= 0) AddRow(begin, end, file);
            begin = end;
        };
        while (!rest.empty()) {
            const std::size_t at = _rich.plain.size() - rest.size();
            const char32_t c = TakeCharacter(rest);
            if (c == '\n' || c == RichText::ICON) {
                finish(at);
                begin = _rich.plain.size() - rest.size();
                file = -1;
                Letter letter{.character = c, .glyph = {.cluster = at}};
                if (c != '\n') {
                    letter.icon = icon++;
                    const auto& sprite = _sprites[static_cast<std::size_t>(letter.icon)];
                    // Keeps the proportions of the picture: one of 64 by 32 gets an advance of
                    // 2.5. A missing icon keeps an advance of 0 and leaves no gap.
                    if (sprite) letter.glyph.advance = ICON_HEIGHT * sprite->size.x / sprite->size.y;
                }
                _letters.push_back(letter);
                continue;
            }
            const int needed = _fonts.FileFor(c, _face);
            if (needed != file) finish(at);
            file = needed;
        }
        finish(_rich.plain.size());
    }

    void AddRow(std::size_t begin, std::size_t end, int file) {
        const std::string_view row = std::string_view(_rich.plain).substr(begin, end - begin);
        // Clusters count from the start of the row. The character is looked up with that offset
        // first; only then is begin added, which makes it an offset in the whole text.
        for (ShapedGlyph glyph : _fonts.Shape(row, file)) {
            std::string_view character = row.substr(glyph.cluster);
            glyph.cluster += begin;
            _letters.push_back({TakeCharacter(character), file, glyph});
        }
    }

    // i must be at least 1. The order of the rules matters: after a blank a break is allowed
    // whatever follows, except another blank, so a run of blanks stays at the end of its line. The
    // prohibitions come next and overrule the permissions in the last line.
    bool MayBreakBefore(std::size_t i) const {
        const char32_t before = _letters[i - 1].character, after = _letters[i].character;
        if (before == ' ') return after != ' ';
        if (MayNotBegin(after) || MayNotEnd(before) || after == ' ') return false;
        if (IsKatakana(before) && IsKatakana(after)) return false;  // one word
        return BreaksAnywhere(before) || BreaksAnywhere(after) || before == '-';
    }

    void AddLine(std::size_t begin, std::size_t end) {
        std::size_t last = end;
        while (last > begin && _letters[last - 1].character == ' ') --last;
        float width = 0;
        for (std::size_t i = begin; i < last; ++i) width += _letters[i].glyph.advance;
        _lines.push_back({begin, end, width});
    }

    // Adds the last line of a paragraph. Instead of only one to three letters, it gets half of the line before.
    void AddLastLine(std::size_t begin, std::size_t end) {
        // The line before belongs to the same paragraph only if it ends exactly at begin. With a
        // line from 0 to 10 and a rest from 10 to 12, middle starts at 6 and moves right to the
        // next permitted break. If there is none, it reaches 10 and both lines stay as they were.
        if (!_lines.empty() && _lines.back().end == begin && end - begin < 4) {
            const std::size_t beginBefore = _lines.back().begin;
            std::size_t middle = (beginBefore + end + 1) / 2;
            while (middle < begin && !MayBreakBefore(middle)) ++middle;
            _lines.pop_back();
            AddLine(beginBefore, middle);
            begin = middle;
        }
        AddLine(begin, end);
    }

    void Break(float size, float boxWidth) {
        _lines.clear();
        _cutsWord = false;
        // The letters are measured for a font size of 1, so the box is divided by the size
        // instead: 340 pixels at size 34 leave room for a width of about 10. Without wrapping or a
        // box width, only line feeds end a line.
        const float limit = _style.wrap && boxWidth > 0 ? (boxWidth + TOLERANCE) / size : INFINITY;
        std::size_t begin = 0, chance = 0;  // start of this line, and the last possible break
        float width = 0;
        for (std::size_t i = 0; i < _letters.size(); ++i) {
            const Letter& letter = _letters[i];
            if (letter.character == '\n') {
                AddLastLine(begin, i);
                begin = chance = i + 1;
                width = 0;
                continue;
            }
            // Noted before the width is checked, so that a line can also end directly before the
            // letter that is too much.
            if (i > begin && MayBreakBefore(i)) chance = i;
            width += letter.glyph.advance;
            // A blank may stick out, since AddLine does not count it at the end. The first letter
            // of a line is accepted however wide it is; otherwise an empty line would be added in
            // front of it.
            if (width <= limit || letter.character == ' ' || i == begin) continue;
            const bool cutsWord = chance <= begin;  // the word is wider than the box
            const std::size_t end = cutsWord ? i : chance;
            _cutsWord |= cutsWord;
            AddLine(begin, end);
            begin = chance = end;
            width = 0;
            // The letters from the break up to i move to the new line and are measured again. With
            // letters 1 wide and a limit of 5, "abc defg" overflows at 'e'; the line ends before
            // 'd', and the next one starts with the width 2 of "de".
            for (std::size_t k = begin; k <= i; ++k) width += _letters[k].glyph.advance;
        }
        // The last paragraph has no line feed to end it. An empty text gets one empty line here.
        AddLastLine(begin, _letters.size());
    }

    float LineHeight(float size) const { return size * LINE_HEIGHT * _style.lineSpacing; }
    float Widest() const {
        float widest = 0;
        for (const Line& line : _lines) widest = std::max(widest, line.width);
        return widest;
    }
    bool Fits(float size, Vector2 box) const {
        // A cut word counts as not fitting even if the lines have room, so the text shrinks first
        // and is cut only at its smallest size.
        if (_cutsWord) return false;
        if (box.x > 0 && Widest() * size > box.x + TOLERANCE) return false;
        return box.y <= 0 || LineHeight(size) * static_cast<float>(_lines.size()) <= box.y + TOLERANCE;
    }

    void Place(TextLayout& layout, float size, Vector2 box) const {
        // The parts of the free space above and to the left of the text: 0, 1/2 or 1.
        const float above = static_cast<float>(_style.anchor) / 2,
                    before = static_cast<float>(_style.align) / 2;
        const float height = LineHeight(size);
        // y points up, so going down is negative. Two lines of 30 in a box 100 high leave 40 free,
        // and in the middle the text starts at -20. With a height of 0 it starts at +30 and is
        // centred around the origin.
        const float top = -(box.y - height * static_cast<float>(_lines.size())) * above;
        const float capHeight = _fonts.CapHeight(_face) * size;
        for (std::size_t row = 0; row < _lines.size(); ++row) {
            const Line& line = _lines[row];
            // Capital letters are vertically centred in their line.
            const float base = top - height * static_cast<float>(row) - (height + capHeight) / 2;
            Vector2 pen{(box.x - line.width * size) * before, base};
            for (std::size_t i = line.begin; i < line.end; ++i) {
                const Letter& letter = _letters[i];
                if (letter.icon >= 0)
                    PlaceIcon(layout, letter, pen, capHeight, size);
                else if (letter.character != '\n' && letter.character != ' ')
                    PlaceGlyph(layout, letter, pen, size);
                // Blanks are not drawn but still move the pen.
                pen.x += letter.glyph.advance * size;
            }
        }
    }

    void PlaceGlyph(TextLayout& layout, const Letter& letter, Vector2 pen, float size) const {
        const auto color = _rich.ColorAt(letter.glyph.cluster);
        layout._glyphs.push_back({letter.file, letter.glyph.index, pen + letter.glyph.offset * size,
                                  color.has_value(), color.value_or(Color())});
    }

    void PlaceIcon(TextLayout& layout, const Letter& letter, Vector2 pen, float capHeight, float size) const {
        const auto& sprite = _sprites[static_cast<std::size_t>(letter.icon)];
        if (!sprite) return;
        // Centres the icon on the capital letters. At size 40 it is 50 high; with capitals 28
        // high, its lower edge lies 11 below the base line.
        const Vector2 corner = pen + Vector2{0, (capHeight - ICON_HEIGHT * size) / 2};
        layout._icons.push_back(
            {sprite, {corner, corner + Vector2{letter.glyph.advance * size, ICON_HEIGHT * size}}});
    }

    RichText _rich;
    const TextStyle& _style;
    Fonts& _fonts;
    FontFace _face;
    std::vector<Asset<Sprite>> _sprites;
    std::vector<Letter> _letters;
    std::vector<Line> _lines;
    bool _cutsWord = false;  // a line ends inside a word
};

TextLayout::TextLayout(std::string_view text, const TextStyle& style, Vector2 box, Fonts& fonts,
                       Resources& resources) {
    TextBuilder(text, style, fonts, resources).Build(*this, box);
}

float TextLayout::PixelSizeFor(float scale) const {
    const float wanted = _fontSize * scale;
    // Stores the new scale and compares it with that of the call before, so the scale rests once
    // two calls in a row bring the same one.
    const bool rests = std::exchange(_scale, scale) == scale;
    // With a pixel size of 40, wanted sizes from 20 to 80 keep the old bitmaps while the scale
    // changes. At the first call _pixelSize is 0, so every positive size is far.
    const bool isFar = wanted > 2 * _pixelSize || 2 * wanted < _pixelSize;
    if (rests || isFar) _pixelSize = GlyphAtlas::PixelSizeFor(wanted);
    return _pixelSize;
}
}  // namespace Engine

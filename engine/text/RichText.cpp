/*
 * Splits a tagged text into plain characters, colour changes and sprite names, in one pass from
 * left to right. RichText::Read hands the text to a Reader, which keeps the open colours on a
 * stack and records each change at the byte length the plain text has reached by then. The spans
 * therefore come out in rising order, which ColorAt needs for its early stop.
 */
#include "engine/text/RichText.h"
#include <array>
#include "engine/base/Text.h"
#include "engine/templates/Fields.h"

namespace Engine {
static std::optional<Color> ReadColor(std::string_view name) {
    static constexpr std::array<std::pair<std::string_view, Color>, 10> NAMES{
        {{"black", {0, 0, 0, 1}},
         {"blue", {0, 0, 1, 1}},
         {"green", {0, 0.5f, 0, 1}},
         {"grey", {0.5f, 0.5f, 0.5f, 1}},
         {"orange", {1, 0.5f, 0, 1}},
         {"purple", {0.63f, 0.13f, 0.94f, 1}},
         {"red", {1, 0, 0, 1}},
         {"white", {1, 1, 1, 1}},
         {"yellow", {1, 0.92f, 0.02f, 1}},
         {"cyan", {0, 1, 1, 1}}}};
    if (name.size() > 2 && name.front() == '"' && name.back() == '"') name = name.substr(1, name.size() - 2);
    for (const auto& [known, color] : NAMES)
        if (known == name) return color;
    Color color;
    if (!ParseColor(name, color)) return {};
    return color;
}

namespace {
constexpr std::string_view COLOR = "color=", SPRITE = "sprite name=\"";

// Parses one text, tag by tag.
class Reader {
public:
    RichText result;

    void Read(std::string_view text) {
        while (!text.empty()) {
            const std::size_t end = text.front() == '<' ? text.find('>') : std::string_view::npos;
            // If TakeTag refuses a tag it has added nothing yet, so the '<' can still be copied
            // below as plain text.
            if (end != std::string_view::npos && TakeTag(text.substr(1, end - 1))) {
                text.remove_prefix(end + 1);
                continue;
            }
            // The search starts at 1 to step over a refused '<' at the front, so each round
            // consumes at least one byte.
            const std::size_t next = std::min(text.find('<', 1), text.size());
            result.plain += text.substr(0, next);
            text.remove_prefix(next);
        }
    }

private:
    bool TakeTag(std::string_view tag) {
        if (tag == "br") {
            result.plain += '\n';
        } else if (tag.starts_with(COLOR)) {
            const auto color = ReadColor(tag.substr(COLOR.size()));
            if (!color) return false;
            _open.push_back(*color);
            result.colors.push_back({result.plain.size(), color});
        } else if (tag == "/color") {
            // After <color=red><color=blue> the first </color> goes back to red and the second to
            // nullopt. A surplus one finds the stack empty and records nullopt again.
            if (!_open.empty()) _open.pop_back();
            result.colors.push_back(
                {result.plain.size(), _open.empty() ? std::nullopt : std::optional<Color>(_open.back())});
        } else if (tag.starts_with(SPRITE) && tag.ends_with('"') && tag.size() > SPRITE.size() + 1) {
            // The length check demands a name of at least one character; otherwise the opening
            // quote alone would also pass as the closing one.
            result.sprites.emplace_back(tag.substr(SPRITE.size(), tag.size() - SPRITE.size() - 1));
            AppendCharacter(result.plain, RichText::ICON);
        } else {
            return false;
        }
        return true;
    }

    std::vector<Color> _open;
};
}  // namespace

RichText RichText::Read(std::string_view text, bool readTags) {
    if (!readTags) return {std::string(text), {}, {}};
    Reader reader;
    reader.Read(text);
    return std::move(reader.result);
}

std::optional<Color> RichText::ColorAt(std::size_t byte) const {
    std::optional<Color> color;
    for (const Span& span : colors) {
        // Of several spans with the same begin the last one wins, as when two colour tags follow
        // each other directly.
        if (span.begin > byte) break;
        color = span.color;
    }
    return color;
}
}  // namespace Engine

/*
 * Splits, trims and changes the case of UTF-8 text by whole characters. TakeCharacter decodes from
 * the front of a view and shortens it, so the loops here run until the view is empty;
 * AppendCharacter is its counterpart for writing. Trim, Split and TextElements copy nothing: their
 * views point into the caller's text, which must outlive them.
 */
#include "engine/base/Text.h"

#include <utf8proc.h>

namespace Engine {
namespace {
bool IsSpace(char32_t character) {
    // Tab to carriage return are control characters in Unicode, so the categories below would miss
    // them.
    if (character >= '\t' && character <= '\r') return true;
    const auto category = utf8proc_category(static_cast<utf8proc_int32_t>(character));
    return category == UTF8PROC_CATEGORY_ZS || category == UTF8PROC_CATEGORY_ZL ||
           category == UTF8PROC_CATEGORY_ZP;
}

bool IsMark(char32_t character) {
    const auto category = utf8proc_category(static_cast<utf8proc_int32_t>(character));
    return category == UTF8PROC_CATEGORY_MN || category == UTF8PROC_CATEGORY_MC ||
           category == UTF8PROC_CATEGORY_ME;
}

template <class F>
std::string MapCharacters(std::string_view text, F map) {
    std::string mapped;
    mapped.reserve(text.size());
    while (!text.empty()) {
        const auto character = static_cast<utf8proc_int32_t>(TakeCharacter(text));
        AppendCharacter(mapped, static_cast<char32_t>(map(character)));
    }
    return mapped;
}
}  // namespace

char32_t TakeCharacter(std::string_view& text) {
    utf8proc_int32_t character = 0;
    const auto length = utf8proc_iterate(reinterpret_cast<const utf8proc_uint8_t*>(text.data()),
                                         static_cast<utf8proc_ssize_t>(text.size()), &character);
    // A damaged sequence costs one byte, so that loops advance and decoding resumes at the next
    // byte. The text must not be empty, because at least one byte is removed.
    text.remove_prefix(length > 0 ? static_cast<std::size_t>(length) : 1);
    return length > 0 ? static_cast<char32_t>(character) : DAMAGED_CHARACTER;
}

void AppendCharacter(std::string& text, char32_t character) {
    // Surrogates and values above 0x10FFFF are replaced, so the result fits the four bytes below.
    if (!utf8proc_codepoint_valid(static_cast<utf8proc_int32_t>(character))) character = DAMAGED_CHARACTER;
    utf8proc_uint8_t bytes[4];
    const auto length = utf8proc_encode_char(static_cast<utf8proc_int32_t>(character), bytes);
    text.append(reinterpret_cast<const char*>(bytes), static_cast<std::size_t>(length));
}

std::string_view CategoryOf(char32_t character) {
    return utf8proc_category_string(static_cast<utf8proc_int32_t>(character));
}

std::vector<std::string_view> TextElements(std::string_view text) {
    std::vector<std::string_view> elements;
    while (!text.empty()) {
        std::string_view rest = text;
        const bool mark = IsMark(TakeCharacter(rest));
        const std::string_view taken = text.substr(0, text.size() - rest.size());
        if (mark && !elements.empty()) {
            // The pieces are adjacent in the same text, so a longer view takes in the mark. A mark
            // at the very start has nothing to join and becomes an element of its own.
            elements.back() = {elements.back().data(), elements.back().size() + taken.size()};
        } else {
            elements.push_back(taken);
        }
        text = rest;
    }
    return elements;
}

std::string_view Trim(std::string_view text) {
    std::string_view rest = text;
    const char *begin = nullptr, *end = nullptr;
    while (!rest.empty()) {
        const char* here = rest.data();
        if (IsSpace(TakeCharacter(rest))) continue;
        if (!begin) begin = here;
        // Moves past each character that is not a space, so inner blanks stay and trailing ones
        // are left out: " a b " gives "a b".
        end = rest.data();
    }
    return begin ? std::string_view(begin, static_cast<std::size_t>(end - begin)) : std::string_view();
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (;;) {
        const std::size_t end = text.find(separator);
        // Empty parts are kept: "a,,b" gives three parts, and an empty text gives one empty part.
        parts.push_back(text.substr(0, end));
        if (end == std::string_view::npos) return parts;
        text.remove_prefix(end + 1);
    }
}

std::string ToLower(std::string_view text) { return MapCharacters(text, utf8proc_tolower); }
std::string ToUpper(std::string_view text) { return MapCharacters(text, utf8proc_toupper); }
}  // namespace Engine

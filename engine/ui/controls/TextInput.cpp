/*
 * Edits one line of text at a caret that is a byte index. Typing, deletion and SetText all go
 * through Replace, which cleans the new part, applies the length limit, updates the label and
 * emits the change. Caret keys step by whole text elements. OnFrame places the caret by measuring
 * the text before it, and _touched restarts its blinking.
 */
#include "engine/ui/controls/TextInput.h"
#include "engine/base/Text.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(TextInput)
namespace {
// Line breaks are dropped, not turned into spaces, so a pasted "a\nb" becomes "ab".
std::string WithoutControls(std::string_view typed) {
    std::string clean;
    while (!typed.empty()) {
        const char32_t character = TakeCharacter(typed);
        const bool isControl = character < 0x20 || (character >= 0x7F && character < 0xA0) ||
                               character == 0x2028 || character == 0x2029 || character == DAMAGED_CHARACTER;
        if (!isControl) AppendCharacter(clean, character);
    }
    return clean;
}
}  // namespace

void TextInput::OnEnable() {
    Control::OnEnable();
    Show();
}

void TextInput::SetText(std::string_view wanted) { Replace(0, text.size(), wanted); }

void TextInput::Replace(std::size_t from, std::size_t to, std::string_view with) {
    std::string changed = text.substr(0, from) + WithoutControls(with);
    // The caret goes behind the inserted part, before the rest is added: typing "b" at 1 in "ac"
    // gives caret 2 in "abc".
    _caretIndex = changed.size();
    changed += text.substr(to);
    if (longest > 0) {
        const auto elements = TextElements(changed);
        // Cuts where the first surplus element starts, so that no element is split. With longest
        // 3, typing "x" at 1 in "abc" gives "axbc" and then "axb".
        if (std::ssize(elements) > longest)
            changed.resize(static_cast<std::size_t>(elements[static_cast<std::size_t>(longest)].data() -
                                                    changed.data()));
        _caretIndex = std::min(_caretIndex, changed.size());
    }
    const bool isNew = changed != text;
    text = std::move(changed);
    _touched = App().time.real;
    Show();
    if (isNew) onValueChanged.Emit(text);
}

void TextInput::OnText(const std::string& typed) { Replace(_caretIndex, _caretIndex, typed); }

void TextInput::OnKey(const std::string& key) {
    if (key == "Backspace") return Replace(ElementBefore(_caretIndex), _caretIndex, "");
    if (key == "Delete") return Replace(_caretIndex, ElementAfter(_caretIndex), "");
    if (key == "Left") _caretIndex = ElementBefore(_caretIndex);
    if (key == "Right") _caretIndex = ElementAfter(_caretIndex);
    if (key == "Home") _caretIndex = 0;
    if (key == "End") _caretIndex = text.size();
    _touched = App().time.real;
}

void TextInput::OnSubmit() {
    // A handler may call SetText while the event runs; the copy keeps the submitted string
    // unchanged.
    const std::string typed = text;
    Deselect();
    onSubmit.Emit(typed);
}

// Steps back by the bytes of the last element before index: if that has two bytes, 5 becomes 3. At
// 0 it stays 0, so Backspace there removes nothing.
std::size_t TextInput::ElementBefore(std::size_t index) const {
    const auto elements = TextElements(std::string_view(text).substr(0, index));
    return elements.empty() ? 0 : index - elements.back().size();
}

std::size_t TextInput::ElementAfter(std::size_t index) const {
    const auto elements = TextElements(std::string_view(text).substr(index));
    return elements.empty() ? index : index + elements.front().size();
}

void TextInput::OnSelect() {
    _caretIndex = text.size();
    _touched = App().time.real;
    App().device.StartTextEntry();
}

void TextInput::OnDeselect() {
    App().device.EndTextEntry();
    ShowCaret();
}

void TextInput::Show() {
    if (label) {
        // ShowCaret measures the text as one line, so the label must not wrap.
        label->rich = label->wrap = false;
        label->SetText(text);
    }
    if (placeholder) placeholder->SetActive(text.empty());
}

void TextInput::OnFrame() { ShowCaret(); }

void TextInput::ShowCaret() {
    if (!caret) return;
    constexpr double BLINK = 0.5;  // seconds visible, then the same time hidden
    // Counted from the last edit or caret move: visible at 0.3 seconds, hidden at 0.7, visible
    // again at 1.2.
    const bool isSeen = IsSelected() && std::fmod(App().time.real - _touched, 2 * BLINK) < BLINK;
    caret->SetActive(isSeen);
    if (!isSeen || !label) return;
    Label measure;
    static_cast<TextStyle&>(measure) = *label;
    // Takes the font size from the label's layout in its box, so that the measured widths match
    // the shown text.
    measure.size = label->Layout(label->GetTransform().Size()).FontSize();
    measure.SetText(text.substr(0, _caretIndex));
    const float typed = measure.PreferredSize().x;
    measure.SetText(text);
    const float room = label->GetTransform().Size().x, spare = room - measure.PreferredSize().x;
    // In a label 200 wide, a text of 120 leaves 80 spare. With 50 before the caret, it stands at
    // 50, 90 or 130 for left, centred or right alignment.
    const float left = label->align == TextAlign::Left     ? 0
                       : label->align == TextAlign::Center ? spare / 2
                                                           : spare;
    Transform& transform = caret->transform;
    transform.SetAnchors({0, transform.AnchorMin().y}, {0, transform.AnchorMax().y});
    transform.SetAnchoredPosition({left + typed, transform.AnchoredPosition().y});
}
}  // namespace Engine

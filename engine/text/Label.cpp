/*
 * Keeps a label's translation and layout and renews them only when they are asked for. GetText
 * compares the version of Localisation with the stored one. Layout also compares the box, text and
 * style with those of the last layout.
 */
#include "engine/text/Label.h"
#include "engine/core/Application.h"
#include "engine/text/Fonts.h"
#include "engine/text/Localisation.h"

namespace Engine {
const std::string& Label::GetText() const {
    if (term.empty()) return text;
    const Localisation& texts = App().Get<Localisation>();
    if (_translationVersion != texts.Version()) {
        _translation = texts.Translate(term);
        _translationVersion = texts.Version();
    }
    return _translation;
}

void Label::SetText(std::string_view shown) {
    term.clear();
    text = shown;
}

void Label::SetTerm(std::string_view categoryAndTerm) {
    term = categoryAndTerm;
    // Localisation starts at version 1, so 0 makes GetText translate the new term.
    _translationVersion = 0;
}

// The result refers to _layout, which the next call with other input overwrites.
const TextLayout& Label::Layout(Vector2 box) const {
    const unsigned language = App().Get<Localisation>().Version();  // shapes of Han characters depend on it
    const std::string& shown = GetText();
    TextStyle wanted = *this;
    wanted.color = _layout.Style().color;  // needs no new layout
    if (_layoutVersion == language && box == _box && shown == _laidOutText && wanted == _layout.Style())
        return _layout;
    _layout = TextLayout(shown, *this, box, App().Get<Fonts>(), App().resources);
    _layoutVersion = language;
    _laidOutText = shown;
    _box = box;
    return _layout;
}

Vector2 Label::PreferredSize(float width) const {
    TextStyle natural = *this;
    // The temporary layout leaves the one kept by Layout as it is.
    natural.minSize = 0;
    return TextLayout(GetText(), natural, {width, 0}, App().Get<Fonts>(), App().resources).Size();
}
}  // namespace Engine

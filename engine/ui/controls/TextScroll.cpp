/*
 * Scrolls a text within its own object: ScrollView computes the offset, and OnScrolled passes it
 * to the Text instead of moving a content object.
 */
#include "engine/ui/controls/TextScroll.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"

namespace Engine {
ENGINE_COMPONENT(TextScroll)

void TextScroll::OnCreate() { _text = &Owner().Need<Text>(); }

float TextScroll::ContentLength() const { return _text->PreferredSize(GetTransform().Size().x).y; }

void TextScroll::OnScrolled() { _text->ScrollTo(Offset()); }

void TextScroll::OnFrame() {
    constexpr float TOLERANCE = 0.5f;  // canvas pixels; tolerance for rounded sizes
    const bool isLonger = LongestOffset() > TOLERANCE;
    _text->takesTouches = isLonger;
    // A text that fits takes no touches. Clearing the remembered text makes it start from the top
    // when it becomes too long.
    if (!isLonger) {
        _scrolledText.clear();
        return _text->ScrollTo({});
    }
    if (_scrolledText != _text->GetText()) {  // show a new text from its start
        _scrolledText = _text->GetText();
        ScrollTo(0);
    }
    ScrollView::OnFrame();
}
}  // namespace Engine

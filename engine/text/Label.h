// The text of a component with its style. The text is either set directly, or by a term that is translated
// again when the language changes. Text (on canvases) and WorldText derive from Label in addition to their
// drawable base class, and describe both, so that templates can set all fields as attributes. Fields may be
// changed at any time: the text is laid out again on demand.
#pragma once
#include <string>
#include "engine/text/TextLayout.h"

namespace Engine {
class Label : public TextStyle {
public:
    const std::string& GetText() const;    // the visible text, translated if it is bound to a term
    void SetText(std::string_view shown);  // removes the binding to a term
    void SetTerm(std::string_view categoryAndTerm);
    const std::string& Term() const { return term; }  // empty if it is not bound to a term

    const TextLayout& Layout(Vector2 box) const;  // a width or height of 0 is unlimited
    Vector2 PreferredSize(float width = 0) const;

private:
    std::string text;  // lines are separated by "\n"
    std::string term;  // "Category/Term"
    mutable std::string _translation, _laidOutText;
    mutable unsigned _translationVersion = 0, _layoutVersion = 0;  // Localisation::Version() of both
    mutable Vector2 _box;
    mutable TextLayout _layout;

    BOOST_DESCRIBE_CLASS(Label, (TextStyle), (), (), (text, term))
};
}  // namespace Engine

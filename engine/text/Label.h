// The text of a component: what it says, or the term it is bound to, and how it looks. Texts on the screen
// and in the world inherit it beside their own base and describe both, (Drawable, Label), so that all of it
// can be written as attributes. Any field may be changed at any time: the text is laid out again when
// somebody looks, and a change of language reaches every label that is bound to a term.
#pragma once
#include <string>
#include "engine/text/TextLayout.h"

namespace Engine {
class Retelling;

class Label : public TextStyle {
public:
    const std::string& GetText() const;       // as shown: the term's, if it is bound to one
    void SetText(std::string_view shown);     // ends a binding
    void Retell(const Retelling& retelling);  // what code has written, in another language
    void SetTerm(std::string_view categoryAndTerm);
    const std::string& Term() const { return term; }  // empty if it is bound to none

    const TextLayout& Layout(Vector2 box) const;  // a side of 0 has no limit
    Vector2 PreferredSize(float width = 0) const;

private:
    std::string text;                    // "\n" begins a line
    std::string term;                    // "Category/Term"
    const std::string* _told = nullptr;  // the term that code had asked for last when it set the text
    mutable std::string _translation, _laidOutText;
    mutable unsigned _translated = 0, _laidOut = 0;  // Localisation::Version() of both
    mutable Vector2 _box;
    mutable TextLayout _layout;

    BOOST_DESCRIBE_CLASS(Label, (TextStyle), (), (), (text, term))
};
}  // namespace Engine

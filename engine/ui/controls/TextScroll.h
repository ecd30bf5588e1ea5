// Makes a text scrollable if it is longer than its box. Add it to the text's own object, with a ClipArea.
#pragma once
#include "engine/ui/controls/ScrollView.h"

namespace Engine {
class Text;

class TextScroll : public ScrollView {
public:
    void OnCreate() override;
    void OnFrame() override;

protected:
    float ContentLength() const override;
    void OnScrolled() override;

private:
    Ref<Text> _text;
    std::string _scrolledText;  // empty while the text fits into its box

    BOOST_DESCRIBE_CLASS(TextScroll, (ScrollView), (), (), ())
};
}  // namespace Engine

// Lets a text be read that is longer than its box: the finger moves it. Stands on the text's own object, beside
// a ClipArea; a text that fits is left alone.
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
    std::string _read;  // what stood there when it was last moved

    BOOST_DESCRIBE_CLASS(TextScroll, (ScrollView), (), (), ())
};
}  // namespace Engine

// A single-line text input. Tags in the text are shown as typed.
#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/ControlEvent.h"
#include "engine/ui/Text.h"

namespace Engine {
class TextInput : public Control {
public:
    Ref<Text> label;
    Ref<SceneObject> placeholder;              // visible while there is no text
    Ref<SceneObject> caret;                    // visible while typing; a child of the label
    int longest = 0;                           // maximum length in grapheme clusters; 0: unlimited
    ControlEvent<std::string> onValueChanged;  // emitted for every change, also by code
    ControlEvent<std::string> onSubmit;        // the enter key

    const std::string& GetText() const { return text; }
    void SetText(std::string_view wanted);  // removes control characters

    void OnEnable() override;
    void OnFrame() override;
    void OnSelect() override;
    void OnDeselect() override;
    void OnText(const std::string& typed) override;
    void OnKey(const std::string& key) override;
    void OnSubmit() override;

private:
    void Replace(std::size_t from, std::size_t to, std::string_view with);
    std::size_t ElementBefore(std::size_t index) const;
    std::size_t ElementAfter(std::size_t index) const;
    void Show();
    void ShowCaret();

    std::string text;
    std::size_t _caretIndex = 0;  // in the text, in bytes
    double _touched = 0;          // real time when the caret last moved, which restarts its blinking

    BOOST_DESCRIBE_CLASS(TextInput, (Control), (label, placeholder, caret, longest, onValueChanged, onSubmit),
                         (), (text))
};
}  // namespace Engine

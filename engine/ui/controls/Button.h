// Something to press. A template names the methods that it calls, code adds callbacks:
//
//     <Button onClick="ShopMenu.Buy(3)" sound="gacha_open"/>
#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/ControlEvent.h"

namespace Engine {
class Button : public Control {
public:
    ControlEvent<> onClick;
    std::string sound;  // of a click; empty: the ordinary one, "None": no sound

    // Lets all buttons be heard. Whoever has sounds sets it.
    struct Sounds {
        std::function<void(const std::string& sound)> play;
    };

    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit() override;

protected:
    void Click();  // does what the button is there for, and sounds if there is anything to do

private:
    BOOST_DESCRIBE_CLASS(Button, (Control), (onClick, sound), (), ())
};
}  // namespace Engine

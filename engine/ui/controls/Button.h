// A button. Templates name methods to call on a click, code subscribes to onClick:
//
//     <Button onClick="ShopMenu.Buy(3)" sound="gacha_open"/>
#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/ControlEvent.h"

namespace Engine {
class Button : public Control {
public:
    ControlEvent<> onClick;
    std::string sound;  // of a click; empty: the default sound, "None": no sound

    // Plays the sounds of all buttons. The game sets the callback at the start.
    struct Sounds {
        std::function<void(const std::string& sound)> play;
    };

    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit() override;

protected:
    void Click();  // emits onClick; plays the sound only if onClick has listeners

private:
    BOOST_DESCRIBE_CLASS(Button, (Control), (onClick, sound), (), ())
};
}  // namespace Engine

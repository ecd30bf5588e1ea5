// What all things to press, slide and type into have in common: whether they may be used, and how they show
// their state. A control that may not be used still gets its pointer events and hides what is behind it.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/input/PointerEvent.h"

namespace Engine {
BOOST_DEFINE_ENUM_CLASS(ControlState, Normal, Highlighted, Pressed, Selected, Disabled)

BOOST_DEFINE_ENUM_CLASS(ControlTransition, None, ColorTint)

struct ControlColors {
    Color normal, highlighted, pressed{0.88f, 0.88f, 0.88f, 1}, selected, disabled;
    float multiplier = 1;
    float fadeDuration = 0.1f;  // seconds of real time
    Color Of(ControlState state) const;
};
BOOST_DESCRIBE_STRUCT(ControlColors, (),
                      (normal, highlighted, pressed, selected, disabled, multiplier, fadeDuration))

class Control : public Component {
public:
    ControlTransition transition = ControlTransition::ColorTint;
    ControlColors colors;
    Ref<Graphic> targetGraphic;    // shows the state; the graphic of its own object unless set
    Asset<Sprite> disabledSprite;  // takes the place of the target's picture while it may not be used

    void SetInteractable(bool isInteractable);
    // Seen with the picture of one that may not be used, yet it answers: a price that is out of reach.
    void SetLooksDisabled(bool looksDisabled);
    bool IsInteractable() const;  // by its own will and that of all groups above
    ControlState State() const;
    void UpdateLook(bool instant = false);

    // The selected control gets the keys: the one pressed last, until a touch elsewhere.
    void Select();
    void Deselect();
    bool IsSelected() const;

    virtual void OnStateChange(ControlState state,
                               bool instant);   // to show it; also when nothing has changed
    virtual void OnSubmit() {}                  // the enter key, while selected
    virtual void OnKey(const std::string&) {}   // any other key, while selected
    virtual void OnText(const std::string&) {}  // something was typed, while selected
    virtual void OnSelect() {}
    virtual void OnDeselect() {}

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;

private:
    void SwapSprite(bool isDisabled);

    bool interactable = true;
    Asset<Sprite> _enabledSprite;  // kept while the other one is shown
    bool _looksDisabled = false;
    bool _isPressed = false, _isUnderFinger = false;

    BOOST_DESCRIBE_CLASS(Control, (Component), (transition, colors, targetGraphic, disabledSprite), (),
                         (interactable))
};
}  // namespace Engine

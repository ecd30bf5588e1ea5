// Base class of buttons, sliders, text inputs and toggles: whether they are interactable, and how they show
// their state. A control that is not interactable still receives pointer events and blocks objects behind it.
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
    Ref<Graphic> targetGraphic;    // shows the state; default: the graphic of its own object
    Asset<Sprite> disabledSprite;  // replaces the target's picture while the control is not interactable

    void SetInteractable(bool isInteractable);
    // Shows disabledSprite although the control can be used, such as for a price that is too high.
    void SetLooksDisabled(bool looksDisabled);
    bool IsInteractable() const;  // considers its own setting and all CanvasGroups above
    ControlState State() const;
    void UpdateLook(bool instant = false);

    // The selected control receives keyboard input. A press selects it, a touch elsewhere deselects it.
    void Select();
    void Deselect();
    bool IsSelected() const;

    // Updates the look. May be called without a change.
    virtual void OnStateChange(ControlState state, bool instant);
    virtual void OnSubmit() {}                  // the enter key, while selected
    virtual void OnKey(const std::string&) {}   // any other key, while selected
    virtual void OnText(const std::string&) {}  // typed text, while selected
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
    Asset<Sprite> _enabledSprite;  // stored while disabledSprite is shown
    bool _looksDisabled = false;
    bool _isPressed = false, _isUnderFinger = false;

    BOOST_DESCRIBE_CLASS(Control, (Component), (transition, colors, targetGraphic, disabledSprite), (),
                         (interactable))
};
}  // namespace Engine

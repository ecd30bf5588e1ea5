// An on/off control that fades between two looks, each a canvas group. It can belong to a group of which one
// is on.
#pragma once
#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/ControlEvent.h"

namespace VelmorGames::Widgets {
class VNToggleGroup;

class VNToggle : public Engine::Control {
public:
    enum class ToggleTransition { None, Fade };
    BOOST_DESCRIBE_NESTED_ENUM(ToggleTransition, None, Fade)

    ToggleTransition toggleTransition = ToggleTransition::Fade;
    Engine::Ref<Engine::CanvasGroup> onGroup;   // without it nothing is to be seen
    Engine::Ref<Engine::CanvasGroup> offGroup;  // may be missing
    Engine::ControlEvent<bool> onValueChanged;
    std::function<bool()> onPredicateToggle;  // asked before the player's switch; false refuses it

    bool IsToggledOn() const { return m_IsOn; }
    void SetIsOn(bool value) { Set(value, true); }
    void SetIsOnWithoutNotify(bool value) { Set(value, false); }
    void Set(bool value, bool sendCallback);
    VNToggleGroup* Group() const { return m_Group.Get(); }
    void SetGroup(VNToggleGroup* group);
    // Joins the list of that group; whether it also becomes the toggle's own is up to setMemberValue.
    void SetToggleGroup(VNToggleGroup* newGroup, bool setMemberValue);
    void PlayEffect(bool instant);
    void InternalToggle();  // as the player does it
    // For the events of clips: the animation writes m_IsOn, and the toggle gets there on the normal way, with
    // effect and callbacks.
    void AnimateOn() { AfterAnimation(true); }
    void AnimateOff() { AfterAnimation(false); }

    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override;
    void OnDestroy() override;
    void OnPointerClick(Engine::PointerEvent& event) override;
    void OnSubmit() override;

private:
    void AfterAnimation(bool written);

    Engine::Ref<VNToggleGroup> m_Group;
    Engine::Ref<VNToggleGroup> _listedIn;  // m_Group, unless it has joined another one for a while
    Engine::Tweening _crossFade;
    bool m_IsOn = false;

    BOOST_DESCRIBE_CLASS(VNToggle, (Engine::Control),
                         (toggleTransition, onGroup, offGroup, onValueChanged, AnimateOn, AnimateOff), (),
                         (m_Group, m_IsOn))
};
}  // namespace VelmorGames::Widgets

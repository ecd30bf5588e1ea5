// A toggle that fades between two looks, each a canvas group. In a group, at most one toggle is on.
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
    Engine::Ref<Engine::CanvasGroup> onGroup;   // required for any visible change
    Engine::Ref<Engine::CanvasGroup> offGroup;  // optional
    Engine::ControlEvent<bool> onValueChanged;
    std::function<bool()> onPredicateToggle;  // called before the player toggles it; return false to refuse

    bool IsToggledOn() const { return m_IsOn; }
    void SetIsOn(bool value) { Set(value, true); }
    void Set(bool value, bool sendCallback);
    VNToggleGroup* Group() const { return m_Group.Get(); }
    // Registers it with the group. setMemberValue: also sets Group().
    void SetToggleGroup(VNToggleGroup* newGroup, bool setMemberValue);
    void PlayEffect(bool instant);
    void InternalToggle();  // toggles it as a click does
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override;
    void OnDestroy() override;
    void OnPointerClick(Engine::PointerEvent& event) override;
    void OnSubmit() override;

    // ---- unused in Brisel
    void SetIsOnWithoutNotify(bool value) { Set(value, false); }
    void SetGroup(VNToggleGroup* group);
    // Called by events of animation clips. The clip writes m_IsOn directly; these then apply the change
    // with effect and callbacks.
    void AnimateOn() { AfterAnimation(true); }
    void AnimateOff() { AfterAnimation(false); }

private:
    void AfterAnimation(bool written);

    Engine::Ref<VNToggleGroup> m_Group;
    Engine::Ref<VNToggleGroup> _registeredGroup;  // the group in which it is registered; usually m_Group
    Engine::Tweening _crossFade;
    bool m_IsOn = false;

    BOOST_DESCRIBE_CLASS(VNToggle, (Engine::Control),
                         (toggleTransition, onGroup, offGroup, onValueChanged, AnimateOn, AnimateOff), (),
                         (m_Group, m_IsOn))
};
}  // namespace VelmorGames::Widgets

// Scrolls content that is longer than its own rectangle: by dragging, with inertia, and with a spring at both
// ends. It uses real time, so that popups can be scrolled while the game is paused. Add a ClipArea to hide
// the rest of the content.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/ui/input/PointerEvent.h"

namespace Engine {
BOOST_DEFINE_ENUM_CLASS(ScrollAxis, Vertical, Horizontal)

class ScrollView : public Component {
public:
    Ref<SceneObject> content;  // anchored to the start of the view: the top, or the left
    ScrollAxis axis = ScrollAxis::Vertical;

    float Offset() const { return _offset; }  // 0 to LongestOffset(); outside while dragged beyond an end
    float LongestOffset() const;
    void ScrollTo(float offset);  // without animation; clamped to the content
    float ViewLength() const { return Along(GetTransform().Size()); }

    void OnEnable() override;
    void OnFrame() override;
    void OnPotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

protected:
    virtual float ContentLength() const;
    virtual void OnScrolled() {}  // called after the content has moved
    float Along(Vector2 size) const { return axis == ScrollAxis::Vertical ? size.y : size.x; }

private:
    void Move(float offset);
    float FingerPlace(Vector2 screenPoint) const;

    float _offset = 0, _speed = 0;  // units per second
    float _grabbedAt = 0, _grabbedOffset = 0;
    bool _isHeld = false;

    BOOST_DESCRIBE_CLASS(ScrollView, (Component), (content, axis), (), ())
};
}  // namespace Engine

// A window onto something longer than itself. The finger moves it, it glides on when let go, and springs back
// from beyond its ends; all in real time, since popups scroll while the game is paused. Add a ClipArea to cut
// off what sticks out.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/ui/input/PointerEvent.h"

namespace Engine {
BOOST_DEFINE_ENUM_CLASS(ScrollAxis, Vertical, Horizontal)

class ScrollView : public Component {
public:
    Ref<SceneObject> content;  // hangs at the start of the view: the top, or the left
    ScrollAxis axis = ScrollAxis::Vertical;

    float Offset() const { return _offset; }  // how far the content has moved on, from 0 to LongestOffset()
    float LongestOffset() const;
    void ScrollTo(float offset);  // at once, as far as the content goes
    float ViewLength() const { return Along(GetTransform().Size()); }

    void OnEnable() override;
    void OnFrame() override;
    void OnGrasp(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

protected:
    virtual float ContentLength() const;
    virtual void OnScrolled() {}  // the content has moved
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

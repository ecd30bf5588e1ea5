// An on-screen joystick: a ring, and a knob that follows the finger. Also turns the dash pivot in the
// direction of the finger.
#pragma once
#include <optional>
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
BOOST_DEFINE_ENUM_CLASS(AxisOptions, Both, Horizontal, Vertical)
BOOST_DEFINE_ENUM_CLASS(JoystickType, Fixed, Floating, Dynamic)

class VelmorJoystickBase : public Engine::Component {
public:
    using Vector2 = Engine::Vector2;
    using Vector3 = Engine::Vector3;

    float Horizontal() const { return snapX ? SnapFloat(input.x, AxisOptions::Horizontal) : input.x; }
    float Vertical() const { return snapY ? SnapFloat(input.y, AxisOptions::Vertical) : input.y; }
    Vector3 GetDashPivotNormalized() const;  // direction of a dash
    virtual void SetActive(bool active);     // visibility only: a hidden joystick still takes touches
    void Init();                             // resets input and position
    void ResetPos();

    void SetHandleRange(float value) { handleRange = std::abs(value); }
    void SetDeadZone(float value) { deadZone = std::abs(value); }

    void OnCreate() override;
    void OnDisable() override;
    void OnPointerClick(Engine::PointerEvent& event) override;
    void OnPointerDown(Engine::PointerEvent& event) override;
    void OnDrag(Engine::PointerEvent& event) override;
    void OnPointerUp(Engine::PointerEvent& event) override;

    // ---- unused in Brisel
    Vector2 Direction() const { return {Horizontal(), Vertical()}; }
    void SetAxisOptions(AxisOptions value) { axisOptions = value; }
    void SetSnap(bool x, bool y) { snapX = x, snapY = y; }
    void SetCamera(Engine::Camera* camera);

protected:
    virtual void HandleInput(float magnitude, Vector2 normalised, Vector2 radius);
    void MoveDashButtonObj(Vector2 toPos);  // turns the dash pivot part of the way
    static float CalculateAngle(Vector3 from, Vector3 to);
    float SnapFloat(float value, AxisOptions snapAxis) const;
    Vector2 ScreenPointToAnchoredPosition(Vector2 screenPosition) const;
    bool RegisterClick();  // returns true for the second click of a pair
    bool IsHeldByOtherFinger(const Engine::PointerEvent& event) const;

    float handleRange = 1;  // how far the knob travels, in radii of the ring
    float deadZone = 0;     // input up to this length counts as zero
    AxisOptions axisOptions = AxisOptions::Both;
    bool snapX = false, snapY = false;
    Engine::Ref<Engine::SceneObject> background, handle, dashPivot;
    Engine::Ref<Engine::Canvas> canvas;
    Engine::Ref<Engine::Camera> cam;
    Vector2 input;  // length at most 1
    Vector2 fixedPosition;
    Engine::Ref<Engine::CanvasGroup> canvasGroup;

private:
    bool CoUpdateDash();
    void Release();

    float _doubleClickInterval = 0.25f;  // seconds of game time
    double _doubleClickedTime = -1;
    std::optional<int> _finger;  // the finger that holds the joystick

    BOOST_DESCRIBE_CLASS(VelmorJoystickBase, (Engine::Component), (),
                         (handleRange, deadZone, axisOptions, snapX, snapY, background, handle, dashPivot),
                         ())
};
}  // namespace Brisel

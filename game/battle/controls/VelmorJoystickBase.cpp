/*
 * Turns the touches of one finger into an input vector of length at most 1 and places the knob to
 * match. OnPointerDown claims the finger and treats the press as a first drag; OnDrag measures
 * from the centre of the ring; OnPointerUp and OnDisable clear the input and let go of the finger.
 * Meanwhile a routine turns the dash pivot towards the knob. The pivot keeps its direction after a
 * release until ResetPos, so a dash can still use it.
 */
#include "game/battle/controls/VelmorJoystickBase.h"
#include "engine/core/Application.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/input/PointerEvent.h"
#include "packages/utility/screen/RectTransformExtensions.h"

namespace Brisel {
using namespace Engine;
using VelmorGames::Utility::AnchorPresets;
using VelmorGames::Utility::RectTransformExtensions;

// ---- set-up

// Not in OnStart: the first touch may arrive before it.
void VelmorJoystickBase::OnCreate() {
    canvasGroup = background->Get<CanvasGroup>();
    // The setters drop the sign, so a range of -1 becomes 1.
    SetHandleRange(handleRange);
    SetDeadZone(deadZone);
    canvas = Owner().GetAbove<Canvas>();
    // Without a canvas OnDrag returns early, so the input stays at zero.
    if (!canvas) App().WriteLog(LogChannel::Error, "The Joystick is not placed inside a canvas");
}

void VelmorJoystickBase::SetCamera(Camera* camera) { cam = camera; }
void VelmorJoystickBase::SetActive(bool active) { canvasGroup->opacity = active ? 1 : 0; }

void VelmorJoystickBase::Init() {
    constexpr Vector2 MIDDLE{0.5f, 0.5f};
    background->transform.SetPivot(MIDDLE);
    handle->transform.SetAnchors(MIDDLE, MIDDLE);
    handle->transform.SetPivot(MIDDLE);
    handle->transform.SetAnchoredPosition({});
    dashPivot->transform.SetPivot(MIDDLE);
    input = {};
    ResetPos();
}

void VelmorJoystickBase::ResetPos() {
    RectTransformExtensions::SetAnchor(background->transform, AnchorPresets::BottonCenter);
    background->transform.SetAnchoredPosition({0, fixedPosition.y});
    // An unturned pivot makes GetDashPivotNormalized point up, which is thus the default direction
    // of a dash.
    dashPivot->transform.SetLocalRotation({});
}

// ---- touches

bool VelmorJoystickBase::RegisterClick() {
    const bool isSecond =
        _doubleClickedTime >= 0 && GameSeconds() - _doubleClickedTime < _doubleClickInterval;
    // A completed pair clears the time, so a third quick click begins a new pair: clicks at 10.0,
    // 10.2 and 10.4 seconds return false, true and false.
    _doubleClickedTime = isSecond ? -1 : GameSeconds();
    return isSecond;
}

void VelmorJoystickBase::OnPointerClick(PointerEvent&) { RegisterClick(); }

bool VelmorJoystickBase::IsHeldByOtherFinger(const PointerEvent& event) const {
    return _finger && *_finger != event.finger;
}

void VelmorJoystickBase::OnPointerDown(PointerEvent& event) {
    if (IsHeldByOtherFinger(event)) return;
    // If the same finger presses again without a release, the routine is already running; a second
    // one would turn the pivot twice in each frame.
    const bool isHeld = std::exchange(_finger, event.finger).has_value();
    input = {};
    event.dragsAtOnce = true;
    OnDrag(event);
    if (!isHeld) StartRoutine([this] { return CoUpdateDash(); });
}

void VelmorJoystickBase::OnPointerUp(PointerEvent& event) {
    if (!IsHeldByOtherFinger(event)) Release();
}

void VelmorJoystickBase::OnDisable() { Release(); }

void VelmorJoystickBase::Release() {
    input = {};
    handle->transform.SetAnchoredPosition({});
    _finger.reset();
}

void VelmorJoystickBase::OnDrag(PointerEvent& event) {
    if (!canvas || IsHeldByOtherFinger(event)) return;
    const Vector2 radius = background->transform.Size() / 2;
    const Vector2 center = canvas->GetView().ToPixels(background->transform.Position());
    Vector2 offset = event.position - center;
    if (offset.Length() < 1) offset = {};  // rounding: the ring has just moved under the finger
    const float scale = canvas->ScaleFactor();
    // In radii of the ring: with a radius of 100, a scale of 2 and an offset of 100 pixels, the
    // input is 0.5.
    input = {offset.x / (radius.x * scale), offset.y / (radius.y * scale)};
    if (axisOptions == AxisOptions::Vertical) input.x = 0;
    if (axisOptions == AxisOptions::Horizontal) input.y = 0;
    // Changes the member input, from which the knob is placed below. The length is passed before
    // it is limited, so that an override can see how far outside the ring the finger is.
    HandleInput(input.Length(), input.Normalized(), radius);
    handle->transform.SetAnchoredPosition(radius * input * handleRange);
}

void VelmorJoystickBase::HandleInput(float magnitude, Vector2 normalised, Vector2) {
    // With a dead zone of 0.2, a length of 0.2 gives zero, 0.5 stays as it is and 1.7 is cut to 1.
    if (magnitude <= deadZone)
        input = {};
    else if (magnitude > 1)
        input = normalised;
}

Vector2 VelmorJoystickBase::ScreenPointToAnchoredPosition(Vector2 screenPosition) const {
    const auto local = ScreenToLocal(Owner(), screenPosition);
    if (!local) return {};
    const Vector2 size = GetTransform().Size();
    // Moves the origin from the pivot of this object to the anchor of the ring: with a width of
    // 100, a pivot of 0.5 and an anchor of 0, a local x of -50 becomes 0.
    return *local - background->transform.AnchorMax() * size + GetTransform().Pivot() * size;
}

// ---- direction of a dash

bool VelmorJoystickBase::CoUpdateDash() {
    if (!_finger) return false;
    const Vector2 knob = handle->transform.AnchoredPosition();
    // A centred knob has no direction, so the pivot keeps its last one.
    if (knob != Vector2()) MoveDashButtonObj(knob);
    return true;
}

void VelmorJoystickBase::MoveDashButtonObj(Vector2 toPos) {
    constexpr float TURN_FRACTION = 0.3f;  // each frame
    const Quaternion goal = Quaternion::Euler({0, 0, CalculateAngle({}, Vector3(toPos))});
    // Each call covers 0.3 of the remaining turn: from 0 towards 90 degrees it reaches 27, then
    // 45.9.
    dashPivot->transform.SetLocalRotation(
        Quaternion::Slerp(dashPivot->transform.LocalRotation(), goal, TURN_FRACTION));
}

float VelmorJoystickBase::CalculateAngle(Vector3 from, Vector3 to) {
    return Quaternion::FromTo({0, 1, 0}, to - from).EulerAngles().z;
}

Vector3 VelmorJoystickBase::GetDashPivotNormalized() const {
    // The pivot counts its angle from up, cosine and sine from the right, hence the 90: a pivot at
    // 90 degrees gives 180, which is left.
    const float angle = (dashPivot->transform.EulerAngles().z + 90) * RADIANS;
    return {std::cos(angle), std::sin(angle), 0};
}

// Returns 0 if the joystick points almost along the other axis.
float VelmorJoystickBase::SnapFloat(float value, AxisOptions snapAxis) const {
    if (value == 0) return 0;
    const float side = value > 0 ? 1 : -1;
    if (axisOptions != AxisOptions::Both) return side;
    if (snapAxis == AxisOptions::Both) return value;
    const Vector2 direction = input.Normalized();
    const float fromUp =
        direction == Vector2() ? 0 : std::acos(std::clamp(direction.y, -1.0f, 1.0f)) / RADIANS;
    // At 10 degrees from up the horizontal value is 0 and the vertical one is a full 1; at 45
    // degrees both count.
    if (snapAxis == AxisOptions::Horizontal) return fromUp < 22.5f || fromUp > 157.5f ? 0 : side;
    return fromUp > 67.5f && fromUp < 112.5f ? 0 : side;
}
}  // namespace Brisel

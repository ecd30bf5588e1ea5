// The state of the mouse, for code that polls it every frame. The device reports the mouse as finger 0, also
// while no button is pressed. IsThere() is true after its first event.
#pragma once
#include "engine/core/Application.h"

namespace Engine {
class Mouse : public Module {
public:
    static constexpr int FINGER = 0;
    Mouse() : Module(INPUT) {}

    bool IsThere() const { return _isThere; }
    Vector2 Position() const { return _position; }  // pixels from the lower left corner
    bool IsPressed() const { return _isPressed; }
    bool WentDown() const { return _down == App().time.frame; }  // in this frame
    bool WasReleased() const { return _up == App().time.frame; }

    void OnDeviceEvent(const DeviceEvent& event) override {
        if (event.kind != DeviceEvent::TOUCH || event.finger != FINGER) return;
        _isThere = true;
        _position = event.position;
        if (event.phase == TouchPhase::Began) {
            _isPressed = true;
            _down = App().time.frame;
        } else if (event.phase != TouchPhase::Moved && std::exchange(_isPressed, false)) {
            _up = App().time.frame;
        }
    }

private:
    bool _isThere = false, _isPressed = false;
    Vector2 _position;
    long _down = -1, _up = -1;  // frames
};
}  // namespace Engine

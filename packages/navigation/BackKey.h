// Whether the back key has gone down in this frame.
#pragma once
#include "engine/core/Application.h"

namespace VelmorGames::Navigation {
class BackKey : public Engine::Module {
public:
    BackKey() : Module(INPUT) {}
    bool IsPressed() const { return _frame == Engine::App().time.frame; }
    void OnDeviceEvent(const Engine::DeviceEvent& event) override {
        if (event.kind == Engine::DeviceEvent::KEY && event.text == "Escape")
            _frame = Engine::App().time.frame;
    }

private:
    long _frame = -1;
};
}  // namespace VelmorGames::Navigation

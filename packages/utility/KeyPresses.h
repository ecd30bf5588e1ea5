// The names of the keys that were pressed in this frame; "Escape" is the back key. It records keys only after
// the first App().Get<KeyPresses>().
#pragma once
#include "engine/core/Application.h"

namespace VelmorGames::Utility {
class KeyPresses : public Engine::Module {
public:
    KeyPresses() : Module(INPUT) {}
    bool IsPressed(std::string_view key) const {
        return _frame == Engine::App().time.frame &&
               std::find(_keys.begin(), _keys.end(), key) != _keys.end();
    }
    void OnDeviceEvent(const Engine::DeviceEvent& event) override {
        if (event.kind != Engine::DeviceEvent::KEY) return;
        if (std::exchange(_frame, Engine::App().time.frame) != _frame) _keys.clear();
        _keys.push_back(event.text);
    }

private:
    long _frame = -1;
    std::vector<std::string> _keys;
};
}  // namespace VelmorGames::Utility

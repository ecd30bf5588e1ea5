// The fingers on the screen, as a game that asks every frame sees them: each touch is Began in one frame,
// Ended or Canceled in its last one, and Stationary or Moved between.
#pragma once
#include "engine/core/Application.h"

namespace Engine {
struct Touch {
    int finger = 0;
    TouchPhase phase = TouchPhase::Began;
    Vector2 position;  // pixels from the lower left corner
    Vector2 start;     // where it began
    double began = 0;  // when, in real time
};

class Touches : public Module {
public:
    Touches() : Module(INPUT) {}
    bool takesManyFingers = true;  // if not, only one touch exists at a time

    std::vector<Touch> Now() const;
    void OnDeviceEvent(const DeviceEvent& event) override;
    bool IsDown(int finger) const;

private:
    struct Entry {
        Touch touch;
        long firstFrame, lastChange;
    };
    bool Accepts(const DeviceEvent& event) const;
    void CancelAll();
    static long LastFrame(const Entry& entry);
    std::vector<Entry> _entries;  // in the order in which they began
};
}  // namespace Engine

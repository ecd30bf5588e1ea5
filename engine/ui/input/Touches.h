// The touches on the screen, for code that polls them every frame. Each touch is Began in its first frame,
// Ended or Canceled in its last one, and Stationary or Moved in between.
#pragma once
#include "engine/core/Application.h"

namespace Engine {
struct Touch {
    int finger = 0;
    TouchPhase phase = TouchPhase::Began;
    Vector2 position;  // pixels from the lower left corner
    Vector2 start;     // position where it began
    double began = 0;  // real time when it began
};

class Touches : public Module {
public:
    Touches() : Module(INPUT) {}
    bool takesManyFingers = true;  // false: only one touch at a time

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

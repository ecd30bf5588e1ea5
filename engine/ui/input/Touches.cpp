/*
 * Turns the device's touch events into a list that other code reads once a frame. OnDeviceEvent
 * stores the last phase and place of each finger with its frame numbers, and Now works out from
 * those numbers which phase to show. So nothing is reset between frames, and an ended touch may
 * stay in the list until a later accepted event removes it.
 */
#include "engine/ui/input/Touches.h"

namespace Engine {
namespace {
bool IsOver(TouchPhase phase) { return phase == TouchPhase::Ended || phase == TouchPhase::Canceled; }
}  // namespace

// A touch that began and ended within one frame shows its end one frame later.
long Touches::LastFrame(const Entry& entry) { return std::max(entry.lastChange, entry.firstFrame + 1); }

std::vector<Touch> Touches::Now() const {
    const long frame = App().time.frame;
    std::vector<Touch> touches;
    for (const Entry& entry : _entries) {
        Touch touch = entry.touch;
        // An ended entry can still be stored here, since only OnDeviceEvent erases. A touch that
        // begins and ends in frame 10 shows as Began in 10, as Ended in 11 and not at all from 12.
        if (IsOver(touch.phase) && frame > LastFrame(entry)) continue;
        if (frame == entry.firstFrame)
            touch.phase = TouchPhase::Began;
        else if (!IsOver(touch.phase) && frame != entry.lastChange)
            touch.phase = TouchPhase::Stationary;
        touches.push_back(touch);
    }
    return touches;
}

// For touches whose end the device does not report.
void Touches::CancelAll() {
    for (Entry& entry : _entries) {
        if (IsOver(entry.touch.phase)) continue;
        entry.touch.phase = TouchPhase::Canceled;
        entry.lastChange = App().time.frame;
    }
}

bool Touches::Accepts(const DeviceEvent& event) const {
    if (event.phase != TouchPhase::Began) return IsDown(event.finger);  // a mouse moves without a press, too
    return takesManyFingers || std::all_of(_entries.begin(), _entries.end(), [&](const Entry& entry) {
               return IsOver(entry.touch.phase) || entry.touch.finger == event.finger;
           });
}

bool Touches::IsDown(int finger) const {
    return std::any_of(_entries.begin(), _entries.end(), [&](const Entry& entry) {
        return entry.touch.finger == finger && !IsOver(entry.touch.phase);
    });
}

void Touches::OnDeviceEvent(const DeviceEvent& event) {
    if (event.kind == DeviceEvent::PAUSE) return CancelAll();
    if (event.kind != DeviceEvent::TOUCH || !Accepts(event)) return;
    const long frame = App().time.frame;
    // An ended touch of the same finger goes at once, or the search below would find it and revive
    // it with its old start and time.
    std::erase_if(_entries, [&](const Entry& entry) {
        return IsOver(entry.touch.phase) && (frame > LastFrame(entry) || entry.touch.finger == event.finger);
    });
    const auto entry = std::find_if(_entries.begin(), _entries.end(),
                                    [&](const Entry& each) { return each.touch.finger == event.finger; });
    // A finger that is already down keeps its start, its start time and its place in the order.
    if (entry != _entries.end()) {
        entry->touch.phase = event.phase;
        entry->touch.position = event.position;
        entry->lastChange = frame;
    } else if (event.phase == TouchPhase::Began) {
        const Vector2 at = event.position;
        _entries.push_back({{event.finger, event.phase, at, at, App().time.real}, frame, frame});
    }
}
}  // namespace Engine

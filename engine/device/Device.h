// The game's only interface to the operating system and to external services. DesktopDevice opens a window;
// ScriptedDevice lets a test set and read everything. Larger parts, such as network and sound, are separate
// interfaces, so that code depends only on what it uses.
#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>
#include "engine/base/Math.h"

namespace Engine {
class Preferences;
class Network;
class SoundOutput;
struct Providers;

enum class LogChannel { Plain, Warning, Error };
enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };
enum class Reachability { None, Carrier, Local };

struct DeviceEvent {
    enum Kind { PAUSE, RESUME, FOCUS_LOST, FOCUS_GAINED, QUIT, TOUCH, KEY, TEXT, RESIZED } kind;
    int finger = 0;                        // TOUCH; the mouse is touch 0
    TouchPhase phase = TouchPhase::Began;  // TOUCH
    Vector2 position = {};                 // TOUCH and mouse wheel: pixels from the lower left corner
    std::string text = {};                 // KEY: its name, "Escape" being the back key; TEXT: what was typed
};

// Hardware and system of the machine. Unknown texts are empty, unknown numbers 0.
struct MachineFacts {
    std::string system, model, processor;
    int memory = 0, graphicsMemory = 0;  // megabytes
};

// Alternating off and on times in milliseconds, beginning with off.
struct VibrationPattern {
    std::vector<std::int64_t> timings;
    std::vector<int> strengths = {};  // 1 to 255, one for each time; empty: the device's default
    int repeatFrom = -1;              // index; -1 plays the pattern once
};

class Device {
public:
    virtual ~Device() = default;

    // What happened since the last call, in order.
    virtual std::vector<DeviceEvent> TakeEvents() = 0;
    // Replies of the network and the providers since the last call, in order. The caller calls each once.
    virtual std::vector<std::function<void()>> TakeReplies() = 0;
    // Adds a reply, from any thread. The delay is in real seconds since the last frame.
    virtual void AddReply(std::function<void()> reply, double delay = 0) = 0;
    // Waits until the next frame is due. Returns the length of the last one in real seconds.
    virtual double NextFrame(double wantedLength) = 0;

    virtual Vector2 ScreenSize() const = 0;  // pixels; 0 x 0 while minimised
    virtual Rect SafeArea() const = 0;       // pixels, free of notches and bars
    virtual float Dpi() const = 0;           // 0 when unknown
    virtual bool Draws() const = 0;          // whether there is a graphics context at all
    virtual void Present() = 0;              // shows the finished picture
    virtual void SetSleepAllowed(bool allowed) = 0;
    virtual void StartTextEntry() = 0;
    virtual void EndTextEntry() = 0;

    virtual std::int64_t UtcTicks() const = 0;  // 100 ns since 0001-01-01, wall clock
    virtual std::int64_t LocalOffsetTicks(std::int64_t utcTicks) const = 0;  // local time zone minus UTC

    virtual std::string Language() const = 0;  // English name, such as "Chinese (Traditional)"
    virtual std::string Country() const = 0;   // two letters, or empty
    virtual std::string AppVersion() const = 0;
    virtual std::string AppIdentifier() const = 0;
    virtual std::string DeviceId() const = 0;
    virtual MachineFacts Machine() const = 0;        // unused in Brisel
    virtual std::string DataFolder() const = 0;      // private and durable
    virtual std::string ResourceFolder() const = 0;  // what the build made, read only

    virtual Engine::Reachability Reachability() const = 0;
    virtual void OpenUrl(const std::string& address) = 0;  // only if IsOpenableAddress
    virtual void SetClipboard(const std::string& text) = 0;
    virtual void Vibrate(int milliseconds) = 0;
    virtual bool HasVibrator() const = 0;
    virtual void Vibrate(const VibrationPattern& pattern) = 0;  // until its end or CancelVibration
    virtual void CancelVibration() = 0;
    virtual void Quit() = 0;
    virtual void WriteLog(LogChannel channel, std::string_view line) = 0;

    virtual Engine::Preferences& Preferences() = 0;
    virtual SoundOutput& Sound() = 0;
    virtual Engine::Network& Network() = 0;

    // Ads, store, review, sign-in, analytics, notifications. Set by the code that creates the device.
    void SetProviders(Engine::Providers& providers) { _providers = &providers; }
    Engine::Providers& Providers() const;

private:
    Engine::Providers* _providers = nullptr;
};
}  // namespace Engine

// The game's device on a Linux desktop: a resizable window in the shape of a phone, with the mouse as a
// finger and Escape as the back key. The game is paused while the window is minimised or has no focus, and
// while the machine sleeps, as on a phone.
#pragma once
#include <filesystem>
#include "engine/base/SingleInstanceLock.h"
#include "engine/device/Device.h"
#include "engine/device/GlWindow.h"
#include "engine/device/Preferences.h"
#include "engine/device/ReplyQueue.h"
#include "engine/device/Speaker.h"
#include "engine/device/SystemLocale.h"
#include "engine/device/WebClient.h"

union SDL_Event;

namespace Engine {
struct DesktopSettings {
    std::string title = "Brisel";
    std::string version, identifier = "com.velmor.brisel";
    std::filesystem::path dataFolder;      // empty: $XDG_DATA_HOME/brisel or its default
    std::filesystem::path resourceFolder;  // empty: beside the program
    Vector2 size;                          // 0 x 0: as large as the screen allows
};

class DesktopDevice : public Device {
public:
    // Throws std::runtime_error if there is no display, or if another process uses the data folder.
    explicit DesktopDevice(DesktopSettings settings);
    ~DesktopDevice() override;

    std::vector<DeviceEvent> TakeEvents() override;
    std::vector<std::function<void()>> TakeReplies() override { return _replies.Take(_lastFrame); }
    void AddReply(std::function<void()> reply, double delay) override {
        _replies.Add(std::move(reply), delay);
    }
    double NextFrame(double wantedLength) override;
    Vector2 ScreenSize() const override { return _window.Size(); }
    Rect SafeArea() const override { return {{0, 0}, _window.Size()}; }
    float Dpi() const override { return _window.Dpi(); }
    bool Draws() const override { return true; }
    void Present() override { _window.Present(); }
    void SetSleepAllowed(bool allowed) override;
    void StartTextEntry() override;
    void EndTextEntry() override;
    std::int64_t UtcTicks() const override;
    std::int64_t LocalOffsetTicks(std::int64_t utcTicks) const override;
    std::string Language() const override { return _locale.language; }
    std::string Country() const override { return _locale.country; }
    std::string AppVersion() const override { return _settings.version; }
    std::string AppIdentifier() const override { return _settings.identifier; }
    std::string DeviceId() const override { return _deviceId; }
    MachineFacts Machine() const override;
    std::string DataFolder() const override { return _settings.dataFolder.string(); }
    std::string ResourceFolder() const override { return _settings.resourceFolder.string(); }
    Engine::Reachability Reachability() const override;
    void OpenUrl(const std::string& address) override;
    void SetClipboard(const std::string& text) override;
    void Vibrate(int) override {}  // a desktop has no vibrator
    bool HasVibrator() const override { return false; }
    void Vibrate(const VibrationPattern&) override {}
    void CancelVibration() override {}
    void Quit() override;
    void WriteLog(LogChannel channel, std::string_view line) override;
    Engine::Preferences& Preferences() override { return _preferences; }
    SoundOutput& Sound() override { return _speaker; }
    Engine::Network& Network() override { return _web; }

private:
    void OnEvent(const SDL_Event& event);
    void OnWindowEvent(unsigned kind);
    void OnKey(const SDL_Event& event);
    void OnMouse(TouchPhase phase, int x, int y);
    void OnFinger(TouchPhase phase, const SDL_Event& event);
    void SetPaused(bool isPaused);
    std::string FindDeviceId();

    DesktopSettings _settings;
    SystemLocale _locale = SystemLocale::OfThisMachine();
    ReplyQueue _replies;
    SingleInstanceLock _instanceLock;
    Engine::Preferences _preferences;
    std::string _deviceId;
    GlWindow _window;
    Speaker _speaker;
    WebClient _web{_replies};
    std::vector<DeviceEvent> _events;
    std::vector<std::int64_t> _fingers;  // SDL's finger ids; index + 1 is the game's number
    Vector2 _mousePosition;              // of the last mouse event, in pixels
    double _lastFrame;                   // seconds on a clock that includes the machine's sleep
    double _lastSleep;                   // total sleep of the machine at the last SetPaused, in seconds
    bool _isPaused = false, _isWaking = false, _pressed = false, _typing = false;
    bool _isQuitting = false;  // the game is quitting: run its last frames even while it is paused
};
}  // namespace Engine

// A device made of nothing but what a test tells it, for tests and for runs without a screen. The test sets
// what the world is like (clock, language, network …) and what happens when (touches, keys, pauses …), and
// reads in order what the game did. Each frame lasts exactly as long as the application wants, 1/60 s in the
// game, and both clocks follow.
#pragma once
#include <filesystem>
#include <map>
#include "engine/device/AnswerQueue.h"
#include "engine/device/Deed.h"
#include "engine/device/Device.h"
#include "engine/device/Network.h"
#include "engine/device/Preferences.h"
#include "engine/device/simulation/SimulatedProviders.h"
#include "engine/device/SoundOutput.h"

namespace Engine {
class GlWindow;

class ScriptedDevice : public Device {
public:
    using Deed = Engine::Deed;
    // The data folder is a fresh one, which goes with the device.
    ScriptedDevice();
    // The data folder stays, so that a test can start the game again where it ended.
    explicit ScriptedDevice(std::filesystem::path dataFolder);
    ~ScriptedDevice() override;
    // From now on the game is really drawn, off screen, in a picture of this size. Throws if the machine
    // cannot.
    void Draw(Vector2 size);
    void StopDrawing() { _isDrawing = false; }  // until the next Draw

    // What the world is like. Change it at any time.
    Vector2 screenSize{1080, 1920};
    Rect safeArea{{0, 0}, {1080, 1920}};
    float dpi = 0;
    std::string language = "English", country = "US";
    std::string appVersion = "1.0.0", appIdentifier = "com.velmor.brisel";
    std::string deviceId = "0123456789abcdef0123456789abcdef";
    std::string resourceFolder;
    MachineFacts machine{"Test System", "Test Phone 1", "Test Processor", 4096, 1024};
    bool hasVibrator = true;
    std::int64_t zoneOffsetTicks = 0;  // local time minus UTC
    Engine::Reachability reachability = Reachability::Local;
    void SetUtcTicks(std::int64_t ticks);  // the wall clock alone jumps
    // Answers every web request; the default reaches nobody.
    std::function<WebAnswer(const WebRequest&)> web = [](const WebRequest&) {
        return WebAnswer{0, "", "No server"};
    };
    double webDelay = 0;                                   // real seconds
    SimulatedProviders& Services() { return *_services; }  // how ads, store and the others behave

    // What happens: now, which is before the next frame, or so many real seconds after the start.
    void Happen(DeviceEvent event) { HappenAt(_seconds, std::move(event)); }
    void HappenAt(double seconds, DeviceEvent event);
    void Touch(TouchPhase phase, Vector2 position, int finger = 0);
    void Tap(Vector2 position, double held = 0.05);  // a press now and a release that much later
    void Key(const std::string& name);
    void Type(const std::string& text);
    // One frame lasts this long instead, as on a slow device.
    void DelayNextFrame(double seconds) { _nextFrameLength = seconds; }

    // What the game did, oldest first.
    const std::vector<Deed>& Deeds() const { return _deeds; }
    std::vector<std::string> Deeds(Deed::Kind kind) const;
    void ForgetDeeds() { _deeds.clear(); }
    double Seconds() const { return _seconds; }  // real time since the start
    bool keepsDeeds = true;                      // off in long runs that nobody asks
    bool printsFaults = false;  // also writes warnings and errors to the standard error output

    // Collects all sound of the following frames: left and right in turn, from -1 to 1.
    void Record(bool recording) { _recording = recording; }
    const std::vector<float>& Recorded() const { return _recorded; }

    std::vector<DeviceEvent> TakeEvents() override;
    std::vector<std::function<void()>> TakeAnswers() override { return _answers.Take(_seconds); }
    double NextFrame(double wantedLength) override;
    Vector2 ScreenSize() const override { return screenSize; }
    Rect SafeArea() const override { return safeArea; }
    float Dpi() const override { return dpi; }
    bool Draws() const override { return _isDrawing; }
    void Present() override;
    void SetSleepAllowed(bool) override {}
    void StartTextEntry(std::string_view) override {}
    void EndTextEntry() override {}
    std::int64_t UtcTicks() const override;
    std::int64_t LocalOffsetTicks(std::int64_t) const override { return zoneOffsetTicks; }
    std::string Language() const override { return language; }
    std::string Country() const override { return country; }
    std::string AppVersion() const override { return appVersion; }
    std::string AppIdentifier() const override { return appIdentifier; }
    std::string DeviceId() const override { return deviceId; }
    MachineFacts Machine() const override { return machine; }
    std::string DataFolder() const override { return _dataFolder.string(); }
    std::string ResourceFolder() const override { return resourceFolder; }
    Engine::Reachability Reachability() const override { return reachability; }
    void OpenUrl(const std::string& address) override;
    void SetClipboard(const std::string& text) override { Note(Deed::CLIPBOARD, text); }
    void Vibrate(int milliseconds) override { Note(Deed::VIBRATION, std::to_string(milliseconds)); }
    bool HasVibrator() const override { return hasVibrator; }
    void Vibrate(const VibrationPattern& pattern) override;
    void CancelVibration() override { Note(Deed::VIBRATION, "off"); }
    void Quit() override;
    void WriteLog(LogChannel channel, std::string_view line) override;
    Engine::Preferences& Preferences() override { return _preferences; }
    SoundOutput& Sound() override;
    Engine::Network& Network() override;
    Engine::Providers& Providers() override { return _services->all; }

private:
    class Sounds;
    class Web;
    void Note(Deed::Kind kind, std::string_view text);

    std::filesystem::path _dataFolder;
    bool _ownsDataFolder = false;
    AnswerQueue _answers;
    Engine::Preferences _preferences;
    std::unique_ptr<Sounds> _sounds;
    std::unique_ptr<Web> _web;
    std::unique_ptr<SimulatedProviders> _services;
    std::unique_ptr<GlWindow> _window;
    bool _isDrawing = false;
    std::vector<Deed> _deeds;
    std::multimap<double, DeviceEvent> _events;  // by their time
    double _seconds = 0;
    double _nextFrameLength = 0;  // 0: as long as wanted
    std::int64_t _utcAtStart;
    bool _recording = false;
    std::vector<float> _recorded;
};
}  // namespace Engine

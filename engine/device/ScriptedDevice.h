// A simulated device for tests and for runs without a screen. The test sets the environment (clock, language,
// network …), schedules events (touches, keys, pauses …), and reads the game's outputs in order. Each frame
// lasts exactly as long as the application wants, 1/60 s in the game, and both clocks follow.
#pragma once
#include <filesystem>
#include <map>
#include "engine/device/Device.h"
#include "engine/device/Network.h"
#include "engine/device/Preferences.h"
#include "engine/device/RecordedCall.h"
#include "engine/device/ReplyQueue.h"
#include "engine/device/SoundOutput.h"

namespace Engine {
class GlWindow;

class ScriptedDevice : public Device {
public:
    using RecordedCall = Engine::RecordedCall;
    // With a new, empty data folder, which is deleted with the device.
    ScriptedDevice();
    // With a data folder that is kept, so that a test can restart the game.
    explicit ScriptedDevice(std::filesystem::path dataFolder);
    ~ScriptedDevice() override;
    // From now on the game is drawn off screen, at this size. Throws if the machine has no OpenGL.
    void Draw(Vector2 size);
    void StopDrawing() { _isDrawing = false; }  // until the next Draw

    // The environment. It can be changed at any time.
    Vector2 screenSize{1080, 1920};
    Rect safeArea{{0, 0}, {1080, 1920}};
    float dpi = 0;
    std::string language = "English", country = "US";
    std::string appVersion = "1.0.0", appIdentifier = "com.velmor.brisel";
    std::string deviceId = "0123456789abcdef0123456789abcdef";
    std::string resourceFolder;
    MachineFacts machine{"Test System", "Test Phone 1", "Test Processor", 4096, 1024};
    std::int64_t zoneOffsetTicks = 0;  // local time minus UTC
    Engine::Reachability reachability = Reachability::Local;
    void SetUtcTicks(std::int64_t ticks);  // changes only the wall clock, as the player can
    // Returns the reply to each web request. By default no server can be reached.
    std::function<WebReply(const WebRequest&)> web = [](const WebRequest&) {
        return WebReply{.error = "No server"};
    };
    double webDelay = 0;  // real seconds until a reply; requests with a shorter time limit time out

    // Schedules an event for the beginning of the next frame, or for a time in real seconds since the start.
    void SendEvent(DeviceEvent event) { SendEventAt(_seconds, std::move(event)); }
    void SendEventAt(double seconds, DeviceEvent event);
    void Touch(TouchPhase phase, Vector2 position, int finger = 0);
    void Tap(Vector2 position, double held = 0.05);  // presses now, releases after `held` seconds
    void Key(const std::string& name);
    void Type(const std::string& text);
    // Makes the next frame last this long, as on a slow device.
    void DelayNextFrame(double seconds) { _nextFrameLength = seconds; }

    // The recorded outputs of the game, oldest first.
    const std::vector<RecordedCall>& RecordedCalls() const { return _recordedCalls; }
    std::vector<std::string> RecordedCalls(RecordedCall::Kind kind) const;
    void ClearRecordedCalls() { _recordedCalls.clear(); }
    void Note(RecordedCall::Kind kind, std::string_view text);
    double Seconds() const { return _seconds; }  // real time since the start
    bool recordsCalls = true;                    // false: records nothing, to save memory in long runs
    bool printsErrors = false;  // also writes warnings and errors to the standard error output

    // Records all sound of the following frames: left and right samples alternately, from -1 to 1.
    void RecordSound(bool records) { _recordsSound = records; }
    const std::vector<float>& RecordedSound() const { return _recordedSound; }

    std::vector<DeviceEvent> TakeEvents() override;
    std::vector<std::function<void()>> TakeReplies() override { return _replies.Take(_seconds); }
    void AddReply(std::function<void()> reply, double delay) override {
        _replies.Add(std::move(reply), delay);
    }
    double NextFrame(double wantedLength) override;
    Vector2 ScreenSize() const override { return screenSize; }
    Rect SafeArea() const override { return safeArea; }
    float Dpi() const override { return dpi; }
    bool Draws() const override { return _isDrawing; }
    void Present() override;
    void SetSleepAllowed(bool) override {}
    void StartTextEntry() override {}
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
    void SetClipboard(const std::string& text) override { Note(RecordedCall::CLIPBOARD, text); }
    void Vibrate(int milliseconds) override { Note(RecordedCall::VIBRATION, std::to_string(milliseconds)); }
    bool HasVibrator() const override { return true; }
    void Vibrate(const VibrationPattern& pattern) override;
    void CancelVibration() override { Note(RecordedCall::VIBRATION, "off"); }
    void Quit() override;
    void WriteLog(LogChannel channel, std::string_view line) override;
    Engine::Preferences& Preferences() override { return _preferences; }
    SoundOutput& Sound() override;
    Engine::Network& Network() override;

private:
    class Sounds;
    class Web;

    std::filesystem::path _dataFolder;
    bool _ownsDataFolder = false;
    ReplyQueue _replies;
    Engine::Preferences _preferences;
    std::unique_ptr<Sounds> _sounds;
    std::unique_ptr<Web> _web;
    std::unique_ptr<GlWindow> _window;
    bool _isDrawing = false;
    std::vector<RecordedCall> _recordedCalls;
    std::multimap<double, DeviceEvent> _events;  // by their time
    double _seconds = 0;
    double _nextFrameLength = 0;  // 0: as long as wanted
    std::int64_t _utcAtStart;
    bool _recordsSound = false;
    std::vector<float> _recordedSound;
};
}  // namespace Engine

/*
 * Simulates a device on a clock that moves only in NextFrame, which adds the frame's length to
 * _seconds and passes the same length on to the sound. Scheduled events, delayed replies and the
 * UTC time are all measured against _seconds. Outputs of the game pass through Note into one list,
 * so their order across kinds is kept. Web requests are answered by the test's own function, but
 * their callbacks wait in the reply queue like those of a real network.
 */
#include "engine/device/ScriptedDevice.h"

#include <cstdlib>
#include "engine/base/Addresses.h"
#include "engine/base/DateTime.h"
#include "engine/base/Files.h"
#include "engine/device/GlWindow.h"
#include "engine/device/SoundOutput.h"

#ifndef BRISEL_RESOURCES
#define BRISEL_RESOURCES (ProgramFolder() / "../resources").lexically_normal().string()
#endif

namespace Engine {
namespace {
constexpr std::int64_t MORNING_OF_2025_JUNE_2 = 638'844'768'000'000'000;  // 08:00 UTC, a Monday

std::filesystem::path MakeTemporaryFolder() {
    std::string name = std::filesystem::temp_directory_path() / "brisel-XXXXXX";
    // mkdtemp replaces the six X in place, so the name must be a writable string and is complete
    // only after this call.
    if (!::mkdtemp(name.data())) throw std::runtime_error("Cannot create the folder " + name);
    return name;
}
}  // namespace

// Renders sound only while recording. Otherwise it skips the samples, so that sounds still end in time.
class ScriptedDevice::Sounds : public SoundOutput {
public:
    explicit Sounds(ScriptedDevice& device) : _device(device) {}
    bool Start(SoundSource& source) override {
        _source = &source;
        return true;
    }
    void Stop() override { _source = nullptr; }
    void Began(std::string_view group) override { _device.Note(RecordedCall::SOUND, group); }

    void AdvanceTime(double seconds) {
        // A frame of 1/60 s gives 735 pairs, which are 1470 samples when recorded.
        const auto pairs = static_cast<std::size_t>(std::lround(seconds * SAMPLE_RATE));
        if (!_source) return;
        if (!_device._recordsSound) return _source->Skip(pairs);
        std::vector<float>& recorded = _device._recordedSound;
        // The vector grows before the span is taken, because growing may move the samples. Render
        // then fills just the new part at the end.
        recorded.resize(recorded.size() + pairs * 2);
        _source->Render(std::span(recorded).last(pairs * 2));
    }

private:
    ScriptedDevice& _device;
    SoundSource* _source = nullptr;
};

class ScriptedDevice::Web : public Engine::Network {
public:
    explicit Web(ScriptedDevice& device) : _device(device) {}
    void Send(WebRequest request, Callback callback) override {
        // Indexed by the request's method, so the order must match that enumeration.
        constexpr const char* METHODS[] = {"GET ", "POST ", "PUT "};
        _device.Note(RecordedCall::REQUEST, METHODS[request.method] + request.address);
        const bool isLate = _device.webDelay > request.timeLimit;
        const bool isLost = isLate || _device.reachability == Reachability::None;
        // The test's function runs here, during Send, and not when the reply is delivered. A lost
        // request never reaches it.
        const WebReply reply = isLost ? WebReply{.error = "No reply"} : _device.web(request);
        // Even without a delay the callback does not run inside Send but waits for TakeReplies.
        // With a webDelay of 10 s and a time limit of 5 s, the error arrives after 5 s.
        _device._replies.Add([reply, callback = std::move(callback)] { callback(reply); },
                             isLate ? request.timeLimit : _device.webDelay);
    }

private:
    ScriptedDevice& _device;
};

// The other constructor leaves the flag false, so only a folder made here is deleted at the end.
ScriptedDevice::ScriptedDevice() : ScriptedDevice(MakeTemporaryFolder()) { _ownsDataFolder = true; }

ScriptedDevice::ScriptedDevice(std::filesystem::path dataFolder)
    : resourceFolder(BRISEL_RESOURCES),
      _dataFolder(std::move(dataFolder)),
      _preferences(_dataFolder / "preferences",
                   [this](const std::string& fault) { Note(RecordedCall::ERROR, fault); }),
      _sounds(std::make_unique<Sounds>(*this)),
      _web(std::make_unique<Web>(*this)),
      _utcAtStart(MORNING_OF_2025_JUNE_2) {}

ScriptedDevice::~ScriptedDevice() {
    if (!_ownsDataFolder) return;
    // The preferences are destroyed only after this body, so their unsaved changes are dropped
    // before the folder goes.
    _preferences.DiscardUnsavedChanges();
    std::error_code ignored;
    // With an error code remove_all reports failures without throwing, which a destructor must not
    // do.
    std::filesystem::remove_all(_dataFolder, ignored);
}

// Keeps one window and resizes it when the size differs. A new size also resets the safe area to
// the whole screen, so a test that wants margins must set them after this call.
void ScriptedDevice::Draw(Vector2 size) {
    if (!_window)
        _window = GlWindow::OffScreen(size);
    else if (_window->Size() != size)
        _window->ResizeOffScreen(size);
    _isDrawing = true;
    if (size == screenSize) return;
    screenSize = size;
    safeArea = {{0, 0}, size};
}

// Needs an earlier Draw, which creates the window. StopDrawing keeps it.
void ScriptedDevice::Present() { _window->Present(); }

void ScriptedDevice::Note(RecordedCall::Kind kind, std::string_view text) {
    if (printsErrors && (kind == RecordedCall::WARNING || kind == RecordedCall::ERROR))
        fmt::print(stderr, "{}\n", text);
    if (recordsCalls) _recordedCalls.push_back({kind, std::string(text)});
}

// Recorded as times, strengths and repeat index, such as "0 30 450 30, 255 128 from 0".
void ScriptedDevice::Vibrate(const VibrationPattern& pattern) {
    std::string text = fmt::format("{}", fmt::join(pattern.timings, " "));
    if (!pattern.strengths.empty()) text += fmt::format(", {}", fmt::join(pattern.strengths, " "));
    // Zero is a valid index, the start of the pattern, so only a negative value means no repeat.
    if (pattern.repeatFrom >= 0) text += fmt::format(" from {}", pattern.repeatFrom);
    Note(RecordedCall::VIBRATION, text);
}

void ScriptedDevice::OpenUrl(const std::string& address) {
    if (IsOpenableAddress(address)) return Note(RecordedCall::URL, address);
    Note(RecordedCall::WARNING, "Refused to open the address " + address);
}

// Shifts the start instead of storing the time, so that the clock runs on from the new value while
// _seconds, and with it the scheduled events, stays as it is. If the start is 1000 and 50 ticks
// have passed, setting 2000 adds 950, and 1950 + 50 reads 2000.
void ScriptedDevice::SetUtcTicks(std::int64_t ticks) { _utcAtStart += ticks - UtcTicks(); }

std::int64_t ScriptedDevice::UtcTicks() const { return _utcAtStart + TimeSpan::FromSeconds(_seconds).ticks; }

void ScriptedDevice::SendEventAt(double seconds, DeviceEvent event) {
    // A multimap keeps equal keys in the order of insertion, so events for the same time arrive as
    // they were sent.
    _events.emplace(seconds, std::move(event));
}

void ScriptedDevice::Touch(TouchPhase phase, Vector2 position, int finger) {
    SendEvent({.kind = DeviceEvent::TOUCH, .finger = finger, .phase = phase, .position = position});
}

void ScriptedDevice::Tap(Vector2 position, double held) {
    Touch(TouchPhase::Began, position);
    // With the default of 0.05 s and frames of 1/60 s, the release is due three frames after the
    // press. If held is 0, both arrive together.
    SendEventAt(_seconds + held,
                {.kind = DeviceEvent::TOUCH, .phase = TouchPhase::Ended, .position = position});
}

void ScriptedDevice::Key(const std::string& name) {
    SendEvent({.kind = DeviceEvent::KEY, .position = {}, .text = name});
}

void ScriptedDevice::Type(const std::string& text) {
    SendEvent({.kind = DeviceEvent::TEXT, .position = {}, .text = text});
}

std::vector<std::string> ScriptedDevice::RecordedCalls(RecordedCall::Kind kind) const {
    std::vector<std::string> texts;
    for (const RecordedCall& call : _recordedCalls) {
        if (call.kind == kind) texts.push_back(call.text);
    }
    return texts;
}

std::vector<DeviceEvent> ScriptedDevice::TakeEvents() {
    constexpr double ROUNDING = 1e-9;  // seconds; sums of 1/60 s are inexact
    std::vector<DeviceEvent> events;
    const auto due = _events.upper_bound(_seconds + ROUNDING);
    for (auto event = _events.begin(); event != due; ++event) events.push_back(std::move(event->second));
    _events.erase(_events.begin(), due);
    return events;
}

double ScriptedDevice::NextFrame(double wantedLength) {
    const double length = _nextFrameLength > 0 ? _nextFrameLength : wantedLength;
    // The delay applies to a single frame; the next one is as long as wanted again.
    _nextFrameLength = 0;
    _seconds += length;
    _sounds->AdvanceTime(length);
    return length;
}

void ScriptedDevice::Quit() {
    Note(RecordedCall::QUIT, "");
    // The process does not end here. The application gets the request back as an event the next
    // time it takes events.
    SendEvent({.kind = DeviceEvent::QUIT});
}

void ScriptedDevice::WriteLog(LogChannel channel, std::string_view line) {
    // Indexed by the channel, so the order must match LogChannel.
    constexpr RecordedCall::Kind KINDS[] = {RecordedCall::LOG, RecordedCall::WARNING, RecordedCall::ERROR};
    Note(KINDS[static_cast<int>(channel)], line);
}

SoundOutput& ScriptedDevice::Sound() { return *_sounds; }
Engine::Network& ScriptedDevice::Network() { return *_web; }
}  // namespace Engine

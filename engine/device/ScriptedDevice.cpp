#include "engine/device/ScriptedDevice.h"

#include <cstdlib>
#include "engine/base/Files.h"

#ifndef BRISEL_RESOURCES
#define BRISEL_RESOURCES (ProgramFolder() / "../resources").lexically_normal().string()
#endif

namespace Engine {
namespace {
constexpr double TICKS_PER_SECOND = 10'000'000;
constexpr std::int64_t MORNING_OF_2025_JUNE_2 = 638'844'768'000'000'000;  // 08:00 UTC, a Monday

std::filesystem::path MakeTemporaryFolder() {
    std::string name = std::filesystem::temp_directory_path() / "brisel-XXXXXX";
    if (!::mkdtemp(name.data())) throw std::runtime_error("Cannot create the folder " + name);
    return name;
}
}  // namespace

// Hears nothing, but lets the sounds pass in time, so that each ends when it should.
class ScriptedDevice::Sounds : public SoundOutput {
public:
    explicit Sounds(ScriptedDevice& device) : _device(device) {}
    bool Start(SoundSource& source) override {
        _source = &source;
        return true;
    }
    void Stop() override { _source = nullptr; }
    void Began(std::string_view group) override { _device.Note(Deed::SOUND, group); }
    void Pass(double seconds) {
        if (_source) _source->Skip(static_cast<std::size_t>(std::lround(seconds * SAMPLE_RATE)));
    }

private:
    ScriptedDevice& _device;
    SoundSource* _source = nullptr;
};

class ScriptedDevice::Web : public Engine::Network {
public:
    void Send(WebRequest, Callback) override {}
    void Deliver() override {}
};

ScriptedDevice::ScriptedDevice() : ScriptedDevice(MakeTemporaryFolder()) { _ownsDataFolder = true; }

ScriptedDevice::ScriptedDevice(std::filesystem::path dataFolder)
    : resourceFolder(BRISEL_RESOURCES),
      _dataFolder(std::move(dataFolder)),
      _preferences(_dataFolder / "preferences"),
      _sounds(std::make_unique<Sounds>(*this)),
      _web(std::make_unique<Web>()),
      _utcAtStart(MORNING_OF_2025_JUNE_2) {}

ScriptedDevice::~ScriptedDevice() {
    std::error_code ignored;
    if (_ownsDataFolder) std::filesystem::remove_all(_dataFolder, ignored);
}

void ScriptedDevice::SetUtcTicks(std::int64_t ticks) { _utcAtStart += ticks - UtcTicks(); }

std::int64_t ScriptedDevice::UtcTicks() const {
    return _utcAtStart + std::llround(_seconds * TICKS_PER_SECOND);
}

void ScriptedDevice::HappenAt(double seconds, DeviceEvent event) {
    _events.emplace(seconds, std::move(event));
}

void ScriptedDevice::Touch(TouchPhase phase, Vector2 position, int finger) {
    Happen({.kind = DeviceEvent::TOUCH, .finger = finger, .phase = phase, .position = position});
}

void ScriptedDevice::Tap(Vector2 position, double held) {
    Touch(TouchPhase::Began, position);
    HappenAt(_seconds + held, {.kind = DeviceEvent::TOUCH, .phase = TouchPhase::Ended, .position = position});
}

void ScriptedDevice::Key(const std::string& name) {
    Happen({.kind = DeviceEvent::KEY, .position = {}, .text = name});
}

void ScriptedDevice::Type(const std::string& text) {
    Happen({.kind = DeviceEvent::TEXT, .position = {}, .text = text});
}

std::vector<std::string> ScriptedDevice::Deeds(Deed::Kind kind) const {
    std::vector<std::string> texts;
    for (const Deed& deed : _deeds) {
        if (deed.kind == kind) texts.push_back(deed.text);
    }
    return texts;
}

std::vector<DeviceEvent> ScriptedDevice::TakeEvents() {
    constexpr double ROUNDING = 1e-9;  // frames of 1/60 s do not add up exactly
    std::vector<DeviceEvent> events;
    const auto due = _events.upper_bound(_seconds + ROUNDING);
    for (auto event = _events.begin(); event != due; ++event) events.push_back(std::move(event->second));
    _events.erase(_events.begin(), due);
    return events;
}

double ScriptedDevice::NextFrame(double wantedLength) {
    const double length = _nextFrameLength > 0 ? _nextFrameLength : wantedLength;
    _nextFrameLength = 0;
    _seconds += length;
    _sounds->Pass(length);
    return length;
}

void ScriptedDevice::Quit() {
    Note(Deed::QUIT, "");
    Happen({.kind = DeviceEvent::QUIT});
}

void ScriptedDevice::WriteLog(LogChannel channel, std::string_view line) {
    constexpr Deed::Kind KINDS[] = {Deed::LOG, Deed::WARNING, Deed::ERROR};
    Note(KINDS[static_cast<int>(channel)], line);
}

SoundOutput& ScriptedDevice::Sound() { return *_sounds; }
Engine::Network& ScriptedDevice::Network() { return *_web; }
}  // namespace Engine

/*
 * Connects the game to a Linux desktop through SDL and system calls. SDL events become
 * DeviceEvents in _events: OnEvent() sorts them by kind, and TakeEvents() hands the collected list
 * to the caller. NextFrame() paces the frames and returns their length; during a pause it blocks
 * and handles SDL events itself. SetPaused() is the one place where a pause begins and ends,
 * whether because of the window or because the machine slept. The remaining methods answer
 * questions about time, identity, machine and network.
 */
#include "engine/device/DesktopDevice.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <SDL.h>
#include <sys/utsname.h>
#include <algorithm>
#include <chrono>
#include <ctime>
#include <thread>
#include "engine/base/Addresses.h"
#include "engine/base/Crypto.h"
#include "engine/base/DateTime.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"

namespace Engine {
namespace {
constexpr int MOUSE = 0, FIRST_FINGER = 1;  // finger numbers of DeviceEvent

double SecondsOn(clockid_t clock) {
    timespec now{};
    ::clock_gettime(clock, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}
double Now() { return SecondsOn(CLOCK_BOOTTIME); }
// Total sleep of the machine since it was started, in seconds: only CLOCK_BOOTTIME includes it.
double TotalSleep() { return Now() - SecondsOn(CLOCK_MONOTONIC); }

std::filesystem::path PlayersDataFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && *data == '/') return std::filesystem::path(data) / "brisel";
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home ? home : ".") / ".local/share/brisel";
}

// Converts window coordinates to the game's pixels, which count from the lower left corner.
Vector2 PixelAt(const GlWindow& window, int x, int y) {
    const Vector2 position = Vector2{static_cast<float>(x), static_cast<float>(y)} * window.PixelsPerPoint();
    // Window y counts downwards: at one pixel per point, y = 100 in a window 600 high becomes 500.
    return {position.x, window.Size().y - position.y};
}

DesktopSettings WithDefaults(DesktopSettings settings) {
    if (settings.dataFolder.empty()) settings.dataFolder = PlayersDataFolder();
    if (settings.resourceFolder.empty()) {
        settings.resourceFolder = (ProgramFolder() / "../resources").lexically_normal();
    }
    return settings;
}
}  // namespace

// Members are initialised in the order of their declaration, so the class must declare _settings
// first and _preferences before _deviceId: FindDeviceId() reads both. WriteLog() uses no members
// and can therefore report faults before construction has finished.
DesktopDevice::DesktopDevice(DesktopSettings settings)
    : _settings(WithDefaults(std::move(settings))),
      _instanceLock(_settings.dataFolder),
      _preferences(
          _settings.dataFolder / "preferences",
          [this](const std::string& fault) { WriteLog(LogChannel::Error, fault); },
          Engine::Preferences::IN_BACKGROUND),
      _deviceId(FindDeviceId()),
      _window(_settings.title, _settings.size),
      _lastFrame(Now()),
      _lastSleep(TotalSleep()) {
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // no additional mouse events for touches
    // SDL may begin with text input switched on, which would send TEXT events before
    // StartTextEntry().
    SDL_StopTextInput();
}

DesktopDevice::~DesktopDevice() = default;

// While the game wakes from a sleep, SDL's events stay in SDL's queue, so that the game sees the
// pause on its own before anything that happened later.
std::vector<DeviceEvent> DesktopDevice::TakeEvents() {
    SDL_Event event;
    while (!_isWaking && SDL_PollEvent(&event)) OnEvent(event);
    return std::exchange(_events, {});
}

// While the game is paused, this blocks until there is an event for it, such as the end of the pause.
double DesktopDevice::NextFrame(double wantedLength) {
    if (std::exchange(_isWaking, false)) SetPaused(false);
    SDL_Event event;
    // Pending events end the wait, so the game still gets a frame in which to handle PAUSE itself.
    while (_isPaused && !_isQuitting && _events.empty()) {
        if (SDL_WaitEvent(&event)) OnEvent(event);
    }
    // If vertical sync already paces the frames at about the wanted rate, do not sleep in addition.
    constexpr double TOLERANCE = 0.1;  // of the wanted length
    const double left = _lastFrame + wantedLength - Now();
    // At 60 frames per second the wanted length is 16.7 ms, and a remainder of up to 1.67 ms is
    // not slept.
    if (left > wantedLength * TOLERANCE) std::this_thread::sleep_for(std::chrono::duration<double>(left));
    double length = Now() - _lastFrame;
    // SDL reports no event when the machine sleeps. Pause the game in this frame, and resume it in the next
    // one, whose length then includes the sleep.
    if (const double slept = TotalSleep() - _lastSleep; !_isPaused && slept > 1) {
        // If 100 s of a 100.02 s frame were sleep, this frame lasts 0.02 s. _lastFrame then stays
        // 100 s behind the clock, and the next frame contains them.
        length -= slept;
        SetPaused(true);
        _isWaking = true;
    }
    _lastFrame += length;
    _speaker.AdvanceTime(length);
    if (const std::string fault = _speaker.TakeProblem(); !fault.empty())
        WriteLog(LogChannel::Warning, fault);
    return length;
}

void DesktopDevice::OnEvent(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            return Quit();
        case SDL_WINDOWEVENT:
            return OnWindowEvent(event.window.event);
        case SDL_KEYDOWN:
            return OnKey(event);
        case SDL_TEXTINPUT:
            return _events.push_back({.kind = DeviceEvent::TEXT, .text = event.text.text});
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT)
                OnMouse(TouchPhase::Began, event.button.x, event.button.y);
            return;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                OnMouse(TouchPhase::Ended, event.button.x, event.button.y);
            return;
        case SDL_MOUSEMOTION:
            return OnMouse(TouchPhase::Moved, event.motion.x, event.motion.y);
        case SDL_MOUSEWHEEL:
            // One key event for each notch, so three notches at once count as three presses; a
            // purely horizontal turn gives none.
            for (int notch = std::abs(event.wheel.y); notch > 0; --notch)
                _events.push_back({.kind = DeviceEvent::KEY,
                                   .position = PixelAt(_window, event.wheel.mouseX, event.wheel.mouseY),
                                   .text = event.wheel.y > 0 ? "WheelUp" : "WheelDown"});
            return;
        case SDL_FINGERDOWN:
            return OnFinger(TouchPhase::Began, event);
        case SDL_FINGERMOTION:
            return OnFinger(TouchPhase::Moved, event);
        case SDL_FINGERUP:
            return OnFinger(TouchPhase::Ended, event);
        default:
            return;
    }
}

void DesktopDevice::OnWindowEvent(unsigned kind) {
    switch (kind) {
        case SDL_WINDOWEVENT_FOCUS_LOST:
        case SDL_WINDOWEVENT_MINIMIZED:
            return SetPaused(true);
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            return SetPaused(false);
        case SDL_WINDOWEVENT_SIZE_CHANGED:
        case SDL_WINDOWEVENT_EXPOSED:
            return _events.push_back({.kind = DeviceEvent::RESIZED});
        default:
            return;
    }
}

void DesktopDevice::SetPaused(bool isPaused) {
    if (isPaused == _isPaused) return;
    _isPaused = isPaused;
    // Starts the count anew, so that a sleep during the pause, or the one that caused it, is not
    // handled by NextFrame() again.
    _lastSleep = TotalSleep();
    // The button may be released where this window does not hear of it. The touch is cancelled
    // ahead of PAUSE, so the game gets its end before it pauses.
    if (isPaused && std::exchange(_pressed, false))
        _events.push_back({.kind = DeviceEvent::TOUCH,
                           .finger = MOUSE,
                           .phase = TouchPhase::Canceled,
                           .position = _mousePosition});
    _events.push_back({.kind = isPaused ? DeviceEvent::PAUSE : DeviceEvent::RESUME});
    _events.push_back({.kind = isPaused ? DeviceEvent::FOCUS_LOST : DeviceEvent::FOCUS_GAINED});
    _speaker.SetPaused(isPaused);
    if (isPaused) _preferences.FlushAtFrameEnd();  // the player may never return to the game
}

void DesktopDevice::OnKey(const SDL_Event& event) {
    const SDL_Keycode key = event.key.keysym.sym;
    if (_typing && key == SDLK_v && (event.key.keysym.mod & KMOD_CTRL)) {
        // SDL allocates the text for the caller, who must release it with SDL_free(). Returning
        // here also keeps V from arriving as a key.
        char* copied = SDL_GetClipboardText();
        _events.push_back({.kind = DeviceEvent::TEXT, .text = copied});
        return SDL_free(copied);
    }
    // Key repeat is only wanted while a text is edited.
    if (event.key.repeat && !_typing) return;
    _events.push_back(
        {.kind = DeviceEvent::KEY, .text = key == SDLK_AC_BACK ? "Escape" : SDL_GetKeyName(key)});
}

void DesktopDevice::OnMouse(TouchPhase phase, int x, int y) {
    // A move without a pressed button is passed on as hovering, except during a pause, where the
    // event would end the blocking in NextFrame().
    const bool isHovering = phase == TouchPhase::Moved && !_pressed && !_isPaused;
    // Drops a release whose press was not seen or was already cancelled by a pause.
    if (phase != TouchPhase::Began && !_pressed && !isHovering) return;
    _pressed = phase == TouchPhase::Began || (phase == TouchPhase::Moved && _pressed);
    _mousePosition = PixelAt(_window, x, y);
    _events.push_back(
        {.kind = DeviceEvent::TOUCH, .finger = MOUSE, .phase = phase, .position = _mousePosition});
}

void DesktopDevice::OnFinger(TouchPhase phase, const SDL_Event& event) {
    constexpr std::int64_t FREE = -1;
    // An index in _fingers stands for one finger as long as it is down. If fingers 1 and 2 are
    // down and 1 is lifted, the next finger becomes 1 again, while 2 keeps its number.
    auto finger = std::find(_fingers.begin(), _fingers.end(), event.tfinger.fingerId);
    if (finger == _fingers.end()) {
        if (phase != TouchPhase::Began) return;
        finger = std::find(_fingers.begin(), _fingers.end(), FREE);
        if (finger == _fingers.end()) finger = _fingers.insert(finger, FREE);
        *finger = event.tfinger.fingerId;
    }
    // SDL gives touch positions as fractions of the window from its upper left corner: y = 0.25 in
    // a height of 800 becomes 600.
    const Vector2 position = Vector2{event.tfinger.x, 1 - event.tfinger.y} * _window.Size();
    _events.push_back({.kind = DeviceEvent::TOUCH,
                       .finger = FIRST_FINGER + static_cast<int>(finger - _fingers.begin()),
                       .phase = phase,
                       .position = position});
    if (phase == TouchPhase::Ended) *finger = FREE;
}

void DesktopDevice::SetSleepAllowed(bool allowed) {
    allowed ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
}

void DesktopDevice::StartTextEntry() {
    _typing = true;
    SDL_StartTextInput();
}

void DesktopDevice::EndTextEntry() {
    _typing = false;
    SDL_StopTextInput();
}

std::int64_t DesktopDevice::UtcTicks() const {
    timespec now{};
    ::clock_gettime(CLOCK_REALTIME, &now);
    // A tick is 100 ns, so 250 ns count as 2 ticks.
    return UNIX_EPOCH_TICKS + now.tv_sec * TimeSpan::SECOND + now.tv_nsec / 100;
}

std::int64_t DesktopDevice::LocalOffsetTicks(std::int64_t utcTicks) const {
    const std::time_t seconds = (utcTicks - UNIX_EPOCH_TICKS) / TimeSpan::SECOND;
    std::tm local{};
    // The offset is the one at the given instant, not the present one, so summer time is taken
    // into account. If the conversion fails, local time equals UTC.
    return ::localtime_r(&seconds, &local) ? local.tm_gmtoff * TimeSpan::SECOND : 0;
}

// The machine id is confidential. Applications may expose only a hash of it, keyed with their identifier.
std::string DesktopDevice::FindDeviceId() {
    if (const auto machine = ReadFile("/etc/machine-id"); machine && machine->size() >= 32) {
        return ToHex(HmacSha256(*machine, _settings.identifier)).substr(0, 32);
    }
    // Without a usable machine id, a generated one is kept in the preferences, so that later
    // starts find the same id.
    if (_preferences.GetString("DeviceId").empty()) _preferences.SetString("DeviceId", NewSecureId());
    return _preferences.GetString("DeviceId");
}

MachineFacts DesktopDevice::Machine() const {
    MachineFacts facts;
    utsname system{};
    if (::uname(&system) == 0) facts.system = fmt::format("{} {}", system.sysname, system.release);
    facts.model = std::string(Trim(ReadFile("/sys/class/dmi/id/product_name").ValueOr("")));
    const std::string processor = ReadFile("/proc/cpuinfo").ValueOr("");
    if (const std::size_t name = processor.find("model name"); name != std::string::npos) {
        const std::size_t begin = processor.find(':', name) + 1;
        // Without a line end the count becomes huge, and substr() stops at the end of the text.
        facts.processor =
            std::string(Trim(std::string_view(processor).substr(begin, processor.find('\n', begin) - begin)));
    }
    facts.memory = SDL_GetSystemRAM();
    return facts;
}

// Loopback interfaces count too, because the local server runs on this machine.
Engine::Reachability DesktopDevice::Reachability() const {
    ifaddrs* interfaces = nullptr;
    if (::getifaddrs(&interfaces) != 0) return Reachability::None;
    bool connected = false;
    for (const ifaddrs* one = interfaces; one; one = one->ifa_next)
        connected |= (one->ifa_flags & IFF_RUNNING) != 0;
    ::freeifaddrs(interfaces);
    // Running interfaces say nothing about access to the internet, so no more than Local is
    // reported.
    return connected ? Reachability::Local : Reachability::None;
}

void DesktopDevice::OpenUrl(const std::string& address) {
    if (!IsOpenableAddress(address))
        return WriteLog(LogChannel::Warning, "Refused to open the address " + address);
    // Starts the desktop's opener with the address as one argument, without a shell.
    if (SDL_OpenURL(address.c_str()) != 0)
        WriteLog(LogChannel::Warning, fmt::format("Cannot open {}: {}", address, SDL_GetError()));
}

void DesktopDevice::SetClipboard(const std::string& text) { SDL_SetClipboardText(text.c_str()); }

void DesktopDevice::Quit() {
    // Keeps NextFrame() from blocking in a pause once the QUIT event has been taken.
    _isQuitting = true;
    _events.push_back({.kind = DeviceEvent::QUIT});
}

void DesktopDevice::WriteLog(LogChannel channel, std::string_view line) {
    std::FILE* out = channel == LogChannel::Plain ? stdout : stderr;
    fmt::print(out, "{}\n", line);
}
}  // namespace Engine

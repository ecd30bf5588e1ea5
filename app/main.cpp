// Starts the game in a window, or headless on a scripted device. Headless, every frame lasts 1/60 s, and two
// runs with the same seed and input are identical.
#include <chrono>
#include <iostream>
#include <random>
#include "app/services/ConnectSimulatedServices.h"
#include "app/services/ServiceDialogs.h"
#include "app/services/Version.h"
#include "engine/base/Files.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/base/Numbers.h"
#include "engine/base/SingleInstanceLock.h"
#include "engine/base/Text.h"
#include "engine/device/DesktopDevice.h"
#include "engine/render/Drawing.h"
#include "game/boot/BackendLink.h"
#include "game/boot/EntryPointLoader.h"
#include "game/boot/EntryPointPageController.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunState.h"
#include "game/tables/TableExtension.h"
#include "packages/navigation/SingleNavigation.h"
#include "packages/services/web/InsideAppServer.h"
#include "simulation/SimulatedPhone.h"

using namespace Engine;

namespace {
constexpr const char* USAGE = R"(brisel [options]
  --seed N          random seed; default: random in a window, 1 with --headless
  --data FOLDER     data folder of the player; with --headless, nothing is saved without it
  --backend FOLDER  data folder of the game's own backend; default: inside the data folder
  --scene NAME      starts in this scene with loaded rules and a new player, whose progress is not saved
  --mode NAME       for the scene Game: stage (default) or idle
  --stage N         for the scene Game: the floor; default: 1
  --headless        runs without a window as fast as possible; allows the following options
  --seconds S       simulated seconds until the program ends; default: 60
  --size WxH        screen size; default: 1080x1920
  --input FILE      replays input, one event per line: SECONDS tap X Y, SECONDS down|move|up X Y [FINGER],
                    SECONDS key NAME, SECONDS type TEXT, SECONDS pause|resume|quit; pixels from the lower left
  --screenshot DIR  saves a numbered screenshot every second
  --every S         seconds between two screenshots
  --report          prints a JSON object at the end
)";

// The seed is optional because its default depends on the mode: RunInWindow draws a random one,
// RunHeadless takes 1. An empty string means that the option was not given.
struct Options {
    std::optional<std::uint64_t> seed;
    std::string data, backend, scene, mode = "stage", input, screenshot;
    int stage = 1;
    bool isHeadless = false, reports = false;
    double seconds = 60, every = 1;
    Vector2 size{1080, 1920};
};

// Throws if a word is no option or lacks its value.
Options ReadOptions(std::span<char*> words) {
    Options options;
    for (std::size_t i = 1; i < words.size(); ++i) {
        const std::string name = words[i];
        // Moves the loop's own index on, so that the loop does not read the value as an option.
        // With "--seed 7" as the first words, i goes from 1 to 2 here and the loop continues at 3.
        // If the option is the last word, this throws instead of reading past the end.
        const auto value = [&]() -> std::string {
            if (++i == words.size()) throw std::invalid_argument(name + " needs a value");
            return words[i];
        };
        // Keeps the text in a variable because a second call of value() would consume another
        // word.
        const auto number = [&](auto* parse) {
            const std::string text = value();
            return parse(text).OrThrow(text);
        };
        if (name == "--help") {
            std::cout << USAGE;
            // Exits at once, so the words after --help are not checked.
            std::exit(0);
        }
        if (name == "--headless")
            options.isHeadless = true;
        else if (name == "--report")
            options.reports = true;
        else if (name == "--seed")
            options.seed = static_cast<std::uint64_t>(number(ParseLong));
        else if (name == "--data")
            options.data = value();
        else if (name == "--backend")
            options.backend = value();
        else if (name == "--scene")
            options.scene = value();
        else if (name == "--mode")
            options.mode = value();
        else if (name == "--stage")
            options.stage = number(ParseInt);
        else if (name == "--seconds")
            options.seconds = number(ParseDouble);
        else if (name == "--input")
            options.input = value();
        else if (name == "--screenshot")
            options.screenshot = value();
        else if (name == "--every")
            options.every = number(ParseDouble);
        else if (name == "--size") {
            const std::string text = value();
            // "1080x1920" splits into "1080" and "1920". Without an x, find returns npos and npos
            // + 1 wraps to 0, so "800" is taken for both width and height.
            const std::string width = text.substr(0, text.find('x')),
                              height = text.substr(text.find('x') + 1);
            options.size = {ParseFloat(width).OrThrow(text), ParseFloat(height).OrThrow(text)};
        } else
            throw std::invalid_argument("unknown option " + name);
    }
    return options;
}

// ---- start

void SelectModeAndStage(Application& app, const Options& options) {
    using MasterData::GameMode;
    // The mode goes into the shared RunState and the floor into the PlayerViewModel, since the
    // change of scene passes on nothing but a name. StartGame therefore calls this before it
    // changes the scene.
    if (options.mode != "stage" && options.mode != "idle")
        throw std::runtime_error("unknown mode " + options.mode);
    MasterData::Extension::TableExtension::GetStageTable(options.stage);  // throws if it does not exist
    Brisel::Helper::RunState::Get().gameMode = options.mode == "stage" ? GameMode::Manual : GameMode::Auto;
    app.project.Resolve<Brisel::ViewModel::PlayerViewModel>().SetSelectStage(options.stage);
}

// Loads Boot in every case. Without --scene, the entry point in Boot carries on from there. With
// it, the loader is switched off, the player is prepared here and the game goes straight to the
// requested scene.
void StartGame(Application& app, const Options& options) {
    // Both checks come before the first scene is loaded, so a wrong folder or scene name ends the
    // program with a clear message instead of a half-started game.
    if (!app.resources.Exists("Scenes/Boot.xml"))
        throw std::runtime_error("the game's resources are missing in " + app.device.ResourceFolder());
    if (!options.scene.empty() && !app.resources.Exists("Scenes/" + options.scene + ".xml"))
        throw std::runtime_error("the scene " + options.scene + " does not exist");
    app.scenes.Load("Boot");
#ifndef NDEBUG
    app.Spawn("Widgets/Console", app.scenes.Find("Screen"));
#endif
    if (options.scene.empty()) return;
    // Has to happen before the first frame, in which an enabled loader could begin the normal
    // start.
    app.scenes.FindFirst<Brisel::EntryPointLoader>()->SetEnabled(false);  // no splash, title and sign-in
    app.RunFrame();
    Brisel::EntryPointPageController::Prepare(app.project.Resolve<Brisel::Installer::ProjectInstaller>());
    SelectModeAndStage(app, options);
    const auto configuration =
        VelmorGames::Navigation::Configuration::Builder().SetName(options.scene).Build();
    // The change is not awaited, so the scene may not be there yet when StartGame returns. The
    // caller has to keep running frames.
    VelmorGames::Navigation::SingleNavigation::Instance().ChangeSceneAsync(configuration).Forget();
}

// By default, each data folder has a backend of its own. Folders with a common one act as several devices.
std::filesystem::path BackendFolder(const Options& options, const std::filesystem::path& data) {
    // An explicit --backend wins. With only a data folder "save", the result is "save/backend";
    // with neither, it is an empty path.
    if (!options.backend.empty() || data.empty()) return options.backend;
    return data / "backend";
}

// Local objects are destroyed in reverse order. The application is declared after the device, the
// services and the dialogs, so it goes first, while the objects it works with still exist. Keep
// this order.
int RunInWindow(const Options& options) {
    DesktopSettings settings;
    settings.version = Brisel::VERSION;
    settings.dataFolder = options.data;
    DesktopDevice device(settings);
    SimulatedProviders services(device, [&](RecordedCall::Kind kind, const std::string& text) {
        if (kind == RecordedCall::ERROR) device.WriteLog(LogChannel::Error, text);
    });
    Brisel::ServiceDialogs dialogs;
    services.SetUser(&dialogs);
    services.UseRealisticDelays();
    Application app(device, {.seed = options.seed.value_or(std::random_device()())});
    auto& backend = app.Get<Brisel::BackendLink>();
    backend.isChild = true;
    // Asks the device for the folder because options.data is empty if --data was not given.
    backend.folder = BackendFolder(options, device.DataFolder());
    Brisel::ConnectSimulatedServices(services);
    app.Get<Drawing>();  // from now on, each frame is drawn
    StartGame(app, options);
    app.Run();
    backend.WaitForUploads();
    return 0;
}

// ---- headless

constexpr double TAP_LENGTH = 0.05;  // seconds

// Turns one line into events with a time. "2.5 tap 540 960" becomes a touch that begins at 2.5 s
// and ends at 2.55 s in the same place.
void ReadInputLine(ScriptedDevice& device, std::istringstream line) {
    double when = 0;
    std::string what;
    // Skips a line that does not start with a number and a word, such as an empty one.
    if (!(line >> when >> what)) return;
    const auto touch = [&](TouchPhase phase, double at) {
        Vector2 position;
        int finger = 0;
        if (!(line >> position.x >> position.y)) throw std::runtime_error("a touch needs X and Y");
        // The finger may be missing. The read then fails and the number stays 0, which is harmless
        // because nothing is read from the line after it.
        line >> finger;
        device.SendEventAt(at, {DeviceEvent::TOUCH, finger, phase, position});
        return position;
    };
    if (what == "tap") {
        const Vector2 position = touch(TouchPhase::Began, when);
        // 0.05 s are three frames of 1/60 s, so the game sees the finger go down and up in
        // different frames.
        device.SendEventAt(when + TAP_LENGTH, {DeviceEvent::TOUCH, 0, TouchPhase::Ended, position});
    } else if (what == "down" || what == "move" || what == "up")
        touch(what == "down"   ? TouchPhase::Began
              : what == "move" ? TouchPhase::Moved
                               : TouchPhase::Ended,
              when);
    else if (what == "key" || what == "type") {
        DeviceEvent event{what == "key" ? DeviceEvent::KEY : DeviceEvent::TEXT};
        // Takes the rest of the line, so a text may contain spaces: "3 type Hello world" sends
        // "Hello world". std::ws drops the blanks before it.
        std::getline(line >> std::ws, event.text);
        device.SendEventAt(when, event);
    } else if (what == "pause")
        device.SendEventAt(when, {DeviceEvent::PAUSE});
    else if (what == "resume")
        device.SendEventAt(when, {DeviceEvent::RESUME});
    else if (what == "quit")
        device.SendEventAt(when, {DeviceEvent::QUIT});
    else
        throw std::runtime_error("unknown input " + what);
}

void ReadInput(ScriptedDevice& device, const std::string& file) {
    const auto text = ReadFile(file);
    if (!text) throw std::runtime_error(text.Why());
    // A comment needs its # in the first column; after a blank, the line would be read as input.
    for (const std::string_view line : Split(*text, '\n'))
        if (!line.starts_with('#')) ReadInputLine(device, std::istringstream(std::string(line)));
}

// MakeReport fills everything except stepsPerSecond and errors, which RunHeadless knows. Compare
// runs by state and not by stepsPerSecond, which depends on the speed of the computer.
struct Report {
    std::string scene, view;
    int kills = 0, bossKills = 0, stage = 0;
    std::int64_t gold = 0, coin = 0, gpoint = 0;
    long steps = 0, stepsPerSecond = 0, errors = 0;
    std::string state;  // hash of the game state; equal for identical runs
};
// Boost.Describe knows just the members listed here, so a new member must be added to this list
// too.
BOOST_DESCRIBE_STRUCT(Report, (),
                      (scene, view, kills, bossKills, stage, gold, coin, gpoint, steps, stepsPerSecond,
                       errors, state))

Report MakeReport(Application& app) {
    using MasterData::CurrencyType;
    const auto& run = Brisel::Helper::RunState::Get();
    Report report;
    report.scene = app.scenes.Current().Name();
    report.view = VelmorGames::Navigation::SingleNavigation::Instance().GetTopViewName();
    report.kills = run.counters.monsterNormalKillAmount;
    report.bossKills = run.counters.monsterBossKillAmount;
    // Find may return null, for example if the program ends before there is a player. The stage
    // and the currencies then stay 0.
    if (auto* player = app.project.Find<Brisel::ViewModel::PlayerViewModel>()) {
        report.stage = player->stageData.SelectStage;
        report.gold = player->GetCurrency(CurrencyType::Gold);
        report.coin = player->GetCurrency(CurrencyType::Coin);
        report.gpoint = player->GetCurrency(CurrencyType::Gpoint);
    }
    report.steps = app.time.steps;
    // Written as 16 hexadecimal digits with leading zeros, so the hashes of two runs can be
    // compared as text.
    report.state = Format("{0:X16}", app.StateHash());
    return report;
}

int RunHeadless(const Options& options) {
    // Held until the function returns, so that no second run uses the same data folder meanwhile.
    // It is declared before the phone and the application and thus released after both are gone.
    // Without a folder, there is nothing to protect.
    std::optional<SingleInstanceLock> instanceLock;
    if (!options.data.empty()) instanceLock.emplace(options.data);
    const auto phone = options.data.empty()
                           ? std::make_unique<SimulatedPhone>()
                           : std::make_unique<SimulatedPhone>(std::filesystem::path(options.data));
    SimulatedPhone& device = *phone;
    device.appVersion = Brisel::VERSION;
    device.recordsCalls = false;
    device.screenSize = options.size;
    device.safeArea = {{0, 0}, options.size};
    // Read before the application exists, so a mistake in the input file is reported before the
    // game starts.
    if (!options.input.empty()) ReadInput(device, options.input);
    if (!options.screenshot.empty()) std::filesystem::create_directories(options.screenshot);
    Application app(device, {.seed = options.seed.value_or(1)});
    auto& backend = app.Get<Brisel::BackendLink>();
    backend.folder = BackendFolder(options, options.data);
    // Web requests are answered inside this process. The server receives the backend's folder
    // here, so the folder must be set first.
    device.web = VelmorGames::InsideAppServer(device, backend.folder);
    Brisel::ConnectSimulatedServices(device.Services());
    long errors = 0;
    // Subscribed before StartGame, so that errors during the start count as well. They go to
    // stderr, while the report goes to stdout.
    app.onLog.SubscribeForever([&](LogChannel channel, std::string_view line) {
        if (channel != LogChannel::Error) return;
        ++errors;
        std::cerr << line << '\n';
    });
    // The measured time includes the start of the game and the screenshots, but not the setup
    // above.
    const auto began = std::chrono::steady_clock::now();
    StartGame(app, options);
    // With 60 s and steps of 1/60 s, the end is at about 59.992 s. A clock that reads 59.999999
    // after the last step therefore counts as finished and does not cause another turn.
    const double end = options.seconds - app.time.step / 2;  // half a step less, because times are rounded
    // Without screenshots, one turn runs the whole time. With --seconds 2.5 and --every 1, the
    // third turn is cut to what is left, which gives 0001.png to 0003.png. A quit event ends the
    // loop early.
    for (int picture = 1; !app.IsQuitting() && app.time.real < end; ++picture) {
        app.RunFor(std::min(options.screenshot.empty() ? options.seconds : options.every,
                            options.seconds - app.time.real));
        if (!options.screenshot.empty()) {
            // Drawing is switched on first and needs a frame to produce a picture, so the
            // screenshot is taken after RunFrame and drawing is switched off last.
            device.Draw(options.size);  // only this frame, since software rendering is slow
            app.RunFrame();
            app.Get<Drawing>().SaveScreenshot(std::filesystem::path(options.screenshot) /
                                              Format("{0:D4}.png", picture));
            device.StopDrawing();
        }
    }
    const std::chrono::duration<double> lasted = std::chrono::steady_clock::now() - began;
    if (options.reports) {
        Report report = MakeReport(app);
        // Simulated steps per second of real time, which shows how much faster than the game's
        // clock the run was.
        report.stepsPerSecond = static_cast<long>(static_cast<double>(report.steps) / lasted.count());
        report.errors = errors;
        std::cout << ToJson(report) << '\n';
    }
    backend.WaitForUploads();
    return 0;
}
}  // namespace

int main(int count, char** words) {
    // Declared outside the first try block because the second one needs it. The blocks are
    // separate so that a wrong command line prints the usage and returns 2, while a failure of the
    // game returns 1.
    Options options;
    try {
        options = ReadOptions({words, static_cast<std::size_t>(count)});
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n' << USAGE;
        return 2;
    }
    try {
        return options.isHeadless ? RunHeadless(options) : RunInWindow(options);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}

// Runs the real game on a scripted device, with all services. Tests press buttons by name and read what the
// screen shows. It starts on an empty page (QuietScene.cpp).
// Helpers for looking at the screen: tests/OnScreen.h.
#pragma once
#include <gmock/gmock.h>
#include <filesystem>
#include <fstream>
#include "engine/text/Localisation.h"
#include "game/boot/EntryPointLoader.h"
#include "game/screens/NavigationHelper.h"
#include "packages/navigation/SingleNavigation.h"
#include "simulation/SimulatedPhone.h"
#include "tests/OnScreen.h"

using namespace Engine;
using namespace Brisel::Helper;
using VelmorGames::Navigation::Configuration;
using VelmorGames::Navigation::SingleNavigation;

// The game's resources, plus files that only journeys need.
class JourneyResources {
public:
    using Files = std::map<std::string, std::string>;  // by path with extension
    explicit JourneyResources(const Files& more = {}) {
        std::string name = (std::filesystem::temp_directory_path() / "brisel-journey-XXXXXX").string();
        folder = mkdtemp(name.data());
        const std::filesystem::path game = ScriptedDevice().resourceFolder;
        for (const auto& entry : std::filesystem::directory_iterator(game))
            if (entry.path().filename() != "View" && entry.path().filename() != "Scenes")
                std::filesystem::create_symlink(entry.path(), folder / entry.path().filename());
        for (const char* kind : {"View", "Scenes"}) {
            std::filesystem::create_directory(folder / kind);
            for (const auto& entry : std::filesystem::directory_iterator(game / kind))
                std::filesystem::create_symlink(entry.path(), folder / kind / entry.path().filename());
        }
        Write("View/QuietPage.xml",
              "<Object name='QuietPage' anchors='fill'><PageController/><Object anchors='fill'><Image "
              "color='#3F4670'/></Object></Object>");
        Write("View/BrokenPopup.xml",
              "<Object name='BrokenPopup' template='View/CommonPopup'><Object "
              "name='Part'><BrokenPart/></Object></Object>");
        Write("Scenes/Quiet.xml", "<Object><Object name='Quiet'><QuietScene/></Object></Object>");
        for (const auto& [path, content] : more) Write(path, content);
    }
    ~JourneyResources() { std::filesystem::remove_all(folder); }
    std::filesystem::path folder;

    // Replaces the game's own file of that name, if there is one: the entry here is only a link to it.
    void Write(const std::string& path, const std::string& content) {
        std::filesystem::remove(folder / path);
        std::ofstream(folder / path) << content;
    }
};

struct Screen {
    Vector2 size{1080, 1920};
    float notch = 0;  // pixels at the top and at the bottom
    float dpi = 0;    // unknown
};

class Game {
public:
    explicit Game(Screen screen = {}, const std::string& language = "English",
                  const JourneyResources::Files& more = {})
        : resources(more), app((Prepare(screen), device)), navigation(Begin(language)) {}

    JourneyResources resources;
    SimulatedPhone device;
    Application app;
    std::vector<std::string> errors;
    SingleNavigation& navigation;

    void Run(double seconds) { app.RunFor(seconds); }

    // Presses the button of that name in the front-most view; it must be there and not covered.
    void Press(const std::string& button) {
        SceneObject* found = Find(button);
        ASSERT_TRUE(found) << "no " << button << " on " << navigation.GetTopViewName();
        device.Tap(OnScreen::CentreOf(*found));
        Run(0.1);
    }
    void PressBack() {
        device.Key("Escape");
        app.RunFrame();
    }
    bool CanTouch(const std::string& name) { return OnScreen::CanTouch(Find(name)); }
    std::string Top() { return navigation.GetTopViewName(); }
    std::string Read(const std::string& name) { return OnScreen::Read(Find(name)); }
    void Picture(const std::string& name) { OnScreen::TakePicture(device, name); }

    // Searches the front-most view for an active object. A path chooses among several: "Device/Use".
    SceneObject* Find(const std::string& name) {
        auto* view = navigation.GetViewController(Top());
        if (view && view->Owner().Name() == name) return &view->Owner();
        return view ? OnScreen::Find(view->Owner(), name) : nullptr;
    }

private:
    void Prepare(Screen screen) {
        device.resourceFolder = resources.folder;
        device.screenSize = screen.size;
        device.dpi = screen.dpi;
        device.safeArea = {{0, screen.notch}, {screen.size.x, screen.size.y - screen.notch}};
    }
    SingleNavigation& Begin(const std::string& language) {
        app.onLog.SubscribeForever([this](LogChannel channel, std::string_view line) {
            if (channel == LogChannel::Error) errors.emplace_back(line);
        });
        app.scenes.Load("Boot");
        app.scenes.FindFirst<Brisel::EntryPointLoader>()->SetEnabled(false);
        app.Get<Localisation>().SetLanguage(language);
        app.RunFrame();
        auto& screens = SingleNavigation::Instance();
        screens.ChangeSceneAsync(Configuration::Builder().SetName("Quiet").Build()).Forget();
        app.RunFor(0.2);
        return screens;
    }
};

// The game on an empty page (QuietScene.cpp), to open single screens.
#pragma once
#include <gmock/gmock.h>
#include <filesystem>
#include <fstream>
#include "engine/text/Localisation.h"
#include "tests/journeys/Game.h"

using namespace Brisel::Helper;
using VelmorGames::Navigation::Configuration;
using VelmorGames::Navigation::SingleNavigation;

// The game's resources, plus files that only journeys need.
class JourneyResources {
public:
    using Files = std::map<std::string, std::string>;  // by path with extension
    // Builds a temporary folder of links to the game's resources. View and Scenes become real
    // folders with a link per entry, so that files can be added or replaced there without touching
    // the game's own. The files in "more" are written last and may replace those written here.
    explicit JourneyResources(const Files& more = {}) {
        std::string name = (std::filesystem::temp_directory_path() / "brisel-journey-XXXXXX").string();
        // mkdtemp() fills in the X's in place, so the name must be a modifiable string.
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
    // Deletes the links but not what they point to, since remove_all() does not follow them.
    ~JourneyResources() { std::filesystem::remove_all(folder); }
    std::filesystem::path folder;

    // Replaces the game's own file of that name, if there is one: the entry here is only a link to it.
    void Write(const std::string& path, const std::string& content) {
        // Otherwise the stream would follow the link and overwrite the game's file. Paths must lie
        // at the top level or directly in View or Scenes, since other folders are links
        // themselves.
        std::filesystem::remove(folder / path);
        std::ofstream(folder / path) << content;
    }
};

// The order of the base classes matters: the folder must exist before Game gets its path, and it
// is deleted after Game has ended.
class QuietGame : public JourneyResources, public Game {
public:
    explicit QuietGame(const Screen& screen = {}, const std::string& language = "English",
                       const Files& more = {})
        : JourneyResources(more),
          Game(Settings{.resources = folder, .screen = screen}),
          navigation(Open(language)) {}

    SingleNavigation& navigation;

private:
    // Runs while the navigation member is initialised, when both bases are ready. Nothing awaits
    // the change of scene, so the 0.2 seconds must be enough for it.
    SingleNavigation& Open(const std::string& language) {
        BeginWithoutTitle();
        app.Get<Localisation>().SetLanguage(language);
        auto& screens = SingleNavigation::Instance();
        screens.ChangeSceneAsync(Configuration::Builder().SetName("Quiet").Build()).Forget();
        Run(0.2);
        return screens;
    }
};

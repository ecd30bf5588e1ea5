// The engine's showcase: clockwork monsters dance, in a window or on one screenshot. tools/showcase builds
// and runs it.
#include <iostream>
#include "engine/base/Files.h"
#include "engine/device/DesktopDevice.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/render/Drawing.h"
#include "engine/text/Localisation.h"

using namespace Engine;

namespace {
// Shows the ballroom scene either in a window or, with --headless, as one screenshot after a set
// time. Read fills the Options, main finds the resource folder, and TakePicture or RunInWindow
// creates its device and application. Both use Begin to set the language and spawn the scene, so
// the two modes show the same content. Wrong usage returns 2, an exception or an unsaved picture
// 1.
constexpr const char* USAGE = R"(showcase [--headless --screenshot FILE.png]
         [--seconds 6] [--size 1080x1920] [--language English]
)";

struct Options {
    bool isHeadless = false;
    std::string picture = "showcase.png", language = "English";
    double seconds = 6;  // before the screenshot
    Vector2 size{1080, 1920};
};

bool Read(std::span<char*> words, Options& options) {
    for (std::size_t i = 1; i < words.size(); ++i) {
        const std::string_view name = words[i];
        if (name == "--headless") {
            options.isHeadless = true;
            // The only option without a value, so it must not reach the step to the next word.
            continue;
        }
        // Moves on to the value; an option that is the last word has none and is refused.
        if (++i == words.size()) return false;
        const std::string value = words[i];
        // strtod does not throw: a word that is no number gives 0 seconds. The last branch refuses
        // both unknown names and a size without two numbers, such as "1080".
        if (name == "--screenshot")
            options.picture = value;
        else if (name == "--language")
            options.language = value;
        else if (name == "--seconds")
            options.seconds = std::strtod(value.c_str(), nullptr);
        else if (name != "--size" ||
                 std::sscanf(value.c_str(), "%fx%f", &options.size.x, &options.size.y) != 2)
            return false;
    }
    return true;
}

void Begin(Application& app, const Options& options) {
    // The window mode asks for Drawing nowhere else.
    app.Get<Drawing>();
    // Set before the scene is spawned, so its texts start in the chosen language.
    app.Get<Localisation>().SetLanguage(options.language);
    app.Spawn("Showcase/Ballroom");
}

int TakePicture(const Options& options, const std::filesystem::path& resources) {
    ScriptedDevice device;
    device.resourceFolder = resources;
    device.printsErrors = true;
    device.Draw(options.size);
    // Declared after the device it refers to, and therefore destroyed before it.
    Application app(device);
    Begin(app, options);
    app.RunFor(options.seconds);
    return app.Get<Drawing>().SaveScreenshot(options.picture) ? 0 : 1;
}

// Uses only the language from the options; picture, seconds and size matter to the screenshot
// alone.
int RunInWindow(const Options& options, const std::filesystem::path& resources) {
    DesktopSettings settings;
    settings.title = "Brisel dances";
    settings.resourceFolder = resources;
    DesktopDevice device(settings);
    Application app(device);
    Begin(app, options);
    app.Run();
    return 0;
}
}  // namespace

int main(int count, char** words) {
    Options options;
    if (!Read({words, static_cast<std::size_t>(count)}, options)) {
        std::cerr << USAGE;
        return 2;
    }
    try {
        // From a program in /a/bin this gives /a/showcase. lexically_normal only shortens the text
        // of the path and does not test whether the folder exists.
        const auto resources = (ProgramFolder() / "../showcase").lexically_normal();
        return options.isHeadless ? TakePicture(options, resources) : RunInWindow(options, resources);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}

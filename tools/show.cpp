// Draws one template or figure. tools/show builds and runs it.
//
// The game's own components are left out, so a screen shows only what its template contains, not what the
// code adds later. Objects of the world are centred on their origin; figures stand on the ground.
#include <iostream>
#include "engine/animation/Animator.h"
#include "engine/render/Camera.h"
#include "engine/render/Drawing.h"
#include "engine/render/Particles.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Template.h"
#include "engine/text/Localisation.h"
#include "packages/navigation/views/ViewControllerEffector.h"
#include "simulation/SimulatedPhone.h"

using namespace Engine;

namespace {
// Renders one template or figure into a PNG file. Read fills the Options, then main creates a
// simulated phone and an application on it, Place sets up a camera and the object, and the
// application runs for the chosen time before the screenshot is saved. OmitGameComponents must
// come before Place, because templates have to find the replaced component types when they are
// parsed. Wrong usage returns 2, a failure while drawing or saving returns 1.
constexpr const char* USAGE =
    R"(show TEMPLATE --out FILE.png [--size 1080x1920] [--background #3F4670] [--zoom 1]
     [--clip NAME] [--time SECONDS] [--language English]
)";

struct Options {
    std::string path, out, clip, language = "English";
    Vector2 size{1080, 1920};
    // The same colour as #3F4670 in the usage text: 0x3F is 63, and 63 / 255 is about 0.247.
    Color background{0.247f, 0.275f, 0.439f, 1};
    float zoom = 1;
    double time = 0.05;
};

bool Read(int count, char** words, Options& options) {
    // After the program and the template, words come in pairs, so the count is even: "show A --out
    // a.png" has 4. An odd count means that an option lacks its value.
    if (count < 2 || count % 2) return false;
    options.path = words[1];
    for (int i = 2; i < count; i += 2) {
        const std::string_view name = words[i];
        const std::string value = words[i + 1];
        // The size and the background are parsed inside their conditions, so a malformed value
        // falls through to the last branch and is refused like an unknown option. "1080x" yields
        // one number instead of two and fails.
        if (name == "--out")
            options.out = value;
        else if (name == "--clip")
            options.clip = value;
        else if (name == "--language")
            options.language = value;
        else if (name == "--zoom")
            options.zoom = std::stof(value);
        else if (name == "--time")
            options.time = std::stod(value);
        else if (name == "--size" &&
                 std::sscanf(value.c_str(), "%fx%f", &options.size.x, &options.size.y) == 2)
            continue;
        else if (name == "--background" && ParseColor(value, options.background))
            continue;
        else
            return false;
    }
    // The output file is the one option without a usable default.
    return !options.out.empty();
}

// Replaces a component that needs the running game.
class OmittedComponent : public Component {
    BOOST_DESCRIBE_CLASS(OmittedComponent, (Component), (), (), ())
};

// Makes a sample of each registered type and replaces the type if the sample asked for injected
// objects or its class belongs to the game. Names stay registered, so templates that mention them
// can still be read.
void OmitGameComponents() {
    for (const auto& [name, type] : ComponentType::All()) {
        // Drops requests left from before, so that those found after make() come from this sample
        // alone.
        InjectBase::TakePending();
        const auto sample = type.make();
        const Component& made = *sample;
        // Applied to a reference to a polymorphic object, typeid gives the class that was really
        // made, not Component.
        const std::string full = boost::core::demangle(typeid(made).name());
        // Classes in Brisel::Behaviours are kept, unless they ask for injection.
        const bool isOfGame = full.starts_with("Brisel::") && !full.starts_with("Brisel::Behaviours::");
        if (InjectBase::TakePending().empty() && !isOfGame) continue;
        ComponentType silent = DescribeComponent<OmittedComponent>(name.c_str());
        silent.readAttribute = [](Component&, std::string_view, const std::string&, FieldReader&) {
            return true;
        };
        silent.readElement = [](Component&, std::string_view, const pugi::xml_node&, FieldReader&) {
            return true;
        };
        // Events wired to an omitted component get a method that does nothing.
        silent.bind = [](std::string_view, const std::string&, FieldReader&) {
            return BoundMethod([](Component&) {});
        };
        silent.hasBase = type.hasBase;
        // Overwrites the entry in place; nothing is added or removed, so the loop stays valid.
        const_cast<ComponentType&>(type) = silent;  // safe here, since no template has been read yet
    }
}

// A figure is named by its plan and gets a small template built around it, with an Animator that
// can play --clip. Any other path is loaded as a template, and a missing one throws.
std::unique_ptr<SceneObject> MakeCopy(Application& app, const std::string& path) {
    if (path.starts_with("Figures/")) {
        const std::string xml =
            "<Object name='" + path + "'><FigureShadow/><Figure plan='" + path + "'/><Animator/></Object>";
        return Template::Parse(app.resources, xml, "show")->Copy();
    }
    const auto source = app.resources.Load<Template>(path);
    if (!source) throw std::runtime_error("no template " + path);
    return source->Copy();
}

void Place(Application& app, const Options& options) {
    const auto wrap = [&](const std::string& xml) -> SceneObject& {
        return app.Place(Template::Parse(app.resources, xml, "show")->Copy());
    };
    // Half the picture's height in world units: 1920 pixels give 960 / PIXELS_PER_UNIT. Zoom 2
    // halves this, so things look twice as large.
    const float halfHeight = options.size.y / 2 / PIXELS_PER_UNIT / options.zoom;
    SceneObject& eye = wrap("<Object position='0 0 -10'><Camera orthographic='true'/></Object>");
    const bool stands = options.path.starts_with("Figures/");  // their origin is at the feet
    // Raises the camera by 0.7 of the half height. The view then reaches from 0.3 below the feet
    // to 1.7 above, which puts the ground 15% up from the lower edge.
    if (stands) eye.transform.SetPosition({0, halfHeight * 0.7f, -10});
    eye.Need<Camera>().orthographicSize = halfHeight;
    eye.Need<Camera>().background = options.background;
    auto copy = MakeCopy(app, options.path);
    SceneObject* parent = nullptr;
    // Rectangular layouts need a canvas around them; objects of the world are placed without a
    // parent. This has to be asked before the copy is moved away.
    if (copy->transform.IsRect())
        parent = &wrap("<Object name='Screen' anchors='fill'><Canvas/><CanvasScaler/></Object>");
    SceneObject& object = app.Place(std::move(copy), parent);
    // The root of a template may be saved as inactive.
    object.SetActive(true);
    // Views are hidden until the navigation opens them.
    for (auto* effect : object.GetAllBelow<VelmorGames::Navigation::ViewControllerEffector>(
             Engine::SceneObject::EVEN_INACTIVE))
        if (effect->canvasGroup) effect->ForceShow();
    if (auto* particles = object.GetBelow<Particles>()) particles->Play();
    if (!options.clip.empty())
        if (auto* animator = object.GetBelow<Animator>()) animator->Play(options.clip);
}
}  // namespace

int main(int count, char** words) {
    Options options;
    if (!Read(count, words, options)) {
        std::cerr << USAGE;
        return 2;
    }
    try {
        SimulatedPhone device;
        // Goes from the program's folder to its neighbour: /a/bin/show leads to /a/resources.
        // canonical throws if words[0] is not an existing path as seen from the current folder.
        device.resourceFolder =
            std::filesystem::canonical(words[0]).parent_path().parent_path() / "resources";
        device.printsErrors = true;
        device.Draw(options.size);
        Application app(device);
        OmitGameComponents();
        app.Get<Localisation>().SetLanguage(options.language);
        Place(app, options);
        app.RunFor(options.time);
        return app.Get<Drawing>().SaveScreenshot(options.out) ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}

// A full battle screen at 720 x 1280: 80 figures of 7 pieces, 300 drops, 50 damage numbers and the status
// bars, first without and then with hit effects. Prints the time of a frame. "batches FILE.png" saves the
// last frame.
#include <fmt/format.h>
#include <chrono>
#include <ctime>
#include <filesystem>
#include "engine/device/ScriptedDevice.h"
#include "engine/render/Drawing.h"
#include "engine/render/Renderer.h"
#include "engine/templates/Template.h"

using namespace Engine;

namespace {
// Each of the two passes in main runs 20 untimed frames and then 200 timed ones.
constexpr int FIGURES = 80, DROPS = 300, NUMBERS = 50, WARM_UP = 20, PICTURES = 200;

// The ground below measures 10.8 x 19.2 units, which has the proportions of the 720 x 1280 screen,
// and its height is twice this orthographicSize. The screen size in main, the camera and the
// ground belong together.
const char* const CAMERA =
    R"(<Object position="0 0 -10"><Camera orthographic="true" orthographicSize="9.6"/></Object>)";
const char* const GROUND =
    R"(<Object><SpriteRenderer sprite="Art/tile-gearhall" size="10.8 19.2" tiled="true" layer="-10"/></Object>)";
const char* const FIGURE = R"(
<Object name="Figure"><SortingGroup/>
    <Object position="0.26 0 0"><SpriteRenderer sprite="Art/monster-weight-leg" color="#B2F0CF"/></Object>
    <Object position="0.78 0 0"><SpriteRenderer sprite="Art/monster-weight-leg" color="#B2F0CF"/></Object>
    <Object position="1.13 0.71 0"><SpriteRenderer sprite="Art/monster-weight-fist" color="#B2F0CF" order="1"/></Object>
    <Object position="0.56 0 0"><SpriteRenderer sprite="Art/monster-weight-body" color="#B2F0CF" order="2"/></Object>
    <Object position="0.76 0.66 0"><SpriteRenderer sprite="Art/monster-weight-eyes" color="#FFE14D" order="3"/></Object>
    <Object position="0 0.71 0"><SpriteRenderer sprite="Art/monster-weight-fist" color="#B2F0CF" order="4"/></Object>
    <Object position="0.56 1.2 0" scale="0.5 0.5 1"><SpriteRenderer sprite="Art/drop-gear-little" order="5"/></Object>
</Object>)";
const char* const DROP = R"(<Object><SpriteRenderer sprite="Art/drop-gear-little" layer="-1"/></Object>)";
const char* const NUMBER = R"(<Object><WorldText text="128" size="46" outline="6" layer="5"/></Object>)";
const char* const HUD = R"(
<Object anchors="fill"><Canvas/><CanvasScaler/>
    <Object anchors="0 1 0 1" pivot="0 1" at="30 -70" size="384 80"><Image sprite="Art/gauge-hp"/>
        <Object anchors="0 0.5 0 0.5" pivot="0 0.5" at="72 0" size="240 36"><Image sprite="Art/gauge-hp-fill"/></Object>
        <Object anchors="fill"><Text text="864 / 1200" size="28" outline="5"/></Object></Object>
    <Object anchors="0.5 1 0.5 1" pivot="0.5 1" at="0 -30" size="208 208"><Image sprite="Art/stage-clock"/>
        <Object anchors="fill" at="0 -10"><Text text="0:42" size="46" color="#1D1233"/></Object></Object>
    <Object anchors="1 1 1 1" pivot="1 1" at="-190 -70" size="240 72"><Image sprite="Art/currency-bar"/>
        <Object anchors="fill"><Text text="1,284" size="34"/></Object></Object>
    <Object anchors="1 1 1 1" pivot="1 1" at="-40 -50" size="124 124"><Image sprite="Art/button-round"/>
        <Object size="72 72"><Image sprite="Art/icon-pause"/></Object></Object>
    <Object anchors="0 0 0 0" pivot="0 0" at="60 110" size="340 340"><Image sprite="Art/joystick-ring"/>
        <Object size="160 160"><Image sprite="Art/joystick-knob"/></Object></Object>
    <Object anchors="1 0 1 0" pivot="1 0" at="-70 160" size="210 210"><Image sprite="Art/button-round"/>
        <Object size="130 130"><Image sprite="Art/icon-dash"/></Object></Object>
</Object>)";

// Builds the whole scene once, in the constructor, and keeps pointers to the figures so that Fight
// can change their effects before a frame. The Application must outlive it.
class Screen {
public:
    explicit Screen(Application& app) : _app(app) {
        for (const char* xml : {CAMERA, GROUND, HUD}) Add(xml);
        // Parses the XML once and places count copies of it at random positions, so the parser's
        // cost does not grow with the number of objects.
        const auto spread = [&](const char* xml, int count) {
            const auto source = Template::Parse(app.resources, xml, "batches");
            for (int i = 0; i < count; ++i) {
                SceneObject& object = app.Place(source->Copy());
                object.transform.SetPosition({app.random.Range(-5.4f, 5.0f), app.random.Range(-9.0f, 8.0f)});
                // Compares the addresses, not the texts: this works because the caller passes the
                // constant FIGURE itself.
                if (xml == FIGURE) _figures.push_back(&object);
            }
        };
        spread(FIGURE, FIGURES);
        spread(DROP, DROPS);
        spread(NUMBER, NUMBERS);
    }

    // One in ten flashes, one in ten dissolves, one in twenty has an outline.
    void Fight(int picture) {
        // The remainders 0, 5 and 7 exclude each other, so no figure gets two effects. Of 80
        // figures, 8 flash, 8 dissolve and 4 have an outline. Nothing here resets an effect, so
        // whatever was set stays for later frames.
        for (std::size_t i = 0; i < _figures.size(); ++i) {
            for (Renderer* renderer : _figures[i]->GetAllBelow<Renderer>()) {
                Effects& effects = renderer->ChangeEffects();
                if (i % 10 == 0) effects.hitEffectBlend = 1;
                // Runs from 0 to 0.975 and starts again every 40 pictures: picture 50 gives 10 /
                // 40 = 0.25.
                if (i % 10 == 5) effects.dissolveAmount = static_cast<float>(picture % 40) / 40;
                if (i % 20 == 7) effects.outlineAlpha = 1;
            }
        }
    }

private:
    void Add(const char* xml) { _app.Place(Template::Parse(_app.resources, xml, "batches")->Copy()); }
    Application& _app;
    std::vector<SceneObject*> _figures;
};

double Milliseconds(std::clock_t clock) { return 1000.0 * static_cast<double>(clock) / CLOCKS_PER_SEC; }
}  // namespace

int main(int count, char** arguments) {
    ScriptedDevice device;
    // Takes the folder "resources" beside the folder that holds the program: /a/build/batches
    // reads /a/resources. canonical throws if arguments[0] does not lead to an existing file from
    // the current folder, so start the program by its path.
    device.resourceFolder =
        std::filesystem::canonical(arguments[0]).parent_path().parent_path() / "resources";
    device.printsErrors = true;
    device.Draw({720, 1280});
    Application app(device);
    auto& drawing = app.Get<Drawing>();
    Screen screen(app);
    // Both passes share one screen. The plain pass must come first, because the effects that Fight
    // sets would remain in it.
    for (const bool fights : {false, true}) {
        std::vector<double> times;
        std::clock_t processor = 0;
        for (int i = 0; i < WARM_UP + PICTURES; ++i) {
            if (fights) screen.Fight(i);
            // Here processor holds the clock at the first timed frame; after the loop it becomes
            // the difference. It also covers the later Fight calls, which the wall time taken
            // around RunFrame leaves out.
            if (i == WARM_UP) processor = std::clock();
            const auto begin = std::chrono::steady_clock::now();
            app.RunFrame();
            const std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - begin;
            if (i >= WARM_UP) times.push_back(taken.count());
        }
        // std::clock adds up the CPU time of all threads of the process, so cpu_ms can exceed
        // median_ms when several cores work.
        processor = std::clock() - processor;
        // The median is less sensitive than a mean to a few frames that the system interrupts.
        // With 200 times, index 100 is the upper of the two middle ones.
        std::sort(times.begin(), times.end());
        fmt::print("{:<14} median_ms={:.2f} cpu_ms={:.2f} (all cores)\n", fights ? "with effects" : "plain",
                   times[times.size() / 2], Milliseconds(processor) / PICTURES);
    }
    // Both passes are over, so the picture shows the figures with their effects.
    if (count > 1) drawing.SaveScreenshot(arguments[1]);
}

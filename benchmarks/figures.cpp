// Frame time of 80 monsters of 4 to 8 pieces: the animators alone, and with the generation of triangles.
#include <benchmark/benchmark.h>
#include "engine/animation/Figure.h"
#include "engine/core/Application.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/render/Painter.h"
#include "engine/templates/Template.h"
#include "engine/text/GlyphAtlas.h"
using namespace Engine;

namespace {
// The device is declared before the application that refers to it, so it is destroyed after it.
// The figures are plain pointers into objects placed in the application and are valid only as long
// as those live.
struct Crowd {
    ScriptedDevice device;
    Application app{device};
    std::vector<Figure*> figures;

    Crowd() {
        for (int i = 0; i < 80; ++i) {
            const char* kinds[] = {"Weight", "Cuckoo", "Bell", "Telescope"};
            // The remainder gives 20 monsters of each kind: number 5 has remainder 1 and gets the
            // plan Figures/Monster_Cuckoo.
            const auto made = Template::Parse(app.resources,
                                              std::string("<Object><Figure plan='Figures/Monster_") +
                                                  kinds[i % 4] + "'/><Animator start='Move'/></Object>",
                                              "figures");
            figures.push_back(app.Place(made->Copy()).Get<Figure>());
        }
        // Runs the first frame here, so that its one-time work stays out of the measured loops.
        app.RunFrame();
    }
};

void Animate(benchmark::State& state) {
    Crowd crowd;
    for (auto _ : state) crowd.app.RunFrame();
}
BENCHMARK(Animate)->Unit(benchmark::kMicrosecond);

void AnimateAndDraw(benchmark::State& state) {
    Crowd crowd;
    Batch batch;
    Painter painter(batch, crowd.app.Get<GlyphAtlas>());
    painter.SetView(View::Flat({1080, 1920}));
    for (auto _ : state) {
        crowd.app.RunFrame();
        // Each iteration starts with an empty batch; otherwise triangles would pile up from frame
        // to frame.
        batch.Clear();
        for (Figure* figure : crowd.figures) figure->Draw(painter);
    }
}
BENCHMARK(AnimateAndDraw)->Unit(benchmark::kMicrosecond);
}  // namespace

BENCHMARK_MAIN();

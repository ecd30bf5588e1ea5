// Cost of the engine's core with about as many objects as a crowded fight.
#include <benchmark/benchmark.h>
#include "engine/core/Application.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Template.h"
using namespace Engine;

namespace {
// Moves its object in each step, so the figure's root never rests and the world positions of all
// pieces below it change with every step.
class Stepper : public Component {
public:
    void OnStep() override { GetTransform().SetPosition(GetTransform().Position() + Vector3(0.001f, 0, 0)); }
    BOOST_DESCRIBE_CLASS(Stepper, (Component), (), (), ())
};
class Idler : public Component {
public:
    BOOST_DESCRIBE_CLASS(Idler, (Component), (), (), ())
};
// Derives from Idler so that FindComponent can look for a class whose base class is also present
// on the object.
class Target : public Idler {
public:
    BOOST_DESCRIBE_CLASS(Target, (Idler), (), (), ())
};
ENGINE_COMPONENT(Stepper)
ENGINE_COMPONENT(Idler)
ENGINE_COMPONENT(Target)

const char* const FIGURE = R"(<Object name="Figure"><Stepper/>
    <Object name="Body" rotation="0 0 10"><Idler/>
        <Object name="Head" position="0 1"/> <Object name="Arm" position="1 0" rotation="0 0 30"/>
        <Object name="Leg" position="0 -1"/> <Object name="Foot" position="0 -1"/></Object></Object>)";

// The members depend on each other in this order: the application uses the device, and the
// template is parsed with the application's resources. World(0) gives an application without
// figures.
struct World {
    ScriptedDevice device;
    Application app{device};
    std::unique_ptr<Template> figure = Template::Parse(app.resources, FIGURE, "core");
    std::vector<SceneObject*> figures;
    explicit World(int count) {
        for (int i = 0; i < count; ++i) figures.push_back(&app.Place(figure->Copy()));
        // Runs the first frame here, so that it stays out of the timed loops.
        app.RunFrame();
    }
};

void FrameOf80MovingFigures(benchmark::State& state) {
    World world(80);
    for (auto _ : state) world.app.RunFrame();
}

void FrameOf80FiguresWithAllPositionsRead(benchmark::State& state) {
    World world(80);
    for (auto _ : state) {
        world.app.RunFrame();
        // Children()[0] is the Body, whose four children are read: 320 positions per iteration.
        // The Body is rotated, so a piece's position depends on its parents. The difference from
        // FrameOf80MovingFigures is the price of these reads.
        for (SceneObject* figure : world.figures)
            for (const auto& piece : figure->Children()[0]->Children())
                benchmark::DoNotOptimize(piece->transform.Position());
    }
}

// Without collision layers, every pair is tested.
void StepOf600TriggersWithoutLayers(benchmark::State& state) {
    World world(0);
    const auto trigger =
        Template::Parse(world.app.resources, "<Object><CircleCollider trigger='true'/></Object>", "core");
    // Fills a grid of 25 columns and 24 rows, one unit apart: number 599 lands at (24, 23). 600
    // triggers make 179,700 pairs.
    for (int i = 0; i < 600; ++i)
        world.app.Place(trigger->Copy())
            .transform.SetPosition({static_cast<float>(i % 25), static_cast<float>(i / 25)});
    for (auto _ : state) world.app.RunFrame();
}

void ParkAndReuse(benchmark::State& state) {
    World world(80);
    for (auto _ : state) {
        // Each iteration ends with the figure in use again, so the next one starts from the same
        // state. Field::TakeBullet in crowd.cpp reuses bullets with the same two calls.
        world.figures[0]->Park();
        world.figures[0]->Unpark();
        world.figures[0]->SetActive(true);
    }
}

void SpawnAndDestroy(benchmark::State& state) {
    World world(80);
    for (auto _ : state) {
        world.app.Place(world.figure->Copy()).Destroy();
        // The timed loop includes a whole frame of the other 80 figures. Compare with
        // FrameOf80MovingFigures to see what the extra object costs.
        world.app.RunFrame();
    }
}

void FindComponent(benchmark::State& state) {
    World world(1);
    SceneObject& object = *world.figures[0];
    // The object already has a Stepper from the template, so the lookup has three components to
    // tell apart.
    object.Add<Idler>();
    object.Add<Target>();
    for (auto _ : state) benchmark::DoNotOptimize(object.Get<Target>());
}
BENCHMARK(FrameOf80MovingFigures);
BENCHMARK(FrameOf80FiguresWithAllPositionsRead);
BENCHMARK(StepOf600TriggersWithoutLayers);
BENCHMARK(ParkAndReuse);
BENCHMARK(SpawnAndDestroy);
BENCHMARK(FindComponent);
}  // namespace
BENCHMARK_MAIN();

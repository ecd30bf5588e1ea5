// The load that the engine is made for: one hero, 80 monsters, 300 drops. Prints what a step costs, with
// callbacks, physics and contacts. With --compare it plays the same fight in plain C++ on Box2D beside it,
// turn about, so that both meet the same moods of the machine.
#include <fmt/format.h>
#include <GLES3/gl3.h>
#include <chrono>
#include <cstring>
#include <ctime>
#include "crowd/BareLoop.h"
#include "crowd/GameFight.h"
#include "crowd/PlainFight.h"

namespace {
long allocations = 0;
}

#if !__has_feature(address_sanitizer)
// Everything that asks for memory passes here, Box2D too.
extern "C" void* __libc_malloc(std::size_t size);
extern "C" void* malloc(std::size_t size) {
    ++allocations;
    return __libc_malloc(size);
}
#endif

using namespace Crowd;

namespace {
constexpr int WARM_UP = 500, STEPS = 3000, TURN = 100;

class Measurement {
public:
    explicit Measurement(Fight& fight) : _fight(fight) {
        _times.reserve(STEPS);
        for (int i = 0; i < WARM_UP; ++i) _fight.Step();
        _fight.counts = {};
    }

    void Run(int steps) {
        const long before = allocations;
        while (steps-- > 0) {
            const auto begin = std::chrono::steady_clock::now();
            _fight.Step();
            _times.push_back(
                std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - begin).count());
        }
        _allocations += allocations - before;
    }

    double Median() { return Percentile(50); }

    void Print(const char* name) {
        double sum = 0;
        for (const double time : _times) sum += time;
        fmt::print("{}steps={} median_us={:.1f} p99_us={:.1f} mean_us={:.1f} kills={} pickups={}\n", name,
                   _times.size(), Median(), Percentile(99), sum / static_cast<double>(_times.size()),
                   _fight.counts.kills, _fight.counts.pickups);
        fmt::print(stderr, "{}touches={} allocations={}\n", name, _fight.counts.touches, _allocations);
    }

private:
    double Percentile(std::size_t percent) {
        std::sort(_times.begin(), _times.end());
        return _times[_times.size() * percent / 100];
    }

    Fight& _fight;
    std::vector<double> _times;
    long _allocations = 0;
};
}  // namespace

// Runs until the last picture is finished, and tells the processor's time too, which a busy machine changes
// less.
template <class F>
void MeasureFrames(const F& draw) {
    constexpr int FRAMES = 300;
    for (int i = 0; i < WARM_UP; ++i) draw();
    glFinish();
    const auto begin = std::chrono::steady_clock::now();
    const std::clock_t worked = std::clock();
    for (int i = 0; i < FRAMES; ++i) draw();
    glFinish();
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - begin;
    fmt::print("frames={} fps={:.0f} mean_frame_us={:.0f} processor_us={:.0f}\n", FRAMES,
               FRAMES / time.count(), time.count() / FRAMES * 1e6,
               static_cast<double>(std::clock() - worked) / CLOCKS_PER_SEC / FRAMES * 1e6);
}

int main(int count, char** arguments) {
    const auto wants = [&](const char* option) { return count > 1 && !std::strcmp(arguments[1], option); };
    if (wants("--draw")) {
        GameFight game(true);
        MeasureFrames([&] { game.Step(); });
        if (count > 2) game.SavePicture(arguments[2]);
        return 0;
    }
    if (wants("--bare")) {
        BareLoop loop;
        MeasureFrames([&] { loop.Draw(); });
        return 0;
    }
    const bool compares = wants("--compare");
    GameFight game;
    Measurement measured(game);
    if (!compares) {
        measured.Run(STEPS);
        measured.Print("");
        return 0;
    }
    PlainFight plain;
    Measurement floor(plain);
    for (int i = 0; i < STEPS; i += TURN) {
        measured.Run(TURN);
        floor.Run(TURN);
    }
    measured.Print("game:  ");
    floor.Print("plain: ");
    fmt::print("game / plain = {:.2f}\n", measured.Median() / floor.Median());
}

// The load for which the engine is designed: one hero, 80 monsters, 300 drops. Prints the time of a step with
// callbacks, physics and contacts. With --compare, a plain C++ version of the same fight on Box2D runs
// alternately, so that changes in the machine's load affect both.
#include <cstring>
#include "crowd/BareLoop.h"
#include "crowd/GameFight.h"
#include "crowd/PlainFight.h"
#include "Measurement.h"

using namespace Crowd;

namespace {
constexpr int WARM_UP = 500, STEPS = 3000, TURN = 100;

class Measured {
public:
    explicit Measured(Fight& fight) : _fight(fight) {
        for (int i = 0; i < WARM_UP; ++i) _fight.Step();
        _fight.counts = {};
    }
    void Run(int count) {
        _steps.Run(count, [this] { _fight.Step(); });
    }
    void Print(const char* name) {
        fmt::print("{}{} kills={} pickups={}\n", name, _steps.Summary(), _fight.counts.kills,
                   _fight.counts.pickups);
        fmt::print(stderr, "{}touches={} allocations={}\n", name, _fight.counts.touches,
                   _steps.Allocations());
    }
    double Median() { return _steps.Median(); }

private:
    Fight& _fight;
    Measurement::Steps _steps;
};
}  // namespace

int main(int count, char** arguments) {
    const auto wants = [&](const char* option) { return count > 1 && !std::strcmp(arguments[1], option); };
    if (wants("--draw")) {
        GameFight game(true);
        Measurement::Frames(WARM_UP, [&] { game.Step(); });
        if (count > 2) game.SavePicture(arguments[2]);
        return 0;
    }
    if (wants("--bare")) {
        BareLoop loop;
        Measurement::Frames(WARM_UP, [&] { loop.Draw(); });
        return 0;
    }
    const bool compares = wants("--compare");
    GameFight game;
    Measured measured(game);
    if (!compares) {
        measured.Run(STEPS);
        measured.Print("");
        return 0;
    }
    PlainFight plain;
    Measured floor(plain);
    for (int i = 0; i < STEPS; i += TURN) {
        measured.Run(TURN);
        floor.Run(TURN);
    }
    measured.Print("game:  ");
    floor.Print("plain: ");
    fmt::print("game / plain = {:.2f}\n", measured.Median() / floor.Median());
}

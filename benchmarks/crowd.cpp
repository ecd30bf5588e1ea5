// The load for which the engine is designed: one hero, 80 monsters, 300 drops. Prints the time of a step with
// callbacks, physics and contacts. "crowd --draw [FILE.png]" measures drawing instead, and saves the last
// frame.
#include <cstring>
#include "crowd/GameFight.h"
#include "Measurement.h"

int main(int count, char** arguments) {
    constexpr int WARM_UP = 500, STEPS = 3000;
    if (count > 1 && !std::strcmp(arguments[1], "--draw")) {
        Crowd::GameFight fight(true);
        Measurement::Frames(WARM_UP, [&] { fight.Step(); });
        if (count > 2) fight.SavePicture(arguments[2]);
        return 0;
    }
    Crowd::GameFight fight;
    for (int i = 0; i < WARM_UP; ++i) fight.Step();
    fight.counts = {};
    Measurement::Steps steps;
    steps.Run(STEPS, [&] { fight.Step(); });
    const auto [kills, touches, pickups] = fight.counts;
    fmt::print("{} kills={} touches={} pickups={} allocations={}\n", steps.Summary(), kills, touches, pickups,
               steps.Allocations());
}

// Tries whether a restless player ever gets stuck between two floors. Started as: restless-climb SEED DEEDS
#include <cstdio>
#include "tests/journeys/RestlessPlayer.h"

int main(int count, char** arguments) {
    const unsigned seed = count > 1 ? static_cast<unsigned>(std::stoul(arguments[1])) : 1;
    RestlessPlayer player(seed);
    player.Live(count > 2 ? std::stoi(arguments[2]) : 1000);
    std::printf("seed %u: %s\n", seed, player.fault.empty() ? "well" : player.fault.c_str());
    return player.fault.empty() ? 0 : 1;
}

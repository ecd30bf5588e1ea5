// Monkey test for one player. Usage: monkey menus SEED [HOURS], or monkey climb SEED [ACTIONS]. In the menus,
// it prints a line for every ten minutes of game time, with the memory in use and the number of objects.
// Neither may grow.
#include <malloc.h>
#include <cstdio>
#include "packages/zantor/local/InProcessServer.h"
#include "tests/journeys/MenuMonkey.h"
#include "tests/journeys/Spender.h"
#include "tests/journeys/StageMonkey.h"

namespace {
long ObjectsBelow(const SceneObject& object) {
    long count = 1;
    for (const auto& child : object.Children()) count += ObjectsBelow(*child);
    return count;
}

// Both return the first fault; empty: none.
std::string PlayInMenus(unsigned seed, double hours) {
    const TemporaryFolder folder;
    Spender player(folder.path);
    player.game.device.recordsCalls = false;
    player.game.device.printsErrors = true;
    player.game.link.Inside()->keepsAttempts = false;
    player.game.Monsters().SetFlowTime(true);
    player.game.Player().AddCurrency(MasterData::CurrencyType::Coin, 100'000);
    MenuMonkey monkey(player.game, seed);
    for (int line = 1; line < hours * 6 + 1 && monkey.fault.empty(); ++line) {
        monkey.PlayFor(600);
        player.menus.CloseAll();
        std::printf("seed=%u minutes=%d actions=%ld memory_kb=%zu objects=%ld\n", seed, line * 10,
                    monkey.actions, mallinfo2().uordblks / 1024,
                    ObjectsBelow(player.game.app.scenes.Current().root) +
                        ObjectsBelow(player.game.app.scenes.Persistent()));
        std::fflush(stdout);
    }
    return monkey.fault;
}

std::string Climb(unsigned seed, int actions) {
    StageMonkey player(seed);
    player.Play(actions);
    return player.fault;
}
}  // namespace

int main(int count, char** words) try {
    const std::string where = count > 2 ? words[1] : "";
    if (where != "menus" && where != "climb")
        throw std::invalid_argument("monkey menus SEED [HOURS], or monkey climb SEED [ACTIONS]");
    const auto seed = static_cast<unsigned>(std::stoul(words[2]));
    const std::string fault = where == "menus" ? PlayInMenus(seed, count > 3 ? std::stod(words[3]) : 1)
                                               : Climb(seed, count > 3 ? std::stoi(words[3]) : 1000);
    std::printf("seed %u: %s\n", seed, fault.empty() ? "no faults" : fault.c_str());
    return fault.empty() ? 0 : 1;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 2;
}

// One player who cannot sit still: restless menus SEED [HOURS], or restless climb SEED [DEEDS]. In the menus he prints
// a line for every ten minutes of the game: what was done, the memory in use, and how many objects there are at home.
// Neither must grow.
#include <malloc.h>
#include <cstdio>
#include "packages/zantor/local/InProcessServer.h"
#include "tests/journeys/RestlessHands.h"
#include "tests/journeys/RestlessPlayer.h"
#include "tests/journeys/Spender.h"

namespace {
long ObjectsBelow(const SceneObject& object) {
    long count = 1;
    for (const auto& child : object.Children()) count += ObjectsBelow(*child);
    return count;
}

// Both answer with the first fault; empty: all was well.
std::string PlayInMenus(unsigned seed, double hours) {
    const KeptFolder folder;
    std::filesystem::create_directories(folder.path);
    Spender he(folder.path);
    he.game.device.keepsDeeds = false;
    he.game.device.printsFaults = true;
    he.game.Link().Inside()->keepsAttempts = false;
    he.game.Monsters().SetFlowTime(true);
    he.game.Player().AddCurrency(MasterData::CurrencyType::Coin, 100'000, false);
    RestlessHands hands(he.game, seed);
    for (int line = 1; line <= hours * 6 && hands.fault.empty(); ++line) {
        hands.PlayFor(600);
        he.home.Leave();
        std::printf(
            "seed=%u minutes=%d deeds=%ld memory_kb=%zu objects=%ld\n", seed, line * 10, hands.deeds,
            mallinfo2().uordblks / 1024,
            ObjectsBelow(he.game.app.scenes.Current().root) + ObjectsBelow(he.game.app.scenes.Kept()));
        std::fflush(stdout);
    }
    return hands.fault;
}

std::string Climb(unsigned seed, int deeds) {
    RestlessPlayer player(seed);
    player.Live(deeds);
    return player.fault;
}
}  // namespace

int main(int count, char** words) try {
    const std::string where = count > 2 ? words[1] : "";
    if (where != "menus" && where != "climb")
        throw std::invalid_argument("restless menus SEED [HOURS], or restless climb SEED [DEEDS]");
    const auto seed = static_cast<unsigned>(std::stoul(words[2]));
    const std::string fault = where == "menus" ? PlayInMenus(seed, count > 3 ? std::stod(words[3]) : 1)
                                               : Climb(seed, count > 3 ? std::stoi(words[3]) : 1000);
    std::printf("seed %u: %s\n", seed, fault.empty() ? "well" : fault.c_str());
    return fault.empty() ? 0 : 1;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 2;
}

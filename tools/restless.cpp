// Lets hands that never rest play in the menus of idle play: restless SEED [HOURS]. Prints a line for every ten
// minutes of the game: what was done, the memory in use, and how many objects there are at home. Neither must grow.
#include <malloc.h>
#include <cstdio>
#include "engine/base/Crypto.h"
#include "packages/zantor/local/InProcessServer.h"
#include "tests/journeys/RestlessHands.h"
#include "tests/journeys/Spender.h"

using namespace Engine;

namespace {
long ObjectsBelow(const SceneObject& object) {
    long count = 1;
    for (const auto& child : object.Children()) count += ObjectsBelow(*child);
    return count;
}

int Play(unsigned seed, double hours, const std::filesystem::path& folder) {
    Spender he(folder);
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
            "minutes=%d deeds=%ld memory_kb=%zu objects=%ld\n", line * 10, hands.deeds,
            mallinfo2().uordblks / 1024,
            ObjectsBelow(he.game.app.scenes.Current().root) + ObjectsBelow(he.game.app.scenes.Kept()));
        std::fflush(stdout);
    }
    if (!hands.fault.empty()) std::printf("seed %u: %s\n", seed, hands.fault.c_str());
    return hands.fault.empty() ? 0 : 1;
}
}  // namespace

int main(int count, char** words) try {
    if (count < 2) throw std::invalid_argument("restless SEED [HOURS]");
    const std::filesystem::path folder =
        std::filesystem::path("/dev/shm") / ("brisel-restless-" + NewSecureId());
    std::filesystem::create_directories(folder);
    const int result =
        Play(static_cast<unsigned>(std::stoul(words[1])), count > 2 ? std::stod(words[2]) : 1, folder);
    std::filesystem::remove_all(folder);
    return result;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 2;
}

// A short run of the monkey test for menus; "tools/restless menus" runs it for hours.
#include <gmock/gmock.h>
#include "engine/base/Crypto.h"
#include "tests/journeys/RestlessHands.h"
#include "tests/journeys/Spender.h"

namespace {
// Gives each seed a new folder, plays the menus from it and expects no fault. The random id keeps
// simultaneous runs apart; the folder is removed after the test body has destroyed its game.
struct Restless : testing::TestWithParam<unsigned> {
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("brisel-restless-" + Engine::NewSecureId());
    Restless() { std::filesystem::create_directories(folder); }
    ~Restless() override { std::filesystem::remove_all(folder); }
};
// The end of the range is excluded, so the seeds are 1, 2 and 3.
INSTANTIATE_TEST_SUITE_P(Seeds, Restless, testing::Range(1u, 4u));
}  // namespace

TEST_P(Restless, HandsFindTheirWayHome) {
    Spender he(folder);
    he.game.Player().AddCurrency(MasterData::CurrencyType::Coin, 5000, false);
    he.game.Monsters().SetFlowTime(true);
    RestlessHands hands(he.game, GetParam());
    hands.PlayFor(180);
    EXPECT_EQ(hands.fault, "") << "after " << hands.deeds << " deeds";
}

// A short run of the monkey test for menus; "tools/monkey menus" runs it for hours.
#include <gmock/gmock.h>
#include "engine/base/Crypto.h"
#include "tests/journeys/MenuMonkey.h"
#include "tests/journeys/Spender.h"

namespace {
struct MonkeyJourney : testing::TestWithParam<unsigned> {
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("brisel-monkey-" + Engine::NewSecureId());
    MonkeyJourney() { std::filesystem::create_directories(folder); }
    ~MonkeyJourney() override { std::filesystem::remove_all(folder); }
};
INSTANTIATE_TEST_SUITE_P(Seeds, MonkeyJourney, testing::Range(1u, 4u));
}  // namespace

TEST_P(MonkeyJourney, ClosesAllMenusAfterRandomInput) {
    Spender spender(folder);
    spender.game.Player().AddCurrency(MasterData::CurrencyType::Coin, 5000, false);
    spender.game.Monsters().SetFlowTime(true);
    MenuMonkey monkey(spender.game, GetParam());
    monkey.PlayFor(180);
    EXPECT_EQ(monkey.fault, "") << "after " << monkey.actions << " actions";
}

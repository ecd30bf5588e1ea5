// A short run of the monkey test for menus; "tools/monkey menus" runs it for hours.
#include <gmock/gmock.h>
#include "tests/journeys/MenuMonkey.h"
#include "tests/journeys/Spender.h"

namespace {
struct MonkeyJourney : testing::TestWithParam<unsigned> {};
INSTANTIATE_TEST_SUITE_P(Seeds, MonkeyJourney, testing::Range(1u, 4u));
}  // namespace

TEST_P(MonkeyJourney, ClosesAllMenusAfterRandomInput) {
    const TemporaryFolder folder;
    Spender spender(folder.path);
    spender.game.Player().AddCurrency(MasterData::CurrencyType::Coin, 5000);
    spender.game.Monsters().SetFlowTime(true);
    MenuMonkey monkey(spender.game, GetParam());
    monkey.PlayFor(180);
    EXPECT_EQ(monkey.fault, "") << "after " << monkey.actions << " actions";
}

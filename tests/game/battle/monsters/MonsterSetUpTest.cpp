#include "tests/game/battle/monsters/Arena.h"
#include <gmock/gmock.h>
using namespace Brisel;
using namespace MasterData;

TEST(MonsterSetUp, TakesItsNumbersFromItsRowAndTheStage) {
    struct Case {
        Cells stage, row;
        float hp;
        int atk;
    };
    const Case cases[] = {
        {{{"MonsterHpUpRate", "15"}}, {{"Hp", "100"}}, 115, 0},
        {{}, {{"Hp", "99.9"}}, 99, 0},
        {{{"MonsterBodyAtkUpRate", "10"}}, {{"AtkBody", "25"}}, 100, 28},
        {{{"MonsterBodyAtkUpRate", "6"}}, {{"AtkBody", "25"}}, 100, 26},  // 26.5: to the even neighbour
    };
    for (const Case& one : cases) {
        Arena arena(Arena::STAGE, GameMode::Manual, one.stage);
        auto& monster = arena.Add(arena.AddKind(one.row), {3, 3});
        EXPECT_EQ(monster.GetMaxHp(), one.hp);
        EXPECT_EQ(monster.GetBodyAtk(), one.atk);
        EXPECT_THAT(arena.play.Errors(), testing::IsEmpty());
    }
}

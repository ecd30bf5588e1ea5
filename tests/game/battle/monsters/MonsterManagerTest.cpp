/*
 * Checks how the monster manager schedules waves and bosses, picks the target for idle mode,
 * limits drops and obeys the cheat switch. A wave first places marks, and the monsters appear
 * about a second later, so tests count marks and monsters separately. Tests that need their own
 * stage rows or a fresh boss schedule call Restart, because the Arena has already started its
 * floor when it is built. Times are counted from that restart.
 */
#include <gmock/gmock.h>
#include "game/run/HeroFlags.h"
#include "tests/game/battle/monsters/Arena.h"
using namespace Brisel;
using namespace MasterData;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {
// A stage whose monster group consists of the rows that the test adds.
constexpr int GROUP = 900;
constexpr float ANYWHERE = 0, AS_BOSS = -1;  // for marks, instead of the side of a square
Cells Floor(Cells more = {}) {
    // Both columns name the same group, so it applies in either mode. Cells passed by the caller
    // win, because insert keeps existing keys.
    more.insert(
        {{"MonsterGroupIndex", std::to_string(GROUP)}, {"IdleModeMonsterGroupIndex", std::to_string(GROUP)}});
    return more;
}
// Runs the floor again from the beginning with the current rows and game mode. The floor must no
// longer count as cleared when Play starts, so the flag is reset after ClearStage and before Play.
void Restart(Arena& arena) {
    arena.battle->ClearStage();
    arena.monsters->Init();
    arena.battle->isClear = false;
    arena.monsters->Play();
}
int MarksIn(const Arena& arena) {
    int marks = 0;
    // The marks are children of the manager's first child; each comparison adds 0 or 1.
    for (const auto& child : arena.monsters->Owner().Children().front()->Children())
        marks += child->Name() == "MonsterShowMark";
    return marks;
}
}  // namespace

TEST(MonsterWaves, FailedAttemptRaisesNextChance) {
    Arena arena(Arena::STAGE, GameMode::Manual, Floor());
    AddRow<MonsterGroupTable>({{"MonsterGroupIndex", std::to_string(GROUP)},
                               {"MonsterIndex", std::to_string(BELL)},
                               {"CreateRate", "30"},
                               {"MinAmount", "1"},
                               {"MaxAmount", "1"},
                               {"MinRepeatTime", "1"},
                               {"MaxRepeatTime", "1"}});
    Restart(arena);
    // The failed roll adds the 30 % of the row to the chance, so the same number 59 passes at the
    // second attempt.
    arena.play.app.random.Prescribe({59, 1, 59});  // fails at 30 %, repeats after 1 s, succeeds at 60 %
    arena.Run(0.95);
    EXPECT_EQ(MarksIn(arena), 0);
    // 1.95 s after the start: the first attempt is over and the second is still to come.
    arena.Run(1);
    EXPECT_EQ(MarksIn(arena), 0);
    arena.Run(0.1);
    EXPECT_EQ(MarksIn(arena), 1);
    EXPECT_THAT(arena.monsters->monsterList, IsEmpty());
    arena.Run(1);
    EXPECT_THAT(arena.monsters->monsterList, SizeIs(1));
}

TEST(MonsterWaves, AreLimitedToEightyMonsters) {
    Arena arena;
    const int kind = arena.AddKind();
    for (int i = 0; i < 78; ++i) arena.Add(kind, {0, 8});
    // Only two of the five fit, as 78 + 2 = 80.
    arena.monsters->CreateWaveMonsterShowMarks(kind, 5, ANYWHERE);
    EXPECT_EQ(MarksIn(arena), 2);
    // An amount of zero still places one mark. The limit counts monsters and not waiting marks,
    // otherwise the two marks above would already fill it.
    arena.monsters->CreateWaveMonsterShowMarks(kind, 0, ANYWHERE);
    EXPECT_EQ(MarksIn(arena), 3);
    for (int i = 0; i < 2; ++i) arena.Add(kind, {0, 8});
    arena.monsters->CreateWaveMonsterShowMarks(kind, 5, ANYWHERE);
    EXPECT_EQ(MarksIn(arena), 3);
}

TEST(MonsterWaves, PlaceGroupWithinItsSquare) {
    Arena arena;
    arena.monsters->CreateWaveMonsterShowMarks(BELL, 6, 2);
    const auto& marks = arena.monsters->Owner().Children().front()->Children();
    ASSERT_THAT(marks, SizeIs(6));
    const Engine::Vector3 first = marks.front()->transform.LocalPosition();
    for (const auto& mark : marks) {
        // The square has a side of 2 around the first mark, so the others are at most 1 away on
        // each axis.
        EXPECT_LE(std::abs(mark->transform.LocalPosition().x - first.x), 1);
        EXPECT_LE(std::abs(mark->transform.LocalPosition().y - first.y), 1);
    }
}

TEST(MonsterWaves, SpawnNothingAfterHeroIsDefeated) {
    Arena arena;
    arena.monsters->CreateWaveMonsterShowMarks(BELL, 1, ANYWHERE);
    // This removes the waiting mark too. The run below is longer than a mark needs to become a
    // monster.
    arena.monsters->StopAllMonsterForHeroDie();
    arena.Run(1.3);
    EXPECT_THAT(arena.monsters->monsterList, IsEmpty());
    EXPECT_EQ(MarksIn(arena), 0);
}

TEST(BossWaves, SpawnDifferentBossesOneAfterAnother) {
    Arena arena(Arena::STAGE, GameMode::Manual, {{"StageClearCondition", "BossKill"}, {"BossAmount", "3"}});
    Restart(arena);
    // The banner comes after 5 s and the first mark within the next two. By 11.1 s all three
    // bosses are there.
    arena.Run(4.9);
    EXPECT_EQ(arena.page->bannersShown, 0);
    arena.Run(0.2);
    EXPECT_EQ(arena.page->bannersShown, 1);
    arena.Run(2);
    EXPECT_EQ(MarksIn(arena), 1);
    arena.Run(4);
    // Each kind has one row, so three different addresses mean three different bosses.
    std::set<const MonsterTable*> bosses;
    for (const auto& boss : arena.monsters->GetBossMonsterList()) bosses.insert(&boss->Row());
    EXPECT_THAT(bosses, SizeIs(3));
    EXPECT_EQ(arena.monsters->GetRemainBossCount(), 3);
}

TEST(BossWaves, PostponeBossUntilHeroIsReady) {
    const auto waitsForHero = [](const std::function<void(Arena&)>& prevent,
                                 const std::function<void(Arena&)>& allow) {
        Arena arena(Arena::STAGE, GameMode::Manual,
                    {{"StageClearCondition", "BossKill"}, {"BossAmount", "1"}});
        Restart(arena);
        // The boss is announced but has not appeared yet. Undisturbed it would come within the 3 s
        // below.
        arena.Run(6.5);
        prevent(arena);
        arena.Run(3);
        const bool cameTooEarly = !arena.monsters->GetBossMonsterList().empty();
        allow(arena);
        arena.Run(1.5);
        // Both halves matter: no boss while the hero is not ready, and exactly one soon after he
        // is.
        return !cameTooEarly && arena.monsters->GetBossMonsterList().size() == 1;
    };
    const auto defeatHero = [](Arena& arena) { arena.monsters->StopAllMonsterForHeroDie(); };
    const auto revive = [](Arena& arena) { arena.monsters->MoveAllMonsterForHeroRevive(); };
    EXPECT_TRUE(waitsForHero(defeatHero, revive));
    EXPECT_TRUE(waitsForHero([](Arena&) { Helper::HeroFlags::Get().IsHeroAppear = false; },
                             [](Arena&) { Helper::HeroFlags::Get().IsHeroAppear = true; }));
}

TEST(BossWaves, IgnoreMonsterLimit) {
    Arena arena;
    for (int i = 0; i < 80; ++i) arena.Add(BELL, {0, 8});
    // The limit of 80 is already reached; a mark for a boss is placed nevertheless.
    arena.monsters->CreateWaveMonsterShowMarks(TRAIN, 1, AS_BOSS);
    EXPECT_EQ(MarksIn(arena), 1);
}

TEST(BossWaves, AreCancelledByRestart) {
    Arena arena(Arena::STAGE, GameMode::Manual, {{"StageClearCondition", "BossKill"}, {"BossAmount", "1"}});
    Restart(arena);
    arena.Run(6);  // announced
    // The new run is in idle mode and has no bosses of its own, so a boss that still appeared
    // would belong to the cancelled announcement.
    Helper::RunState::Get().gameMode = GameMode::Auto;
    Restart(arena);
    arena.Run(4);
    EXPECT_THAT(arena.monsters->GetBossMonsterList(), IsEmpty());
    EXPECT_EQ(arena.monsters->GetRemainBossCount(), 0);
}

TEST(BossWaves, LastDefeatClearsFloorIfTimeIsUp) {
    for (const float remainTime : {0.0f, 5.0f}) {
        Arena arena(Arena::STAGE, GameMode::Manual,
                    {{"StageClearCondition", "BossKill"}, {"BossAmount", "1"}});
        Restart(arena);
        arena.Run(8.5);
        // Set only now, so that the same boss is defeated once with time left and once without.
        arena.page->remainTime = remainTime;
        ASSERT_THAT(arena.monsters->GetBossMonsterList(), SizeIs(1));
        arena.monsters->GetBossMonsterList().front()->AddHp(-100000);
        arena.Run(0.5);
        // If the time is up, the flag is set before the floor is cleared, which follows within the
        // next second.
        EXPECT_EQ(arena.hero->isDisableDie, remainTime == 0);
        EXPECT_EQ(arena.page->stagesCleared, 0);
        arena.Run(1);
        EXPECT_EQ(arena.page->stagesCleared, remainTime == 0 ? 1 : 0);
        // The boss leaves a box only if the floor goes on.
        EXPECT_THAT(arena.drops->dropItemBossBoxList, SizeIs(remainTime > 0 ? 1 : 0));
    }
}

TEST(IdleTarget, IsNearestToCentreAndKeptUntilDefeated) {
    Arena arena(Arena::STAGE, GameMode::Auto);
    const int kind = arena.AddKind();
    arena.Add(kind, {0, 4});
    // At a distance of 4 from the centre a monster is not chosen yet; at 3.9 it is.
    EXPECT_FALSE(arena.monsters->targetMonsterForIdleMode);
    auto& far = arena.Add(kind, {0, 3.9f});
    EXPECT_EQ(arena.monsters->targetMonsterForIdleMode, &far);
    auto& near = arena.Add(kind, {0, 2});
    EXPECT_EQ(arena.monsters->targetMonsterForIdleMode, &far);  // until it is defeated
    far.AddHp(-1000);
    // The next target is chosen at once, without another frame.
    EXPECT_EQ(arena.monsters->targetMonsterForIdleMode, &near);
    near.AddHp(-1000);
    // The monster at a distance of 4 is still alive but too far away.
    EXPECT_FALSE(arena.monsters->targetMonsterForIdleMode);
}

TEST(Drops, AreLimitedToThreeHundredExceptBossBoxes) {
    Arena arena;
    // The hero stands in the opposite corner so that he collects nothing while the drops are
    // counted.
    arena.PlaceHero({-8, -8});
    auto& monster = arena.Add(arena.AddKind(), {8, 8});
    auto& boss = arena.Add(GRAMOPHONE, {8, 8});
    for (int i = 0; i < 310; ++i) arena.drops->CreateDropItem(monster);
    EXPECT_THAT(arena.drops->dropItemList, SizeIs(300));
    // The box has its own list, so it appears although the other list is full.
    arena.drops->CreateDropItem(boss);
    EXPECT_THAT(arena.drops->dropItemBossBoxList, SizeIs(1));
    arena.drops->DestroyDropItem(arena.drops->dropItemList.front().Get());
    EXPECT_THAT(arena.drops->dropItemList, SizeIs(299));
    arena.drops->DestroyDropItemAll();
    EXPECT_THAT(arena.drops->dropItemList, IsEmpty());
}

TEST(CheatPanel, WorksOnlyIfCheatsAreEnabled) {
    for (const bool isOpen : {false, true}) {
        Arena arena;
        Helper::DataHelper::SetIsCheat(isOpen);
        arena.PlaceHero({0, -8});
        auto& monster = arena.Add(arena.AddKind(), {8, 8});
        // This fills the list up to its limit, so the item of the cheat must be the 301st.
        for (int i = 0; i < 300; ++i) arena.drops->CreateDropItem(monster);
        arena.Add(GRAMOPHONE, {5, 5});
        arena.monsters->CheatCreateDropItem();  // regardless of the limit
        arena.monsters->CheatCreateSliceDelay();
        arena.monsters->CheatCreateMovingSliceDelay();
        arena.monsters->CheatAllBossDie();
        EXPECT_THAT(arena.drops->dropItemList, SizeIs(isOpen ? 301 : 300));
        EXPECT_THAT(arena.monsters->monsterWeaponList, SizeIs(isOpen ? 2 : 0));
        EXPECT_EQ(arena.monsters->GetBossMonsterList().front()->IsDie(), isOpen);
        if (!isOpen) continue;
        arena.Run(2.9);
        // The moving slice was created last and is therefore at the back. It moves down by about
        // one unit per second.
        EXPECT_NEAR(arena.monsters->monsterWeaponList.back()->transform.Position().y, -2.9, 0.05);
    }
}

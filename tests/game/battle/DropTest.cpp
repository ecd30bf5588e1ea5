/*
 * Checks items dropped in battle, from popping up to being collected by the hero. The fixture
 * starts a battle at once, and Drop takes an item from the battle's loader, places it and enters
 * it in the manager's list. The tests then let time pass and read the counters, the hero's values
 * and the page's log.
 */
#include "game/battle/drops/BaseDropItem.h"
#include "game/battle/drops/DropItemManager.h"
#include "game/tables/stage/DropItemTable.h"
#include "game/tables/TableExtension.h"
#include "tests/game/battle/Battle.h"

using namespace Brisel;
using Engine::Vector3;
using Helper::RunState;
using MasterData::DropItemType;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct Drops : Battle {
    Drops() { Start(); }
    // Does by hand what a drop in the game needs. Without the entry in the list, the manager could
    // not clear the item with the others.
    BaseDropItem& Drop(DropItemType type, Vector3 place) {
        auto& item = root->LoadDropItem("DropItem", *root->dropItemParent).Need<BaseDropItem>();
        item.GetTransform().SetPosition(place);
        item.Init(MasterData::Extension::TableExtension::GetDropItemTable(type));
        root->dropItemManager->dropItemList.emplace_back(&item);
        return item;
    }
};
}  // namespace

TEST(Drops, PopUpThenFlyToHeroAndAddTheirContent) {
    Drops battle;
    battle.Drop(DropItemType::CoinMany, {1, 0, 0});
    battle.Run(0.2);
    EXPECT_EQ(RunState::Get().counters.getCoinAmount, 0);  // not collectable yet
    battle.Run(0.4);
    // The same ten coins must arrive in the run's counter and in the temporary list of the player,
    // and the pickup adds 5 to the fever gauge.
    EXPECT_EQ(RunState::Get().counters.getCoinAmount, 10);
    EXPECT_EQ(battle.player->GetCurrencyForTempItemList(MasterData::CurrencyType::Coin), 10);
    EXPECT_EQ(battle.Hero().GetNowFever(), 5);
    EXPECT_THAT(battle.root->dropItemManager->dropItemList, IsEmpty());
}

TEST(Drops, HeartHealsAndBossBoxIsCounted) {
    Drops battle;
    // Makes room for healing, which would not show at full health: 100 - 50 + 8 = 58.
    battle.Hero().CommonAddHp(-50);
    battle.Drop(DropItemType::Hp, {});
    battle.Drop(DropItemType::BossBox, {});
    // Read before time runs, so the difference of 1 comes from collecting the two items.
    const int fever = battle.Hero().GetNowFever();
    battle.Run(0.5);
    EXPECT_EQ(battle.Hero().GetNowHp(), 58);
    EXPECT_EQ(battle.Hero().GetNowFever(), fever + 1);
    EXPECT_THAT(battle.page->log, ElementsAre("boss box"));
}

TEST(Drops, BossBoxIsNotCountedAgainAfterVictory) {
    Drops battle;
    const int boxes = RunState::Get().DropItemBossBoxAmount;
    // The first pass raises the amount by one. The second, after victory, must leave it there,
    // although the page still plays its animation.
    for (const bool isClear : {false, true}) {
        battle.root->isClear = isClear;
        battle.Drop(DropItemType::BossBox, {});
        battle.Run(0.5);
        EXPECT_EQ(RunState::Get().DropItemBossBoxAmount, boxes + 1) << isClear;
    }
    EXPECT_THAT(battle.page->log, ElementsAre("boss box", "boss box"));
}

TEST(Drops, ReusedItemDoesNotContinueEarlierFlight) {
    Drops battle;
    BaseDropItem& item = battle.Drop(DropItemType::GoldLittle, {1.2f, 0, 0});
    battle.Run(0.35);
    ASSERT_LT(item.GetTransform().Position().x, 1.19f);
    // Clears the item in mid-flight, when it has already moved from 1.2 towards the hero.
    battle.root->dropItemManager->DestroyDropItemAll();
    BaseDropItem& next = battle.Drop(DropItemType::GoldLittle, {5, 0, 0});
    // The case is only tested if the loader hands out the same object again.
    ASSERT_EQ(&next, &item);
    battle.Run(1);
    // Five units away the item is not drawn to the hero, so any movement would be left over from
    // the first flight.
    EXPECT_EQ(next.GetTransform().Position(), Vector3(5, 0, 0));
}

/*
 * Turns defeated monsters into items on the field and keeps track of them until they are collected
 * or cleared. Init must run before the first drop, because it loads the rows and weights from
 * which CreateDropItem chooses. Drops then pass through SetDropItem, which applies the limit, to
 * SpawnDropItem, which lists and initialises the item. Both ways of removal take items off their
 * list and give them back through InGameManager.
 */
#include "game/battle/drops/DropItemManager.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/drops/BaseDropItem.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/player/DataHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/stage/DropItemTable.h"
#include "game/tables/TableExtension.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using MasterData::DropItemType;
using VelmorGames::Utility::Util;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(DropItemManager)

void DropItemManager::Init() {
    dropItemList.clear();
    dropItemBossBoxList.clear();
    // The tables are kept for later floors; loading them again would append each row a second
    // time.
    if (dropItemTableList.empty()) SetDropItemTables();
}

void DropItemManager::SetDropItemTables() {
    for (const Row* row : TableExtension::GetDropItemTableList()) {
        // A row and its two weights are added together, because CreateDropItem relies on equal
        // indices in the three lists.
        dropItemTableList.push_back(row);
        dropItemRateListForIdle.push_back(row->RateIdleMode);
        dropItemRateListForStage.push_back(row->RateStageMode);
        if (row->GetCurrencyType == MasterData::CurrencyType::Coin) coinDropItemTableList.push_back(row);
    }
}

void DropItemManager::CreateDropItem(MonsterController& monster) {
    const Vector3 pos = monster.GetRandomHitPos();
    if (monster.IsMonsterBoss())
        return SetDropItem(pos, TableExtension::GetDropItemTable(DropItemType::BossBox));
    const bool isIdle = _inGameManager->Page().GetGameMode() == MasterData::GameMode::Auto;
    const auto& rates = isIdle ? dropItemRateListForIdle : dropItemRateListForStage;
    const auto [row, index] = Util::Choice(rates, dropItemTableList);
    SetDropItem(pos, *row);
}

void DropItemManager::CreateDropItemCoin(MonsterController& monster) {
    SetDropItem(monster.GetRandomHitPos(), *Util::Choice(coinDropItemTableList));
}

void DropItemManager::SetDropItem(Vector3 pos, const Row& row) {
    // Boss boxes do not count here. At the limit a normal drop is simply left out, while a boss
    // box still appears.
    const bool isFull = dropItemList.size() >= MasterData::Constants::MAX_DROP_ITEM_COUNT;
    if (!isFull || row.DropItemType == DropItemType::BossBox) SpawnDropItem(pos, row);
}

void DropItemManager::SpawnDropItem(Vector3 pos, const Row& row) {
    SceneObject& object = _inGameManager->LoadDropItem(row.PrefabName, *_inGameManager->dropItemParent);
    object.transform.SetPosition(pos);
    auto& item = object.Need<BaseDropItem>();
    (row.DropItemType == DropItemType::BossBox ? dropItemBossBoxList : dropItemList).push_back(&item);
    item.Init(row);
    ShowCount();
}

void DropItemManager::DestroyDropItem(BaseDropItem* item) { Destroy(dropItemList, item); }

void DropItemManager::DestroyDropItemBossBox(BaseDropItem* item) { Destroy(dropItemBossBoxList, item); }

void DropItemManager::Destroy(Items& items, BaseDropItem* item) {
    if (!item) return;
    // The item leaves the list before it goes back to the pool, so the list never holds an item
    // that is already pooled.
    std::erase(items, item);
    _inGameManager->Despawn(&item->Owner());
    ShowCount();
}

void DropItemManager::DestroyAll(Items& items) {
    // The list is emptied first and the loop runs over the old content, so a change to the list
    // during Despawn cannot disturb it.
    for (const auto& item : std::exchange(items, {}))
        if (item) _inGameManager->Despawn(&item->Owner());
    ShowCount();
}

void DropItemManager::ShowCount() {
    _inGameManager->Page().SetCheatCounter(BattlePage::Counter::DropItems,
                                           static_cast<int>(dropItemList.size()));
}

void DropItemManager::CheatCreateDropItem(Vector3 pos) {
    if (!Helper::DataHelper::IsCheat()) return;
    constexpr DropItemType GEARS[] = {DropItemType::GearLittle, DropItemType::GearNormal,
                                      DropItemType::GearMany};
    // The counter wraps around the three gears: 0, 1, 2, then 0 again. Calling SpawnDropItem
    // directly bypasses the limit.
    SpawnDropItem(pos, TableExtension::GetDropItemTable(GEARS[_cheatDropItemCount++ % std::ssize(GEARS)]));
}
}  // namespace Brisel

// The drop items of defeated monsters: selects them by the weights of the drop table, limits their number and
// removes them. Boss boxes have a list of their own, because they are not limited and are removed separately.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/tables/Forward.h"

namespace Brisel {
class BaseDropItem;
class InGameManager;
class MonsterController;

class DropItemManager : public Engine::Component {
public:
    using Items = std::vector<Engine::Ref<BaseDropItem>>;

    void Init();                                      // call when a floor begins
    void CreateDropItem(MonsterController& monster);  // random by weight; a boss leaves a boss box
    void CreateDropItemCoin(MonsterController& monster);
    void DestroyDropItem(BaseDropItem* item);  // collected
    void DestroyDropItemAll() { DestroyAll(dropItemList); }
    void DestroyDropItemBossBox(BaseDropItem* item);
    void DestroyDropItemBossBoxAll() { DestroyAll(dropItemBossBoxList); }

    // In order of creation.
    Items dropItemList, dropItemBossBoxList;

    // ---- unused in Brisel
    void CheatInit() { _cheatDropItemCount = 0; }
    void CheatCreateDropItem(Engine::Vector3 pos);  // one type of gear after the other

private:
    using Row = MasterData::DropItemTable;
    void SetDropItemTables();
    void SetDropItem(Engine::Vector3 pos, const Row& row);  // unless the limit is reached
    void SpawnDropItem(Engine::Vector3 pos, const Row& row);
    void Destroy(Items& items, BaseDropItem* item);
    void DestroyAll(Items& items);
    void ShowCount();

    Engine::Inject<InGameManager> _inGameManager;
    int _cheatDropItemCount = 0;
    std::vector<const Row*> dropItemTableList, coinDropItemTableList;
    std::vector<int> dropItemRateListForIdle, dropItemRateListForStage;  // weights, in the order of the rows

    BOOST_DESCRIBE_CLASS(DropItemManager, (Engine::Component), (), (), ())
};
}  // namespace Brisel

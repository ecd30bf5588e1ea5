// The row types of all tables, in loading order.
#pragma once
#include <boost/mp11/list.hpp>
#include "game/tables/hero/DefaultAbilityValueTable.h"
#include "game/tables/hero/HeroEquipmentMergeTable.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/hero/PlayerGrowthTable.h"
#include "game/tables/hero/PlayerGrowthValueTable.h"
#include "game/tables/hero/SpecialAbilityTable.h"
#include "game/tables/hero/StageRelicTable.h"
#include "game/tables/hero/WeaponFeatureSetTable.h"
#include "game/tables/hero/WeaponPositionTable.h"
#include "game/tables/shop/AttendancePass.h"
#include "game/tables/shop/GiftBox.h"
#include "game/tables/shop/Shop.h"
#include "game/tables/shop/TutorialTable.h"
#include "game/tables/stage/BossBoxTable.h"
#include "game/tables/stage/DropItemTable.h"
#include "game/tables/stage/MonsterGroupTable.h"
#include "game/tables/stage/MonsterSpecialAbilityTable.h"
#include "game/tables/stage/MonsterTable.h"
#include "game/tables/stage/StageEquipmentAppearTable.h"
#include "game/tables/stage/StageTable.h"

namespace MasterData {
using AllTables =
    boost::mp11::mp_list<AttendancePass, BossBoxTable, DefaultAbilityValueTable, DropItemTable, GiftBox,
                         HeroEquipmentMergeTable, HeroEquipmentTable, SpecialAbilityTable, HeroTable,
                         MonsterGroupTable, MonsterTable, MonsterSpecialAbilityTable, PlayerGrowthTable,
                         PlayerGrowthValueTable, Shop, StageEquipmentAppearTable, StageRelicTable, StageTable,
                         TutorialTable, WeaponFeatureSetTable, WeaponPositionTable>;
}  // namespace MasterData

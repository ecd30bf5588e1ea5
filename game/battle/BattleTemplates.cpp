/*
 * Gathers template names from the monster, drop item and equipment tables, from two enumerations
 * and from a short fixed list, then has the prefab system load those that exist as files. The
 * names pass through a set, so one that many table rows share is handled once per category. The
 * rows are read during the call, so the tables have to be filled before it.
 */
#include "game/battle/BattleTemplates.h"
#include <fmt/format.h>
#include <set>
#include "game/tables/GameDefine.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/stage/DropItemTable.h"
#include "game/tables/stage/MonsterTable.h"
#include "game/tables/TableExtension.h"
#include "packages/utility/PrefabSystem.h"

namespace Brisel {
namespace {
using VelmorGames::Utility::PrefabSystem;
namespace TableExtension = MasterData::Extension::TableExtension;

template <class Enum>
void AddNames(std::set<std::string>& names) {
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<Enum>>([&](auto member) {
        // Max is described like the other enumerators, so it has to be filtered out by its value.
        if (member.value != Enum::Max) names.insert(member.name);
    });
}

std::set<std::string> NamesOfTables() {
    std::set<std::string> names;
    for (const auto* monster : TableExtension::GetMonsterTableList()) names.insert(monster->PrefabName);
    for (const auto* item : TableExtension::GetDropItemTableList()) names.insert(item->PrefabName);
    for (const auto* weapon : TableExtension::GetHeroEquipmentTableList()) {
        names.insert(weapon->HitEffectPrefabName);
        // Only weapons of the type Far add a projectile. The index is padded to three digits: 7
        // gives "ProjectileGun007", while 1234 keeps its four digits.
        if (weapon->WeaponDistanceType == MasterData::WeaponDistanceType::Far)
            names.insert(fmt::format("ProjectileGun{:03}", weapon->EquipmentLocalIndex));
    }
    return names;
}
}  // namespace

void RegisterBattleTemplates(PrefabSystem& prefabSystem) {
    std::set<std::string> names = NamesOfTables();
    AddNames<Define::ResourceEtcLoadName>(names);
    AddNames<Define::ResourceEffectLoadName>(names);
    for (const char* spawnedByBosses : {"MonsterBossSliceDelay", "MonsterBossMovingSliceDelay"})
        names.insert(spawnedByBosses);
    // A template is spawned from the category named like its folder. Some names have no template yet.
    for (const std::string category : {"Character", "Effect"})
        for (const std::string& name : names)
            if (Engine::App().resources.Exists(category + "/" + name + ".xml"))
                prefabSystem.Load(category, {name, category});
}
}  // namespace Brisel

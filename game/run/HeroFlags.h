// The hero in battle, as formulas, weapons, monsters and screens see him. He writes it himself, with his dash
// button and with what he wears and carries (SpecialEffects), and a new climb gives him back his revivals;
// everybody else reads. Each field begins as written here and survives changes of the scene.
#pragma once
#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "engine/core/Application.h"
#include "game/tables/Enums.h"

namespace Brisel::Helper {
struct HeroFlags {
    static HeroFlags& Get() { return Engine::App().Get<HeroFlags>(); }

    bool IsHeroAppear = false;  // he stands on the field
    bool isHeroIdle = false;
    bool isHeroFever = false;
    bool isHeroDash = false;
    Engine::Vector3 heroDashDir;
    float FEVER_TIME = 0;  // seconds that the current fever lasts
    int reviveCountForEquipmentSpecialAbility = 0;
    float startHpRateForSpecialRevive = 0;  // percent; 0 when no equipment has revived him
    // Special abilities that are at work now, with their values.
    Engine::OrderedMap<MasterData::EquipmentSpecialAbilityType, float> activeEquipmentSpecialAbilityTypeList;
};
}  // namespace Brisel::Helper

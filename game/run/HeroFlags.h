// State of the hero in battle, read by formulas, weapons, monsters and screens. Changed by the hero, the
// dash button, SpecialAbilities, the pause menu and the start of idle play. Fields keep their values when the
// scene changes.
#pragma once
#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "engine/core/Application.h"
#include "game/tables/Enums.h"

namespace Brisel::Helper {
struct HeroFlags {
    static HeroFlags& Get() { return Engine::App().Get<HeroFlags>(); }

    bool IsHeroAppear = false;            // the hero is on the field
    bool isShowHeroAppearEffect = false;  // play the effect of its next entrance in any mode
    bool isHeroIdle = false;
    bool isHeroFever = false;
    bool isHeroDash = false;
    Engine::Vector3 heroDashDir;
    float FEVER_TIME = 0;  // duration of the current fever in seconds
    int reviveCountForEquipmentSpecialAbility = 0;
    float startHpRateForSpecialRevive = 0;  // percent; 0 unless equipment has revived the hero
    // Active special abilities and their values.
    Engine::OrderedMap<MasterData::EquipmentSpecialAbilityType, float> activeEquipmentSpecialAbilityTypeList;
};
}  // namespace Brisel::Helper

#pragma once
#include "engine/core/Component.h"
#include "game/battle/weapons/BaseWeapon.h"

namespace Brisel {
class MonsterBoss_05;

// Forwards events of the attack animation to the boss script.
class MonsterAtkAniEventController : public Engine::Component {
public:
    void OnEventAni(WeaponAniEvent aniEvent);
    void AtkOn() { OnEventAni(WeaponAniEvent::AtkOn); }
    void AtkOff() { OnEventAni(WeaponAniEvent::AtkOff); }

private:
    Engine::Ref<MonsterBoss_05> monster;

    BOOST_DESCRIBE_CLASS(MonsterAtkAniEventController, (Engine::Component), (), (AtkOn, AtkOff), (monster))
};
}  // namespace Brisel

#pragma once
#include "engine/core/Component.h"
#include "game/battle/weapons/BaseWeapon.h"

namespace Brisel {
// Forwards events of the attack animation to the weapon. Belongs to the weapon's object with the animator.
class WeaponAniEventController : public Engine::Component {
public:
    void Init(BaseWeapon& baseWeapon) { _baseWeapon = &baseWeapon; }
    void OnEventAni(WeaponAniEvent aniEvent) { _baseWeapon->OnEventAni(aniEvent); }
    void AtkOn() { OnEventAni(WeaponAniEvent::AtkOn); }
    void AtkOff() { OnEventAni(WeaponAniEvent::AtkOff); }

    void OnCreate() override { _baseWeapon = Owner().GetAbove<BaseWeapon>(); }

private:
    Engine::Ref<BaseWeapon> _baseWeapon;

    BOOST_DESCRIBE_CLASS(WeaponAniEventController, (Engine::Component), (), (OnEventAni, AtkOn, AtkOff), ())
};
}  // namespace Brisel

// Detects the monsters in range of a weapon. While armed, a monster that stays in range triggers the next
// attack.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
class BaseWeapon;

class HeroWeaponRangeCollider : public Engine::Component {
public:
    void Init(BaseWeapon& baseWeapon, float atkDistance);
    void SetRadius(float value);  // hundredths of a world unit
    float Radius() const;         // world units
    void SetActiveCollider(bool active);
    void SetActiveStayArmed(bool active) { _isStayArmed = active; }

    void OnContactStay(const Engine::Contact& contact) override;

    // ---- unused in Brisel
    void SetColliderTag(const std::string& tag);

private:
    Engine::Ref<Engine::CircleCollider> collider;
    Engine::Ref<BaseWeapon> baseWeapon;
    bool _isStayArmed = false;

    BOOST_DESCRIBE_CLASS(HeroWeaponRangeCollider, (Engine::Component), (), (), (collider, baseWeapon))
};
}  // namespace Brisel

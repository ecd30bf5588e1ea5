// The blade of a melee weapon. During an attack it hits each monster that touches it.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
class BaseWeapon;

class SkeletonAtkBoxCollider : public Engine::Component {
public:
    void Init(BaseWeapon& baseWeapon);
    void SetActiveCollider(bool active);
    void SetEnableAttack(bool active);  // no effect for ranged weapons

    void OnCreate() override;
    void OnContactEnter(const Engine::Contact& contact) override;

    std::vector<const MasterData::SpecialAbilityTable*> specialAbilityTableList;  // applied by its hits

private:
    Engine::Ref<Engine::PolygonCollider> _collider;
    Engine::Ref<BaseWeapon> _baseWeapon;

    BOOST_DESCRIBE_CLASS(SkeletonAtkBoxCollider, (Engine::Component), (), (), ())
};
}  // namespace Brisel

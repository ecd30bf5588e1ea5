// The blade of a close weapon. While its swing strikes, every monster that comes into it takes one hit.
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
    void SetEnableAttack(bool active);  // only close weapons have a striking blade

    void OnCreate() override;
    void OnContactEnter(const Engine::Contact& contact) override;

    std::vector<const MasterData::SpecialAbilityTable*> specialAbilityTableList;  // that ride on it

private:
    Engine::Ref<Engine::PolygonCollider> _collider;
    Engine::Ref<BaseWeapon> _baseWeapon;

    BOOST_DESCRIBE_CLASS(SkeletonAtkBoxCollider, (Engine::Component), (), (), ())
};
}  // namespace Brisel

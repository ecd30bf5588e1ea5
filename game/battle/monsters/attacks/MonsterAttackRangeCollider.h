// The damage area of a TelegraphedAttack, active only during the attack. It hits the hero when the hero is
// inside or enters, and nothing else.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/player/Forward.h"

namespace Brisel {
class MonsterAttackRangeCollider : public Engine::Component {
public:
    void Init(int damage);  // before the hero's defence
    void OnContactEnter(const Engine::Contact& contact) override;

private:
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    int _damageValue = 0;

    BOOST_DESCRIBE_CLASS(MonsterAttackRangeCollider, (Engine::Component), (), (), ())
};
}  // namespace Brisel

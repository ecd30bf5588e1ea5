// The part of a warned attack that hurts: hidden until the strike, then there for a moment. It hits the hero
// once when he is inside or comes in, and nobody else.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/player/Forward.h"

namespace Brisel {
class MonsterAttackRangeCollider : public Engine::Component {
public:
    void Init(int damage);  // before his defence
    void OnContactEnter(const Engine::Contact& contact) override;

private:
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    int _damageValue = 0;

    BOOST_DESCRIBE_CLASS(MonsterAttackRangeCollider, (Engine::Component), (), (), ())
};
}  // namespace Brisel

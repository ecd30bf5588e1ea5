// The aura of a monster that heals or strengthens the others around it. Their bodies notice it by its tag, which is
// the name of the ability, and ask it for its row. A healing aura works in short pulses.
#pragma once
#include "engine/core/Component.h"

namespace Engine {
class CircleCollider;
}
namespace MasterData {
struct MonsterSpecialAbilityTable;
}

namespace Brisel {
class BaseCharacter;

class MonsterSpecialEffectAreaCollider : public Engine::Component {
public:
    void Init(BaseCharacter& baseCharacter, const MasterData::MonsterSpecialAbilityTable& row);

    BaseCharacter* GetBaseCharacter() const { return _baseCharacter.Get(); }  // whose aura it is
    const MasterData::MonsterSpecialAbilityTable& GetRow() const { return *_row; }
    bool enableMagicHealBuff = false;  // whoever enters now is healed

private:
    Engine::Ref<Engine::CircleCollider> collider2d;
    Engine::Ref<Engine::SceneObject> areaTransform;  // of diameter 1
    Engine::Ref<BaseCharacter> _baseCharacter;
    const MasterData::MonsterSpecialAbilityTable* _row = nullptr;

    BOOST_DESCRIBE_CLASS(MonsterSpecialEffectAreaCollider, (Engine::Component), (), (),
                         (collider2d, areaTransform))
};
}  // namespace Brisel

// The aura of a monster that heals or strengthens the others around it. Their bodies notice it by its tag,
// which is the name of the ability, and ask it for its row. A healing aura works in short pulses: only who
// comes in during one is healed.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/StepTimer.h"
#include "game/tables/Forward.h"

namespace Brisel {
class BaseCharacter;
class InGameManager;

class MonsterSpecialEffectAreaCollider : public Engine::Component {
public:
    void Init(BaseCharacter& baseCharacter, const MasterData::MonsterSpecialAbilityTable& row);

    BaseCharacter* GetBaseCharacter() const { return _baseCharacter.Get(); }  // whose aura it is
    const MasterData::MonsterSpecialAbilityTable& GetRow() const { return *_monsterSpecialAbilityTable; }
    bool enableMagicHealBuff = false;  // whoever enters now is healed

    void SetColliderTag(const std::string& tag);
    void SetRadius(float radius);
    void SetActiveCollider(bool active);
    Engine::Task<> AsyncMomentActiveCollider();  // there for a moment, and gone

    void OnStep() override;

private:
    void SetCoolDownTime();
    Engine::Task<> AsyncMomentActiveColliderForMagicHeal();

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<Engine::CircleCollider> collider2d;
    Engine::Ref<Engine::SceneObject> areaTransform;  // what is seen of it, of diameter 1
    Engine::Ref<BaseCharacter> _baseCharacter;
    const MasterData::MonsterSpecialAbilityTable* _monsterSpecialAbilityTable = nullptr;
    bool _isFlowTime = false;  // it pulses
    StepTimer _flowTime;
    float _coolDownTime = 0;  // seconds until the next pulse

    BOOST_DESCRIBE_CLASS(MonsterSpecialEffectAreaCollider, (Engine::Component), (), (),
                         (collider2d, areaTransform))
};
}  // namespace Brisel

// The aura of a monster that heals or strengthens others nearby. Its tag is the name of the ability:
// BodyCollider detects it by this tag and reads its row. A healing aura works in short pulses and heals the
// monsters that enter during a pulse, or are inside when it starts.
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

    BaseCharacter* GetBaseCharacter() const { return _baseCharacter.Get(); }  // owner of the aura
    const MasterData::MonsterSpecialAbilityTable& GetRow() const { return *_monsterSpecialAbilityTable; }
    bool enableMagicHealBuff = false;  // a pulse is active

    void SetColliderTag(const std::string& tag);
    void SetRadius(float radius);
    void SetActiveCollider(bool active);

    void OnStep() override;

    // ---- unused in Brisel
    Engine::Task<> AsyncMomentActiveCollider();  // enables the collider for a moment

private:
    void SetCoolDownTime();
    Engine::Task<> AsyncMomentActiveColliderForMagicHeal();

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<Engine::CircleCollider> collider2d;
    Engine::Ref<Engine::SceneObject> areaTransform;  // visible part of the aura, diameter 1
    Engine::Ref<BaseCharacter> _baseCharacter;
    const MasterData::MonsterSpecialAbilityTable* _monsterSpecialAbilityTable = nullptr;
    bool _isFlowTime = false;  // the aura works in pulses
    StepTimer _flowTime;
    float _coolDownTime = 0;  // seconds until the next pulse

    BOOST_DESCRIBE_CLASS(MonsterSpecialEffectAreaCollider, (Engine::Component), (), (),
                         (collider2d, areaTransform))
};
}  // namespace Brisel

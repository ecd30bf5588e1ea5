// The special ability of a monster, from its row of MonsterSpecialAbilityTable: for example, it becomes a
// wall, speeds up or summons others. Also applies the auras of other monsters to this one. MonsterDeath
// handles abilities that take effect when the monster is defeated.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/battle/StepTimer.h"
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
class InGameManager;
class MonsterController;
class MonsterSpecialEffectAreaCollider;
class ParticleAndDestroy;

class MonsterAbility : public Engine::Component {
public:
    using Type = MasterData::MonsterSpecialAbilityType;

    void Init(const MasterData::MonsterSpecialAbilityTable& row);  // resets a pooled monster
    // Value1 of the row: seconds between two steps of speed or two summonings. Value2: percent per step, or
    // number of summoned monsters. Value3: their MonsterIndex.
    void Step();
    float GetMoveSpeed(float speed) const;  // including its speed-up so far
    float GetAtk(float atk) const;          // including the bonus of an aura
    void CheckAbsoluteDefence();            // call after each loss of hit points
    bool IsActiveAbsoluteDefence() const { return _isActiveAbsoluteDefence; }

    // Starts or ends the effect of an aura on this monster. value: percent by which it strengthens.
    void SetActiveMonsterSpecialEffect(Type type, bool isActive, float value);
    void ClearSpecialAbilityBuffParent();

    void OnCreate() override;

private:
    void TickMonsterSpecialAbilityIncreaseSpeed();
    void TickMonsterSpecialAbilityMonsterCreatorA();
    Engine::Task<> CreateMonsterFromMonsterSpecialAbilityMonsterCreatorA();
    ParticleAndDestroy* CreateMonsterSpecialAbilityBuff(Type type, bool isAutoDestroy);

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<MonsterController> _monster;
    Engine::Ref<MonsterSpecialEffectAreaCollider>
        monsterSpecialEffectAreaCollider;                              // its own aura, if it has one
    Engine::Ref<Engine::SceneObject> monsterSpecialAbilityBuffParent;  // parent of aura effects
    const MasterData::MonsterSpecialAbilityTable* _row = nullptr;

    StepTimer _flowTime;
    int _speedSteps = 0;  // number of speed-ups so far
    bool _isActiveAbsoluteDefence = false;
    bool _isActiveMagicPower = false;
    float _magicPowerIncreaseRate = 0;  // percent
    Engine::Ref<ParticleAndDestroy> _particleAndDestroyForMagicPower;

    BOOST_DESCRIBE_CLASS(MonsterAbility, (Engine::Component), (), (),
                         (monsterSpecialEffectAreaCollider, monsterSpecialAbilityBuffParent))
};
}  // namespace Brisel

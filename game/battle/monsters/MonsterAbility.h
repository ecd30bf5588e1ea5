// What sets a kind of monster apart, by its row of MonsterSpecialAbilityTable: some sit down as a wall, grow
// ever faster or let others out. It also holds what the auras of other monsters do to this one. Abilities
// that show only when it falls are part of its death.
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

    void Init(const MasterData::MonsterSpecialAbilityTable& row);  // a new life
    void Step();
    float GetMoveSpeed(float speed) const;  // grown by now
    float GetAtk(float atk) const;          // in the light of a strengthening aura
    void CheckAbsoluteDefence();            // it has lost life
    bool IsActiveAbsoluteDefence() const { return _isActiveAbsoluteDefence; }

    // An aura's effect on this monster begins or ends.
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
    Engine::Ref<Engine::SceneObject> monsterSpecialAbilityBuffParent;  // effects of auras on it
    const MasterData::MonsterSpecialAbilityTable* _row = nullptr;

    StepTimer _flowTime;
    int _speedSteps = 0;
    bool _isActiveAbsoluteDefence = false;
    bool _isActiveMagicPower = false;
    float _magicPowerIncreaseRate = 0;  // percent
    Engine::Ref<ParticleAndDestroy> _particleAndDestroyForMagicPower;

    BOOST_DESCRIBE_CLASS(MonsterAbility, (Engine::Component), (), (),
                         (monsterSpecialEffectAreaCollider, monsterSpecialAbilityBuffParent))
};
}  // namespace Brisel

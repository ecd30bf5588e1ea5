// The status effects of a monster. Some cause damage every second, others slow or stop it. Each shows its
// mark above the monster. The game's texts call them hot, dazed, frost, loose screw, rust, rust puddle and
// oily.
#pragma once
#include <array>
#include "engine/core/Component.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/StepTimer.h"

namespace Brisel {
class MonsterController;

class MonsterStatuses : public Engine::Component {
public:
    using Type = BaseCharacter::SpecialStatusType;
    using SpecialAbility = BaseCharacter::SpecialAbility;

    void InitSpecialStatus();  // removes all status effects
    void SetMarkScale(Engine::Vector2 scale);
    void SetSpecialStatus(SpecialAbility ability, float value, float damage, float criRate);
    void SetOffSpecialStatus(SpecialAbility ability);  // of a puddle that it leaves: PoisoningPool or Burn
    void UpdateSpecialEffect();                        // call in each physics step

    bool Has(Type type) const { return _statuses[type].isOn; }
    bool IsSpecialStatus() const;  // any status effect is active
    float SlowDown(float speed) const;
    void CheckPoisoningPool();  // call when it is defeated: if poisoned, it leaves a puddle

    void OnCreate() override;

private:
    struct Status {
        bool isOn = false;
        float value = 0;        // remaining ticks, or duration in seconds
        float valueOrigin = 0;  // value at the start
        float damage = 0;       // of each tick
        float criRate = 0;      // percent
        StepTimer flowTime;     // since it began or since the last tick
    };
    void Start(Type type, float value, float damage, float criRate);
    void End(Type type);
    void UpdateDamage(Type type);
    void UpdateTime(Type type);

    Engine::Ref<MonsterController> _monster;
    Engine::Ref<Engine::SceneObject> specialStatusParent;
    std::vector<Engine::Ref<Engine::SceneObject>> specialStatusObjs;  // the marks, by Type
    std::array<Status, Type::Max> _statuses;
    long _specialEffectLightningToleranceTime = 0;  // physics step from which Lightning can start again

    BOOST_DESCRIBE_CLASS(MonsterStatuses, (Engine::Component), (), (),
                         (specialStatusParent, specialStatusObjs))
};
}  // namespace Brisel

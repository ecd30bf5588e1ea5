// What goes wrong with a monster's clockwork: hot, dazed, frozen, a loose screw, rust, a rust puddle, oil.
// Some cost life every second, some slow it down or hold it. Each shows its mark over the monster.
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

    void InitSpecialStatus();  // all well again
    void SetMarkScale(Engine::Vector2 scale);
    void SetSpecialStatus(SpecialAbility ability, float value, float damage, float criRate);
    void SetOffSpecialStatus(SpecialAbility ability);
    void UpdateSpecialEffect();  // one step

    bool Has(Type type) const { return _statuses[type].isOn; }
    bool IsSpecialStatus() const;  // any of them
    float SlowDown(float speed) const;
    void CheckPoisoningPool();  // a rusty monster leaves a puddle where it falls

    void OnCreate() override;

private:
    struct Status {
        bool isOn = false;
        float value = 0;  // ticks left, or seconds that it lasts
        float valueOrigin = 0;
        float damage = 0;    // of each tick
        float criRate = 0;   // percent
        StepTimer flowTime;  // since it began or since the last tick
    };
    void Start(Type type, float value, float damage, float criRate);
    void End(Type type);
    void UpdateDamage(Type type);
    void UpdateTime(Type type);

    Engine::Ref<MonsterController> _monster;
    Engine::Ref<Engine::SceneObject> specialStatusParent;
    std::vector<Engine::Ref<Engine::SceneObject>> specialStatusObjs;  // the marks, by Type
    std::array<Status, Type::Max> _statuses;
    long _specialEffectLightningToleranceTime = 0;  // the physics step from which it can be dazed again

    BOOST_DESCRIBE_CLASS(MonsterStatuses, (Engine::Component), (), (),
                         (specialStatusParent, specialStatusObjs))
};
}  // namespace Brisel

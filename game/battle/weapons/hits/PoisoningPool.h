// A puddle that a poisoned monster leaves. It poisons monsters while they are in it.
#pragma once
#include "engine/core/Component.h"
#include "game/battle/StepTimer.h"
#include "game/tables/Enums.h"

namespace Brisel {
class InGameManager;
class PoisoningPoolRangeCollider;

class PoisoningPool : public Engine::Component {
public:
    // poolDuration in seconds, poolRadius in hundredths of a world unit; the others are passed to
    // SetSpecialStatus.
    void Init(InGameManager& inGameManager, float poolDuration, float poolRadius, float attackDuration,
              float attackDamage);
    void Destroy();
    void OnStep() override;

    MasterData::EquipmentSpecialAbilityType equipmentSpecialAbilityType =
        MasterData::EquipmentSpecialAbilityType::PoisoningPool;

private:
    Engine::Ref<PoisoningPoolRangeCollider> attackRangeCollider;
    Engine::Ref<InGameManager> _inGameManager;
    float _poolDuration = 0;
    StepTimer _flowTime;

    BOOST_DESCRIBE_CLASS(PoisoningPool, (Engine::Component), (equipmentSpecialAbilityType), (),
                         (attackRangeCollider))
};
}  // namespace Brisel

// Base class of boss scripts: which attack comes when, and how that changes with the boss's hit points.
// MonsterController handles movement, damage and defeat, and notifies the script. The values of each script
// are set in the template of the boss.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/battle/monsters/attacks/MonsterWeaponAction.h"
#include "game/battle/StepTimer.h"
#include "game/tables/Enums.h"

namespace Brisel {
class InGameManager;
class MonsterController;
class Projectile_PosAndTarget;

enum class MonsterBossPatternType { Pattern_1, Pattern_2, Pattern_3, Pattern_4 };

// The range of hit points in which a pattern is active, and how the boss moves in it.
struct BossPattern {
    Engine::Vector2 conditionHpRateMinMax;  // percent of hit points; maximum excluded
    MasterData::MonsterMoveType moveType = MasterData::MonsterMoveType::None;  // None: unchanged
    float escapeDistance = 0;  // preferred distance from the hero, for MonsterMoveType::Escape
    float moveSpeed = 0;       // world units per second; 0: unchanged
};
BOOST_DESCRIBE_STRUCT(BossPattern, (), (conditionHpRateMinMax, moveType, escapeDistance, moveSpeed))

class BaseMonsterBoss : public Engine::Component {
public:
    virtual void Init(MonsterController& monsterController);  // resets a pooled boss
    void SetHp(float hp);               // selects the pattern; call after each change of hit points
    virtual void BossStepUpdate() = 0;  // in each step in which boss and hero can act

    // ---- only for a boss that rushes
    virtual float GetWeaponCoolDown() const { return 0; }
    virtual RushProperties GetRushProperties() const { return {}; }
    virtual void SetStartRush() {}
    virtual void SetEndRush() {}

    MonsterBossPatternType Pattern() const { return _patternType; }

protected:
    // Muzzles with their aim points.
    using FirePoints = std::vector<Engine::Ref<Projectile_PosAndTarget>>;

    virtual void SetPattern(MonsterBossPatternType patternType);
    // Returns the entry for the current pattern. The last entry also applies to all later patterns.
    template <class T>
    const T& ForCurrentPattern(const std::vector<T>& entries) const {
        return entries.at(std::min(static_cast<std::size_t>(_patternType), entries.size() - 1));
    }

    // ---- attacks. MonsterManager owns the spawned objects. No effect if the boss is defeated.
    int GetWeaponAtkFromStageBuff(int weaponAtk) const;
    void FireProjectile(int atkValue, float weaponSpeed, Engine::Vector3 nowPos, Engine::Vector3 targetPos);
    void FireProjectiles(const FirePoints& firePoints, int atkValue, float weaponSpeed);
    void CreateStopProjectile(int atkValue, Engine::SceneObject& parent);  // does not move
    void CreateCircleDelay(Engine::Vector3 targetPos, float attackTerm, int atkValue);
    void CreateSliceDelay(Engine::Vector3 targetPos, float radius, float attackTerm, int atkValue);
    void FireMovingSliceDelay(Engine::Vector3 createPos, Engine::Vector3 targetPos, float distance,
                              float moveSpeed, int atkValue);
    Engine::Vector3 HeroPosition() const;  // the centre of its body

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<MonsterController> _monsterController;
    bool _isAttack = false;
    static constexpr float _firstCoolDown = 1;  // seconds before the first attack

private:
    template <class Start>
    void SpawnAttack(const char* what, const std::string& name, Engine::SceneObject& parent,
                     const Start& start);

    std::vector<BossPattern> patterns;  // the range of the first one is ignored: a boss never returns to it
    MonsterBossPatternType _patternType = MonsterBossPatternType::Pattern_1;
    float _maxHp = 0;

    BOOST_DESCRIBE_CLASS(BaseMonsterBoss, (Engine::Component), (), (), (patterns))
};
}  // namespace Brisel

// The script of a boss: which attack comes when, and how that changes while his life falls. Its monster
// moves, suffers and dies like any other and tells it what happens. Each script has its own numbers, set in
// the boss's template.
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

// When a pattern holds, and how the boss moves in it.
struct BossPattern {
    Engine::Vector2 conditionHpRateMinMax;  // percent of his life; the upper end does not belong to it
    MasterData::MonsterMoveType moveType = MasterData::MonsterMoveType::None;  // None: as before
    float escapeDistance = 0;
    float moveSpeed = 0;  // world units per second; 0: as before
};
BOOST_DESCRIBE_STRUCT(BossPattern, (), (conditionHpRateMinMax, moveType, escapeDistance, moveSpeed))

class BaseMonsterBoss : public Engine::Component {
public:
    virtual void Init(MonsterController& monsterController);  // a new life
    void SetHp(float hp);                                     // after every change of it
    virtual void BossStepUpdate() = 0;  // in every step in which he and the hero are free to act

    // ---- only for the boss who rushes
    virtual float GetWeaponCoolDown() const { return 0; }
    virtual RushProperties GetRushProperties() const { return {}; }
    virtual void SetStartRush() {}
    virtual void SetEndRush() {}

    MonsterBossPatternType Pattern() const { return _patternType; }

protected:
    // Muzzles with the points that they aim at.
    using FirePoints = std::vector<Engine::Ref<Projectile_PosAndTarget>>;

    virtual void SetPattern(MonsterBossPatternType patternType);
    // What a script has set down for the pattern that holds; the last entry goes on for the patterns after
    // it.
    template <class T>
    const T& Now(const std::vector<T>& entries) const {
        return entries.at(std::min(static_cast<std::size_t>(_patternType), entries.size() - 1));
    }

    // ---- attacks. What they bring into the field belongs to the monster manager; a dead boss brings
    // nothing.
    int GetWeaponAtkFromStageBuff(int weaponAtk) const;
    void FireProjectile(int atkValue, float weaponSpeed, Engine::Vector3 nowPos, Engine::Vector3 targetPos);
    void FireProjectiles(const FirePoints& firePoints, int atkValue, float weaponSpeed);
    void CreateStopProjectile(int atkValue, Engine::SceneObject& parent);  // it stays there
    void CreateCircleDelay(Engine::Vector3 targetPos, float attackTerm, int atkValue);
    void CreateSliceDelay(Engine::Vector3 targetPos, float radius, float attackTerm, int atkValue);
    void FireMovingSliceDelay(Engine::Vector3 createPos, Engine::Vector3 targetPos, float distance,
                              float moveSpeed, int atkValue);
    Engine::Vector3 HeroPosition() const;  // the middle of his body

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<MonsterController> _monsterController;
    bool _isAttack = false;
    static constexpr float _firstCoolDown = 1;  // seconds before the first attack

private:
    template <class Start>
    void BringIn(const char* what, const std::string& name, Engine::SceneObject& parent, const Start& start);

    std::vector<BossPattern> patterns;  // the first one's condition does not count: nothing leads back to it
    MonsterBossPatternType _patternType = MonsterBossPatternType::Pattern_1;
    float _maxHp = 0;

    BOOST_DESCRIBE_CLASS(BaseMonsterBoss, (Engine::Component), (), (), (patterns))
};
}  // namespace Brisel

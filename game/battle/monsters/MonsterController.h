// A monster or a boss. Its row of the rules says how it moves, strikes and what sets it apart; the stage makes it
// stronger. Objects are reused: Init begins a new life. A boss carries a BaseMonsterBoss besides, which chooses his
// attacks.
#pragma once
#include "game/battle/BaseCharacter.h"

namespace MasterData {
struct MonsterTable;
}

namespace Brisel {
class MonsterManager;

class MonsterController : public BaseCharacter {
public:
    void Init(MonsterManager& manager, const MasterData::MonsterTable& row, MasterData::GameMode gameMode,
              int index, bool isJumpShow);

    bool IsDie() const;  // dead, dying or gone from the field
    bool IsTargetable() const { return _nowHp > 0; }
    bool CheckMonsterSpecialAbilityType(MonsterAbility type) const;
    MonsterManager* GetMonsterManager() const { return _monsterManager.Get(); }
    void SetStatus(CharacterStatus status);

    void SetDamage(int damage, bool isCri, float knockBack, Engine::Vector3 attackPos,
                   SpecialAbility ability) override;
    void AddHp(int add, bool isCri = false, bool isCheckDie = true, bool isInstantDeath = false) override;
    void SetMaxHp() override;
    void SetMoveSpeed() override;
    void SetMoveSpeedForMonsterBoss(float moveSpeed) override;
    void SetActiveMonsterSpecialEffect(MonsterAbility type, bool isActive, float value) override;
    void SetDie() override;
    int GetBodyAtk() override;
    void SetSpecialStatus(SpecialAbility ability, float specialValue, float specialDamage, float criRate) override;
    void SetOffSpecialStatus(SpecialAbility ability) override;
    bool IsMonsterBoss() override;
    void SetEnableMove(bool active) override;
    void SetBodyColor() override;

    int createIndex = 0;  // counts up within a stage

private:
    Engine::Ref<MonsterManager> _monsterManager;

    BOOST_DESCRIBE_CLASS(MonsterController, (BaseCharacter), (), (), ())
};
}  // namespace Brisel

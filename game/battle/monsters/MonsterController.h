// A monster or a boss. Its row of the rules says how it moves, strikes and what sets it apart; the stage
// makes it stronger. Objects are reused: Init begins a new life. Each part of its behaviour is a component
// beside this one, which asks them in turn; a boss carries a BaseMonsterBoss besides, which chooses his
// attacks.
#pragma once
#include "game/battle/BaseCharacter.h"
#include "game/battle/monsters/MonsterStatuses.h"
#include "game/tables/Forward.h"

namespace Brisel {
class BaseMonsterBoss;
class MonsterAbility;
class MonsterDeath;
class MonsterManager;
class MonsterMovement;
class MonsterWeaponAction;
struct MonsterStep;

class MonsterController : public BaseCharacter {
public:
    // A jump is the entrance of one that another monster lets out.
    void Init(MonsterManager& manager, const MasterData::MonsterTable& row, int index, bool isJumpShow);

    bool IsDie() const;  // dead, dying or gone from the field
    bool IsTargetable() const { return _nowHp > 0; }
    bool CheckMonsterSpecialAbilityType(MonsterAbility type) const;
    MonsterManager* GetMonsterManager() const { return _monsterManager.Get(); }

    // ---- what happens to it
    void SetDamage(int damage, bool isCri, float knockBack, Engine::Vector3 attackPos,
                   SpecialAbility ability) override;
    void AddHp(int add, bool isCri = false, bool isCheckDie = true, bool isInstantDeath = false) override;
    void SetMaxHp() override;
    void SetActiveMonsterSpecialEffect(MonsterAbility type, bool isActive, float value) override;
    void SetDie() override { SetStatus(CharacterStatus::Die); }
    void SetSpecialStatus(SpecialAbility ability, float specialValue, float specialDamage,
                          float criRate) override;
    void SetOffSpecialStatus(SpecialAbility ability) override;
    void DespawnFromAllDestory();  // quietly, without a trace

    // ---- what it is worth
    bool IsMonsterBoss() override;
    int GetBodyAtk() override { return Strengthen(atkBody); }
    int GetWeaponAtk() const { return Strengthen(atkWeapon); }
    float GetWeaponCoolDown() const;  // seconds; a new draw each time
    float GetMoveSpeed() const;       // grown, not slowed

    // ---- what it does, for its parts and for boss scripts
    void SetStatus(CharacterStatus status);      // nothing for a dead one, or if it does that already
    void RestartStatus(CharacterStatus status);  // from the start
    void SetMoveType(MasterData::MonsterMoveType moveType, float escapeDistance);
    void SetWeaponActionType(MasterData::WeaponActionType type);
    void SetMoveSpeed() override;  // by its row; a boss keeps what his script says
    void SetMoveSpeed(float value) { _moveSpeed = value; }
    void SetMoveSpeedForMonsterBoss(float moveSpeed) override { _moveSpeed = moveSpeed; }
    float GetOwnMoveSpeed() const { return _moveSpeed; }
    void SetEnableMove(bool active) override { _enableMove = active; }
    bool isBossAttack = false;                                     // an attack holds a boss in his place
    void CheckRotation(Engine::Vector2 from, Engine::Vector2 to);  // it faces that way
    Engine::Vector2 LookAndTargetHero();                           // where he is
    void SetEyeColor() override;
    void SetBodyColor() override { SetBodyColor(monsterBodyColor); }
    void SetBodyColor(Engine::Color color);
    void SetAttackEyeAndBodyColor();  // it is about to strike

    const MasterData::MonsterTable& Row() const { return *_monsterTable; }
    InGameManager& GetInGameManager() const { return *_inGameManager; }
    const ViewModel::PlayerViewModel& PlayerData() const { return *_playerViewModel; }
    const MonsterStatuses& Statuses() const { return *_statuses; }
    // The boss script that wants to hear of rushes and to choose their pace; null for everybody else.
    BaseMonsterBoss* RushingBoss() const;

    void OnCreate() override;
    void OnStep() override;

    int createIndex = 0;  // counts up within a stage

private:
    void InitBoss();
    void SetMonsterColor();
    void SetAtk();
    int Strengthen(int atk) const;
    void SetSlotColors(const std::string& slots, Engine::Color color);
    Engine::Task<> SetStartMove();
    void JumpOut();
    void Move(MonsterStep& step);
    void Stand();
    void Face(const MonsterStep& step);
    Engine::Task<> KnockCo(float knockBack);
    void CheckSpecialAbilityForCri();
    void ShowHit();

    Engine::Ref<MonsterManager> _monsterManager;
    const MasterData::MonsterTable* _monsterTable = nullptr;
    Engine::Ref<Engine::RigidBody> _rigidbody2D;
    Engine::Ref<MonsterMovement> _movement;
    Engine::Ref<MonsterWeaponAction> _weaponAction;
    Engine::Ref<MonsterStatuses> _statuses;
    Engine::Ref<Brisel::MonsterAbility> _ability;
    Engine::Ref<MonsterDeath> _death;
    Engine::Ref<BaseMonsterBoss> _baseMonsterBoss;
    float _moveSpeed = 0;  // world units per second; 0 until it starts to move
    bool _enableMove = true;
    bool _isKnockback = false;
    long _nextFlash = 0;  // step from which a hit shows again

    BOOST_DESCRIBE_CLASS(MonsterController, (BaseCharacter), (), (), ())
};
}  // namespace Brisel

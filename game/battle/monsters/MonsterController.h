// A monster or a boss. MonsterTable defines how it moves and attacks, StageTable raises its strength.
// Movement, attacks, status effects, ability and death are components of their own, which this class calls. A
// boss also has a BaseMonsterBoss, which selects its attacks. Monsters are pooled: Init resets them.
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
struct MovePlan;

class MonsterController : public BaseCharacter {
public:
    // isJumpShow: enters with a jump, because another monster has summoned it.
    void Init(MonsterManager& manager, const MasterData::MonsterTable& row, int index, bool isJumpShow);

    bool IsDie() const;  // defeated or despawned
    bool IsTargetable() const { return _nowHp > 0; }
    bool CheckMonsterSpecialAbilityType(MonsterAbilityType type) const;
    MonsterManager* GetMonsterManager() const { return _monsterManager.Get(); }

    // ---- damage and status effects
    void SetDamage(int add, bool isCri, float knockBack, Engine::Vector3 attackPos,
                   SpecialAbility ability) override;
    void AddHp(int add, bool isCri = false, bool isCheckDie = true, bool isInstantDeath = false) override;
    void SetMaxHp() override;
    void SetActiveMonsterSpecialEffect(MonsterAbilityType type, bool isActive, float value) override;
    void SetDie() override { SetStatus(CharacterStatus::Die); }
    void SetSpecialStatus(SpecialAbility ability, float specialValue, float specialDamage,
                          float criRate) override;
    void SetOffSpecialStatus(SpecialAbility ability) override;
    void DespawnFromAllDestoryAsync();  // without drops or rewards

    // ---- stats
    bool IsMonsterBoss() override;
    int GetBodyAtk() override { return AddAtkBonuses(atkBody); }
    int GetWeaponAtk() const { return AddAtkBonuses(atkWeapon); }
    float GetWeaponCoolDown() const;  // seconds; random on each call
    float GetMoveSpeed() const;       // with its speed-up, without slowing effects

    // ---- behaviour; for its components and for boss scripts
    void SetStatus(CharacterStatus status);      // no effect if defeated or unchanged
    void RestartStatus(CharacterStatus status);  // restarts the animation even if unchanged
    void SetMoveType(MasterData::MonsterMoveType moveType, float escapeDistance);
    void SetWeaponActionType(MasterData::WeaponActionType type);
    void SetMoveSpeed() override;  // from MonsterTable; a boss keeps the speed of its script
    void SetMoveSpeed(float value) { _moveSpeed = value; }
    void SetMoveSpeedForMonsterBoss(float moveSpeed) override { _moveSpeed = moveSpeed; }
    float GetOwnMoveSpeed() const { return _moveSpeed; }  // without its speed-up
    void SetEnableMove(bool active) override { _enableMove = active; }
    bool isBossAttack = false;                                     // an attack keeps the boss in place
    void CheckRotation(Engine::Vector2 from, Engine::Vector2 to);  // turns it in that direction
    Engine::Vector2 LookAndTargetHero();                           // returns the position of the hero
    void SetBodyColor() override { SetBodyColor(monsterBodyColor); }
    void SetBodyColor(Engine::Color color);
    void SetAttackEyeAndBodyColor();  // warns of an attack

    const MasterData::MonsterTable& Row() const { return *_monsterTable; }
    InGameManager& GetInGameManager() const { return *_inGameManager; }
    const ViewModel::PlayerViewModel& PlayerData() const { return *_playerViewModel; }
    const MonsterStatuses& Statuses() const { return *_statuses; }
    // Script of a boss that rushes: it is notified of rushes and sets their cooldown. Otherwise null.
    BaseMonsterBoss* RushingBoss() const;

    void OnCreate() override;
    void OnStep() override;

    int createIndex = 0;  // unique within a floor

    // ---- unused in Brisel
    void SetHp(float value) { _maxHp = value; }

private:
    void InitBoss();
    void SetMonsterColor();
    void SetAtk();
    int AddAtkBonuses(int atk) const;
    Engine::Task<> SetStartMove();
    void EnterWithJump();
    void Move(MovePlan& plan);
    void StopSliding();
    void Face(const MovePlan& plan);
    Engine::Task<> KnockCo(float knockBack);
    void CheckSpecialAbilityForCri();
    void ShowHit();

    Engine::Ref<MonsterManager> _monsterManager;
    const MasterData::MonsterTable* _monsterTable = nullptr;
    Engine::Ref<Engine::RigidBody> _rigidbody2D;
    Engine::Ref<MonsterMovement> _movement;
    Engine::Ref<MonsterWeaponAction> _weaponAction;
    Engine::Ref<MonsterStatuses> _statuses;
    Engine::Ref<MonsterAbility> _ability;
    Engine::Ref<MonsterDeath> _death;
    Engine::Ref<BaseMonsterBoss> _baseMonsterBoss;
    float _moveSpeed = 0;  // world units per second; 0 until it starts to move
    bool _enableMove = true;
    bool _isKnockback = false;
    long _nextFlashStep = 0;

    BOOST_DESCRIBE_CLASS(MonsterController, (BaseCharacter), (), (), ())
};
}  // namespace Brisel

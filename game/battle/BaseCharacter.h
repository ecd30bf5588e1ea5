// Base class of the hero and the monsters: hit points, body collider, figure with its visual effects, and
// floating damage numbers. Bullets, blades and auras call the virtual functions below without knowing which
// side the character is on; HeroController and MonsterController override those that concern them.
#pragma once
#include <vector>
#include "engine/base/Math.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/AnimatedObject.h"
#include "game/battle/CharacterStatus.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
class BaseMiniHpBar;
class BodyCollider;
class InGameManager;

class BaseCharacter : public AnimatedObject {
public:
    using SpecialAbility = MasterData::EquipmentSpecialAbilityType;
    using MonsterAbilityType = MasterData::MonsterSpecialAbilityType;
    // Status effects; see MonsterStatuses.
    enum SpecialStatusType { Burn, Lightning, Frozen, Bleeding, Poisoning, PoisoningPool, SlowDown, Max };

    // ---- called by hits, auras and colliders. add: change of the hit points, so damage is negative.
    virtual void SetDamage(int add, bool isCri, float knockBack, Engine::Vector3 otherPos,
                           SpecialAbility ability);
    virtual void SetDamageFromMonster(int add) { (void)add; }
    virtual void AddHp(int add, bool isCri = false, bool isCheckDie = true, bool isInstantDeath = false) = 0;
    virtual void SetMaxHp() = 0;
    virtual void SetMoveSpeed() = 0;
    virtual void SetMoveSpeedForMonsterBoss(float moveSpeed) { (void)moveSpeed; }
    virtual void SetActiveMonsterSpecialEffect(MonsterAbilityType type, bool isActive, float value);
    virtual void SetDie() {}
    virtual int GetBodyAtk() { return 0; }
    virtual void CheckBodyColliderEnter(BaseCharacter& monster) { (void)monster; }
    virtual void CheckBodyColliderStay(BaseCharacter& monster) { (void)monster; }
    // specialValue: number of damage ticks, or duration in seconds.
    virtual void SetSpecialStatus(SpecialAbility ability, float specialValue = 0, float specialDamage = 0,
                                  float criRate = 0);
    virtual void SetOffSpecialStatus(SpecialAbility ability) { (void)ability; }
    virtual bool IsMonsterBoss() { return false; }
    virtual void CheckDie() {}  // called when the health bar has stopped moving
    virtual void SetEnableMove(bool active) { (void)active; }
    virtual void SetBodyColor() {}

    // ---- hit points
    void InitHp(int startHp);
    void SetMaxHp(int maxHp);      // does not change the current hit points
    void SetHpRate(float hpRate);  // percent
    float GetMaxHp() const { return _maxHp; }
    float GetNowHp() const { return _nowHp; }
    bool IsMaxHp() const { return _nowHp == _maxHp; }
    bool IsHalfDownHp() const { return _nowHp <= _maxHp * 0.5f; }

    // ---- appearance
    void InitCharacterColor(Engine::Color eye, Engine::Color body);
    void SetHit();                                               // flashes and squashes the figure
    Engine::Task<> SetKnockbackDie(float duration);              // fades the figure out
    void SetMagicOutline(bool active, MonsterAbilityType type);  // shows the outline of the newest aura
    Engine::Vector3 GetRandomHitPos() const;
    void SetFloatingDamage(int damage, bool isCri, bool isDodge = false);
    void SetFloatingInstantDeath();
    void SetFreeze(bool isActive);

    CharacterStatus GetStatus() const { return _status; }
    bool IsHero() const { return characterType == MasterData::CharacterType::Hero; }
    const MasterData::MonsterSpecialAbilityTable* MonsterSpecialAbilityTable() const {
        return _monsterSpecialAbility;
    }

    void OnReturnToPool() override;

    // ---- set in the template
    MasterData::CharacterType characterType = MasterData::CharacterType::Hero;
    Engine::Ref<Engine::SceneObject> charRotationTransform;  // y rotation: 0 faces right, -180 left
    Engine::Ref<Engine::SceneObject> floatingDamagePos, hitTransform;
    Engine::Ref<BodyCollider> bodyCollider;
    Engine::Ref<BaseMiniHpBar> baseMiniHpBar;

    float startHp = 0;
    int atkBody = 0, atkWeapon = 0;  // damage of a monster, by contact and by weapon
    bool isDie = false;
    bool isDisableDie = false;  // cannot be defeated, because the floor is about to be cleared

    // ---- unused in Brisel
    virtual void SetEyeColor() {}  // figures keep the eye colour of their drawing
    virtual void CheckArriveAutoTarget() {}
    void SetDirectTriggerForHero(const std::string& triggerName, int) { SetDirectTrigger(triggerName); }
    void SetColor(Engine::Color color);
    void SetOrder(int order);
    Engine::Color GetRandomColor();
    void SetFloatingToleranceSpecialEffectLightning();

protected:
    virtual void OnHpChanged() {}
    void InitCommon();  // health bar and collider; call from the set-up of the derived class

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    CharacterStatus _status = CharacterStatus::None;
    float _nowHp = 0, _maxHp = 0;
    Engine::Color monsterEyeColor, monsterBodyColor;
    const MasterData::MonsterSpecialAbilityTable* _monsterSpecialAbility = nullptr;

private:
    void DrawMagicOutline(MonsterAbilityType type);
    Engine::Task<> Flash();
    class FloatingDamageController* CreateFloatingText();  // null if the template has no place for it
    std::vector<MonsterAbilityType> _magicOutlineList;     // auras around it; the outline shows the last one
    int _floatingTextCount = 0;

    BOOST_DESCRIBE_CLASS(BaseCharacter, (AnimatedObject),
                         (characterType, charRotationTransform, floatingDamagePos, hitTransform, bodyCollider,
                          baseMiniHpBar),
                         (), ())
};
}  // namespace Brisel

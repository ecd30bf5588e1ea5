// What the hero and every monster share: hit points and their gauge, the body by which they touch, the figure
// with its flashes, fades and outlines, and the numbers that fly off. Bullets, blades and auras speak to a
// character through the operations below without knowing whose side he is on; each side overrides what
// concerns it.
#pragma once
#include <vector>
#include "engine/base/Math.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "engine/render/Effects.h"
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
    using MonsterAbility = MasterData::MonsterSpecialAbilityType;
    // What goes wrong with a clockwork (MonsterStatuses).
    enum SpecialStatusType { Burn, Lightning, Frozen, Bleeding, Poisoning, PoisoningPool, SlowDown, Max };

    // ---- what hits, auras and colliders call
    virtual void SetDamage(int add, bool isCri, float knockBack, Engine::Vector3 otherPos,
                           SpecialAbility ability);
    virtual void SetDamageFromMonster(int add) { (void)add; }
    virtual void AddHp(int add, bool isCri = false, bool isCheckDie = true, bool isInstantDeath = false) = 0;
    virtual void SetMaxHp() = 0;
    virtual void SetMoveSpeed() = 0;
    virtual void SetMoveSpeedForMonsterBoss(float moveSpeed) { (void)moveSpeed; }
    virtual void SetActiveMonsterSpecialEffect(MonsterAbility type, bool isActive, float value);
    virtual void SetDie() {}
    virtual int GetBodyAtk() { return 0; }
    virtual void CheckArriveAutoTarget() {}
    virtual void CheckBodyColliderEnter(BaseCharacter& monster) { (void)monster; }
    virtual void CheckBodyColliderStay(BaseCharacter& monster) { (void)monster; }
    virtual void SetSpecialStatus(SpecialAbility ability, float specialValue, float specialDamage,
                                  float criRate);
    virtual void SetOffSpecialStatus(SpecialAbility ability) { (void)ability; }
    virtual bool IsMonsterBoss() { return false; }
    virtual void CheckDie() {}  // the hit-point gauge has come to rest
    virtual void SetEnableMove(bool active) { (void)active; }
    virtual void SetEyeColor() {}
    virtual void SetBodyColor() {}

    // ---- hit points
    void InitHp(int startHp);
    void SetMaxHp(int maxHp);  // the current ones stay
    void SetHpRate(float hpRate);
    float GetMaxHp() const { return _maxHp; }
    float GetNowHp() const { return _nowHp; }
    bool IsMaxHp() const { return _nowHp == _maxHp; }
    bool IsHalfDownHp() const { return _nowHp <= _maxHp * 0.5f; }

    // ---- looks
    void InitCharacterColor(Engine::Color eye, Engine::Color body);
    void SetDirectTriggerForHero(const std::string& triggerName, int) { SetDirectTrigger(triggerName); }
    void SetColor(Engine::Color color);
    void SetOrder(int order);
    Engine::Color GetRandomColor();
    void SetHit();
    Engine::Task<> SetKnockbackDie(float duration);
    void SetMagicOutline(bool active, MonsterAbility type);  // the newest aura shows
    Engine::Vector3 GetRandomHitPos() const;
    void SetFloatingDamage(int damage, bool isCri, bool isDodge);
    void SetFloatingInstantDeath();
    void SetFloatingToleranceSpecialEffectLightning();
    void SetFreeze(bool isActive);

    CharacterStatus GetStatus() const { return _status; }
    bool IsHero() const { return characterType == MasterData::CharacterType::Hero; }
    const MasterData::MonsterSpecialAbilityTable* MonsterSpecialAbilityTable() const {
        return _monsterSpecialAbility;
    }

    void OnPark() override;

    // ---- parts, named in the template
    MasterData::CharacterType characterType = MasterData::CharacterType::Hero;
    Engine::Ref<Engine::SceneObject> charRotationTransform;  // y turn 0 faces right, -180 left
    Engine::Ref<Engine::SceneObject> floatingDamagePos, hitTransform;
    Engine::Ref<BodyCollider> bodyCollider;
    Engine::Ref<BaseMiniHpBar> baseMiniHpBar;

    float startHp = 0;
    int atkBody = 0, atkWeapon = 0;  // a monster's, by touch and by weapon
    bool isDie = false;
    bool isDisableDie = false;  // a timed-out boss floor: nobody falls any more

protected:
    virtual void OnHpChanged() {}
    void InitCommon();  // gauge and body; each side calls it from its own set-up

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    CharacterStatus _status = CharacterStatus::None;
    float _nowHp = 0, _maxHp = 0;
    Engine::Color monsterEyeColor, monsterBodyColor;
    const MasterData::MonsterSpecialAbilityTable* _monsterSpecialAbility = nullptr;

private:
    void DrawMagicOutline(bool active, MonsterAbility type);
    Engine::Task<> Flash();
    class FloatingDamageController* CreateFloatingText();  // null if it has no place for one
    Engine::EffectOverrides _materialPropertyBlock;
    std::vector<MonsterAbility> _magicOutlineList;  // the last one shows
    int _floatingTextCount = 0;

    BOOST_DESCRIBE_CLASS(BaseCharacter, (AnimatedObject),
                         (characterType, charRotationTransform, floatingDamagePos, hitTransform, bodyCollider,
                          baseMiniHpBar),
                         (), ())
};
}  // namespace Brisel

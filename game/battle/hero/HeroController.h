// The hero on the field: appearance and stats from the selected hero and its equipment, hit points, dash and
// fever. HeroManager moves it.
#pragma once
#include "engine/core/Forward.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/StepTimer.h"
#include "game/tables/Forward.h"

namespace Brisel {
class HeroDeath;
class HeroDropItemCheckCollider;
class HeroEntrance;
class HeroManager;
class HeroWeaponManager;

class HeroController : public BaseCharacter {
public:
    void Init(HeroManager& heroManager);
    void SetHeroTable();
    void SetTotalAbility();  // recomputes all stats and restores full hit points
    void SetDropItemGetRange();
    void SetHpRegenerationTime();
    float GetMoveSpeed() const;  // world units per second
    void SetStatus(CharacterStatus status);
    // Call when a fight starts: ends the entrance, the death sequence and the timers of bonuses.
    void CancelSequences();
    // Activates a bonus of its equipment for some seconds. Does nothing if the bonus is already active.
    Engine::Task<> ActivateAbilityFor(SpecialAbility type, float value, float seconds);

    // ---- hit points
    using BaseCharacter::SetMaxHp;
    void SetDamageFromMonster(int add) override;
    void AddHp(int add, bool isCri = false, bool isCheckDie = true, bool isInstantDeath = false) override;
    void AddHpForAreaDamage(int add, bool isCri);  // cannot be dodged, does not fill the fever gauge
    void AddHpFromDropItem(int add) { AddHp(add); }
    void CommonAddHp(int add);
    void SetMaxHp() override;
    void SetMoveSpeed() override {}
    void CheckBodyColliderEnter(BaseCharacter& monster) override;
    void CheckBodyColliderStay(BaseCharacter& monster) override;
    void CheckDie() override;
    void OnHpChanged() override;
    void SetActiveBodyToBodyColliderActive();  // ends the protection after a hit
    void DisableContact();                     // also hides the health bar

    // ---- dash
    void StartDash(Engine::Vector3 direction);
    void EndDash();

    // ---- fever
    void InitFever();
    int GetStartNowFever() const;
    int GetNowFever() const { return _nowFever; }
    void AddFever(int add);
    void StartFever(bool isFromRevive = false);
    void ResetFeverTime(bool resetFeverValue = true);  // ends the fever and, by default, empties its gauge
    void SetFeverStatus(bool isFever);                 // only the appearance

    // ---- appearance
    void SetShowHeroMeshRenderer(Engine::SceneObject& parentObj, bool isShow, bool containWeapon = true);
    void SetShowWeaponMeshRenderer(bool isShow);
    void SetActiveGraveStoneAni(bool active);
    void SetTrailing(bool isTrailing);  // after-images of a dash

    void OnCreate() override;

    void Cheat_Fever();
    void Cheat_HeroDie();

    Engine::Ref<HeroWeaponManager> weaponManager;
    const MasterData::HeroTable* heroTable = nullptr;
    float hpRegenerationTime = 0;  // seconds between two heals
    StepTimer flowHpGenerationTime, flowFeverTime;
    bool isAppearShow = false;  // the entrance sequence is complete

    // ---- unused in Brisel
    void SetHeroDirectTrigger(const std::string& triggerName) { SetDirectTrigger(triggerName); }

private:
    class DashButtonController* DashButton() const;  // null without a joystick
    void ResetForRun();
    void SetNowFever(int fever);
    void BodyColliderHideAndShow();
    void CheckSpecialAbilityForDodge();
    void ShowDamage(int add, bool isCri);
    void ShowFever(bool isFever);
    bool IsImmortal() const;

    Engine::Ref<Engine::Particles> graveStoneAni;
    Engine::Ref<HeroDropItemCheckCollider> heroDropItemCheckCollider;
    Engine::Ref<Engine::AfterImage> afterImage;
    Engine::Ref<Engine::SceneObject> feverObj;  // effect that is visible during a fever
    Engine::Ref<HeroManager> _heroManager;
    Engine::Ref<HeroEntrance> _entrance;
    Engine::Ref<HeroDeath> _death;
    int _nowFever = 0, _maxFever = 0;
    bool _isEnableDamage = true;  // false for a moment after each hit

    BOOST_DESCRIBE_CLASS(HeroController, (BaseCharacter), (weaponManager), (),
                         (graveStoneAni, heroDropItemCheckCollider, afterImage, feverObj))
};
}  // namespace Brisel

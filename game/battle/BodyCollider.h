// The collider by which characters touch each other. The hero's collider detects monsters that enter it and,
// while armed, those that stay in it. A monster's collider detects the auras of other monsters. Weapons and
// bullets reach the character through its collider.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class BaseCharacter;

class BodyCollider : public Engine::Component {
public:
    enum class TriggerStatusType { Enter, Exit };

    void Init(BaseCharacter& character);
    void SetColliderTag(const std::string& tag);
    void SetActiveCollider(bool active);
    void SetTrigger(bool isTrigger);
    void SetActiveStayArmed(bool active) { _isStayArmed = active; }
    void AddMonsterSpecialEffect_MagicPower_TriggerCount(TriggerStatusType triggerType);

    void OnContactEnter(const Engine::Contact& contact) override;
    void OnContactStay(const Engine::Contact& contact) override;
    void OnContactExit(const Engine::Contact& contact) override;

    Engine::Ref<Engine::Collider> collider;
    Engine::Ref<BaseCharacter> baseCharacter;

private:
    void HandleMonsterContact(BaseCharacter& monster);
    void EnterAura(const Engine::Contact& contact);

    MasterData::CharacterType _characterType = MasterData::CharacterType::Hero;
    bool _isStayArmed = false;
    int _monsterSpecialEffect_MagicPower_EnterCount = 0;  // number of strengthening auras around it

    BOOST_DESCRIBE_CLASS(BodyCollider, (Engine::Component), (collider), (), ())
};
}  // namespace Brisel

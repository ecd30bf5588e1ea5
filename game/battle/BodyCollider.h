// The body by which a character touches others. The hero's notices monsters and, while armed, that they stay;
// a monster's notices the auras of others. Weapons and bullets find the character behind it.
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
    void MeetMonster(BaseCharacter& monster);
    void EnterAura(const Engine::Contact& contact);

    MasterData::CharacterType _characterType = MasterData::CharacterType::Hero;
    bool _isStayArmed = false;
    int _monsterSpecialEffect_MagicPower_EnterCount = 0;  // auras it stands in

    BOOST_DESCRIBE_CLASS(BodyCollider, (Engine::Component), (collider), (), ())
};
}  // namespace Brisel

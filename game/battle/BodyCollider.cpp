/*
 * Turns physics contacts into calls on the character that owns the collider; the character type
 * stored by Init decides which contacts count. A monster reacts to entering and leaving auras.
 * Other types react to a monster that enters, and an armed hero also to a character of another
 * type that stays in touch. Contacts that arrive before Init are ignored, because there is no
 * character to pass them to.
 */
#include "game/battle/BodyCollider.h"
#include "engine/physics/Contact.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/monsters/MonsterSpecialEffectAreaCollider.h"
#include "game/tables/stage/MonsterSpecialAbilityTable.h"

namespace Brisel {
using MasterData::CharacterType;
using MasterData::MonsterSpecialAbilityType;
ENGINE_COMPONENT(BodyCollider)

namespace {
// Returns the aura that was touched, or null if there is none or it belongs to the character itself.
MonsterSpecialEffectAreaCollider* FindAura(const Engine::Contact& contact, const BaseCharacter* self) {
    // An aura needs one of these tags as well as the component, so other objects drop out before
    // the component is looked up.
    if (contact.object.Tag() != "MagicHeal" && contact.object.Tag() != "MagicPower") return nullptr;
    auto* aura = contact.object.Get<MonsterSpecialEffectAreaCollider>();
    return aura && aura->GetBaseCharacter() != self ? aura : nullptr;
}
}  // namespace

void BodyCollider::Init(BaseCharacter& character) {
    baseCharacter = &character;
    _characterType = character.characterType;
    _isStayArmed = false;
    SetColliderTag(Engine::ToText(_characterType));
    SetActiveCollider(true);
    // A count left over from an earlier use would keep the exit handler from reaching zero, and
    // the effect would not end.
    _monsterSpecialEffect_MagicPower_EnterCount = 0;
}

void BodyCollider::SetColliderTag(const std::string& tag) { collider->Owner().SetTag(tag); }
void BodyCollider::SetActiveCollider(bool active) { collider->SetEnabled(active); }
void BodyCollider::SetTrigger(bool isTrigger) {
    if (collider) collider->SetTrigger(isTrigger);
}

void BodyCollider::AddMonsterSpecialEffect_MagicPower_TriggerCount(TriggerStatusType triggerType) {
    _monsterSpecialEffect_MagicPower_EnterCount += triggerType == TriggerStatusType::Enter ? 1 : -1;
}

void BodyCollider::OnContactEnter(const Engine::Contact& contact) {
    if (!baseCharacter) return;
    // Monsters stop here, so two monsters that touch each other do not reach the body check below.
    if (_characterType == CharacterType::Monster) return EnterAura(contact);
    const auto* other = contact.object.Get<BodyCollider>();
    if (other && other->baseCharacter && other->_characterType == CharacterType::Monster)
        HandleMonsterContact(*other->baseCharacter);
}

void BodyCollider::HandleMonsterContact(BaseCharacter& monster) {
    baseCharacter->CheckBodyColliderEnter(monster);
    // Read after the contact has been reported, so a CrashAndDie monster still makes its contact
    // count before it dies. Null means no special ability, and the monster lives on.
    const auto* ability = monster.MonsterSpecialAbilityTable();
    if (ability && ability->MonsterSpecialAbilityType == MonsterSpecialAbilityType::CrashAndDie)
        monster.SetDie();
}

void BodyCollider::EnterAura(const Engine::Contact& contact) {
    auto* aura = FindAura(contact, baseCharacter.Get());
    if (!aura) return;
    const auto type = aura->GetRow().MonsterSpecialAbilityType;
    baseCharacter->SetMagicOutline(true, type);
    // The outline is already on at this point: a healing aura whose buff is disabled still marks
    // the monster but activates no effect.
    if (type == MonsterSpecialAbilityType::MagicHeal && !aura->enableMagicHealBuff) return;
    if (type == MonsterSpecialAbilityType::MagicPower)
        AddMonsterSpecialEffect_MagicPower_TriggerCount(TriggerStatusType::Enter);
    baseCharacter->SetActiveMonsterSpecialEffect(type, true, aura->GetRow().Value2);  // percent
}

void BodyCollider::OnContactExit(const Engine::Contact& contact) {
    if (!baseCharacter || _characterType != CharacterType::Monster) return;
    const auto* aura = FindAura(contact, baseCharacter.Get());
    if (!aura) return;
    const auto type = aura->GetRow().MonsterSpecialAbilityType;
    baseCharacter->SetMagicOutline(false, type);
    if (type != MonsterSpecialAbilityType::MagicPower) return;
    AddMonsterSpecialEffect_MagicPower_TriggerCount(TriggerStatusType::Exit);
    // Auras can overlap, so the effect ends with the last one. Entering two gives a count of 2;
    // leaving the first gives 1 and keeps the effect, leaving the second gives 0 and ends it.
    if (_monsterSpecialEffect_MagicPower_EnterCount == 0)
        baseCharacter->SetActiveMonsterSpecialEffect(type, false, 0);
}

void BodyCollider::OnContactStay(const Engine::Contact& contact) {
    if (!_isStayArmed || _characterType != CharacterType::Hero || !baseCharacter) return;
    const auto* other = contact.object.Get<BodyCollider>();
    if (!other || other->_characterType == _characterType || !other->baseCharacter) return;
    // Disarmed before the call, so that a handler which arms the collider again is not overruled
    // afterwards. One arming gives one report, even if several monsters stay in touch.
    _isStayArmed = false;
    baseCharacter->CheckBodyColliderStay(*other->baseCharacter);
}
}  // namespace Brisel

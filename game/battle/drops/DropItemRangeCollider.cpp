/*
 * Passes the contacts of a drop item on to its BaseDropItem, which does the moving and the paying.
 */
#include "game/battle/drops/DropItemRangeCollider.h"
#include "engine/physics/Contact.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/drops/BaseDropItem.h"
#include "game/battle/hero/HeroDropItemCheckCollider.h"

namespace Brisel {
ENGINE_COMPONENT(DropItemRangeCollider)

void DropItemRangeCollider::Init(BaseDropItem& baseDropItem) {
    _baseDropItem = &baseDropItem;
    // Starts switched off; OnComplete_ShowAni switches it on.
    SetActive(false);
}

void DropItemRangeCollider::OnContactEnter(const Engine::Contact& contact) {
    if (!_baseDropItem) return;
    if (contact.object.Get<HeroDropItemCheckCollider>()) _baseDropItem->StartMove();
    // Monsters have a BodyCollider too, so the character behind it must be the hero.
    const auto* body = contact.object.Get<BodyCollider>();
    if (body && body->baseCharacter && body->baseCharacter->IsHero()) _baseDropItem->OnComplete_Move();
}
}  // namespace Brisel

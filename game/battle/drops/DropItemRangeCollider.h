// The collider of a drop item, active after it has popped up. The item flies to the hero when the
// collider touches HeroDropItemCheckCollider, and is collected when it touches the hero's body.
#pragma once
#include "engine/core/Component.h"

namespace Brisel {
class BaseDropItem;

class DropItemRangeCollider : public Engine::Component {
public:
    void Init(BaseDropItem& baseDropItem);
    void OnContactEnter(const Engine::Contact& contact) override;

private:
    Engine::Ref<BaseDropItem> _baseDropItem;

    BOOST_DESCRIBE_CLASS(DropItemRangeCollider, (Engine::Component), (), (), ())
};
}  // namespace Brisel

// The collider by which a drop item is collected, active after it has popped up.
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

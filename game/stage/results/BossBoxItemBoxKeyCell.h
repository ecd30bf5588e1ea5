// Keys of one kind out of a boss's box.
#pragma once
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"
#include "game/tables/Enums.h"

namespace Brisel {
class BossBoxItemBoxKeyCell : public Engine::Component {
public:
    void SetData(MasterData::CurrencyType type, int amount);  // not shown without any

private:
    Engine::Ref<Engine::Text> textName, textAmount;
    Engine::Ref<Engine::Image> imageBoxKey;

    BOOST_DESCRIBE_CLASS(BossBoxItemBoxKeyCell, (Engine::Component), (), (),
                         (textName, imageBoxKey, textAmount))
};
}  // namespace Brisel

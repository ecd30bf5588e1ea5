// Box keys of one kind from a boss box.
#pragma once
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"
#include "game/tables/Enums.h"

namespace Brisel {
class BossBoxItemBoxKeyCell : public Engine::Component {
public:
    void SetData(MasterData::CurrencyType type, int amount);  // hidden if amount is 0

private:
    Engine::Ref<Engine::Text> textName, textAmount;
    Engine::Ref<Engine::Image> imageBoxKey;

    BOOST_DESCRIBE_CLASS(BossBoxItemBoxKeyCell, (Engine::Component), (), (),
                         (textName, imageBoxKey, textAmount))
};
}  // namespace Brisel

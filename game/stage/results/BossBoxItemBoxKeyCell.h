// Keys of one kind out of a boss's box.
#pragma once
#include "engine/core/SceneObject.h"
#include "game/tables/Enums.h"

namespace Engine {
class Image;
class Text;
}  // namespace Engine

namespace Brisel {
class BossBoxItemBoxKeyCell : public Engine::Component {
public:
    void SetData(MasterData::CurrencyType type, int amount);  // not shown without any
    void SetActive(bool active) { Owner().SetActive(active); }

private:
    Engine::Ref<Engine::Text> textName, textAmount;
    Engine::Ref<Engine::Image> imageBoxKey;

    BOOST_DESCRIBE_CLASS(BossBoxItemBoxKeyCell, (Engine::Component), (), (),
                         (textName, imageBoxKey, textAmount))
};
}  // namespace Brisel

// A picture of a currency with an amount of it, as rewards are shown.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class CurrencyItemInfo : public Engine::Component {
public:
    void SetData(MasterData::CurrencyType currencyType, int amount);

private:
    Engine::Ref<Engine::Image> imageIcon;
    Engine::Ref<Engine::Text> textAmount;

    BOOST_DESCRIBE_CLASS(CurrencyItemInfo, (Engine::Component), (), (), (imageIcon, textAmount))
};
}  // namespace Brisel

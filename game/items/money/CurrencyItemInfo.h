// Shows a reward: the icon of a currency and an amount.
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

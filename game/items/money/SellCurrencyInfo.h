// A sell button that shows the price.
#pragma once
#include "engine/core/Forward.h"
#include "packages/navigation/views/SubViewController.h"

namespace Brisel {
class SellCurrencyInfo : public VelmorGames::Navigation::SubViewController {
public:
    // Replaces the whole caption, so it can be called again whenever the price changes.
    void SetSellCost(int cost);

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

    Engine::Ref<Engine::Button> btnSell;

private:
    // Holds the whole caption, the word as well as the price, not just the number.
    Engine::Ref<Engine::Text> textPointValue;
    Engine::Ref<Engine::Image> imageIcon;

    BOOST_DESCRIBE_CLASS(SellCurrencyInfo, (SubViewController), (btnSell), (), (textPointValue, imageIcon))
};
}  // namespace Brisel

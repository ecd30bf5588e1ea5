// A price: white if the player can pay it, otherwise red. It is updated while its screen is open.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"
#include "packages/navigation/views/SubViewController.h"

namespace Brisel {
class CostCurrencyInfo : public VelmorGames::Navigation::SubViewController {
public:
    void SetCurrencyType(MasterData::CurrencyType type) { currencyType = type; }
    void SetSprite();
    void SetCost(int newCost, bool isUpdateColor = true);
    void SetCostFree();
    void SetTextCostColor(Engine::Color color);
    void UpdateColor();
    int Cost() const { return cost; }

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

    Engine::Ref<Engine::Button> btnBuy;  // null if the price has no button

private:
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    MasterData::CurrencyType currencyType = MasterData::CurrencyType::Gpoint;
    Engine::Ref<Engine::Text> textPointValue;
    Engine::Ref<Engine::Image> imageIcon;
    int cost = 0;

    BOOST_DESCRIBE_CLASS(CostCurrencyInfo, (SubViewController), (btnBuy), (),
                         (currencyType, textPointValue, imageIcon))
};
}  // namespace Brisel

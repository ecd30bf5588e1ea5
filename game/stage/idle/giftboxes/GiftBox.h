// Gift box with one currency, for a rewarded ad. It also appears when none is left today: then its number is
// red, and a tap explains why.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class GiftBox : public Engine::Component {
public:
    void SetActive(bool active);
    void SetAmountInfo();
    void CheckActiveGiftBox();
    void OnClick_Ad();

    void OnCreate() override;

private:
    static void OnSuccess_Ad(MasterData::CurrencyType type);

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    MasterData::CurrencyType currencyType = MasterData::CurrencyType::Coin;
    Engine::Ref<Engine::Image> imageIcon;
    Engine::Ref<Engine::Text> textRemainAmount, textMaxAmount;
    int _remainAmount = 0;

    BOOST_DESCRIBE_CLASS(GiftBox, (Engine::Component), (OnClick_Ad), (),
                         (currencyType, imageIcon, textRemainAmount, textMaxAmount))
};
}  // namespace Brisel

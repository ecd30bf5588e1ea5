// Button that opens a box, with its price: coins, box keys, or a rewarded ad. For ads it shows how many are
// left today and when the next one is available.
#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Math.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/StepTimer.h"
#include "game/menus/shop/ShopCellData.h"
#include "game/player/Forward.h"

namespace Brisel {
class NotiController;

class ShopBoxOpenButton : public Engine::Component {
public:
    void Init(const ShopCellData& data, const MasterData::Shop& box, std::size_t index);
    void UpdateInfo();
    void OnClick_Purchase();

    void OnStep() override;

private:
    int BoxAmount() const;
    int CostCoin() const;
    bool IsEnoughCoin() const;
    bool IsEnoughBoxKey() const;
    void CheckBoxKeyInfo();
    void OnClick_Coin();

    std::string AdKey() const;
    int RemainAd() const;
    std::int64_t AdCoolDownEnd() const;  // 0: none
    Engine::TimeSpan RemainAdCoolDown() const;
    void CheckAdCoolDown();
    void SetAdInfo();
    void OnClick_Ad();
    std::function<void()> OnSuccess_Ad();  // returns the callback for a finished ad

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    Engine::Ref<Engine::SceneObject> adObj, coinObj, boxKeyObj, outOfReachObj;
    Engine::Ref<Engine::Text> textAdRemainAmount, textAdRemainTime, textOpenAmountInfo, textCostValue,
        textBoxKeyAmountInfo;
    Engine::Ref<Engine::Image> imageBoxKey;
    Engine::Ref<NotiController> notiController;
    Engine::Color enableColor, disableColor;  // of the price, affordable or not

    ShopCellData _data;
    const MasterData::Shop* _shopData = nullptr;
    std::size_t _buttonIndex = 0;
    MasterData::ShopBoxButtonType _buttonType = MasterData::ShopBoxButtonType::None;
    StepTimer _flowTime;

    BOOST_DESCRIBE_CLASS(ShopBoxOpenButton, (Engine::Component), (OnClick_Purchase), (),
                         (adObj, coinObj, boxKeyObj, outOfReachObj, textAdRemainAmount, textAdRemainTime,
                          textOpenAmountInfo, textCostValue, textBoxKeyAmountInfo, imageBoxKey,
                          notiController, enableColor, disableColor))
};
}  // namespace Brisel

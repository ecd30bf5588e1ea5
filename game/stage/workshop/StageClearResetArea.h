// Another row of offers: for a video, once a floor, for cogs or for coins. Each one that is paid for makes the next
// dearer. The buttons rest until the new row has appeared, and the pressed one a little longer, so that nobody pays for
// one that he never saw.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class CostCurrencyInfo;
class StageClearRewardPopupController;

class StageClearResetArea : public Engine::Component {
public:
    void Init(StageClearRewardPopupController& popup, ViewModel::PlayerViewModel& player);
    void OnClick_ResetItem();
    void OnClick_ResetCoin();
    void OnClick_ResetAd();

private:
    void SetResetAdInfo();
    void ResetCostInfo(MasterData::CurrencyType type);
    void CheckResetCurrency(MasterData::CurrencyType type);
    static void OnSuccess_Ad(int floor);  // for which he has asked

    Engine::Ref<Engine::Button> btnResetAd;
    Engine::Ref<Engine::Text> textRemainResetAd;
    Engine::Ref<CostCurrencyInfo> resetItemCostCurrencyInfo, resetCoinCostCurrencyInfo;
    Engine::Ref<StageClearRewardPopupController> stageClearRewardPopup;
    ViewModel::PlayerViewModel* playerViewModel = nullptr;

    BOOST_DESCRIBE_CLASS(StageClearResetArea, (Engine::Component),
                         (OnClick_ResetItem, OnClick_ResetCoin, OnClick_ResetAd), (),
                         (btnResetAd, textRemainResetAd, resetItemCostCurrencyInfo,
                          resetCoinCostCurrencyInfo))
};
}  // namespace Brisel

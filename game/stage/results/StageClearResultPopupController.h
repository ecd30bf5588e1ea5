// Results of a floor: defeated monsters, collected cogs and the harvest bonus. A rewarded ad doubles the
// total. Parameter: "game_page".
#pragma once
#include <memory>
#include "engine/core/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GamePageController;

class StageClearResultPopupController : public VelmorGames::Navigation::PopupController {
public:
    void SetTotalGPoint(int value, bool isAni);
    void SetActiveClearStampAni(bool active);
    Engine::Task<> SetActiveClearStamp();  // after half a second
    void OnComplete_ClearStampAni();       // called by its animation when the stamp hits the paper
    void OnClick_Ok();
    void OnClick_Ad();

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnBackKey() override;

private:
    void OnSuccess_Ad();

    Engine::Ref<Engine::TweenAnimation> clearStampAni;
    Engine::Ref<Engine::Text> textNormalMonsterKillAmount, textBossMonsterKillAmount, textGPointTotalAmount,
        textGPointGetAmount, textHarvestingValue;
    Engine::Ref<Engine::Button> btnAd;
    Engine::Ref<GamePageController> _gamePageController;
    int _totalGPoint = 0;
    std::shared_ptr<bool> _isDoubled = std::make_shared<bool>(false);  // shared with the callback of the ad

    BOOST_DESCRIBE_CLASS(StageClearResultPopupController, (PopupController),
                         (OnComplete_ClearStampAni, OnClick_Ok, OnClick_Ad), (),
                         (clearStampAni, textNormalMonsterKillAmount, textBossMonsterKillAmount,
                          textGPointTotalAmount, textGPointGetAmount, textHarvestingValue, btnAd))
};
}  // namespace Brisel

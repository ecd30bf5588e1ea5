// Shows the offline reward, which has been paid already. A rewarded ad doubles it. Parameters: game_page;
// off_line_time in whole minutes; gold.
#pragma once
#include <memory>
#include "engine/animation/Tween.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/player/GameEvents.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GamePageController;

class OffLineRewardPopupController : public VelmorGames::Navigation::PopupController {
public:
    void AddReward(const OfflineReward& reward);  // if the player leaves and returns while this is open
    void OnClick_Ad();

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;

private:
    static void ShowRewardToast(int gold);
    void OnSuccess_Ad();
    void SetTotalGold(int value, bool isAni);

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::Text> textTime, textRewardAmount;
    Engine::Ref<Engine::Button> btnAd;
    Engine::Ref<GamePageController> _gamePageController;
    // Not doubled yet. Shared with the ad, which may end after this popup was closed.
    const std::shared_ptr<OfflineReward> _reward = std::make_shared<OfflineReward>();
    Engine::Tweening _counting;   // of textRewardAmount
    bool _hasPausedTime = false;  // on a floor, the fight pauses while this is open

    BOOST_DESCRIBE_CLASS(OffLineRewardPopupController, (PopupController), (OnClick_Ad), (),
                         (textTime, textRewardAmount, btnAd))
};
}  // namespace Brisel

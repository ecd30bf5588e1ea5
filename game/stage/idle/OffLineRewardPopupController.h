// Shows the offline reward, which has been paid already; a video brings
// the same again. Its parameters: game_page, and off_line_time in whole minutes.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GamePageController;

class OffLineRewardPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnClick_Ad();

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;

private:
    static void TellReward(int gold);
    void OnSuccess_Ad();
    void SetTotalGold(int value, bool isAni);

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::Text> textTime, textRewardAmount;
    Engine::Ref<Engine::Button> btnAd;
    Engine::Ref<GamePageController> _gamePageController;
    int _rewardAmount = 0;        // gold, of one payment
    bool _hasPausedTime = false;  // in a floor, where the fight waits for him

    std::shared_ptr<bool> _isDoubled = std::make_shared<bool>(false);  // shared with the video's answer

    BOOST_DESCRIBE_CLASS(OffLineRewardPopupController, (PopupController), (OnClick_Ad), (),
                         (textTime, textRewardAmount, btnAd))
};
}  // namespace Brisel

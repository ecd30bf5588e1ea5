// Shows the offline reward, which has been paid already. A rewarded ad doubles it. Parameters: game_page;
// off_line_time in whole minutes; offer (optional): rewards that no ad has doubled yet, from the popup that
// this one replaces.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GamePageController;

class OffLineRewardPopupController : public VelmorGames::Navigation::PopupController {
public:
    // Rewards that no ad has doubled yet. Shared with the ad's callback, and with the next popup if the
    // player leaves the game while this one is open.
    struct Offer {
        int minutes = 0, gold = 0;
    };
    const std::shared_ptr<Offer>& GetOffer() const { return _offer; }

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
    int _rewardAmount = 0;        // gold, before an ad doubles it
    bool _hasPausedTime = false;  // on a floor, the fight pauses while this is open
    std::shared_ptr<Offer> _offer;

    BOOST_DESCRIBE_CLASS(OffLineRewardPopupController, (PopupController), (OnClick_Ad), (),
                         (textTime, textRewardAmount, btnAd))
};
}  // namespace Brisel

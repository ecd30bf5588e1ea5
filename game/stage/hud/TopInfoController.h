// Bar with the player's currencies. Which ones it shows depends on the game mode.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class CurrencyInfo;
class GamePageController;
class ProfileInfo;

class TopInfoController : public Engine::Component {
public:
    void Init(GamePageController& page);
    void SetActive(bool active);  // visibility only: a hidden bar still takes touches
    void SetGameMode(MasterData::GameMode gameMode);
    void SetOfflineRewardMode(bool isOfflineReward);  // true: also shows gold, while the reward is added
    void SetCurrencyAmount(MasterData::CurrencyType currencyType, int amount);  // without animation
    void RefreshInfo();  // call after a change of language

private:
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<ProfileInfo> profileInfo;
    Engine::Ref<CurrencyInfo> coinInfo, goldInfo, gPointInfo;
    Engine::Ref<GamePageController> _gamePageController;

    BOOST_DESCRIBE_CLASS(TopInfoController, (Engine::Component), (), (),
                         (canvasGroup, profileInfo, coinInfo, goldInfo, gPointInfo))
};
}  // namespace Brisel

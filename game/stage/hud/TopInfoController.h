// The bar with the player's money. Which currencies it shows depends on the mode of play.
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
    void SetActive(bool active);  // to be seen; hidden, it still takes touches
    void SetGameMode(MasterData::GameMode gameMode);
    void SetOfflineRewardMode(bool isOfflineReward);  // gold is seen, too, while it is being counted in
    void SetCurrencyAmount(MasterData::CurrencyType currencyType, int amount);  // at once

private:
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<ProfileInfo> profileInfo;
    Engine::Ref<CurrencyInfo> coinInfo, goldInfo, gPointInfo;
    Engine::Ref<GamePageController> _gamePageController;

    BOOST_DESCRIBE_CLASS(TopInfoController, (Engine::Component), (), (),
                         (canvasGroup, profileInfo, coinInfo, goldInfo, gPointInfo))
};
}  // namespace Brisel

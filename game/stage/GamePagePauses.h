// How the game page rests and goes on: the pause button, the back key, the application in the background, the
// time the player was away, and a lost network. A part of the page, on the same object.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/player/Forward.h"

namespace Brisel {
class GamePageController;

class GamePagePauses : public Engine::Component {
public:
    Engine::Task<> PopupPause();  // never two at once
    void BackKey();
    void RestartGame();                                // from the title
    Engine::Task<> CheckOffLineReward(int testValue);  // minutes in place of the measured ones, if above 0
    Engine::Task<> CheckNetworkAsync();                // over when there is a network
    Engine::Task<> CheckNetworkForResult();            // then the results

    void OnCreate() override;
    void OnPause(bool paused) override;
    void OnQuit() override;

private:
    void OnPaused();
    void OnResumed();
    Engine::Task<> AskToRestart();
    Engine::Task<bool> WaitForNetwork();

    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    Engine::Ref<GamePageController> _page;
    bool _isAskingToRestart = false;

    BOOST_DESCRIBE_CLASS(GamePagePauses, (Engine::Component), (PopupPause), (), ())
};
}  // namespace Brisel

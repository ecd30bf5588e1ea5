// Pauses and resumes the game page: pause button, back key, application in the background, offline reward and
// lost network. Sits on the same object as the page.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/player/Forward.h"

namespace Brisel {
class GamePageController;

class GamePagePauses : public Engine::Component {
public:
    Engine::Task<> PopupPause();  // at most one is open
    void BackKey();
    void RestartGame();                                    // soft restart, back to the title
    Engine::Task<> CheckOffLineReward(int testValue = 0);  // if above 0, replaces the measured minutes
    Engine::Task<> CheckNetworkAsync();                    // completes when there is a network
    Engine::Task<> CheckNetworkForResult();                // then opens the results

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

// For developers: what the battle counts, and two switches that help to look at it in peace.
#pragma once
#include "engine/core/Forward.h"
#include "game/battle/BattlePage.h"

namespace Brisel {
class GamePageController;

class CheatController : public Engine::Component {
public:
    void Init(GamePageController& page);
    void Cheat_SetInit();  // a new run
    void SetCounter(BattlePage::Counter counter, int count);
    void OnClick_ChangeHeroNoDie(bool isFirst);  // first: off
    void OnClick_Fever();

private:
    std::vector<Engine::Ref<Engine::Text>> textCounters;  // by BattlePage::Counter
    Engine::Ref<Engine::Text> textHeroNoDie;
    Engine::Ref<GamePageController> _gamePageController;

    BOOST_DESCRIBE_CLASS(CheatController, (Engine::Component), (OnClick_ChangeHeroNoDie, OnClick_Fever), (),
                         (textCounters, textHeroNoDie))
};
}  // namespace Brisel

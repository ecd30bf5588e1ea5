// Developer panel: shows counters of the battle; buttons make the hero immortal or start a fever.
#pragma once
#include "engine/core/Forward.h"
#include "game/battle/BattlePage.h"

namespace Brisel {
class GamePageController;

class CheatController : public Engine::Component {
public:
    void Init(GamePageController& page);
    void Cheat_SetInit();  // resets the counters
    void SetCounter(BattlePage::Counter counter, int count);
    void OnClick_ChangeHeroNoDie(bool isFirst);  // isFirst: switches it off
    void OnClick_Fever();

private:
    std::vector<Engine::Ref<Engine::Text>> textCounters;  // by BattlePage::Counter
    Engine::Ref<Engine::Text> textHeroNoDie;
    Engine::Ref<GamePageController> _gamePageController;

    BOOST_DESCRIBE_CLASS(CheatController, (Engine::Component), (OnClick_ChangeHeroNoDie, OnClick_Fever), (),
                         (textCounters, textHeroNoDie))
};
}  // namespace Brisel

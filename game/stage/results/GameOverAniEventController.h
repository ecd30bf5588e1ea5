// Forwards animation events to the game-over popup.
#pragma once
#include "engine/core/Component.h"

namespace Brisel {
class GameOverAniPopupController;

class GameOverAniEventController : public Engine::Component {
public:
    void Init(GameOverAniPopupController& popup) { _gameOverAniPopupController = &popup; }
    void OnEvent_Stamp();
    void OnEvent_Ani();
    void Speak();  // another name of the same event

private:
    Engine::Ref<GameOverAniPopupController> _gameOverAniPopupController;

    BOOST_DESCRIBE_CLASS(GameOverAniEventController, (Engine::Component), (OnEvent_Stamp, OnEvent_Ani, Speak),
                         (), ())
};
}  // namespace Brisel

// The player's hero, wherever a screen shows him: the figure beside it gets his head, a picture becomes his
// face. Before the first choice both stay as drawn.
#pragma once
#include "engine/core/Component.h"

namespace Brisel {
class ChosenHero : public Engine::Component {
public:
    void OnEnable() override;

private:
    BOOST_DESCRIBE_CLASS(ChosenHero, (Engine::Component), (), (), ())
};
}  // namespace Brisel

// Shows the player's hero: sets the skin of a Figure and the portrait of an Image on the same object. Before
// the first choice, both stay as in the template.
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

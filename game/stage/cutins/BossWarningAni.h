// A boss's announcement without a text, for a scene that wants one of its own: its buttons and animations
// start it. For games to come: in Brisel no template has one.
#pragma once
#include "game/battle/AnimatedObject.h"

namespace Brisel {
class BossWarningAni : public AnimatedObject {
public:
    void Init() { SetActive(false); }
    void PlayAni();

private:
    BOOST_DESCRIBE_CLASS(BossWarningAni, (AnimatedObject), (Init, PlayAni), (), ())
};
}  // namespace Brisel

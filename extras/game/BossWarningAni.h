// Announces a boss without a text. Started by buttons and animations of the scene.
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

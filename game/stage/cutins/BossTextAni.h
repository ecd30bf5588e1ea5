// Banner that announces a boss, and later its defeat. The text appears on the animation event "TextOn".
#pragma once
#include "engine/core/Forward.h"
#include "game/battle/AnimatedObject.h"

namespace Brisel {
class BossTextAniEventController;

class BossTextAni : public AnimatedObject {
public:
    void Init();
    void PlayAni(bool isAppear);  // false: a boss was defeated
    void StartTextAni();
    void SetHide() { SetActive(false); }

private:
    float showDuration = 2.5f;                    // seconds
    Engine::Ref<Engine::TweenAnimation> infoAni;  // on the text
    Engine::Ref<Engine::Text> textInfo;
    Engine::Ref<BossTextAniEventController> bossTextAniEventController;

    BOOST_DESCRIBE_CLASS(BossTextAni, (AnimatedObject), (), (),
                         (showDuration, infoAni, textInfo, bossTextAniEventController))
};
}  // namespace Brisel

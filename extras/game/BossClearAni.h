// Announces the defeat of a boss, with a text from the template. Started by buttons and animations of the
// scene.
#pragma once
#include "engine/core/Forward.h"
#include "game/battle/AnimatedObject.h"

namespace Brisel {
class BossClearAni : public AnimatedObject {
public:
    void Init();  // hides it and its text
    void PlayAni();
    void StartTextAni();

private:
    Engine::Ref<Engine::SceneObject> textObj;
    Engine::Ref<Engine::TweenAnimation> textAni;

    BOOST_DESCRIBE_CLASS(BossClearAni, (AnimatedObject), (Init, PlayAni), (), (textObj, textAni))
};
}  // namespace Brisel

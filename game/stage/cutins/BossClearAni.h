// A boss's defeat with a text of the scene's own; started by its buttons and animations.
// For games to come: in Brisel no template has one.
#pragma once
#include "engine/core/Forward.h"
#include "game/battle/AnimatedObject.h"

namespace Brisel {
class BossClearAni : public AnimatedObject {
public:
    void Init();  // hidden, with its text
    void PlayAni();
    void StartTextAni();

private:
    Engine::Ref<Engine::SceneObject> textObj;
    Engine::Ref<Engine::TweenAnimation> textAni;

    BOOST_DESCRIBE_CLASS(BossClearAni, (AnimatedObject), (Init, PlayAni), (), (textObj, textAni))
};
}  // namespace Brisel

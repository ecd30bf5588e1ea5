// Counts the boxes that bosses have left and the hero has caught.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
class ManualModeBossBoxInfo : public Engine::Component {
public:
    void Init();
    void SetActive(bool active);
    void SetActiveMoveBox(bool active);
    void SetMoveBoxPosition(Engine::Vector3 position);  // a box on its way to the counter
    void PlayAniGet();                                  // one more

private:
    Engine::Ref<Engine::TweenAnimation> ani;  // on the counter itself
    Engine::Ref<Engine::Text> textBoxAmount;
    Engine::Ref<Engine::SceneObject> moveBoxTransform;

    BOOST_DESCRIBE_CLASS(ManualModeBossBoxInfo, (Engine::Component), (), (),
                         (ani, textBoxAmount, moveBoxTransform))
};
}  // namespace Brisel

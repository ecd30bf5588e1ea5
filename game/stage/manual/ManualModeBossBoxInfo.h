// Shows how many boss boxes the hero has picked up on this floor.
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
    void PlayAniGet();  // call after each box
    // unused in Brisel: shows a box that flies to the counter
    void SetMoveBoxPosition(Engine::Vector3 position);

private:
    Engine::Ref<Engine::TweenAnimation> ani;  // of the counter
    Engine::Ref<Engine::Text> textBoxAmount;
    Engine::Ref<Engine::SceneObject> moveBoxTransform;

    BOOST_DESCRIBE_CLASS(ManualModeBossBoxInfo, (Engine::Component), (), (),
                         (ani, textBoxAmount, moveBoxTransform))
};
}  // namespace Brisel

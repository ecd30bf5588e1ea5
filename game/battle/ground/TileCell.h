// One plate of a ground that is put together from figures: it wears the skin of its floor, may have a cracked
// edge, and moves with the stage.
#pragma once
#include "engine/core/Component.h"

namespace Engine {
class Animator;
class Figure;
}  // namespace Engine

namespace Brisel {
class TileCell : public Engine::Component {
public:
    void SetSkin(const std::string& skinName);
    void SetBreakTile();  // one in five gets a crack, each another one
    void SetPlayAni(const std::string& aniName) { SetDirectTrigger(aniName); }
    void SetDirectTrigger(const std::string& triggerName);
    void InitPlayAni() {}

    void OnCreate() override;

private:
    Engine::Ref<Engine::SceneObject> skeletonTransform;
    Engine::Ref<Engine::Figure> _skeleton;
    Engine::Ref<Engine::Animator> _animator;

    BOOST_DESCRIBE_CLASS(TileCell, (Engine::Component), (), (), (skeletonTransform))
};
}  // namespace Brisel

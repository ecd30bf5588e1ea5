// A large button that starts the fever. It comes only when it is called, and goes when it is pressed.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"

namespace Engine {
class Animator;
}  // namespace Engine

namespace Brisel {
class InGameManager;

class FeverButtonInfo : public Engine::Component {
public:
    void Init() { SetActive(false); }
    void PlayAni();
    void SetPlayAni(const std::string& aniName);
    void OnClick_Fever();
    void SetActive(bool active);

    void OnCreate() override;

private:
    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<Engine::SceneObject> skeletonTransform;
    Engine::Ref<Engine::Animator> _animator;

    BOOST_DESCRIBE_CLASS(FeverButtonInfo, (Engine::Component), (PlayAni, OnClick_Fever), (),
                         (skeletonTransform))
};
}  // namespace Brisel

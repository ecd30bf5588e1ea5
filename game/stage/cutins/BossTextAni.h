// The banner that announces a boss, and later that he is beaten. Its figure says when the text may come, by
// the event "TextOn".
#pragma once
#include "engine/core/Component.h"

namespace Engine {
class Animator;
class Text;
class TweenAnimation;
}  // namespace Engine

namespace Brisel {
class BossTextAniEventController;

class BossTextAni : public Engine::Component {
public:
    void Init();
    void PlayAni(bool isAppear);
    void StartTextAni();
    void SetHide() { SetActive(false); }
    void SetPlayAni(const std::string& aniName);
    void SetActive(bool active);

    void OnCreate() override;

private:
    float showDuration = 2.5f;  // seconds
    Engine::Ref<Engine::SceneObject> skeletonTransform;
    Engine::Ref<Engine::TweenAnimation> infoAni;  // on the text
    Engine::Ref<Engine::Text> textInfo;
    Engine::Ref<BossTextAniEventController> bossTextAniEventController;
    Engine::Ref<Engine::Animator> _animator;

    BOOST_DESCRIBE_CLASS(BossTextAni, (Engine::Component), (), (),
                         (showDuration, skeletonTransform, infoAni, textInfo, bossTextAniEventController))
};
}  // namespace Brisel

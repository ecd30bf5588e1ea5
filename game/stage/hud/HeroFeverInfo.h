// Gauge for the hero's fever. It fills during the fight, shines when full, and runs down during a fever.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"

namespace Brisel {
class InGameManager;

class HeroFeverInfo : public Engine::Component {
public:
    void InitFever(int maxFever, int fever);
    void SetFever(float nowFever);
    void SetStatusFull();
    void ChangeStatus(bool isFever);
    void SetFeverTime(float pastTime);  // seconds since the fever started

    void OnCreate() override;

private:
    enum Look { NORMAL, FULL, FEVER };
    Engine::Inject<InGameManager> _inGameManager;
    std::vector<Engine::Ref<Engine::SceneObject>> feverTypeObjs;  // by Look
    Engine::Ref<Engine::Slider> feverBar, feverTimeBar;
    Engine::Ref<Engine::TweenAnimation> aniFeverOn;
    float _nowFever = 0, _maxFever = 0;

    BOOST_DESCRIBE_CLASS(HeroFeverInfo, (Engine::Component), (), (),
                         (feverTypeObjs, feverBar, aniFeverOn, feverTimeBar))
};
}  // namespace Brisel

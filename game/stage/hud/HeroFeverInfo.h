// How far the hero is wound up. When his spring is full the gauge shines, and during a fever it runs down
// instead.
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
    void SetFeverTime(float pastTime);  // seconds of this fever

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

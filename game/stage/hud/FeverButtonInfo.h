// Large button that starts the fever. It is hidden until PlayAni, and again after a click.
#pragma once
#include "engine/core/Container.h"
#include "game/battle/AnimatedObject.h"

namespace Brisel {
class InGameManager;

class FeverButtonInfo : public AnimatedObject {
public:
    void Init() { SetActive(false); }
    void PlayAni();
    void OnClick_Fever();

private:
    Engine::Inject<InGameManager> _inGameManager;

    BOOST_DESCRIBE_CLASS(FeverButtonInfo, (AnimatedObject), (PlayAni, OnClick_Fever), (), ())
};
}  // namespace Brisel

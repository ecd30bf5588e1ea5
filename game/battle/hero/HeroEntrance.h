// The entrance sequence of the hero. Until it is complete, no monsters appear and the hero does not move.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"

namespace Brisel {
class HeroController;
class InGameManager;

class HeroEntrance : public Engine::Component {
public:
    Engine::Task<> Appear();

    void OnCreate() override;

private:
    Engine::Task<> PlayEntranceEffect();

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<HeroController> _hero;

    BOOST_DESCRIBE_CLASS(HeroEntrance, (Engine::Component), (), (), ())
};
}  // namespace Brisel

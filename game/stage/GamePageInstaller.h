// Registers the page's pause button for injection as "Pause".
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"

namespace Brisel::Page {
class GamePageInstaller : public Engine::Component, public Engine::Installer {
public:
    void Install(Engine::Container& container) override;

private:
    Engine::Ref<Engine::Button> pauseButton;

    BOOST_DESCRIBE_CLASS(GamePageInstaller, (Engine::Component), (), (), (pauseButton))
};
}  // namespace Brisel::Page

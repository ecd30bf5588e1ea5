// Shows some parts of a screen only on the top floor of the tower, and others only on lower floors. With
// lasts="true", having cleared the top floor once is enough.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/SceneObject.h"
#include "game/player/Forward.h"

namespace Brisel {
class TopFloor : public Engine::Component {
public:
    void OnEnable() override;

private:
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    std::vector<Engine::Ref<Engine::SceneObject>> shows, hides;
    bool lasts = false;

    BOOST_DESCRIBE_CLASS(TopFloor, (Engine::Component), (), (), (shows, hides, lasts))
};
}  // namespace Brisel

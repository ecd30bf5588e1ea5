// Parts of a screen that are for the top floor of the tower alone, and parts for all others. With lasts="true" it is
// enough to have won the top floor once.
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

// Shows parts of a screen only on the top floor of the tower, and hides others there. With isPermanent, also
// on all floors once the top floor has been cleared.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/SceneObject.h"
#include "game/player/Forward.h"

namespace Brisel {
class VisibleOnTopFloor : public Engine::Component {
public:
    void OnEnable() override;

private:
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    std::vector<Engine::Ref<Engine::SceneObject>> visible, hidden;
    bool isPermanent = false;

    BOOST_DESCRIBE_CLASS(VisibleOnTopFloor, (Engine::Component), (), (), (visible, hidden, isPermanent))
};
}  // namespace Brisel

// Frame of idle play in the colour of the floor: strips at the edges, and wheels that turn behind them.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class AutoModeBgController : public Engine::Component {
public:
    void Init();
    void SetMode(MasterData::GameMode gameMode);
    void SetColor(Engine::Color color);
    void SetShowSkeletonBg(bool isShow);  // unused in Brisel

private:
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    std::vector<Engine::Ref<Engine::Image>> imageIdleModeBgs;
    std::vector<Engine::Ref<Engine::SceneObject>> skeletonGearTransforms;
    std::vector<Engine::Ref<Engine::Renderer>> _renderers;  // of the wheels

    BOOST_DESCRIBE_CLASS(AutoModeBgController, (Engine::Component), (), (),
                         (imageIdleModeBgs, skeletonGearTransforms))
};
}  // namespace Brisel

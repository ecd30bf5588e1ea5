// The gift boxes of idle play. While visible, checks every few seconds which of them are due.
#pragma once
#include <vector>
#include "engine/core/Container.h"
#include "game/battle/StepTimer.h"
#include "game/player/Forward.h"

namespace Brisel {
class GiftBox;

class GiftBoxController : public Engine::Component {
public:
    void SetActive(bool active);

    void OnStep() override;

private:
    void CheckAll();

    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    std::vector<Engine::Ref<GiftBox>> giftBoxList;
    StepTimer _flowTime;

    BOOST_DESCRIBE_CLASS(GiftBoxController, (Engine::Component), (), (), (giftBoxList))
};
}  // namespace Brisel

// The way to the list of other games: it is there only once there are some.
#pragma once
#include "engine/ui/controls/Button.h"

namespace VelmorGames {
class ScrollCrossPromotionButton : public Engine::Button {
public:
    void OnStart() override;

private:
    Engine::Task<> WaitForGames();
    void Offer(bool isOffered);

    BOOST_DESCRIBE_CLASS(ScrollCrossPromotionButton, (Engine::Button), (), (), ())
};
}  // namespace VelmorGames

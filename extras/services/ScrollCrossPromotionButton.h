// The button for the list of other games. Hidden until the app server has sent some.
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

// The maker's other games, as soon as there are some.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class CrossPromotionPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnCreate() override;

private:
    Engine::Ref<Engine::Button> btnBlind;

    BOOST_DESCRIBE_CLASS(CrossPromotionPopupController, (PopupController), (), (), (btnBlind))
};
}  // namespace Brisel

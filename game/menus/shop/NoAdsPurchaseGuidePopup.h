// Tells once, after a while of videos, that they can be had without.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GamePageController;

class NoAdsPurchaseGuidePopup : public VelmorGames::Navigation::PopupController {
public:
    void OnClick_Ok();  // to the shop

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    Engine::Ref<GamePageController> _gamePageController;

    BOOST_DESCRIBE_CLASS(NoAdsPurchaseGuidePopup, (PopupController), (OnClick_Ok), (), ())
};
}  // namespace Brisel

// Advertises the no-ads offer. Parameter: "game_page".
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GamePageController;

class NoAdsPurchaseGuidePopup : public VelmorGames::Navigation::PopupController {
public:
    void OnClick_Ok();  // opens the shop

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    Engine::Ref<GamePageController> _gamePageController;

    BOOST_DESCRIBE_CLASS(NoAdsPurchaseGuidePopup, (PopupController), (OnClick_Ok), (), ())
};
}  // namespace Brisel

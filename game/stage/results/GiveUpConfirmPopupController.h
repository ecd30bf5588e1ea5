// Asks for confirmation before the player gives up a floor, and shows the star coins and clover cogs that would
// be lost. The gold is lost, too; the text says so. Parameter: "pause_popup", the popup that opened this one.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class PausePopupController;

class GiveUpConfirmPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnClick_Ok();
    void OnClick_Cancel();

private:
    Engine::Inject<ViewModel::PlayerViewModel> playerViewModel;
    Engine::Ref<Engine::Text> textGetCoin, textGetGPoint;
    Engine::Ref<PausePopupController> pausePopupController;

    BOOST_DESCRIBE_CLASS(GiveUpConfirmPopupController, (PopupController), (OnClick_Ok, OnClick_Cancel), (),
                         (textGetCoin, textGetGPoint))
};
}  // namespace Brisel

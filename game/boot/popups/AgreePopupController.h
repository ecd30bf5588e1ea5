// Asks for the player's consent, once on each device. The player must check every document; the popup has no
// other way out.
#pragma once
#include "game/boot/popups/AgreeCell.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class AgreePopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void SetStatusButtonOk();
    void OnClick_Ok();

private:
    std::vector<Engine::Ref<AgreeCell>> agreeCells;  // by AgreeType
    Engine::Ref<Engine::Button> btnOk;

    BOOST_DESCRIBE_CLASS(AgreePopupController, (PopupController), (OnClick_Ok), (), (agreeCells, btnOk))
};
}  // namespace Brisel

// The player's consent, asked for once on each device. Agreeing takes a tick on every paper, and there is no
// other way on.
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

/*
 * Lets the player confirm only while every cell is checked: the cells call SetStatusButtonOk after
 * each click, and OK stores the consent before it closes the popup.
 */
#include "game/boot/popups/AgreePopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/player/DataHelper.h"

namespace Brisel {
using VelmorGames::Navigation::DialogResult;
ENGINE_COMPONENT(AgreePopupController)

void AgreePopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    SetActiveBackKey(false);
    // The position in the list becomes the AgreeType, so the cells must stand in the order of that
    // enum.
    for (std::size_t i = 0; i < agreeCells.size(); ++i) agreeCells[i]->Init(*this, static_cast<int>(i));
    SetStatusButtonOk();
}

void AgreePopupController::SetStatusButtonOk() {
    btnOk->SetInteractable(
        std::all_of(agreeCells.begin(), agreeCells.end(), [](const auto& cell) { return cell->IsCheck(); }));
}

void AgreePopupController::OnClick_Ok() {
    SetActiveBackKey(true);
    Helper::DataHelper::SetIsAgree(1);
    SetResult(DialogResult::Ok);
    OnClickClose();
}
}  // namespace Brisel

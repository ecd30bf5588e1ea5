/*
 * Reads the two amounts once when it opens and passes a confirmed choice to the pause popup, which
 * carries out the giving up; cancelling just closes this popup.
 */
#include "game/stage/results/GiveUpConfirmPopupController.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/player/PlayerViewModel.h"
#include "game/stage/results/PausePopupController.h"
#include "packages/utility/KX_Util.h"

namespace Brisel {
using Engine::Ref;
using MasterData::CurrencyType;
ENGINE_COMPONENT(GiveUpConfirmPopupController)

void GiveUpConfirmPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // The parameter is optional: without it the Ref stays empty, and OnClick_Ok only closes this
    // popup.
    pausePopupController = parameters.GetValueOrDefault("pause_popup", Ref<PausePopupController>());
    // Formats an amount from the temporary item list, with thousands separated by commas.
    const auto found = [this](CurrencyType type) {
        return KX_Util::GetThousandCommaText(playerViewModel->GetCurrencyForTempItemList(type));
    };
    textGetCoin->SetText(found(CurrencyType::Coin));
    textGetGPoint->SetText(found(CurrencyType::Gpoint));
}

// Close the pause popup below first, so that it does not reappear.
void GiveUpConfirmPopupController::OnClick_Ok() {
    if (pausePopupController) pausePopupController->SetGiveUp();
    OnClickClose();
}

void GiveUpConfirmPopupController::OnClick_Cancel() { OnClickClose(); }
}  // namespace Brisel

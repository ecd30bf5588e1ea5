/*
 * Connects the list of stats to the workshop that opened this popup and fills it. This happens on
 * every push, so the totals are read anew each time.
 */
#include "game/stage/workshop/stats/StageClearAbilityInfoPopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/stage/workshop/StageClearRewardPopupController.h"
#include "game/stage/workshop/stats/StageClearAbilityArea.h"

namespace Brisel {
ENGINE_COMPONENT(StageClearAbilityInfoPopupController)

void StageClearAbilityInfoPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // Assigned directly instead of through Init, which takes a reference and so needs an existing
    // workshop.
    stageClearAbilityArea->popupController =
        parameters.GetValue<Engine::Ref<StageClearRewardPopupController>>("stage_clear_reward_popup");
    stageClearAbilityArea->SetData();
}

void StageClearAbilityInfoPopupController::OnClick_Close() { OnClose(); }
void StageClearAbilityInfoPopupController::OnClose() { OnClickClose(); }
}  // namespace Brisel

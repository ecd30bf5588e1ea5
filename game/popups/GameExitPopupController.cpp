#include "game/popups/GameExitPopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/services/AppHelper.h"
#include "game/services/AudioHelper.h"

namespace Brisel {
ENGINE_COMPONENT(GameExitPopupController)

void GameExitPopupController::OnCreate() {
    PopupController::OnCreate();
    btnBlind->onClick.Subscribe(*this, [this] { OnClick_Cancel(); });
    btnCancel->onClick.Subscribe(*this, [this] { OnClick_Cancel(); });
    btnOk->onClick.Subscribe(*this, [this] { OnClick_Ok(); });
}

void GameExitPopupController::OnClick_Ok() {
    Helper::AudioHelper::PlayUiButtonSound();
    Helper::AppHelper::Quit();
}

void GameExitPopupController::OnClick_Cancel() {
    Helper::AudioHelper::PlayUiButtonSound();
    OnClickClose();
}
}  // namespace Brisel

/*
 * Guards the deletion of an account with a typed confirmation and then carries it out. Input only
 * enables the button; the word itself is checked on the click. After a deletion the account is
 * left and a restart notice appears, while a failure leaves the save state alone and asks the
 * player to retry.
 */
#include "game/boot/accounts/DeleteAccountPopupController.h"
#include "engine/base/Text.h"
#include "engine/templates/ComponentType.h"
#include "game/boot/accounts/AccountChange.h"
#include "game/player/DataHelper.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/SharedViews.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using namespace Engine;
using namespace Helper;
using ZantorSDK::ZantorClient;
ENGINE_COMPONENT(DeleteAccountPopupController)

void DeleteAccountPopupController::OnCreate() {
    PopupController::OnCreate();
    _actionRestartGame = AccountChange::RestartAction(*_inGameManager);
}

void DeleteAccountPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // The popup may be shown again, so the earlier confirmation is cleared and the button locked
    // until something is typed.
    inputField->SetText("");
    btnOk->SetInteractable(false);
}

void DeleteAccountPopupController::OnChangeInput() {
    btnOk->SetInteractable(!Trim(inputField->GetText()).empty());
}

void DeleteAccountPopupController::OnClick_Ok() {
    if (AccountChange::IsInProgress()) return;
    // Case is ignored, so "OK" and "Ok" pass as well. Any other text gives a toast and no request.
    if (ToLower(inputField->GetText()) != "ok")
        return SharedViews::SetToast(LocalizeHelper::FromPopup("WRONG_INPUT_TEXT"));
    DeleteAccount(_actionRestartGame).Forget();
}

Task<> DeleteAccountPopupController::DeleteAccount(std::function<void()> restart) {
    std::optional<AccountChange::InProgress> inProgress(std::in_place);
    bool isDeleted = co_await ZantorClient::DeleteAccountAsync();
    if (!isDeleted) {  // perhaps only the reply was lost, and the account is deleted
        // Signing in serves as a test: only NotFound proves that the account is gone. A success or
        // another error, such as no connection, counts as not deleted.
        isDeleted = (co_await ZantorClient::SignInAsync()).Cause == ZantorSDK::StatusCode::NotFound;
        // The stored login belongs to an account that no longer exists, so it is removed.
        if (isDeleted) DataHelper::AuthenticationRepository().Delete();
    }
    // Done while the lock is still held, so that the old progress is detached before the player
    // can act again.
    if (isDeleted) AccountChange::LeaveAccount();
    inProgress.reset();
    if (isDeleted)
        AccountChange::ShowRestartNotice(LocalizeHelper::FromPopup("Complete_Delete_Account_Info"), restart);
    else
        NavigationHelper::PushPopup(
            Popup::CommonPopup,
            NavigationHelper::SpawnParam().Set("info", LocalizeHelper::FromCommon("Error_Retry_Info")));
}
}  // namespace Brisel

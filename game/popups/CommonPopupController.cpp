/*
 * Turns the push parameters into a notice or question and handles its two ways out. OnPush fills
 * the widgets and keeps didOk and the two flags for later. OK either checks the network or runs
 * didOk, Cancel drops the action, and both end in ClosePopup.
 */
#include "game/popups/CommonPopupController.h"
#include "engine/templates/ComponentType.h"
#include "packages/utility/KX_Util.h"
#include "packages/utility/Util.h"

namespace Brisel {
using VelmorGames::Navigation::DialogResult;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(CommonPopupController)

void CommonPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // The default is an empty function, with which OK just closes the popup.
    didOk = parameters.GetValueOrDefault("didOk", std::function<void()>());
    isPause = parameters.GetValueOrDefault("isPause", false);
    isCheckNetwork = parameters.GetValueOrDefault("isCheckNetwork", false);
    if (const int order = parameters.GetValueOrDefault("orderInLayer", 0); order > 0) SetSortingOrder(order);
    const std::string title = parameters.GetValueOrDefault("title", "");
    textTitle->SetText(title);
    speakerObj->SetActive(title.empty());
    textInfo->SetText(parameters.GetValueOrDefault("info", ""));
    ShowPicture(parameters.GetValueOrDefault("picture", "", parameters.NO_WARNING));
    const bool canStay = parameters.GetValueOrDefault("canStay", false, parameters.NO_WARNING);
    leaveOrStayObj->SetActive(canStay);
    textLeave->SetText(title);
    // canStay wins over enableOk: the plain OK button gives way to the pair in leaveOrStayObj.
    btnOk->SetActive(parameters.GetValueOrDefault("enableOk", true) && !canStay);
    const bool enableCancel = parameters.GetValueOrDefault("enableCancel", true);
    // One flag governs all the ways to cancel: a tap on the backdrop, the close button and the
    // back key.
    btnBlind->SetInteractable(enableCancel);
    btnClose->SetActive(enableCancel);
    SetActiveBackKey(enableCancel);
    if (isPause) Util::PauseTime();
}

void CommonPopupController::ShowPicture(const std::string& name) {
    contentObj->SetActive(!name.empty());
    // At most the pictures with exactly this name are shown: "Disk" turns on the object named Disk
    // and turns off the others. An unknown name leaves the frame empty.
    for (const auto& picture : pictureObjs) picture->SetActive(picture->Name() == name);
}

void CommonPopupController::OnClick_Ok() {
    // The network check takes precedence, so didOk is not called when isCheckNetwork is set.
    // Otherwise the action runs while this popup is still open.
    if (isCheckNetwork)
        CheckNetwork();
    else if (didOk)
        didOk();
    ClosePopup();
}

void CommonPopupController::CheckNetwork() {
    const bool isConnected = KX_Util::CheckConnectNetwork();
    SetResult(isConnected ? DialogResult::Ok : DialogResult::Close);
    // Without a connection the time stays paused, although the popup closes all the same.
    if (isConnected && isPause) Util::ResumeTime();
}

void CommonPopupController::OnClick_Cancel() {
    didOk = nullptr;
    ClosePopup();
}

void CommonPopupController::ClosePopup() {
    // Undoes the lock that OnPush puts on the back key when enableCancel is false.
    SetActiveBackKey(true);
    OnClickClose();
}
}  // namespace Brisel

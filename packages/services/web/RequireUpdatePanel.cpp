/*
 * Fills the update dialog and passes its clicks on to stored actions. SetUpdatePanel picks the
 * optional or the forced form from the version state; either form stores its actions first and
 * then has Show set the texts and switch the buttons. The click handlers run the stored action and
 * do not hide the panel themselves, so closing the dialog is up to that action. Button captions
 * are set separately, through SetButtonString.
 */
#include "packages/services/web/RequireUpdatePanel.h"
#include "engine/base/Format.h"
#include "engine/core/Application.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Server {
using namespace Engine;
ENGINE_COMPONENT(RequireUpdatePanel)

void RequireUpdatePanel::OnClick_Update() {
    if (_update) _update();
}
void RequireUpdatePanel::OnClick_Close() {
    if (_close) _close();
}

// Gives both update buttons the same caption, whichever of them Show makes visible.
void RequireUpdatePanel::SetButtonString(const std::string& updateString, const std::string& closeString) {
    SetButtonString(updateString, updateString, closeString);
}

void RequireUpdatePanel::SetButtonString(const std::string& updateString, const std::string& onlyUpdateString,
                                         const std::string& closeString) {
    updateButtonText->SetText(updateString);
    onlyUpdateButtonText->SetText(onlyUpdateString);
    closeButtonText->SetText(closeString);
}

void RequireUpdatePanel::SetUpdatePanel(VersionState versionState, const std::string& mainString,
                                        const std::string& subString, Action updateButtonAction,
                                        Action closeButtonAction) {
    // Only these two states change the panel. With another one, such as Equal, the earlier texts,
    // buttons and actions stay as they are and a line goes to the log.
    if (versionState == VersionState::RequireForceUpdate)
        SetForceUpdatePanel(mainString, subString, std::move(updateButtonAction));
    else if (versionState == VersionState::RequireUpdate)
        SetRequireUpdatePanel(mainString, subString, std::move(updateButtonAction),
                              std::move(closeButtonAction));
    else
        App().WriteLog(LogChannel::Plain, Format("VersionState is not correct: {0}", versionState));
}

void RequireUpdatePanel::SetRequireUpdatePanel(const std::string& mainString, const std::string& subString,
                                               Action updateButtonAction, Action closeButtonAction) {
    _update = std::move(updateButtonAction);
    _close = std::move(closeButtonAction);
    Show(mainString, subString, false);
}

void RequireUpdatePanel::SetForceUpdatePanel(const std::string& mainString, const std::string& subString,
                                             Action updateButtonAction) {
    _update = std::move(updateButtonAction);
    // Drops the action of an earlier optional dialog, so that OnClick_Close does nothing while the
    // update is forced.
    _close = {};
    Show(mainString, subString, true);
}

void RequireUpdatePanel::Show(const std::string& mainString, const std::string& subString, bool isForced) {
    mainText->SetText(mainString);
    subText->SetText(subString);
    updateButton->SetActive(!isForced);
    closeButton->SetActive(!isForced);
    onlyUpdateButton->SetActive(isForced);
}
}  // namespace VelmorGames::Server

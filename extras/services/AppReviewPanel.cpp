/*
 * Runs a review prompt whose buttons depend on the star last clicked. A click lights the stars and
 * decides through OfferStore which buttons are visible; both ways out store the player's choice
 * and then run the close action. Only that choice is stored, not the number of stars.
 */
#include "extras/services/AppReviewPanel.h"
#include "engine/device/Preferences.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Server {
ENGINE_COMPONENT(AppReviewPanel)

namespace {
// Stars count from 0, so index 3 is the fourth one.
constexpr int FOURTH_STAR = 3;
// These numbers are written to the preferences, so changing them would change the meaning of
// answers already stored.
enum Choice { CLOSED = 0, TO_THE_STORE = 2 };
}  // namespace

void AppReviewPanel::OnCreate() { OfferStore(false); }

void AppReviewPanel::SetPanelString(const std::string& titleString, const std::string& subTitleString,
                                    const std::string& closeButtonString,
                                    const std::string& submitButtonString) {
    titleText->SetText(titleString);
    subTitleText->SetText(subTitleString);
    closeButtonText->SetText(closeButtonString);
    // Both close buttons get the same label, because OfferStore shows just one of them at a time.
    onlyCloseButtonText->SetText(closeButtonString);
    submitButtonText->SetText(submitButtonString);
}

// An amount of 2 lights stars 0, 1 and 2, turns the others off and withdraws an offer made by an
// earlier, higher click.
void AppReviewPanel::ClickStarButton(int amount) {
    for (int i = 0; const auto& light : starOnImgs) light->SetActive(i++ <= amount);
    OfferStore(amount >= FOURTH_STAR);
}

void AppReviewPanel::OfferStore(bool isOffered) {
    submitButton->SetActive(isOffered);
    closeButton->SetActive(isOffered);
    onlyCloseButton->SetActive(!isOffered);
}

void AppReviewPanel::ClickSubmitButton() {
    Engine::App().device.Preferences().SetInt(SubmitCheckPrefsName, TO_THE_STORE);
    Engine::App().device.OpenUrl("market://details?id=" + Engine::App().device.AppIdentifier());
    Close();
}

void AppReviewPanel::ClickCloseButton() {
    Engine::App().device.Preferences().SetInt(SubmitCheckPrefsName, CLOSED);
    Close();
}

// The panel does not hide itself: that is left to the action from SetReviewPanel, and without one
// nothing happens here.
void AppReviewPanel::Close() {
    if (_closeButtonAction) _closeButtonAction();
}
}  // namespace VelmorGames::Server

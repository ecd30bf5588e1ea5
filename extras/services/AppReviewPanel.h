// Asks for one to five stars. From four stars on, it suggests a review in the store.
#pragma once
#include <functional>
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"

namespace VelmorGames::Server {
class AppReviewPanel : public Engine::Component {
public:
    // An unencrypted preference with the last answer: 2 for the store, 0 for closing.
    static constexpr const char* SubmitCheckPrefsName = "ShowReviewPopup";

    void OnCreate() override;
    void SetPanelString(const std::string& titleString, const std::string& subTitleString,
                        const std::string& closeButtonString, const std::string& submitButtonString);
    void SetReviewPanel(std::function<void()> closeButtonAction) {
        _closeButtonAction = std::move(closeButtonAction);
    }

    void ClickStarButton(int amount);  // counted from 0
    void ClickSubmitButton();
    void ClickCloseButton();

private:
    void OfferStore(bool isOffered);
    void Close();

    Engine::Ref<Engine::Text> titleText, subTitleText, closeButtonText, onlyCloseButtonText, submitButtonText;
    std::vector<Engine::Ref<Engine::SceneObject>> starOnImgs;  // the lit part of each star
    Engine::Ref<Engine::Button> closeButton, onlyCloseButton, submitButton;
    std::function<void()> _closeButtonAction;

    BOOST_DESCRIBE_CLASS(AppReviewPanel, (Engine::Component),
                         (ClickStarButton, ClickSubmitButton, ClickCloseButton), (),
                         (titleText, subTitleText, closeButtonText, onlyCloseButtonText, submitButtonText,
                          starOnImgs, closeButton, onlyCloseButton, submitButton))
};
}  // namespace VelmorGames::Server

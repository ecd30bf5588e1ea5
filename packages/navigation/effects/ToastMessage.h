// A short message that disappears by itself. There is no queue: a new message replaces the current one.
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "packages/navigation/views/ViewControllerEffector.h"

namespace VelmorGames::Navigation {
class ToastMessage : public Engine::Component {
public:
    // Completes when the message has disappeared. The duration is in seconds of game time.
    virtual Engine::Task<> ShowAsync(std::string message, float duration = 2);
    void OnDestroy() override { Cancel(); }

    // ---- unused in Brisel
    void ForceShow();  // shows it at once; a running ShowAsync continues
    void ForceHide();  // hides it at once and cancels ShowAsync
    void SetBgColor(Engine::Color color) { contentBg->SetColor(color); }
    void SetTextColor(Engine::Color color) { messageText->SetColor(color); }

private:
    void Cancel();

    Engine::Ref<ViewControllerEffector> contentEffector;  // without it, only the text changes
    Engine::Ref<Engine::Image> contentBg;
    Engine::Ref<Engine::Text> messageText;
    std::optional<Engine::CancellationSource> _cts;

    BOOST_DESCRIBE_CLASS(ToastMessage, (Engine::Component), (), (), (contentEffector, contentBg, messageText))
};

// The navigator's toast; unused in Brisel, which has a ToastController instead.
class ToastMessageTMPController : public ToastMessage {
    BOOST_DESCRIBE_CLASS(ToastMessageTMPController, (ToastMessage), (), (), ())
};

// The toast of a single screen; the game uses its ToastMessageForIdle. A duration of 0 selects disableTerm.
class ToastMessageController : public ToastMessage {
public:
    Engine::Task<> ShowAsync(std::string message, float term = 2) override;

private:
    float disableTerm = 2;

    BOOST_DESCRIBE_CLASS(ToastMessageController, (ToastMessage), (), (), (disableTerm))
};
}  // namespace VelmorGames::Navigation

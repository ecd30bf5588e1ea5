// A short message that comes over the screen, stays for a while and goes by itself. There is no queue: a new
// message takes the place of the one that is there.
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "packages/navigation/views/ViewControllerEffector.h"

namespace VelmorGames::Navigation {
class ToastMessage : public Engine::Component {
public:
    // Over when the message has gone again. It stays for that many seconds of game time.
    virtual Engine::Task<> ShowAsync(std::string message, float duration = 2);
    void ForceShow();  // visible at once; whatever runs goes on
    void ForceHide();  // gone at once, and for good
    void SetBgColor(Engine::Color color) { contentBg->SetColor(color); }
    void SetTextColor(Engine::Color color) { messageText->SetColor(color); }
    void OnDestroy() override { Cancel(); }

private:
    void Cancel();

    Engine::Ref<ViewControllerEffector> contentEffector;  // without it only the text changes
    Engine::Ref<Engine::Image> contentBg;
    Engine::Ref<Engine::Text> messageText;
    std::optional<Engine::CancellationSource> _cts;

    BOOST_DESCRIBE_CLASS(ToastMessage, (Engine::Component), (), (), (contentEffector, contentBg, messageText))
};

// The navigator's own toast.
class ToastMessageTMPController : public ToastMessage {
    BOOST_DESCRIBE_CLASS(ToastMessageTMPController, (ToastMessage), (), (), ())
};

// Asked to stay for 0 seconds, it stays for as long as its template says.
class ToastMessageController : public ToastMessage {
public:
    Engine::Task<> ShowAsync(std::string message, float term = 2) override;

private:
    float disableTerm = 2;

    BOOST_DESCRIBE_CLASS(ToastMessageController, (ToastMessage), (), (), (disableTerm))
};
}  // namespace VelmorGames::Navigation

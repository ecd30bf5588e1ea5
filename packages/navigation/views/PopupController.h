// A window over the page that returns a result. It arrives when the popup is completely closed:
//
//     const auto popup = co_await navigation.PushAsync<PopupController>(configuration);
//     if ((co_await popup->WaitForPopAsync()).Result == DialogResult::Ok) …
#pragma once
#include "engine/ui/controls/Button.h"
#include "packages/navigation/views/DialogResult.h"
#include "packages/navigation/views/ViewController.h"

namespace VelmorGames::Navigation {
class PopupController : public ViewController {
public:
    void OnCreate() override;
    void OnDestroy() override;
    void OnPush(Parameters& parameters) override;
    void OnPopComplete() override;
    virtual void OnClickClose();

    // The last call counts; the default is Close.
    void SetResult(DialogResult result) { SetResult(PopupResponse{result}); }
    void SetResult(PopupResponse response) { _returnResponse = response; }
    // Concurrent callers get the same result. Cancelled if the popup is destroyed before that.
    Engine::Task<PopupResponse> WaitForPopAsync();

protected:
    const Engine::Ref<Engine::Button>& CloseButton() const { return _closeButton; }

private:
    Engine::Ref<Engine::Button> _closeButton;
    PopupResponse _returnResponse;
    std::optional<Engine::CompletionSource<PopupResponse>> _promise;

    BOOST_DESCRIBE_CLASS(PopupController, (ViewController), (OnClickClose), (), (_closeButton))
};
}  // namespace VelmorGames::Navigation

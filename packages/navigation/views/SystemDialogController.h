// A dialog of the system layer, above all pages and popups. It returns a DialogResult and stays
// open when the scene changes.
#pragma once
#include "engine/ui/controls/Button.h"
#include "packages/navigation/views/DialogResult.h"
#include "packages/navigation/views/ViewController.h"

namespace VelmorGames::Navigation {
class SystemDialogController : public ViewController {
public:
    void OnCreate() override;
    void OnDestroy() override;
    void OnPush(Parameters& parameters) override;
    void OnPopComplete() override;
    virtual void OnClickClose();

    void SetResult(DialogResult endCode) { _endCode = endCode; }
    Engine::Task<DialogResult> WaitForPopAsync();

private:
    Engine::Ref<Engine::Button> _closeButton;
    DialogResult _endCode = DialogResult::Close;
    std::optional<Engine::CompletionSource<DialogResult>> _promise;

    BOOST_DESCRIBE_CLASS(SystemDialogController, (ViewController), (OnClickClose), (), (_closeButton))
};
}  // namespace VelmorGames::Navigation

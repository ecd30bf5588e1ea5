// Explains a game mode in a few pictures while the game is paused. It counts as completed however it is
// closed.
#pragma once
#include "engine/core/Container.h"
#include "engine/ui/Text.h"
#include "game/player/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class ModeTutorialPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;
    void OnClick_Next();
    void OnClick_Cancel() { OnClickClose(); }

protected:
    virtual void SetStep();

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    int nowStep = 0;

private:
    std::vector<Engine::Ref<Engine::SceneObject>> stepObjs;  // the pages
    Engine::Ref<Engine::Text> textNext;
    bool _hasPausedTime = false;

    BOOST_DESCRIBE_CLASS(ModeTutorialPopupController, (PopupController), (OnClick_Next, OnClick_Cancel), (),
                         (stepObjs, textNext))
};
}  // namespace Brisel

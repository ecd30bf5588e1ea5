// The intro: five pictures with a sentence each, shown by events of the animation. It can be skipped, and
// replayed from the lobby. Parameter: lobby_page, to which it returns.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class IntroAniEventController;
class LobbyPageController;

class IntroPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnBackKey() override { OnSkip(); }
    void OnEvent_Text(int textIndex, bool active);  // -1: all
    void OnSkip();                                  // also called at the end of the intro

private:
    bool IsReplay() const;

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<IntroAniEventController> skeletonTitleTransform;
    std::vector<Engine::Ref<Engine::SceneObject>> textArr;
    Engine::Ref<LobbyPageController> lobbyPageController;
    int introIndex = 0;  // of the last sentence shown
    bool _isOver = false;

    BOOST_DESCRIBE_CLASS(IntroPopupController, (PopupController), (OnSkip), (),
                         (skeletonTitleTransform, textArr))
};
}  // namespace Brisel

// The lobby: one large Start. It decides how the player goes on: who has not seen the story sees it first, a new
// player then chooses his first weapon, and everybody else returns to idle play.
#pragma once
#include "engine/core/Container.h"
#include "game/tables/Enums.h"
#include "packages/navigation/views/PageController.h"

namespace Engine {
class Text;
}
namespace Brisel::ViewModel {
class PlayerViewModel;
}

namespace Brisel {
class ToastMessageForIdle;

class LobbyPageController : public VelmorGames::Navigation::PageController {
public:
    void OnCreate() override;
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnBackKey() override;

    void SetActive(bool active);  // the title and its picture, which give way to the story
    void CheckGoSelectDefaultEquipment();
    void StartGame(MasterData::GameMode gameMode);

    // ---- buttons
    void OnClick_Start();
    void OnClick_Intro() { GoIntro(); }
    void OnClick_PlayerInfo();
    void OnClick_CrossPromotion();
    void OnClick_Link();

    // ---- for developers
    void OnClick_CheatChangeLanguage(int langIndex);
    void OnClick_CheatSkipTutorial();
    void OnClick_CheatSelectWeaponStart();

private:
    void GoIntro();
    void ShowVersion();

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::SceneObject> titleAreaObj, objectAreaObj;
    Engine::Ref<Engine::SceneObject> btnIntro, btnLink, cheatObj;
    Engine::Ref<Engine::Text> textVersion;
    Engine::Ref<ToastMessageForIdle> toastMessage;
    std::string linkAddress;  // where the maker tells news; without one there is no button
    bool _isLeaving = false;

    BOOST_DESCRIBE_CLASS(LobbyPageController, (PageController),
                         (OnClick_Start, OnClick_Intro, OnClick_PlayerInfo, OnClick_CrossPromotion,
                          OnClick_Link, OnClick_CheatChangeLanguage, OnClick_CheatSkipTutorial,
                          OnClick_CheatSelectWeaponStart),
                         (),
                         (titleAreaObj, objectAreaObj, btnIntro, btnLink, cheatObj, textVersion, toastMessage,
                          linkAddress))
};
}  // namespace Brisel

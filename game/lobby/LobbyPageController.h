// The lobby with the start button. A first-time player sees the intro and selects a weapon; others return to
// idle play.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"
#include "packages/navigation/views/PageController.h"

namespace Brisel {
class ToastMessageForIdle;

class LobbyPageController : public VelmorGames::Navigation::PageController {
public:
    void OnCreate() override;
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnBackKey() override;

    void SetActive(bool active);  // shows or hides the title and its picture
    void SetActiveLoadingObj(bool active, const std::string& caller);
    void CheckGoSelectDefaultEquipment();
    // Returns Manual for a new player, who starts with the first floor. Otherwise returns Auto, and selects
    // the floor below if the current one was not cleared.
    static MasterData::GameMode ChooseMode(ViewModel::PlayerViewModel& player);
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

    // ---- unused in Brisel
    void OnClick_Option() {}
    void OnClick_Shop() {}
    void OnClick_Level() {}
    void OnClick_Rank() {}
    void OnClick_RemoveAds() {}

private:
    void GoIntro();
    void ShowVersion();

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::SceneObject> titleAreaObj, objectAreaObj;
    Engine::Ref<Engine::SceneObject> btnIntro, btnLink, cheatObj;
    Engine::Ref<Engine::SceneObject> loadingObj, loadingCheckAppUpdateObj, touchBlockObj;  // while waiting
    Engine::Ref<Engine::Text> textVersion;
    Engine::Ref<ToastMessageForIdle> toastMessage;
    std::string linkAddress;  // the company's news page; if empty, the button is hidden
    bool _isLeaving = false;

    BOOST_DESCRIBE_CLASS(LobbyPageController, (PageController),
                         (OnClick_Start, OnClick_Intro, OnClick_PlayerInfo, OnClick_CrossPromotion,
                          OnClick_Link, OnClick_Option, OnClick_Shop, OnClick_Level, OnClick_Rank,
                          OnClick_RemoveAds, OnClick_CheatChangeLanguage, OnClick_CheatSkipTutorial,
                          OnClick_CheatSelectWeaponStart),
                         (),
                         (titleAreaObj, objectAreaObj, btnIntro, btnLink, cheatObj, loadingObj,
                          loadingCheckAppUpdateObj, touchBlockObj, textVersion, toastMessage, linkAddress))
};
}  // namespace Brisel

// A new player selects a hero and a first weapon. Once a weapon is selected, the game can start with the
// first floor or in camp. Parameter: lobby_page, which starts it.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/GameSettingsInstaller.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class LobbyPageController;
class SelectDefaultWeapon;

class SelectDefaultEquipmentPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnBackKey() override;

    void SetHero(int heroIndex);
    void OnClick_PreHero() { StepHero(-1); }
    void OnClick_NextHero() { StepHero(+1); }
    void SetSelectWeaponListIndex(int index);
    void OnClick_Ok();      // starts with the first floor
    void OnClick_IdleOk();  // starts in camp

private:
    void StepHero(int step);
    void SetHeroDefaultEquipment();

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Asset<GameSettingsInstaller> gameSettingsInstaller;
    Engine::Ref<Engine::Figure> skeletonTransform;
    std::vector<Engine::Ref<SelectDefaultWeapon>> selectDefaultWeaponList;
    Engine::Ref<Engine::Button> btnOk, btnIdleOk;
    Engine::Ref<LobbyPageController> lobbyPageController;
    int selectHeroIndex = 0;
    int selectWeaponIndex = -1;  // none selected

    BOOST_DESCRIBE_CLASS(SelectDefaultEquipmentPopupController, (PopupController),
                         (OnClick_PreHero, OnClick_NextHero, OnClick_Ok, OnClick_IdleOk), (),
                         (gameSettingsInstaller, skeletonTransform, selectDefaultWeaponList, btnOk,
                          btnIdleOk))
};
}  // namespace Brisel

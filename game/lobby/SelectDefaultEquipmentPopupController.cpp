/*
 * Lets the player combine a hero with a first weapon and starts the game with them. OnPush shows
 * the default hero and gives each weapon entry its position. A tapped entry reports that position
 * to SetSelectWeaponListIndex, which moves the mark and unlocks both start buttons. Either button
 * stores the choice through SetHeroDefaultEquipment and then calls the lobby page's StartGame with
 * its own mode.
 */
#include "game/lobby/SelectDefaultEquipmentPopupController.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/templates/ComponentType.h"
#include "game/lobby/LobbyPageController.h"
#include "game/lobby/SelectDefaultWeapon.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/StartingEquipment.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/AnalyticsHelper.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
using Helper::DataHelper;
using Helper::NavigationHelper;
using Helper::RunState;
using MasterData::GameMode;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(SelectDefaultEquipmentPopupController)

void SelectDefaultEquipmentPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    RunState::Get().gradeColors = gameSettingsInstaller->gradeColors;
    lobbyPageController = parameters.GetValue<Engine::Ref<LobbyPageController>>("lobby_page");
    SetHero(TableExtension::GetDefaultHeroTable().HeroIndex);
    // The position also selects the weapon in DefaultWeaponEquipmentIndex, so this list must not
    // be longer than that table, or Init throws.
    for (std::size_t i = 0; i < selectDefaultWeaponList.size(); ++i)
        selectDefaultWeaponList[i]->Init(*this, static_cast<int>(i));
    // Both buttons stay locked while selectWeaponIndex is -1, which at() in
    // SetHeroDefaultEquipment would reject with an exception.
    btnOk->SetInteractable(false);
    btnIdleOk->SetInteractable(false);
}

void SelectDefaultEquipmentPopupController::OnBackKey() {
    PopupController::OnBackKey();
    // After a first viewing of the intro the title is still hidden, so it is brought back here.
    lobbyPageController->SetActive(true);
    NavigationHelper::PushPopup(Helper::Popup::GameExitPopup);
}

// ---- hero

void SelectDefaultEquipmentPopupController::SetHero(int heroIndex) {
    selectHeroIndex = heroIndex;
    skeletonTransform->SetSkin(TableExtension::GetHeroTableFromHeroIndex(heroIndex).SkinName);
    skeletonTransform->SetToSetupPose();
    skeletonTransform->Owner().Need<Engine::Animator>().SetTrigger("Idle");
}

void SelectDefaultEquipmentPopupController::StepHero(int step) {
    const auto& heroes = TableExtension::GetHeroTableList();
    const auto count = static_cast<int>(heroes.size());
    // Adding count keeps the remainder from going negative. With 4 heroes, a step of -1 from
    // position 0 gives 3 % 4 = 3, and +1 from position 3 gives 8 % 4 = 0. If the current hero is
    // not in the list, nothing changes.
    for (int i = 0; i < count; ++i)
        if (heroes[static_cast<std::size_t>(i)]->HeroIndex == selectHeroIndex)
            return SetHero(heroes[static_cast<std::size_t>((i + step + count) % count)]->HeroIndex);
}

// ---- weapon

void SelectDefaultEquipmentPopupController::SetSelectWeaponListIndex(int index) {
    selectWeaponIndex = index;
    // Visits all entries, so the mark of the previous choice is cleared in the same pass.
    for (std::size_t i = 0; i < selectDefaultWeaponList.size(); ++i)
        selectDefaultWeaponList[i]->SetActiveSelectMark(static_cast<int>(i) == index, true);
    btnOk->SetInteractable(true);
    btnIdleOk->SetInteractable(true);
}

// Keeps equipment that the player has already: idle play is possible before this choice.
void SelectDefaultEquipmentPopupController::SetHeroDefaultEquipment() {
    DataHelper::SetHeroIndex(selectHeroIndex);
    StartingEquipment::Equip(
        RunState::DefaultWeaponEquipmentIndex.at(static_cast<std::size_t>(selectWeaponIndex)));
}

void SelectDefaultEquipmentPopupController::OnClick_Ok() {
    AnalyticsHelper::Tutorial(TutorialEventType::defalut_weapon_select);
    DataHelper::SetIsShowedManualModeJoystickMoveNotify(false);
    // The equipment must be in place before StartGame, which completes it and leaves the scene.
    SetHeroDefaultEquipment();
    lobbyPageController->StartGame(GameMode::Manual);
}

void SelectDefaultEquipmentPopupController::OnClick_IdleOk() {
    SetHeroDefaultEquipment();
    // This path does not go through ChooseMode again, so the stage has to be set here.
    _playerViewModel->SetSelectStage(0);  // the first floor is not cleared yet
    lobbyPageController->StartGame(GameMode::Auto);
}
}  // namespace Brisel

#include "game/boot/EntryPointPageController.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BattleTemplates.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/PurchaseUseCase.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/SharedViews.h"
#include "game/services/TimeHelper.h"
#include "game/tables/GameDefine.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/TableExtension.h"
#include "game/tables/TsvTableData.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using namespace Engine;
using namespace Helper;
using namespace Define::GameDefine;
ENGINE_COMPONENT(EntryPointPageController)

namespace {
constexpr const char* LOG = "EntryPointPageController";
struct DuplicateLogin {
    bool isShown = false;
};
}  // namespace

Task<> EntryPointPageController::OnTransitionCompleteAsync() {
    App().Get<DuplicateLogin>().isShown = false;
    _startTime = TimeHelper::Now();
    co_await InitializeAsync();
}

Task<> EntryPointPageController::InitializeAsync() {
    co_await Delay(0.1);
    ZantorSDK::ZantorClient::OnSessionConflict() = OnSessionConflict;
    App().writesLog = false;
    Log::Verbose(LOG, "InitializeAsync");
    try {
        LoadRules(*_projectInstaller);
        co_await Login::SignInAndLoad({.Tell = AskToTryAgain});
        EquipPlayer();
        ChooseMode();
        PurchaseUseCase::OpenStore();
    } catch (const std::exception& error) {
        // Without these the game cannot begin, and whoever has to find out why needs the reason.
        App().device.WriteLog(LogChannel::Error, error.what());
        throw;
    }
    // The sign-in may have set the clock back.
    const double elapsed = std::max(0.0, (TimeHelper::Now() - _startTime).TotalSeconds());
    if (elapsed < showTime) co_await Delay(showTime - elapsed);
    NavigationHelper::ChangeScene(Scene::Game, NavigationHelper::SpawnParam(), TransitionType::Fade);
}

void EntryPointPageController::Prepare(Installer::ProjectInstaller& projectInstaller) {
    LoadRules(projectInstaller);
    EquipPlayer();
    ChooseMode();
}

void EntryPointPageController::LoadRules(Installer::ProjectInstaller& projectInstaller) {
    LoadMasterData();
    projectInstaller.InitializeViewModel();
    CheckLanguage();
    ShareViews();
    RegisterTemplates();
}

void EntryPointPageController::LoadMasterData() {
    if (MasterData::TsvTableData::IsLoaded()) return;
    MasterData::TsvTableData::Initialize("MasterData");
    MasterData::TsvTableData::Load();
}

void EntryPointPageController::ShareViews() {
    auto& shared = App().Get<SharedViews>();
    shared.toastController = App().scenes.FindFirst<ToastController>();
    shared.networkProgress = &VelmorGames::Navigation::SingleNavigation::Instance().NetworkProgress();
}

void EntryPointPageController::RegisterTemplates() {
    auto& prefabSystem = App().project.Resolve<VelmorGames::Utility::PrefabSystem>();
    prefabSystem.Initialize();
    RegisterBattleTemplates(prefabSystem);
}

// ---- the player

// A new one begins with the hero and the weapon that need no choice. The choice of a hero is the device's: on
// another device he keeps the one he had.
void EntryPointPageController::EquipPlayer() {
    auto& equipment = App().project.Resolve<ViewModel::EquipmentViewModel>();
    if (!equipment.GetHeroModelData(DataHelper::HeroIndex())) {
        const auto* hero = equipment.GetEquippedHeroModelData();
        DataHelper::SetHeroIndex(
            hero ? hero->HeroIndex : MasterData::Extension::TableExtension::GetDefaultHeroTable().HeroIndex);
    }
    equipment.SetEquipHero(DataHelper::HeroIndex());
    if (!equipment.GetHeroEquipmentEquippedModelData(MasterData::EquipmentType::HeroWeapon))
        equipment.AddHeroEquipmentModelData(RunState::DefaultWeaponEquipmentIndex[0], true);
}

// A new player fights for the first floor. Everybody else goes on in idle play, a floor lower if he has left
// one unbeaten.
void EntryPointPageController::ChooseMode() {
    auto& player = App().project.Resolve<ViewModel::PlayerViewModel>();
    const ViewModel::StageData& stage = player.stageData;
    const bool isNew = stage.SelectStage == 1 && !stage.IsStageClear && stage.BaseCampCount < 2;
    if (!isNew && !stage.IsStageClear) player.SetSelectStage(std::max(0, stage.SelectStage - 1));
    RunState::Get().gameMode = isNew ? MasterData::GameMode::Manual : MasterData::GameMode::Auto;
}

Task<> EntryPointPageController::AskToTryAgain(Login::Trouble trouble) {
    auto& parameters = NavigationHelper::SpawnParam().Set("enableCancel", false);
    if (trouble == Login::Trouble::UNKNOWN_ACCOUNT)
        parameters.Set("title", LocalizeHelper::FromPopup("NotFoundAccountPopup_Title"))
            .Set("info", LocalizeHelper::FromPopup("NotFoundAccountPopup_Info"));
    else
        parameters.Set("info", LocalizeHelper::FromPopup(trouble == Login::Trouble::DISK
                                                             ? "Disk_Full_Info"
                                                             : "Network_Not_Reachable_Check_Please"));
    co_await NavigationHelper::WaitForPopPushPopup(Popup::CommonPopup, parameters);
}

// ---- the language

void EntryPointPageController::CheckLanguage() {
    int index = DataHelper::LanguageIndex();
    Log::Verbose(LOG, Format("CheckLanguage language: {0}", static_cast<eLanguage>(index)));
    if (index < 0 || index >= static_cast<int>(aLanguage.size())) {
        const auto known = std::find(aLanguage.begin(), aLanguage.end(), App().device.Language());
        index = known == aLanguage.end() ? 0 : static_cast<int>(known - aLanguage.begin());
        DataHelper::SetLanguageIndex(index);
    }
    SetLanguage(index);
}

void EntryPointPageController::SetLanguage(int index) {
    const std::string language = aLanguage[static_cast<std::size_t>(index)];
    LocalizeHelper::SetCurrentLanguage(language);
    Log::Verbose(LOG, Format("SetLanguage Application.systemLanguage : {0}, strLang: {1}",
                             App().device.Language(), language));
}

void EntryPointPageController::OnSessionConflict() {
    if (std::exchange(App().Get<DuplicateLogin>().isShown, true)) return;
    NavigationHelper::PushPopup(Popup::CommonPopup,
                                NavigationHelper::SpawnParam()
                                    .Set("info", LocalizeHelper::FromPopup("Duplicate_Login_Info"))
                                    .Set("enableOk", false)
                                    .Set("enableCancel", false)
                                    .Set("isPause", true));
}
}  // namespace Brisel

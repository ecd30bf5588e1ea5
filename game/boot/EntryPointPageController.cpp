#include "game/boot/EntryPointPageController.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BattleTemplates.h"
#include "game/helpers/DataHelper.h"
#include "game/helpers/GameDefine.h"
#include "game/helpers/LocalizeHelper.h"
#include "game/helpers/NavigationHelper.h"
#include "game/helpers/RunState.h"
#include "game/helpers/SharedViews.h"
#include "game/helpers/TimeHelper.h"
#include "game/player/EquipmentViewModel.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/TableExtension.h"
#include "game/tables/TsvTableData.h"
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using namespace Engine;
using namespace Helper;
using namespace Define::GameDefine;
ENGINE_COMPONENT(EntryPointPageController)

namespace {
constexpr const char* LOG = "EntryPointPageController";
constexpr int FIRST_WEAPON = 1101022;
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
    Prepare(*_projectInstaller);
    const double elapsed = (TimeHelper::Now() - _startTime).TotalSeconds();
    if (elapsed < showTime) co_await Delay(showTime - elapsed);
    NavigationHelper::ChangeScene(Scene::Game, NavigationHelper::SpawnParam(), TransitionType::Fade);
}

// Without its rules the game cannot begin, and whoever has to find out why needs the reason.
void EntryPointPageController::Prepare(Installer::ProjectInstaller& projectInstaller) {
    try {
        LoadMasterData();
        projectInstaller.InitializeViewModel();
        CheckLanguage();
        ShareViews();
        RegisterTemplates();
        EquipNewPlayer();
    } catch (const std::exception& error) {
        App().device.WriteLog(LogChannel::Error, error.what());
        throw;
    }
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

// He begins on the first floor, with the hero and the weapon that need no choice.
void EntryPointPageController::EquipNewPlayer() {
    auto& equipment = App().project.Resolve<ViewModel::EquipmentViewModel>();
    if (equipment.GetHeroEquipmentEquippedModelData(MasterData::EquipmentType::HeroWeapon)) return;
    const int hero = MasterData::Extension::TableExtension::GetDefaultHeroTable().HeroIndex;
    DataHelper::SetHeroIndex(hero);
    equipment.SetEquipHero(hero);
    equipment.AddHeroEquipmentModelData(FIRST_WEAPON, true);
    RunState::Get().gameMode = MasterData::GameMode::Manual;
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

#include "game/boot/Login.h"
#include "game/boot/accounts/SessionEvents.h"
#include "game/boot/BackendLink.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/ProjectInstaller.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/player/shop/PurchaseUseCase.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/run/PendingViews.h"
#include "game/run/RunState.h"
#include "game/run/SaveCheck.h"
#include "game/screens/SharedViews.h"
#include "packages/logging/Log.h"
#include "packages/utility/DetecteISOCode.h"
#include "packages/utility/KX_Util.h"
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using namespace Engine;
using Helper::DataHelper;
using ZantorSDK::ZantorClient;

namespace {
constexpr const char* LOG = "TitlePageController";  // which runs these steps
constexpr const char* AVATAR = "1";
constexpr int SIGNING_IN = 55;  // percent

template <class T>
T& Model() {
    return App().project.Resolve<T>();
}
ViewModel::PlayerViewModel& Player() { return Model<ViewModel::PlayerViewModel>(); }
ViewModel::ShopViewModel& Shop() { return Model<ViewModel::ShopViewModel>(); }
ViewModel::EquipmentViewModel& Equipment() { return Model<ViewModel::EquipmentViewModel>(); }

// ---- gift boxes: data from before version 0.1.9 has another meaning and is reset once

void SaveNewGiftBoxes() {
    DataHelper::SetResetGiftBox_For_v0_1_9(true);
    Player().SaveGiftBoxData();
}

void LoadGiftBoxes(const std::string& json) {
    if (!DataHelper::ResetGiftBox_For_v0_1_9()) return SaveNewGiftBoxes();
    Player().LoadGiftBoxDataFromServer(json);
}

// ---- data of the previous player on this device

void ClearPreviousPlayer() {
    Player().ClearTempItemListForSendServer();
    Player().ForgetLastPlayTime();
    DataHelper::SetHeroIndex(0);  // the save contains the chosen hero
    Helper::PendingViews::Get() = {};
}

// ---- the sections of the save, in loading order

struct Section {
    int percent;
    ServerStorageId slot;
    const char* name;  // for the log
    void (*load)(const std::string& json);
    void (*saveDefaults)();  // null: the slot stays empty until the first change
};

constexpr Section SECTIONS[] = {
    {66, ServerStorageId::StageData, "stage",
     [](const std::string& json) { Player().LoadStageDataFromServer(json); },
     [] { Player().SaveStageData(); }},
    {67, ServerStorageId::PlayerData, "Player",
     [](const std::string& json) { Player().LoadPlayerDataFromServer(json); },
     [] { Player().SavePlayerData(); }},
    {68, ServerStorageId::GrowthData, "Growth",
     [](const std::string& json) { Player().LoadGrowthDataFromServer(json); },
     [] { Player().SaveGrowthData(); }},
    {69, ServerStorageId::TodayTimeStampData, "TodayTimeStamp",
     [](const std::string& json) { Shop().LoadTodayTimeStampFromServer(json); },
     [] { Shop().SaveTodayTimeStamp(); }},
    {70, ServerStorageId::ShopAdData, "ShopAd",
     [](const std::string& json) { Shop().LoadShopAdDataFromServer(json); }, nullptr},
    {71, ServerStorageId::HeroData, "Hero",
     [](const std::string& json) { Equipment().LoadHeroDataFromServer(json); },
     [] { Equipment().SaveHeroData(); }},
    {72, ServerStorageId::HeroEquipmentData, "HeroEquipment",
     [](const std::string& json) { Equipment().LoadHeroEquipmentDataFromServer(json); }, nullptr},
    {73, ServerStorageId::StageEquipmentData, "StageEquipment",
     [](const std::string& json) { Equipment().LoadStageEquipmentDataFromServer(json); }, nullptr},
    {74, ServerStorageId::LastPlayTimeData, "LastPlayTime",
     [](const std::string& json) { Player().LoadLastPlayTimeFromServer(json); }, nullptr},
    {76, ServerStorageId::SelectableStageEquipmentListData, "SelectableStageEquipmentList",
     [](const std::string& json) { Equipment().LoadSelectableStageEquipmentListDataFromServer(json); },
     nullptr},
    {78, ServerStorageId::GiftBoxData, "GiftBox", LoadGiftBoxes, SaveNewGiftBoxes},
    {80, ServerStorageId::PurchaseData, "PurchaseData",
     [](const std::string& json) { Shop().LoadPurchaseDataFromServer(json); }, nullptr},
    {86, ServerStorageId::AttendancePassData, "AttendancePassData",
     [](const std::string& json) { Shop().LoadAttendancePassDataFromServer(json); }, nullptr},
    {98, ServerStorageId::TutorialData, "Tutorial",
     [](const std::string& json) { Player().LoadTutorialDataFromServer(json); },
     [] { Player().SaveTutorialData(!Player().playerData.IsPlayedIntro); }},
};

// A section that is missing in SECTIONS would never be loaded, and so never saved.
consteval bool AreAllLoaded() {
    bool areAll = true;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<ServerStorageId>>([&](auto slot) {
        areAll &= std::any_of(std::begin(SECTIONS), std::end(SECTIONS),
                              [slot](const Section& section) { return section.slot == slot.value; });
    });
    return areAll;
}
static_assert(AreAllLoaded(), "a member of ServerStorageId has no row in SECTIONS");
}  // namespace

Task<> Login::SignInAndLoad(Screen screen) {
    screen.SetProgress(SIGNING_IN);
    co_await Connect(screen);
    co_await SignIn(screen);
    while (!co_await LoadServerData(screen)) {
        co_await ShowProblem(screen, Problem::NO_REPLY);
        // The next attempt may sign in with another account, so it must not inherit data of this one.
        screen.SetProgress(SIGNING_IN);
        Model<Installer::ProjectInstaller>().InitializeViewModel();
        co_await SignIn(screen);
    }
    Helper::RunState::Get().loadedPlayer = DataHelper::AuthenticationRepository().PlayerId();
    PurchaseUseCase::CreditOpenOrders();
    screen.SetProgress(100);
}

Task<> Login::SignIn(const Screen& screen) {
    const bool isKnown = co_await RequestLogin(screen);
    Helper::RunState::Get().connectedAccountType = DataHelper::AuthenticationRepository().LoginProvider();
    Player().SetDefaultGiftBoxTimes();
    Shop().SetDefaultDay();
    KX_ServerDataManager& saves = KX_ServerDataManager::Instance();
    const bool isSame = saves.BeginSession(DataHelper::AuthenticationRepository().PlayerId());
    // Never move data between accounts, except that pickups of a lost account go to the one that replaces it.
    if (!isSame && isKnown) ClearPreviousPlayer();
    // If the session is not on disk, the next start would create a new guest account.
    while (!co_await saves.FlushToDisk()) co_await screen.ShowProblem(Problem::DISK);
    saves.onPendingDropped = [] {
        Helper::SaveCheck::Invalidate();  // what an order has just unlocked may have been dropped
        // An offline reward granted on this device was dropped too, so the offline time continues.
        Player().ForgetLastPlayTime();
        if (KX_ServerDataManager::Instance().AreLoaded()) SessionEvents::RestartGame();
    };
}

Task<> Login::ShowProblem(const Screen& screen, Problem problem) {
    return screen.ShowProblem(BackendLink::Instance().IsDiskFull() ? Problem::DISK : problem);
}

Task<> Login::Connect(const Screen& screen) {
    for (;;) {
        const Engine::Result<> connected = BackendLink::Instance().Connect(screen.serverUrl);
        if (connected) co_return;
        Log::Error(LOG, connected.Why());
        co_await screen.ShowProblem(Problem::DISK);
    }
}

// ---- signing in

static Task<> CreateGuest() {
    const std::string countryCode = VelmorGames::Utility::DetecteISOCode::GetCountryCode();
    (void)co_await ZantorClient::SignUpGuestAsync(countryCode, AVATAR);
    Log::Verbose(LOG, "계정 생성 countryCode: {0}, defaultAvatarName: {1}", countryCode, AVATAR);
}

Task<bool> Login::RequestLogin(const Screen& screen) {
    ZantorSDK::IAuthenticationRepository& session = DataHelper::AuthenticationRepository();
    bool isKnown = true;
    for (;;) {
        Helper::SharedViews::SetNetworkProgress(true);
        Log::Verbose(LOG, "RequestLogin");
        while (!KX_Util::CheckConnectNetwork()) co_await Delay(0.1);
        if (session.HasAuthKey())
            Log::Verbose(LOG, "로그인 계정 있음");
        else
            co_await CreateGuest();
        Helper::SharedViews::SetNetworkProgress(false);

        const auto response = co_await ZantorClient::SignInAsync();
        if (response.StatusCode == ZantorSDK::StatusCode::OK && response.Reply) break;
        Log::Warning(LOG, "계정 정보 오류");
        if (!session.HasAuthKey() || response.Cause != ZantorSDK::StatusCode::NotFound) {
            // Keep the key: it is the only access to the account.
            co_await ShowProblem(screen, Problem::SIGN_IN_FAILED);
            continue;
        }
        co_await screen.ShowProblem(Problem::SIGN_IN_FAILED);
        session.Delete();
        isKnown = false;
    }
    Log::Verbose(LOG, "로그인 성공");
    co_return isKnown;
}

// ---- loading

// Loads everything again on each attempt: another device may have saved in the meantime.
Task<bool> Login::LoadServerData(const Screen& screen) {
    KX_ServerDataManager& saves = KX_ServerDataManager::Instance();
    if (!co_await saves.Resume()) co_return false;
    co_await Player().CheckAndSendServerFromLocalTempItemList();
    screen.SetProgress(60);
    while (!KX_Util::CheckConnectNetwork()) co_await screen.ShowProblem(Problem::NO_REPLY);
    screen.SetProgress(65);
    if (!co_await saves.RetrieveAsync()) {
        Log::Verbose(LOG, "LoadGameData items = null");
        co_return false;
    }
    for (const Section& section : SECTIONS) {
        screen.SetProgress(section.percent);
        const SaveBackend::Slot slot = co_await saves.LoadStorageAsync(section.slot);
        if (!slot.isLoaded) co_return false;
        if (slot.data) {
            section.load(*slot.data);
            continue;
        }
        Log::Verbose(LOG, "LoadGameData {0} = null", section.name);
        if (section.saveDefaults) section.saveDefaults();
    }
    co_return true;
}
}  // namespace Brisel

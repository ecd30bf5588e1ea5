#include "game/boot/BackendLink.h"
#include "engine/base/Files.h"
#include "game/player/DataHelper.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "packages/utility/Util.h"
#include "packages/zantor/local/InProcessServer.h"
#include "packages/zantor/local/LocalServer.h"
#include "packages/zantor/ZantorClient.h"
#include "packages/zantor/ZantorInitializer.h"

namespace Brisel {
using namespace Engine;
using ZantorSDK::InProcessServer;
using ZantorSDK::LocalServer;
using ZantorSDK::ZantorClient;

namespace {
constexpr double LONGEST_FAREWELL = 3;                 // seconds
constexpr double LOOK_AFTER_CHILD_EVERY = 1;           // seconds
constexpr const char* INSIDE = "https://127.0.0.1:0";  // nobody listens there: calls never leave the program

std::filesystem::path ShopTable() {
    return std::filesystem::path(App().device.ResourceFolder()) / "MasterData/Shop.tsv";
}
}  // namespace

BackendLink& BackendLink::Instance() { return App().Get<BackendLink>(); }
BackendLink::BackendLink() = default;
BackendLink::~BackendLink() {
    if (onOwnBackend) onOwnBackend(nullptr);
}

void BackendLink::Connect() {
    auto& client = ZantorSDK::ZantorInitializer::Instance();
    const bool isElsewhere = client.Settings.environmentUrls.staging != ZantorSDK::EnvironmentUrls().staging;
    client.ManualInitialize(Helper::DataHelper::AuthenticationRepository(), isElsewhere ? "" : StartOwn());
    KX_ServerDataManager::Instance().SetBackend(&_saves);
}

// ---- the game's own backend

std::string BackendLink::StartOwn() {
    if (!_child && !_inside) {
        if (isChild && StartChild(0))
            KeepChildAlive().Forget();
        else
            StartInside();
        if (onOwnBackend) onOwnBackend(this);
    }
    return _child ? _child->BackendAddress() : INSIDE;
}

bool BackendLink::StartChild(int port) {
    auto started = LocalServer::Start(
        {ProgramFolder() / "brisel-server", folder, ShopTable(), App().device.AppVersion(), port});
    if (!started) {
        App().device.WriteLog(LogChannel::Error, started.Why());
        return false;
    }
    _child = std::move(*started);
    ZantorClient::TrustLocalServer(_child->Authority());
    return true;
}

// At the same port, so that calls under way find the new one.
Task<> BackendLink::KeepChildAlive() {
    for (;;) {
        co_await Delay(LOOK_AFTER_CHILD_EVERY, Clock::Real);
        if (!_child->IsRunning()) StartChild(_child->Port());
    }
}

void BackendLink::StartInside() {
    if (!folder.empty()) std::filesystem::create_directories(folder);
    const std::string database = folder.empty() ? "" : (folder / "players.db").string();
    _inside = InProcessServer::Complete({database, ShopTable()});
    ZantorClient::SetConnector(
        [server = _inside](const std::string&) { return InProcessServer::Connect(server); });
}

std::string BackendLink::Sign(const std::string& text) const {
    return _child ? _child->Sign(text) : _inside->Sign(text);
}

// ---- the end

void BackendLink::LetSavesArrive() {
    VelmorGames::Utility::Util::PauseTime();
    const double end = App().time.real + LONGEST_FAREWELL;
    while (KX_ServerDataManager::Instance().IsSaving() && App().time.real < end) App().RunFrame();
}
}  // namespace Brisel

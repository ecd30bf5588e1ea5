/*
 * Chooses a backend, connects the client to it and keeps the game's own one running. Connect tries
 * the address in the settings, then the given one, then the game's own backend, which is a child
 * process or, if none is running, a server inside the program. StartServer replaces the child
 * after a crash, and WatchServer points the client at the new one. Resync and WaitForUploads serve
 * the saves during and at the end of a session.
 */
#include "game/boot/BackendLink.h"
#include "engine/base/Files.h"
#include "game/player/DataHelper.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "packages/logging/Log.h"
#include "packages/services/web/InsideAppServer.h"
#include "packages/services/web/ServerConnector.h"
#include "packages/services/web/ServerHelper.h"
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
constexpr const char* LOG = "BackendLink";
constexpr std::size_t MIN_FREE_SPACE = 512 * 1024;                 // bytes; the least that the database needs
constexpr double SHUTDOWN_TIMEOUT = 3;                             // seconds
constexpr double SERVER_CHECK_INTERVAL = 1;                        // seconds
constexpr double RETRY_INTERVAL = 30;                              // seconds
constexpr const char* IN_PROCESS_ADDRESS = "https://127.0.0.1:0";  // never opened

std::filesystem::path ShopTable() {
    return std::filesystem::path(App().device.ResourceFolder()) / "MasterData/Shop.tsv";
}
}  // namespace

BackendLink& BackendLink::Instance() { return App().Get<BackendLink>(); }
BackendLink::BackendLink() = default;
BackendLink::~BackendLink() = default;

Result<> BackendLink::Connect(const std::string& address) {
    // Cleared first, so that WatchServer does not pull the client away from a remote backend when
    // it restarts the local server.
    _isOwnInUse = false;
    const auto& settings = ZantorSDK::ZantorInitializer::Instance().Settings;
    if (settings.environmentUrls.staging != ZantorSDK::EnvironmentUrls().staging) {  // not the default
        ConnectTo("");  // uses the address in the settings
        return {};
    }
    // The child's own address counts as own, not as remote. Otherwise _isOwnInUse would stay false
    // and the client would not follow the server after a restart.
    const bool isOwn = address.empty() || (_child && address == _child->BackendAddress());
    if (!isOwn && ConnectToRemote(address)) return {};
    const Result<std::string> own = StartOwnBackend();
    if (!own) return Failure{own.Why()};
    ConnectTo(*own);
    _isOwnInUse = true;
    return {};
}

void BackendLink::InitializeClient(const std::string& address) {
    const bool isOwn = _child && address == _child->BackendAddress();
    // The child's certificate is used only with the child's own address.
    ZantorClient::SetCertificate(isOwn ? _child->Certificate() : "");
    ZantorSDK::ZantorInitializer::Instance().ManualInitialize(Helper::DataHelper::AuthenticationRepository(),
                                                              address);
}

void BackendLink::ConnectTo(const std::string& address) {
    InitializeClient(address);
    KX_ServerDataManager::Instance().SetBackend(&_saves);
}

// Returns false if the address is invalid; the game then uses its own backend.
bool BackendLink::ConnectToRemote(const std::string& address) {
    // Removes the connector that StartInProcess may have set. It ignores the address, so requests
    // would still go to the server inside the program.
    ZantorClient::SetConnector({});
    try {
        ConnectTo(address);
        return true;
    } catch (const std::exception& error) {
        Log::Warning(LOG, error.what());
        return false;
    }
}

// ---- the game's own backend

std::string BackendLink::StartAppServer() {
    // Does nothing once either backend exists, so repeated calls start neither a second server nor
    // a second watcher.
    if (isChild && !_child && !_inside && StartServer()) WatchServer().Forget();
    return AppServer();
}

std::string BackendLink::AppServer() const {
    return _child ? _child->WebAddress() : VelmorGames::InsideAppServer::ADDRESS;
}

Result<std::string> BackendLink::StartOwnBackend() {
    StartAppServer();
    // Reached if no child is wanted or if it could not start.
    if (!_child)
        if (const Result<> started = StartInProcess(); !started) return Failure{started.Why()};
    return _child ? _child->BackendAddress() : IN_PROCESS_ADDRESS;
}

bool BackendLink::IsDiskFull() const {
    if ((!_child && !_inside) || folder.empty()) return false;
    const std::filesystem::path probe = folder / "probe";
    // Writes 512 KiB of real content, because a tiny file could still fit on a disk that is too
    // full for the database.
    const bool canWrite = static_cast<bool>(ReplaceFile(probe, std::string(MIN_FREE_SPACE, ' ')));
    std::error_code ignored;
    std::filesystem::remove(probe, ignored);
    return !canWrite;
}

bool BackendLink::StartServer() {
    auto started = LocalServer::Start(
        {ProgramFolder() / "brisel-server", folder, ShopTable(), App().device.AppVersion()});
    if (!started) {
        App().device.WriteLog(LogChannel::Error, started.Why());
        return false;
    }
    // Read before _child is replaced, since AppServer takes the address from it. A connector that
    // used the old address moves to the new one; a connector set to another server is left alone.
    const std::string appServer = AppServer();
    _child = std::move(*started);
    auto* connector = App().scenes.FindFirst<VelmorGames::ServerConnector>();
    if (connector && connector->serverUrl == appServer)
        VelmorGames::ServerHelper::SetUrl(connector->serverUrl = AppServer());
    return true;
}

Task<> BackendLink::WatchServer() {
    for (;;) {
        co_await Delay(SERVER_CHECK_INTERVAL, Clock::Real);
        // If the start fails, the old child stays in place and the next check, a second later,
        // tries again.
        if (!_child->IsRunning() && StartServer() && _isOwnInUse) InitializeClient(_child->BackendAddress());
    }
}

Result<> BackendLink::StartInProcess() {
    try {
        // create_directories returns true only if it made the folder, so an existing folder keeps
        // its permissions.
        if (!folder.empty() && std::filesystem::create_directories(folder))
            std::filesystem::permissions(folder, std::filesystem::perms::owner_all);  // it contains logins
        const std::string database = folder.empty() ? "" : (folder / "players.db").string();
        // Created once and then reused, so a soft restart keeps the data even if it is only in
        // memory. The connector below is set each time, because ConnectToRemote may have removed
        // it.
        if (!_inside) _inside = InProcessServer::Complete({database, ShopTable()});
    } catch (const std::exception& error) {
        return Failure{error.what()};
    }
    ZantorClient::SetConnector(
        [server = _inside](const std::string&) { return InProcessServer::Connect(server); });
    return {};
}

// ---- a new session

Task<> BackendLink::Resync() {
    try {
        // Repeats every 30 s until Resume succeeds.
        while (!co_await KX_ServerDataManager::Instance().Resume())
            co_await Delay(RETRY_INTERVAL, Clock::Real);
    } catch (const OperationCancelled&) {
        // A new sign-in has started, which makes the same check.
    }
}

// ---- shutdown

void BackendLink::WaitForUploads() {
    VelmorGames::Utility::Util::PauseTime();
    // Measured in real time, since game time has just been paused. Frames keep running so that
    // uploads can finish.
    const double end = App().time.real + SHUTDOWN_TIMEOUT;
    while (KX_ServerDataManager::Instance().IsUploading() && App().time.real < end) App().RunFrame();
}
}  // namespace Brisel

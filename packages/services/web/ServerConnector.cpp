/*
 * Runs the connection to the app server as one sequence that OnStart begins: wait for a network
 * and an address, check the version, fetch the campaign, then count the play time. The requests
 * leave their outcome in _versionState and _campaignConnectFlowState, and the waiting methods
 * watch these members rather than the requests themselves. Both enums are compared with < and >,
 * so the order of their enumerators matters.
 */
#include "packages/services/web/ServerConnector.h"
#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "engine/templates/ComponentType.h"
#include "packages/services/web/ServerHelper.h"

namespace VelmorGames {
using namespace Engine;
ENGINE_COMPONENT(ServerConnector)

namespace {
constexpr double NETWORK_CHECK_INTERVAL = 0.5;  // seconds
constexpr int RETRIES = 2;
constexpr double RETRY_INTERVAL = 1;  // seconds

using ResponseVersions = ServerReply<std::vector<std::string>>;
using ResponseCampaignList = ServerReply<std::optional<CampaignData>>;

struct RequestCampaignList {
    int count = 2;  // expected by the server
};
BOOST_DESCRIBE_STRUCT(RequestCampaignList, (), (count))

struct Found {
    Ref<ServerConnector> connector;
};

bool HasNetwork() { return App().device.Reachability() != Reachability::None; }
void WriteLine(const std::string& line) { App().WriteLog(LogChannel::Plain, line); }

// Takes the server by value to trim its trailing slashes, since the paths begin with one: a server
// that ends in "//" still gets a single slash before "api".
std::string AddressOf(std::string server, const char* path) {
    while (server.ends_with('/')) server.pop_back();
    return server + path;
}

Task<WebReply> Post(const std::string& address, std::string body, bool isSandbox) {
    WebRequest request{.method = WebRequest::POST_FORM, .address = address, .body = std::move(body)};
    ServerHelper::FillHeaderWithEnv(request, isSandbox);
    return ServerHelper::SendAsync(std::move(request));
}
}  // namespace

ServerConnector& ServerConnector::Instance() {
    // This is a reference into the application's storage, so a found connector is kept there and
    // later calls skip the search.
    auto& found = App().Get<Found>().connector;
    if (!found) found = App().scenes.FindFirst<ServerConnector>();
    if (!found) throw InvalidOperationError("no loaded scene has a ServerConnector");
    return *found;
}

void ServerConnector::OnCreate() { App().scenes.KeepAcrossScenes(Owner()); }
void ServerConnector::OnStart() { ConnectAsync().Forget(); }

Task<> ServerConnector::ConnectAsync() {
    while (!HasNetwork() || serverUrl.empty()) co_await Delay(NETWORK_CHECK_INTERVAL, Clock::Real);
    if (isAutoVersionCheck) co_await WaitForCheckVersion();
    // None, Error and HigherThanServer lie below Equal and skip the campaign. With
    // isAutoVersionCheck off, the state is still None here unless another caller has run a check.
    if (isAutoRequestCampaign && _versionState >= VersionState::Equal) co_await WaitForPromotionData();
    // The count of earlier runs is loaded only now, so the time spent waiting for the network and
    // the replies is not counted.
    _checkPlayedSeconds = App().device.Preferences().GetFloat(CampaignDefine::VideoPlayerPrefsKey);
    co_await CountPlayedSeconds();
}

Task<> ServerConnector::WaitForManuallyConnect() {
    co_await WaitForCheckVersion();
    if (_versionState >= VersionState::Equal) co_await WaitForPromotionData();
}

// ---- the version

bool ServerConnector::IsNewVersion() const { return _versionState >= VersionState::RequireUpdate; }
std::string ServerConnector::ServerVersion() const {
    return _serverVersions.empty() ? "" : _serverVersions.back();
}
std::string ServerConnector::VersionCheckUrl() const {
    return AddressOf(serverUrl, "/api/v2/app/versioncheck");
}

Task<> ServerConnector::WaitForCheckVersion() {
    _versionState = co_await FetchVersionState();
    WriteLine(ToText(_versionState));
}

Task<VelmorGames::VersionState> ServerConnector::FetchVersionState() {
    if (!HasNetwork()) co_return VersionState::Error;
    const WebReply reply = co_await Post(VersionCheckUrl(), "", isSandbox);
    ResponseVersions versions;
    const Result<> read = reply.Arrived() ? FromJson(reply.body, versions) : Failure{reply.error};
    if (!read) {
        WriteLine(read.Why());
        co_return VersionState::Error;
    }
    // Only a parsed reply gets here; after a failure the versions of an earlier check stay. An
    // empty list ends as Error in CheckVersionState.
    _serverVersions = versions.data;
    const std::string appVersion = App().device.AppVersion();
    WriteLine(
        fmt::format("Server Ver : {}, This App Ver : {}", fmt::join(_serverVersions, " / "), appVersion));
    co_return CheckVersionState(appVersion, _serverVersions);
}

Task<> ServerConnector::WaitForServerCheck() {
    // Lets the request of ConnectAsync end first, which takes as long as that waits for a network
    // and an address. Without the automatic check, the state None also meets the loop's condition,
    // so the loop makes the first request itself.
    if (isAutoVersionCheck) co_await WaitWhile([this] { return _versionState == VersionState::None; });
    for (int i = 0; i < RETRIES && _versionState <= VersionState::Error; ++i) {
        co_await Delay(RETRY_INTERVAL, Clock::Real);
        co_await WaitForCheckVersion();
    }
}

// ---- the other games

std::string ServerConnector::CampaignUrl() const { return AddressOf(serverUrl, "/api/campaign/current"); }

Task<> ServerConnector::WaitForPromotionData() {
    using enum CampaignConnectFlowState;
    _campaignConnectFlowState = TryGetPromotionData;
    const WebReply reply = co_await Post(CampaignUrl(), ToJson(RequestCampaignList()), isSandbox);
    // Failure is assumed before the reply is examined, so the early return below needs no state of
    // its own. Only data that passes GetDataSuccessfully turns it into success.
    _campaignConnectFlowState = FailGetPromotionData;
    ResponseCampaignList list;
    if (!reply.Arrived() || !FromJson(reply.body, list)) co_return;
    _campaignData = list.data.value_or(CampaignData());
    _campaignData->isResposed = true;
    if (_campaignData->GetDataSuccessfully()) _campaignConnectFlowState = SuccessGetPromotionData;
}

Task<> ServerConnector::WaitForGetPromotion() {
    // The state None keeps waiting too, so this needs a call of WaitForPromotionData, automatic or
    // not, to complete.
    co_await WaitUntil(
        [this] { return _campaignConnectFlowState > CampaignConnectFlowState::TryGetPromotionData; });
}

bool ServerConnector::IsUsable() const {
    return _campaignConnectFlowState == CampaignConnectFlowState::SuccessGetPromotionData;
}

bool ServerConnector::CanCallScrollPromotion() const {
    const auto hasSome = [](const Apps& apps) { return apps && !apps->empty(); };
    return IsUsable() && (hasSome(GetSkillzAppsData()) || hasSome(GetStoreAppsData()));
}

ServerConnector::Apps ServerConnector::WithoutThisApp(Apps CampaignData::*list) const {
    if (!_campaignData) return std::nullopt;
    // Works on a copy, so that removing this game leaves the list in _campaignData whole.
    Apps apps = (*_campaignData).*list;
    if (apps) std::erase_if(*apps, [](const auto& app) { return app.EqualThisApp(); });
    return apps;
}

// ---- videos

// Stops one second above the limit. Later runs then do not count any more.
Task<> ServerConnector::CountPlayedSeconds() {
    // With a limit of 300 and a stored 299, this saves 300 and 301 and ends; the next run loads
    // 301 and skips the loop. CanPlayVideoPromotion is already true at 300.
    while (_checkPlayedSeconds <= secondsForVideoPromoPlay) {
        co_await Delay(1);
        App().device.Preferences().SetFloat(CampaignDefine::VideoPlayerPrefsKey, ++_checkPlayedSeconds);
    }
}

Task<> ServerConnector::WaitForVideoCheckSeconds() {
    co_await WaitUntil([this] { return CanPlayVideoPromotion(); });
}
}  // namespace VelmorGames

/*
 * Keeps the app server's address, builds the headers that identify the game, turns the network's
 * callback into a task, and opens pages. The address belongs to the application object, and both
 * requests and page links read it through GetUrl. GetUrl adds the slash itself, so SetUrl expects
 * an address without one at the end.
 */
#include "packages/services/web/ServerHelper.h"
#include "engine/core/Application.h"
#include "engine/device/Providers.h"
#include "engine/device/providers/StoreProvider.h"

namespace VelmorGames {
using namespace Engine;

namespace {
constexpr const char *DefaultCompanyLink = "games", *GoogleStoreCompanyLink = "market://dev?id=VelmorGames";

struct AppServerAddress {
    std::string url;
};

// "0" for a tournament build, "1" for any other.
std::string StoreType() {
    return App().device.AppIdentifier().find("skillz") == std::string::npos ? "1" : "0";
}
}  // namespace

std::string ServerHelper::Url() { return App().Get<AppServerAddress>().url; }
void ServerHelper::SetUrl(const std::string& url) { App().Get<AppServerAddress>().url = url; }

void ServerHelper::FillHeader(WebRequest& request) {
    // Replaces the whole header list, so a caller's own headers must be added afterwards.
    request.headers = {{"Content-Type", "application/json"},
                       {"cp-bid", App().device.AppIdentifier()},
                       {"cp-pfm", GetPlatform()},
                       {"cp-ver", App().device.AppVersion()}};
}

void ServerHelper::FillHeaderWithEnv(WebRequest& request, bool isSandbox) {
    FillHeader(request);
    // Goes right after Content-Type; the position exists because FillHeader has just filled the
    // list.
    request.headers.insert(request.headers.begin() + 1, {"cp-stt", StoreType()});
    request.headers.emplace_back("cp-env", isSandbox ? "s" : "p");
    request.headers.emplace_back("cp-mkt", GetMarket());
}

Task<WebReply> ServerHelper::SendAsync(WebRequest request, double timeout) {
    // The callback shares ownership of the source, which must outlive this function: the task is
    // returned while the reply may still be on its way.
    const auto result = std::make_shared<CompletionSource<WebReply>>();
    request.timeLimit = timeout;
    App().device.Network().Send(std::move(request),
                                [result](const WebReply& reply) { result->SetResult(reply); });
    return result->GetTask();
}

// ---- pages

std::string ServerHelper::GetRedirectionLink(const std::string& bundleId) {
    return GetUrl("CP/Gateway?st=1&bundleID=" + bundleId);
}
std::string ServerHelper::GetRedirectionLinkThisApp() {
    return GetRedirectionLink(App().device.AppIdentifier());
}
void ServerHelper::OpenRedirectionLink(const std::string& bundleId) {
    App().device.OpenUrl(GetRedirectionLink(bundleId));
}
void ServerHelper::OpenRedirectionLinkThisApp() { OpenRedirectionLink(App().device.AppIdentifier()); }
void ServerHelper::OpenCompanyLink() {
    const bool isGooglePlay = App().device.Providers().store.Name() == StoreProvider::GOOGLE_PLAY;
    OpenPage(isGooglePlay ? GoogleStoreCompanyLink : DefaultCompanyLink);
}
void ServerHelper::OpenPage(const std::string& page) {
    // "games" contains no "://" and becomes a page of the app server, while the market link of
    // OpenCompanyLink is opened unchanged.
    App().device.OpenUrl(page.find("://") == std::string::npos ? GetUrl(page) : page);
}
}  // namespace VelmorGames

// Requests to the publisher's app server: its address, the headers that identify this game, and the pages
// that open in the player's browser.
#pragma once
#include <boost/describe.hpp>
#include <string>
#include "engine/core/Task.h"
#include "engine/device/Network.h"

namespace VelmorGames {
// A reply of the app server. The error is empty on success.
template <class Data>
struct ServerReply {
    Data data{};
    std::string error;
    BOOST_DESCRIBE_CLASS(ServerReply, (), (data, error), (), ())
};

class ServerHelper {
public:
    static constexpr double REPLY_TIMEOUT = 5;  // seconds; callers continue without a reply then

    static std::string Url();  // of the server; paths are appended with a "/"
    static void SetUrl(const std::string& url);
    static std::string GetUrl(const std::string& api) { return Url() + "/" + api; }

    static void FillHeader(Engine::WebRequest& request);
    static void FillHeaderWithEnv(Engine::WebRequest& request, bool isSandbox);
    static std::string GetPlatform() { return "2"; }  // Android
    static std::string GetMarket() { return "gp"; }   // Google Play

    // Always completes: without a reply in time, the status is 0.
    static Engine::Task<Engine::WebReply> SendAsync(Engine::WebRequest request,
                                                    double timeout = REPLY_TIMEOUT);

    // ---- pages
    static std::string GetRedirectionLink(const std::string& bundleId);  // to an app's page in its store
    static void OpenRedirectionLink(const std::string& bundleId);
    static void OpenRedirectionLinkThisApp();
    static void OpenCompanyLink();  // the publisher's games, in the device's store if possible
    // Opens a full address as it is, anything else as a page of the app server.
    static void OpenPage(const std::string& page);

    // ---- unused in Brisel
    static constexpr const char* AppleCompanyLink = "itms-apps://developer?id=VelmorGames";
    static std::string GetRedirectionLinkThisApp();
};
}  // namespace VelmorGames

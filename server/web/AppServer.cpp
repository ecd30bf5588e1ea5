/*
 * Answers web requests by method and path. Serve reduces the target to a bare path and picks the
 * function for it; versions, configuration and campaigns start from defaults, take in the matching
 * entry of app-server.json and are wrapped by Reply. JSON errors on the way travel as exceptions
 * to Serve, which turns them into status 500. Requests share only the settings, which stay
 * unchanged.
 */
#include "server/web/AppServer.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/base/Files.h"
#include "server/web/Pages.h"

namespace Server {
namespace {
using Json = nlohmann::ordered_json;

// Gives, for example, {"data":["1.0.0"],"error":""}.
std::string Reply(const Json& data) { return Json{{"data", data}, {"error", ""}}.dump(); }

// Returns the default, overridden by the entry of that name in app-server.json.
Json WithOverrides(const std::filesystem::path& folder, const char* name, Json defaults) {
    if (folder.empty()) return defaults;
    const auto text = Engine::ReadFile(folder / "app-server.json");
    if (!text) return defaults;
    const Json own = Json::parse(*text);
    // A merge patch goes into objects key by key: {"maintenance_aos_live":{"active":true}} leaves
    // enable_play as it was. Arrays are replaced as a whole, and a null removes its key.
    if (const auto part = own.find(name); part != own.end()) defaults.merge_patch(*part);
    return defaults;
}

// Returns the path without its leading slashes and without the query.
std::string_view PathOf(std::string_view target) {
    // "//api/info/servertime?x=1" becomes "api/info/servertime". If nothing but slashes is left,
    // the search finds no position, and std::min keeps substr from throwing.
    target = target.substr(0, target.find('?'));
    return target.substr(std::min(target.find_first_not_of('/'), target.size()));
}
}  // namespace

AppServer::Response AppServer::Serve(std::string_view method, std::string_view target) const {
    const std::string_view path = PathOf(target);
    try {
        if (method == "POST") {
            if (path == "api/v2/app/versioncheck") return {.body = Versions()};
            if (path == "api/app/remote_config") return {.body = Configuration()};
            if (path == "api/campaign/current") return {.body = Campaigns()};
        } else if (method == "PUT") {
            if (path == "api/skillz/match/begin" || path == "api/skillz/match/end")
                return {.body = Reply("")};
        } else if (method == "GET") {
            if (path == "api/info/servertime") return {.body = Time()};
            // Pages are looked up after the fixed paths; an empty text means that there is none
            // and leads to the 404 below.
            if (const std::string page = Page(path); !page.empty()) return {200, "text/html", page};
        }
    } catch (const Json::exception& fault) {
        const std::string why = std::string("app-server.json: ") + fault.what();
        // The message may quote bytes of the file that are not valid UTF-8. They are replaced,
        // because dump would otherwise throw again, this time outside the try block.
        return {.status = 500,
                .body = Json{{"error", why}}.dump(-1, ' ', false, Json::error_handler_t::replace)};
    }
    return {404, "text/html", "<!doctype html><title>Brisel</title><p>There is no such page."};
}

std::string AppServer::Versions() const {
    return Reply(WithOverrides(_settings.folder, "versions", Json::array({_settings.gameVersion})));
}

// The configuration is a JSON text inside the reply.
std::string AppServer::Configuration() const {
    const Json noMaintenance = {
        {"active", false}, {"enable_play", true}, {"desc_default", ""}, {"desc_kr", ""}};
    const std::string& address = _settings.backendAddress;
    const Json defaults = {
        {"default_live_server_ip", address},
        {"game_servers_aos", Json::array({{{"version", _settings.gameVersion}, {"ip", address}}})},
        {"maintenance_aos_live", noMaintenance},
        {"maintenance_aos_dev", noMaintenance}};
    return Reply(WithOverrides(_settings.folder, "configuration", defaults).dump());
}

std::string AppServer::Campaigns() const {
    const Json none = Json::array();
    const Json defaults = {
        {"videoApps", none}, {"mainApps", none}, {"skillzApps", none}, {"storeApps", none}};
    return Reply(WithOverrides(_settings.folder, "campaigns", defaults));
}

// The milliseconds are sent as a string, such as "1700000000000", not as a JSON number.
std::string AppServer::Time() const { return Reply({{"ts", std::to_string(_settings.now())}}); }
}  // namespace Server

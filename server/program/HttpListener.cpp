// The paths begin with one slash or more: the game appends "/" and a path to an address that may end in one.
// The bodies of its posts are never read: they are forms that call themselves JSON.
#include "server/program/HttpListener.h"

#include <fmt/format.h>

#include <chrono>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace Server {
namespace {
using Json = nlohmann::ordered_json;

constexpr std::size_t MAX_BODY = 64 * 1024;  // bytes
constexpr int MAX_MATCHES = 1000;            // kept; the oldest go first
constexpr std::size_t THREADS = 64;          // half-sent requests hold one each
constexpr int PATIENCE = 2;                  // seconds, for the rest of a request
constexpr const char* JSON_TYPE = "application/json";
constexpr const char* PAGE =
    "<!doctype html><title>Brisel</title><p>Brisel runs its own backend on this machine."
    " A newer version comes with the next build of the game.</p>";

std::string Reply(const Json& data) { return Json{{"data", data}, {"error", ""}}.dump(); }

std::string RemoteConfig(const std::string& gameVersion, const std::string& backendAddress) {
    const Json noMaintenance = {
        {"active", false}, {"enable_play", true}, {"desc_default", ""}, {"desc_kr", ""}};
    const Json config = {
        {"default_live_server_ip", backendAddress},
        {"game_servers_aos", Json::array({{{"version", gameVersion}, {"ip", backendAddress}}})},
        {"maintenance_aos_live", noMaintenance},
        {"maintenance_aos_dev", noMaintenance}};
    return Reply(config.dump());
}

std::string Campaigns() {
    const Json none = Json::array();
    return Reply({{"videoApps", none}, {"mainApps", none}, {"skillzApps", none}, {"storeApps", none}});
}

std::string ServerTime() {
    const auto since1970 = std::chrono::system_clock::now().time_since_epoch();
    const auto milliseconds = std::chrono::duration_cast<std::chrono::milliseconds>(since1970).count();
    return Reply({{"ts", std::to_string(milliseconds)}});
}
}  // namespace

HttpListener::HttpListener(const Settings& settings) : _database(settings.database) {
    _database.Run("CREATE TABLE IF NOT EXISTS matches (id INTEGER PRIMARY KEY, report BLOB NOT NULL)");
    _server.set_payload_max_length(MAX_BODY);
    _server.set_read_timeout(PATIENCE);
    _server.new_task_queue = [] { return new httplib::ThreadPool(THREADS); };
    // A post that tells no length has no body; the library would wait for one until the line closes.
    _server.set_pre_routing_handler([](const httplib::Request& request, httplib::Response&) {
        if (!request.has_header("Content-Length") && !request.has_header("Transfer-Encoding"))
            const_cast<httplib::Request&>(request).set_header("Content-Length", "0");
        return httplib::Server::HandlerResponse::Unhandled;
    });
    AnswerWith("/+api/v2/app/versioncheck", Reply(Json::array({settings.gameVersion})));
    AnswerWith("/+api/app/remote_config", RemoteConfig(settings.gameVersion, settings.backendAddress));
    AnswerWith("/+api/campaign/current", Campaigns());
    _server.Get("/+api/info/servertime", [](const httplib::Request&, httplib::Response& response) {
        response.set_content(ServerTime(), JSON_TYPE);
    });
    _server.Put("/+api/skillz/match/(begin|end)", [this](const httplib::Request& request, auto& response) {
        KeepMatch(request.body);
        response.set_content(Reply(""), JSON_TYPE);
    });
    _server.Get("/+CP/Gateway", [](const httplib::Request&, httplib::Response& response) {
        response.set_content(PAGE, "text/html");
    });

    if (settings.port == 0) {
        _port = _server.bind_to_any_port("127.0.0.1");
    } else if (_server.bind_to_port("127.0.0.1", settings.port)) {
        _port = settings.port;
    }
    if (_port <= 0) throw std::runtime_error(fmt::format("port {} is taken", settings.port));
    _thread = std::thread([this] { _server.listen_after_bind(); });
}

HttpListener::~HttpListener() {
    while (!_server.is_running()) std::this_thread::yield();  // a stop before the start would be lost
    _server.stop();
    _thread.join();
}

void HttpListener::AnswerWith(const char* path, const std::string& body) {
    _server.Post(path, [body](const httplib::Request&, httplib::Response& response) {
        response.set_content(body, JSON_TYPE);
    });
}

void HttpListener::KeepMatch(const std::string& report) {
    const std::lock_guard lock(_mutex);
    _database.Run("INSERT INTO matches (report) VALUES (?)", report);
    _database.Run("DELETE FROM matches WHERE id <= (SELECT max(id) FROM matches) - ?",
                  std::int64_t{MAX_MATCHES});
}
}  // namespace Server

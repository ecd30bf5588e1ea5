#include "server/program/HttpListener.h"

#include <fmt/format.h>

#include <stdexcept>

#include "server/backend/System.h"

namespace Server {
namespace {
constexpr std::size_t MAX_BODY = 64 * 1024;  // bytes
constexpr int MAX_MATCHES = 1000;            // stored; the oldest are deleted first
constexpr std::size_t THREADS = 64;          // an incomplete request blocks one of them
constexpr int READ_TIMEOUT = 2;              // seconds, for the rest of a request
constexpr int QUEUE = 128;  // connections not yet accepted; if it is full, clients retry after a second
}  // namespace

HttpListener::HttpListener(const Settings& settings)
    : _database(settings.database),
      _appServer({settings.gameVersion, settings.backendAddress, settings.folder, System::Real().now,
                  [this](const std::string& report) { SaveMatch(report); }}) {
    _database.Run("CREATE TABLE IF NOT EXISTS matches (id INTEGER PRIMARY KEY, report BLOB NOT NULL)");
    _server.set_payload_max_length(MAX_BODY);
    _server.set_read_timeout(READ_TIMEOUT);
    _server.new_task_queue = [] { return new httplib::ThreadPool(THREADS); };
    // A POST without a length has no body, but the library would wait for one until the connection closes.
    _server.set_pre_routing_handler([](const httplib::Request& request, httplib::Response&) {
        if (!request.has_header("Content-Length") && !request.has_header("Transfer-Encoding"))
            const_cast<httplib::Request&>(request).set_header("Content-Length", "0");
        return httplib::Server::HandlerResponse::Unhandled;
    });
    const auto serve = [this](const httplib::Request& request, auto& response) { Serve(request, response); };
    _server.Get(".*", serve).Post(".*", serve).Put(".*", serve);

    socket_t socket = -1;
    // With the library's own options, a second server could share the port, and each would get half of the
    // requests.
    _server.set_socket_options([&socket](socket_t made) {
        const int yes = 1;
        setsockopt(made, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        socket = made;
    });
    if (settings.port == 0) {
        _port = _server.bind_to_any_port("127.0.0.1");
    } else if (_server.bind_to_port("127.0.0.1", settings.port)) {
        _port = settings.port;
    }
    if (_port <= 0) throw std::runtime_error(fmt::format("port {} is taken", settings.port));
    ::listen(socket, QUEUE);  // the library's own queue holds five
    _thread = std::thread([this] { _server.listen_after_bind(); });
}

HttpListener::~HttpListener() {
    while (!_server.is_running()) std::this_thread::yield();  // a stop before the start would have no effect
    _server.stop();
    _thread.join();
}

void HttpListener::Serve(const httplib::Request& request, httplib::Response& response) const {
    const AppServer::Response reply = _appServer.Serve(request.method, request.path, request.body);
    if (reply.status >= 500) fmt::print(stderr, "brisel-server: {}\n", reply.body);
    response.status = reply.status;
    response.set_content(reply.body, reply.type.c_str());
}

void HttpListener::SaveMatch(const std::string& report) {
    const std::lock_guard lock(_mutex);
    _database.Run("INSERT INTO matches (report) VALUES (?)", report);
    _database.Run("DELETE FROM matches WHERE id <= (SELECT max(id) FROM matches) - ?",
                  std::int64_t{MAX_MATCHES});
}
}  // namespace Server

#include "server/program/HttpListener.h"

#include <fmt/format.h>

#include <stdexcept>
#include <utility>

namespace Server {
HttpListener::HttpListener(AppServer::Settings settings, int port)
    : _appServer(std::move(settings)), _port(port) {
    const auto serve = [this](const httplib::Request& request, auto& response) { Serve(request, response); };
    _server.Get(".*", serve).Post(".*", serve).Put(".*", serve);
    // The library's own options let a second server share the port, and each would get half of the requests.
    _server.set_socket_options([](socket_t socket) {
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    if (port == 0) _port = _server.bind_to_any_port("127.0.0.1");
    if (_port < 0 || (port != 0 && !_server.bind_to_port("127.0.0.1", port)))
        throw std::runtime_error(fmt::format("port {} is taken", port));
    _thread = std::thread([this] { _server.listen_after_bind(); });
}

HttpListener::~HttpListener() {
    while (!_server.is_running()) std::this_thread::yield();  // a stop before the start would have no effect
    _server.stop();
    _thread.join();
}

void HttpListener::Serve(const httplib::Request& request, httplib::Response& response) const {
    const AppServer::Response reply = _appServer.Serve(request.method, request.path);
    if (reply.status >= 500) fmt::print(stderr, "brisel-server: {}\n", reply.body);
    response.status = reply.status;
    response.set_content(reply.body, reply.type.c_str());
}
}  // namespace Server

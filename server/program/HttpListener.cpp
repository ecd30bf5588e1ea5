#include "server/program/HttpListener.h"

#include <fmt/format.h>

#include <stdexcept>
#include <utility>

namespace Server {
namespace {
constexpr std::size_t MAX_BODY = 1 << 20;  // bytes; no reply needs the body
constexpr int KEEP_ALIVE_TIMEOUT = 1;      // seconds; an open browser connection delays the exit that long
}  // namespace

HttpListener::HttpListener(AppServer::Settings settings) : _appServer(std::move(settings)) {
    const auto serve = [this](const httplib::Request& request, auto& response) { Serve(request, response); };
    _server.Get(".*", serve).Post(".*", serve).Put(".*", serve);
    _server.set_payload_max_length(MAX_BODY);
    _server.set_keep_alive_timeout(KEEP_ALIVE_TIMEOUT);
    _port = _server.bind_to_any_port("127.0.0.1");
    if (_port < 0) throw std::runtime_error("no port is free for the web service");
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

#pragma once
#include <httplib.h>

#include <thread>

#include "server/web/AppServer.h"

namespace Server {
// The web service beside the backend, for requests from this machine only. It sends the replies of AppServer.
class HttpListener {
public:
    // Port 0 means any free one. Throws if the port is taken.
    HttpListener(AppServer::Settings settings, int port);
    ~HttpListener();

    int Port() const { return _port; }

private:
    void Serve(const httplib::Request& request, httplib::Response& response) const;

    AppServer _appServer;
    httplib::Server _server;
    int _port;
    std::thread _thread;
};
}  // namespace Server

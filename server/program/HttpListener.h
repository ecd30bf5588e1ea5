#pragma once
#include <httplib.h>

#include <thread>

#include "server/web/AppServer.h"

namespace Server {
// The web service beside the backend, for requests from this machine only. It sends the replies of AppServer.
class HttpListener {
public:
    explicit HttpListener(AppServer::Settings settings);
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

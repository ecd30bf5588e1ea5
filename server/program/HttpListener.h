#pragma once
#include <httplib.h>

#include <filesystem>
#include <mutex>
#include <string>
#include <thread>

#include "server/backend/Database.h"
#include "server/web/AppServer.h"

namespace Server {
// The web service beside the backend, for requests from this machine only. It sends the replies of AppServer
// and stores match reports. It neither reads nor changes player data.
class HttpListener {
public:
    struct Settings {
        std::string gameVersion;
        std::string backendAddress;
        std::filesystem::path folder;  // may contain app-server.json
        std::string database;          // the file that stores match reports
        int port = 0;                  // 0: any free one
    };

    // Throws if the port is taken.
    explicit HttpListener(const Settings& settings);
    ~HttpListener();

    int Port() const { return _port; }

private:
    void Serve(const httplib::Request& request, httplib::Response& response) const;
    void SaveMatch(const std::string& report);

    std::mutex _mutex;  // for the database: requests arrive on several threads
    Database _database;
    AppServer _appServer;
    httplib::Server _server;
    int _port = 0;
    std::thread _thread;
};
}  // namespace Server

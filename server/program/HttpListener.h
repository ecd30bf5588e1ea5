#pragma once
#include <httplib.h>

#include <filesystem>
#include <mutex>
#include <string>
#include <thread>

#include "server/backend/Database.h"
#include "server/web/AppServer.h"

namespace Server {
// The small web service beside the backend. It says what AppServer says, keeps the match reports that it
// gets, takes requests from this machine only and knows no player.
class HttpListener {
public:
    struct Settings {
        std::string gameVersion;
        std::string backendAddress;
        std::filesystem::path folder;  // where app-server.json may lie
        std::string database;          // the file for the match reports
        int port = 0;                  // 0 takes any free one
    };

    // Throws when the port is taken.
    explicit HttpListener(const Settings& settings);
    ~HttpListener();

    int Port() const { return _port; }

private:
    void Serve(const httplib::Request& request, httplib::Response& response) const;
    void KeepMatch(const std::string& report);

    std::mutex _mutex;  // of the database: requests come on several threads
    Database _database;
    AppServer _answers;
    httplib::Server _server;
    int _port = 0;
    std::thread _thread;
};
}  // namespace Server

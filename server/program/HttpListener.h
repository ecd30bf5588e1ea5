#pragma once
#include <httplib.h>

#include <mutex>
#include <string>
#include <thread>

#include "server/backend/Database.h"

namespace Server {
// The small web service beside the backend: which version of the game is current, where the backend is, what
// time it is. It keeps the match reports that it gets, takes requests from this machine only and knows no
// player.
class HttpListener {
public:
    struct Settings {
        std::string gameVersion;
        std::string backendAddress;
        std::string database;  // the file for the match reports
        int port = 0;          // 0 takes any free one
    };

    // Throws when the port is taken.
    explicit HttpListener(const Settings& settings);
    ~HttpListener();

    int Port() const { return _port; }

private:
    void AnswerWith(const char* path, const std::string& body);
    void KeepMatch(const std::string& report);

    std::mutex _mutex;  // of the database: requests come on several threads
    Database _database;
    httplib::Server _server;
    int _port = 0;
    std::thread _thread;
};
}  // namespace Server

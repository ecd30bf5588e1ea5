#pragma once
#include <string>

namespace Server {
// A self-signed certificate for 127.0.0.1, by which the game recognises its own server.
struct Certificate {
    std::string key;   // PEM
    std::string text;  // PEM; for the game

    static Certificate Create();
};
}  // namespace Server

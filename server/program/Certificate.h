#pragma once
#include <string>

namespace Server {
// Proves to a game that it talks to the backend on its own machine. Signed by itself, for 127.0.0.1 only.
struct Certificate {
    std::string key;   // PEM
    std::string text;  // PEM; trusted by the game

    static Certificate Create();
};
}  // namespace Server

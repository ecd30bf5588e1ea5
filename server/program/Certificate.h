#pragma once
#include <filesystem>
#include <string>

namespace Server {
// Proves to a game that it talks to the backend on its own machine: a certificate for 127.0.0.1 from an
// authority that cannot sign anything else, because its key is discarded immediately. All texts are in PEM
// format.
struct Certificate {
    std::string key;
    std::string certificate;
    std::string authority;  // trusted by the game

    // Reads the certificate from the folder, or creates it at the first start; it never expires. The
    // authority is also written to "authority.pem", for a game that is started by hand.
    static Certificate ReadOrCreate(const std::filesystem::path& folder);
};
}  // namespace Server

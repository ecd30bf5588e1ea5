#pragma once
#include <filesystem>
#include <string>

namespace Server {
// How a game on this machine knows its own backend: a certificate for 127.0.0.1, signed by an authority that
// signs nothing else, because its key is thrown away at once. All texts are in PEM form.
struct Certificate {
    std::string key;
    std::string certificate;
    std::string authority;  // what the game trusts

    // Kept in the folder from the first start on, and good for ever. The authority alone is also written to
    // "authority.pem" there, for a game that is started by hand.
    static Certificate ReadOrMake(const std::filesystem::path& folder);
};
}  // namespace Server

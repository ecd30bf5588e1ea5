#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace Server {
// Signs texts of the simulated services on the player's machine, such as the store, so that the backend
// accepts them. Both read the same key from the backend's folder.
class Signer {
public:
    explicit Signer(std::string key);

    // Returns the text with its signature appended.
    std::string Sign(std::string_view text) const;

    // Returns the text without its signature; nullopt if the signature is not valid.
    std::optional<std::string> Verify(std::string_view signedText) const;

private:
    std::string Signature(std::string_view text) const;

    std::string _key;
};
}  // namespace Server

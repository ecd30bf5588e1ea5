#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace Server {
// The simulated services of the player's machine (a store, for one) prove to the backend that a text is
// theirs: both read the same key from the backend's folder.
class Signer {
public:
    explicit Signer(std::string key);

    // The text with its signature behind it.
    std::string Sign(std::string_view text) const;

    // The text again, or nothing when somebody else has written or changed it.
    std::optional<std::string> Verify(std::string_view signedText) const;

private:
    std::string Signature(std::string_view text) const;

    std::string _key;
};
}  // namespace Server

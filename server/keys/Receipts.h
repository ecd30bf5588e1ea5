#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace Server {
struct Receipt {
    std::string productId;
    std::string transactionId;
};

// Receipts of the simulated store. The store on the player's machine signs one for each purchase, and the
// backend credits only what carries that signature; both read the same key from the backend's folder.
class Receipts {
public:
    explicit Receipts(std::string key);

    std::string Sign(const Receipt& receipt) const;

    // Nothing when the text is no receipt, or one that somebody else has written.
    std::optional<Receipt> Verify(std::string_view text) const;

private:
    std::string Signature(std::string_view content) const;

    std::string _key;
};
}  // namespace Server

// A receipt is one line: product, transaction and signature, each behind a colon.
#include "server/keys/Receipts.h"

#include <openssl/crypto.h>

#include <utility>

#include "engine/base/Crypto.h"

namespace Server {
Receipts::Receipts(std::string key) : _key(std::move(key)) {}

std::string Receipts::Sign(const Receipt& receipt) const {
    const std::string content = receipt.productId + ":" + receipt.transactionId;
    return content + ":" + Signature(content);
}

std::optional<Receipt> Receipts::Verify(std::string_view text) const {
    const std::size_t end = text.rfind(':');
    if (end == std::string_view::npos) return std::nullopt;
    const std::string_view content = text.substr(0, end);
    const std::string_view given = text.substr(end + 1);
    const std::string expected = Signature(content);
    if (given.size() != expected.size() || CRYPTO_memcmp(given.data(), expected.data(), given.size()) != 0) {
        return std::nullopt;
    }
    const std::size_t middle = content.find(':');
    if (middle == std::string_view::npos) return std::nullopt;
    return Receipt{std::string(content.substr(0, middle)), std::string(content.substr(middle + 1))};
}

std::string Receipts::Signature(std::string_view content) const {
    return Engine::ToHex(Engine::HmacSha256(_key, content));
}
}  // namespace Server

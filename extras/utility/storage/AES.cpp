/*
 * Encrypts texts with WideRijndael and carries the cipher as Base64, so that it can be stored as
 * text. Encode and Decode use the given vector and key unchanged, while Encrypt256 and Decrypt256
 * derive both from one key through Padded. A text that cannot be decrypted comes back as a
 * Failure.
 */
#include "extras/utility/storage/AES.h"

#include "engine/base/Crypto.h"
#include "extras/utility/storage/WideRijndael.h"

namespace VelmorGames::Utility {
namespace {
std::string Encrypt(const std::string& text, const std::string& iv, const std::string& key) {
    return Engine::ToBase64(WideRijndael(key).EncryptText(text, iv));
}

Engine::Result<std::string> Decrypt(const std::string& text, const std::string& iv, const std::string& key) {
    const auto cipher = Engine::FromBase64(text);
    if (!cipher) return Engine::Failure{"The encrypted text is not valid Base64"};
    auto plain = WideRijndael(key).DecryptText(*cipher, iv);
    if (!plain) return Engine::Failure{"The encrypted text is damaged or has another key"};
    return *std::move(plain);
}

// Brings a key to exactly 32 bytes: 5 bytes get 27 zero bytes appended, and of 40 bytes the first
// 32 remain.
std::string Padded(std::string key) {
    key.resize(WideRijndael::BLOCK, '\0');
    return key;
}
}  // namespace

std::string AES::Encode(const std::string& cryptoText, const std::string& iv, const std::string& key) {
    return cryptoText.empty() ? "" : Encrypt(cryptoText, iv, key);
}

Engine::Result<std::string> AES::Decode(const std::string& strCryptoText, const std::string& iv,
                                        const std::string& key) {
    // The empty text must be caught here, because DecryptText rejects a cipher without blocks.
    return strCryptoText.empty() ? Engine::Result<std::string>("") : Decrypt(strCryptoText, iv, key);
}

std::string AES::Encrypt256(const std::string& textToEncrypt, const std::string& key) {
    return Encrypt(textToEncrypt, Padded(key), Padded(key));
}

Engine::Result<std::string> AES::Decrypt256(const std::string& textToDecrypt, const std::string& key) {
    return Decrypt(textToDecrypt, Padded(key), Padded(key));
}
}  // namespace VelmorGames::Utility

// Texts enciphered with keys that are texts themselves. The form is old and does not notice a forged text: it
// stays for what is stored in it, and nothing new should be.
#pragma once
#include <string>
#include "engine/base/Result.h"

namespace VelmorGames::Utility {
class AES {
public:
    // The vector has 32 bytes, the key 16, 24 or 32; an empty text stays empty.
    static std::string Encode(const std::string& cryptoText, const std::string& iv, const std::string& key);
    static Engine::Result<std::string> Decode(const std::string& strCryptoText, const std::string& iv,
                                              const std::string& key);
    // With a key of any length, which serves as vector too.
    static std::string Encrypt256(const std::string& textToEncrypt, const std::string& key);
    static Engine::Result<std::string> Decrypt256(const std::string& textToDecrypt, const std::string& key);
};
}  // namespace VelmorGames::Utility

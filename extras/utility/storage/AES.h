// Encrypts texts with text keys. This is a legacy format without authentication: use it only for data
// that is already stored in it.
#pragma once
#include <string>
#include "engine/base/Result.h"

namespace VelmorGames::Utility {
class AES {
public:
    // The initialisation vector has 32 bytes, the key 16, 24 or 32. An empty text stays empty.
    static std::string Encode(const std::string& cryptoText, const std::string& iv, const std::string& key);
    static Engine::Result<std::string> Decode(const std::string& strCryptoText, const std::string& iv,
                                              const std::string& key);
    // The key may have any length. It also serves as the initialisation vector.
    static std::string Encrypt256(const std::string& textToEncrypt, const std::string& key);
    static Engine::Result<std::string> Decrypt256(const std::string& textToDecrypt, const std::string& key);
};
}  // namespace VelmorGames::Utility

// The Rijndael cipher with blocks of 32 bytes. AES is the same cipher with blocks of 16 bytes, and the only
// variant in common libraries. AES.h needs this one for files in its format; new code uses the ciphers of
// engine/base/Crypto.h.
#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace VelmorGames::Utility {
class WideRijndael {
public:
    static constexpr std::size_t BLOCK = 32;
    using Block = std::array<std::uint8_t, BLOCK>;  // 4 rows, 8 columns; stored by column

    explicit WideRijndael(std::string_view key);  // 16, 24 or 32 bytes
    Block Encrypt(Block block) const;
    Block Decrypt(Block block) const;

    // Whole texts, in CBC mode with PKCS7 padding.
    std::string EncryptText(std::string_view plain, std::string_view vector) const;
    std::optional<std::string> DecryptText(std::string_view cipher, std::string_view vector) const;

private:
    std::vector<Block> _roundKeys;
};
}  // namespace VelmorGames::Utility

// A round replaces every byte by the substitution table, shifts the rows of the block by 0, 1, 3 and 4
// columns, mixes each column as a polynomial over the field of 256 elements, and adds the round's key. The
// first key is added before all rounds, and the last round does not mix.
#include "extras/utility/storage/WideRijndael.h"

#include <algorithm>
#include <bit>
#include "engine/base/Errors.h"

namespace VelmorGames::Utility {
namespace {
using Block = WideRijndael::Block;
constexpr std::size_t COLUMNS = WideRijndael::BLOCK / 4, ROUNDS = 14;
// Columns by which each row moves. The block has eight columns of four bytes, stored one column
// after another.
constexpr std::size_t SHIFTS[4] = {0, 1, 3, 4};

// Multiplies by 2 in the field. A bit pushed out at the top is folded back with 0x1B: 0x80 becomes
// 0x1B.
constexpr std::uint8_t Double(std::uint8_t value) {
    return static_cast<std::uint8_t>((value << 1) ^ (value & 0x80 ? 0x1B : 0));
}
// Adds up the doublings of a that belong to the set bits of b, where adding is XOR: for b = 3 the
// result is a ^ Double(a).
constexpr std::uint8_t Multiply(std::uint8_t a, std::uint8_t b) {
    std::uint8_t product = 0;
    for (; b; b >>= 1, a = Double(a)) {
        if (b & 1) product ^= a;
    }
    return product;
}

// Both directions of the substitution, computed at compile time for TABLES. Set fills them in
// pairs, so back undoes forward for every byte.
struct Tables {
    std::array<std::uint8_t, 256> forward{}, back{};
    // The substitution table: the inverse of each byte in the field, with its bits mixed. The powers of 3 run
    // through all elements, and the powers of its inverse 0xF6 through their inverses.
    constexpr Tables() {
        std::uint8_t value = 1, inverse = 1;
        do {
            value = Multiply(value, 3);
            inverse = Multiply(inverse, 0xF6);
            const auto turned = [inverse](int bits) { return std::rotl(inverse, bits); };
            // For the value 1 the inverse is 1, its rotations give 2, 4, 8 and 16, and the XOR
            // with 0x63 makes 0x7C.
            Set(value,
                static_cast<std::uint8_t>(inverse ^ turned(1) ^ turned(2) ^ turned(3) ^ turned(4) ^ 0x63));
        } while (value != 1);
        // Zero is no power of 3 and has no inverse, so the loop does not reach it.
        Set(0, 0x63);
    }
    constexpr void Set(std::uint8_t from, std::uint8_t to) {
        forward[from] = to;
        back[to] = from;
    }
};
constexpr Tables TABLES;

void Substitute(Block& block, const std::array<std::uint8_t, 256>& table) {
    for (std::uint8_t& byte : block) byte = table[byte];
}

void ShiftRows(Block& block, bool back) {
    // The copy is needed because the bytes are overwritten while others still have to be read from
    // their old places.
    const Block old = block;
    for (std::size_t column = 0; column < COLUMNS; ++column) {
        for (std::size_t row = 0; row < 4; ++row) {
            // The columns wrap around: row 2 of column 6 is paired with column (6 + 3) % 8 = 1.
            // Going back swaps source and target.
            const std::size_t other = (column + SHIFTS[row]) % COLUMNS;
            back ? block[other * 4 + row] = old[column * 4 + row]
                 : block[column * 4 + row] = old[other * 4 + row];
        }
    }
}

void MixColumns(Block& block, const std::array<std::uint8_t, 4>& factors) {
    const Block old = block;
    for (std::size_t i = 0; i < block.size(); ++i) {
        const std::size_t column = i / 4 * 4;
        block[i] = 0;
        // The factors rotate with the row: with {2, 3, 1, 1}, byte 5 becomes 2 * old[5] ^ 3 *
        // old[6] ^ old[7] ^ old[4].
        for (std::size_t j = 0; j < 4; ++j) block[i] ^= Multiply(old[column + (i + j) % 4], factors[j]);
    }
}

void Add(Block& block, const Block& other) {
    for (std::size_t i = 0; i < block.size(); ++i) block[i] ^= other[i];
}

// The caller must make sure that a whole block follows the position, since nothing is checked
// here.
Block BlockAt(std::string_view text, std::size_t at) {
    Block block;
    std::copy_n(text.begin() + static_cast<std::ptrdiff_t>(at), block.size(), block.begin());
    return block;
}

Block FirstVector(std::string_view vector) {
    if (vector.size() != WideRijndael::BLOCK) throw Engine::ArgumentError("The vector needs 32 bytes");
    return BlockAt(vector, 0);
}
}  // namespace

// Stretches the key to 15 round keys of 32 bytes, 480 bytes in all. The key itself comes first,
// and each further word is the word before it, sometimes altered, XORed with the word one key
// length earlier.
WideRijndael::WideRijndael(std::string_view key) {
    if (key.size() != 16 && key.size() != 24 && key.size() != 32) {
        throw Engine::ArgumentError("The key needs 16, 24 or 32 bytes");
    }
    std::vector<std::uint8_t> bytes(key.begin(), key.end());
    std::uint8_t constant = 1;
    while (bytes.size() < (ROUNDS + 1) * BLOCK) {
        std::array<std::uint8_t, 4> word;
        std::copy_n(bytes.end() - 4, 4, word.begin());
        const std::size_t place = bytes.size() % key.size();
        if (place == 0) std::rotate(word.begin(), word.begin() + 1, word.end());
        // The first word of each key length is substituted, and with a 32-byte key the middle one
        // at byte 16 as well.
        if (place == 0 || (key.size() == 32 && place == 16)) {
            for (std::uint8_t& byte : word) byte = TABLES.forward[byte];
        }
        if (place == 0) word[0] ^= std::exchange(constant, Double(constant));
        // The vector grows with each byte, so the index moves along and stays exactly one key
        // length behind.
        for (const std::uint8_t byte : word) bytes.push_back(byte ^ bytes[bytes.size() - key.size()]);
    }
    _roundKeys.resize(ROUNDS + 1);
    for (std::size_t i = 0; i < _roundKeys.size(); ++i)
        std::copy_n(&bytes[i * BLOCK], BLOCK, _roundKeys[i].begin());
}

WideRijndael::Block WideRijndael::Encrypt(Block block) const {
    Add(block, _roundKeys[0]);
    for (std::size_t round = 1; round <= ROUNDS; ++round) {
        Substitute(block, TABLES.forward);
        ShiftRows(block, false);
        if (round < ROUNDS) MixColumns(block, {2, 3, 1, 1});
        Add(block, _roundKeys[round]);
    }
    return block;
}

// Undoes Encrypt step by step in reverse order. Add is its own inverse, the factors 14, 11, 13 and
// 9 undo the mixing with 2, 3, 1 and 1, and the last round is again the one without mixing.
WideRijndael::Block WideRijndael::Decrypt(Block block) const {
    for (std::size_t round = ROUNDS; round >= 1; --round) {
        Add(block, _roundKeys[round]);
        if (round < ROUNDS) MixColumns(block, {14, 11, 13, 9});
        ShiftRows(block, true);
        Substitute(block, TABLES.back);
    }
    Add(block, _roundKeys[0]);
    return block;
}

std::string WideRijndael::EncryptText(std::string_view plain, std::string_view vector) const {
    // Between 1 and 32 bytes are added, each holding their number: 30 bytes get two bytes of value
    // 2, and a full block gets another 32. DecryptText relies on there being at least one.
    const std::size_t padding = BLOCK - plain.size() % BLOCK;
    const std::string padded = std::string(plain) + std::string(padding, static_cast<char>(padding));
    Block last = FirstVector(vector);
    std::string cipher;
    for (std::size_t at = 0; at < padded.size(); at += BLOCK) {
        // Each block is XORed with the cipher block before it, the first with the vector, so equal
        // blocks of text give different ciphers.
        Add(last, BlockAt(padded, at));
        last = Encrypt(last);
        cipher.append(last.begin(), last.end());
    }
    return cipher;
}

std::optional<std::string> WideRijndael::DecryptText(std::string_view cipher, std::string_view vector) const {
    Block last = FirstVector(vector);
    if (cipher.empty() || cipher.size() % BLOCK != 0) return {};
    std::string plain;
    for (std::size_t at = 0; at < cipher.size(); at += BLOCK) {
        const Block block = BlockAt(cipher, at);
        Block clear = Decrypt(block);
        Add(clear, last);
        plain.append(clear.begin(), clear.end());
        // The chain continues with the cipher block, not with the decrypted text, just as in
        // EncryptText.
        last = block;
    }
    const auto padding = static_cast<std::uint8_t>(plain.back());
    // The range is tested first, so that plain.end() - padding stays within the text, which has at
    // least 32 bytes here. A wrong key usually shows up as padding that does not fit.
    const bool padded =
        padding >= 1 && padding <= BLOCK &&
        std::all_of(plain.end() - padding, plain.end(), [&](char c) { return c == plain.back(); });
    if (!padded) return {};
    plain.resize(plain.size() - padding);
    return plain;
}
}  // namespace VelmorGames::Utility

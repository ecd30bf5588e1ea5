/*
 * Compares hashes, key derivation and AES with known results, and checks that the text encodings
 * reverse themselves and refuse malformed input. Ids are checked for length and uniqueness.
 */
#include "engine/base/Crypto.h"

#include <gmock/gmock.h>
#include <set>

using namespace Engine;

TEST(Crypto, MatchesPublishedTestVectors) {
    EXPECT_EQ(ToHex(Md5("abc")), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(ToHex(Sha256("abc")), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(ToHex(HmacSha256("Jefe", "what do ya want for nothing?")),
              "5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843");
    // 2 rounds and 20 bytes, hence 40 hex digits.
    EXPECT_EQ(ToHex(DeriveKey("password", "salt", 2, 20)), "ea600e44311f192490414fa62d3027f05da0c066");
    const std::string key = *FromHex("603deb1015ca71be2b73aef0857d77811f352c073b6108d72d9810a30914dff4");
    const std::string vector = *FromHex("000102030405060708090a0b0c0d0e0f");
    const std::string cipher = EncryptAes(*FromHex("6bc1bee22e409f96e93d7e117393172a"), key, vector);
    // Only the first block of 16 bytes has a known result to compare with.
    EXPECT_EQ(ToHex(cipher).substr(0, 32), "f58c4c04d6e5f1ba779eabfb5f7bfbd6");
    EXPECT_EQ(ToHex(*DecryptAes(cipher, key, vector)), "6bc1bee22e409f96e93d7e117393172a");
    // One byte less is no whole number of blocks, so decryption returns no value.
    EXPECT_FALSE(DecryptAes(cipher.substr(1), key, vector));
}

TEST(Crypto, DecodesItsOwnTextAndRejectsInvalidText) {
    // Lengths 0 to 4 cover each possible padding.
    for (const char* bytes : {"", "f", "fo", "foo", "foob"}) EXPECT_EQ(FromBase64(ToBase64(bytes)), bytes);
    EXPECT_EQ(ToBase64("foob"), "Zm9vYg==");
    // Several of these have a valid length of 8, so the characters must be checked too.
    for (const char* bad : {"Zm9", "Z=9v", "Zm9v!m9v", "====", "Zm9vYg=\n", "Zm9v   \n", "   Zm9v "})
        EXPECT_FALSE(FromBase64(bad)) << bad;
    for (const char* bad : {"a", "0g", "0x"}) EXPECT_FALSE(FromHex(bad)) << bad;
}

TEST(Crypto, CreatesUniqueIds) {
    // A set drops duplicates, so its size shows whether all ids differ.
    std::set<std::string> ids;
    for (int i = 0; i < 1000; ++i) ids.insert(NewSecureId());
    EXPECT_EQ(ids.size(), 1000u);
    EXPECT_EQ(ids.begin()->size(), 32u);
    EXPECT_EQ(IdOf(1, 0xAB), "000000000000000100000000000000ab");
}

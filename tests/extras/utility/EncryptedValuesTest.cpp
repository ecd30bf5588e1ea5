/*
 * Stores values in encrypted form and reads them back, first as raw bytes and texts, then as
 * entries under keys. Compound values such as colours, rectangles and arrays are split into one
 * entry per part, and the tests reach into single entries to pin down the key names, on which
 * reading stored data depends.
 */
#include <gmock/gmock.h>
#include "extras/utility/storage/EncryptedValues.h"
#include "tests/Play.h"

using namespace VelmorGames::Utility;
using testing::ElementsAre;

TEST(EncryptedValues, EncryptsBytesAndTexts) {
    Play play;
    const EncryptedValues::Bytes bytes{0, 255, 10, 0};
    const auto cipher = EncryptedValues::Encrypt(bytes);
    // Four bytes are padded to one full cipher block of 16.
    EXPECT_EQ(cipher.size(), 16u);
    EXPECT_EQ(EncryptedValues::Decrypt(cipher), bytes);
    // Four bytes are no whole block, so nothing can be decrypted and the result is empty.
    EXPECT_FALSE(EncryptedValues::Decrypt(bytes));
    EXPECT_EQ(EncryptedValues::Decrypt(EncryptedValues::Encrypt(std::string("text"))), "text");
}

TEST(EncryptedValues, StoresCompoundValuesInSeveralEntries) {
    Play play;
    using Store = EncryptedValues;
    Store::SetColour("c", {1, 0.5f, 0, 0.25f});
    EXPECT_EQ(Store::GetFloat("c-g"), 0.5f);
    Store::DeleteKey("c-g");
    // Only the missing part comes from the default: green becomes 0.1, while the other three keep
    // their stored values.
    EXPECT_EQ(Store::GetColour("c", {0, 0.1f, 0, 0}), (Engine::Color{1, 0.1f, 0, 0.25f}));
    Store::SetInt("c-r", 300);
    // A part too large for a byte wraps around: 300 becomes 44.
    EXPECT_EQ(Store::GetColour32("c").r, 300 % 256);
    Store::SetRect("r", {{1, 2}, {4, 6}});
    EXPECT_EQ(Store::GetFloat("Rect:r-w"), 4);
    EXPECT_EQ(Store::GetRect("r"), (Engine::Rect{{1, 2}, {4, 6}}));
    Store::SetVector4("v", {1, 2, 3, 4});
    EXPECT_EQ(Store::GetVector4("v"), (Vector4{1, 2, 3, 4}));
    const auto turn = Engine::Quaternion::Euler({10, 200, 30});
    Store::SetQuaternionArray("q", {turn});
    // Rotations are stored as Euler angles in degrees, not as the four quaternion parts.
    EXPECT_NEAR(Store::GetFloat("Quaternion:PlayerPrefsArray:Quaternion:q0-y"), 200, 0.01f);
    // The rotations are compared by what they do to a vector, because a quaternion and its
    // negative describe the same rotation.
    const Engine::Vector3 ahead{0, 0, 1}, turned = Store::GetQuaternionArray("q").at(0) * ahead;
    EXPECT_LT(Engine::Distance(turned, turn * ahead), 1e-4f);

    EXPECT_TRUE(Store::GetIntArray("a").empty());
    Store::SetIntArray("a", {1, 2, 3});
    Store::SetIntArray("a", {4});
    EXPECT_THAT(Store::GetIntArray("a"), ElementsAre(4));
    EXPECT_EQ(Store::GetInt("PlayerPrefsArray:Int:a2"), 3);  // the old element remains, but is not read
    // These values need all 64 bits and would be damaged by an entry of type int or float.
    Store::SetLongArray("l", {INT64_MAX, -1});
    EXPECT_THAT(Store::GetLongArray("l"), ElementsAre(INT64_MAX, -1));
    Store::SetBoolArray("b", {true, false});
    EXPECT_THAT(Store::GetBoolArray("b"), ElementsAre(true, false));
    Store::SetVector3Array("p", {{1, 2, 3}});
    EXPECT_THAT(Store::GetVector3Array("p"), ElementsAre(Engine::Vector3(1, 2, 3)));
}

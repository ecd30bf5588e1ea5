// Encrypted preferences of more types: floats, 64-bit numbers, colours, vectors and lists.
//
// Vectors, colours and lists use several entries, whose keys are derived from the caller's key. Beware:
// element 10 of list "a" and element 0 of list "a1" share an entry.
#pragma once
#include <cstdint>
#include <vector>
#include "engine/base/Math.h"
#include "packages/utility/storage/EncryptedPlayerPrefs.h"

namespace VelmorGames::Utility {
// A colour with whole channels from 0 to 255. Its default has all channels at 0, alpha included,
// and is what GetColour32 returns for a missing entry unless told otherwise.
struct Color32 {
    std::uint8_t r = 0, g = 0, b = 0, a = 0;
    friend bool operator==(Color32, Color32) = default;
};
struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;
    friend bool operator==(Vector4, Vector4) = default;
};

// Has no state of its own: the static methods work on the preferences through the base class. A
// value must be read with the type it was written with, since the entries do not record their
// type.
class EncryptedValues : public EncryptedPlayerPrefs {
public:
    using Color = Engine::Color;
    using Vector2 = Engine::Vector2;
    using Vector3 = Engine::Vector3;
    using Quaternion = Engine::Quaternion;
    using Rect = Engine::Rect;
    // Given explicitly as the default for colours, so that a missing one does not depend on the
    // initial values of Engine::Color.
    static constexpr Color NO_COLOR{0, 0, 0, 0};

    static void SetFloat(Key key, float value);
    static float GetFloat(Key key, float defaultValue = 0);
    static void SetLong(Key key, std::int64_t value);
    static std::int64_t GetLong(Key key, std::int64_t defaultValue = 0);

    // Uses four entries: for the key "sky" these are "sky-r", "sky-g", "sky-b" and "sky-a".
    static void SetColour(Key key, Color value);
    static Color GetColour(Key key, Color defaultValue = NO_COLOR);
    // Uses the same entry names as SetColour but with whole numbers, so one key can hold either
    // kind of colour, not both.
    static void SetColour32(Key key, Color32 value);
    static Color32 GetColour32(Key key, Color32 defaultValue = {});
    // The vectors share their entries: a Vector2 written over a Vector3 with the same key changes
    // x and y and leaves the old z in place.
    static void SetVector2(Key key, Vector2 value);
    static Vector2 GetVector2(Key key, Vector2 defaultValue = {});
    static void SetVector3(Key key, Vector3 value);
    static Vector3 GetVector3(Key key, Vector3 defaultValue = {});
    static void SetVector4(Key key, Vector4 value);
    static Vector4 GetVector4(Key key, Vector4 defaultValue = {});
    static void SetQuaternion(Key key, Quaternion value);
    static Quaternion GetQuaternion(Key key, Quaternion defaultValue = {});
    static void SetRect(Key key, Rect value);
    static Rect GetRect(Key key, Rect defaultValue = {});

    template <class T>
    using List = std::vector<T>;
    // The list {5, 7} under the key "best" becomes "PlayerPrefsArray:Int:L:best" = 2,
    // "PlayerPrefsArray:Int:best0" = 5 and "PlayerPrefsArray:Int:best1" = 7. The setter is passed
    // by name and its type is deduced, so it must not be overloaded.
    static void SetIntArray(Key key, const List<int>& values) { SetArray("Int", key, values, SetInt); }
    static List<int> GetIntArray(Key key) { return GetArray<int>("Int", key, GetInt); }
    static void SetFloatArray(Key key, const List<float>& values) {
        SetArray("Float", key, values, SetFloat);
    }
    static List<float> GetFloatArray(Key key) { return GetArray<float>("Float", key, GetFloat); }
    static void SetStringArray(Key key, const List<std::string>& values) {
        SetArray("String", key, values, SetString);
    }
    static List<std::string> GetStringArray(Key key) {
        return GetArray<std::string>("String", key, GetString);
    }
    static void SetBoolArray(Key key, const List<bool>& values) { SetArray("Bool", key, values, SetBool); }
    static List<bool> GetBoolArray(Key key) { return GetArray<bool>("Bool", key, GetBool); }
    // Each element is itself split up: the red channel of the first colour in "sky" is in
    // "PlayerPrefsArray:Colour:sky0-r".
    static void SetColourArray(Key key, const List<Color>& values) {
        SetArray("Colour", key, values, SetColour);
    }
    static List<Color> GetColourArray(Key key) { return GetArray<Color>("Colour", key, GetColour, NO_COLOR); }
    static void SetColour32Array(Key key, const List<Color32>& values) {
        SetArray("Colour32", key, values, SetColour32);
    }
    static List<Color32> GetColour32Array(Key key) { return GetArray<Color32>("Colour32", key, GetColour32); }
    static void SetVector2Array(Key key, const List<Vector2>& values) {
        SetArray("Vector2", key, values, SetVector2);
    }
    static List<Vector2> GetVector2Array(Key key) { return GetArray<Vector2>("Vector2", key, GetVector2); }
    static void SetVector3Array(Key key, const List<Vector3>& values) {
        SetArray("Vector3", key, values, SetVector3);
    }
    static List<Vector3> GetVector3Array(Key key) { return GetArray<Vector3>("Vector3", key, GetVector3); }
    static void SetVector4Array(Key key, const List<Vector4>& values) {
        SetArray("Vector4", key, values, SetVector4);
    }
    static List<Vector4> GetVector4Array(Key key) { return GetArray<Vector4>("Vector4", key, GetVector4); }
    // The prefix of SetQuaternion goes before the whole element key, as in
    // "Quaternion:PlayerPrefsArray:Quaternion:" followed by the key, the index and "-x".
    static void SetQuaternionArray(Key key, const List<Quaternion>& values) {
        SetArray("Quaternion", key, values, SetQuaternion);
    }
    static List<Quaternion> GetQuaternionArray(Key key) {
        return GetArray<Quaternion>("Quaternion", key, GetQuaternion);
    }
    static void SetRectArray(Key key, const List<Rect>& values) { SetArray("Rect", key, values, SetRect); }
    static List<Rect> GetRectArray(Key key) { return GetArray<Rect>("Rect", key, GetRect); }
    static void SetLongArray(Key key, const List<std::int64_t>& values) {
        SetArray("Long", key, values, SetLong);
    }
    static List<std::int64_t> GetLongArray(Key key) { return GetArray<std::int64_t>("Long", key, GetLong); }

    // Beware: this also deletes unencrypted preferences, such as volumes, language and consent.
    static void DeleteAll();
    static void Save() {}  // preferences are saved at the end of each frame

    using Bytes = std::vector<std::uint8_t>;
    using EncryptedPlayerPrefs::Decrypt;
    using EncryptedPlayerPrefs::Encrypt;
    // These overloads for bytes would hide the text versions of the base class without the using
    // declarations above.
    static Bytes Encrypt(const Bytes& bytes);
    // Returns nullopt if the text version cannot decrypt the bytes.
    static std::optional<Bytes> Decrypt(const Bytes& bytes);

private:
    // Writes the length and then one entry per element. When a list of five is replaced by one of
    // two, the entries 2 to 4 stay behind, but the new length keeps GetArray from reading them.
    template <class T, class Set>
    static void SetArray(const std::string& type, Key key, const List<T>& values, Set set) {
        SetInt("PlayerPrefsArray:" + type + ":L:" + key, static_cast<int>(values.size()));
        for (std::size_t i = 0; i < values.size(); ++i) set(ElementKey(type, key, i), values[i]);
    }
    // The default is passed on explicitly because a function pointer does not carry default
    // arguments. An element whose entry is missing becomes this value, so the list keeps its
    // length and the other elements keep their positions.
    template <class T, class Get>
    static List<T> GetArray(const std::string& type, Key key, Get get, T absent = {}) {
        List<T> values;
        const int count = GetInt("PlayerPrefsArray:" + type + ":L:" + key);
        // A length of zero or less gives an empty list.
        for (int i = 0; i < count; ++i)
            values.push_back(get(ElementKey(type, key, static_cast<std::size_t>(i)), absent));
        return values;
    }

    // The type is part of the key, so an Int list and a Float list can use the same caller's key
    // side by side.
    static std::string ElementKey(const std::string& type, Key key, std::size_t index) {
        return "PlayerPrefsArray:" + type + ":" + key + std::to_string(index);
    }
};
}  // namespace VelmorGames::Utility

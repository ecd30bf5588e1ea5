// Helpers shared by battle, menus and HUD: rounding, percentages, colours, number formats, input checks,
// network status, scene objects and files.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>
#include "engine/base/DateTime.h"
#include "engine/base/Errors.h"
#include "engine/core/SceneObject.h"
#include "engine/render/Sprite.h"
#include "engine/resources/Resources.h"

class KX_Util {
public:
    using SceneObject = Engine::SceneObject;

    // ---- numbers
    static float ParseToFloat(const std::string& strValue);  // throws if the text is invalid
    static int ParseToInt(const std::string& strValue);
    static int GetRoundValue(float value);  // halves round to even
    static float GetPercentageValue(float defaultValue, float rate) { return defaultValue * rate * 0.01f; }
    static int RandomRange(int min, int max);        // excludes max
    static float RandomRange(float min, float max);  // includes both ends
    static int RandomRangeForSeed(int) { return 0; }
    template <class T>
    static T&& CheckNotNull(T&& value, const std::string& paramName = "") {
        if (!value) throw Engine::ArgumentNullError(paramName);
        return std::forward<T>(value);
    }

    // ---- colours and rich text; a code is RRGGBBAA
    static std::string CombineTextWithColorCode(const std::string& colorCode, const std::string& text);
    static std::string CombineTextWithColor(Engine::Color color, const std::string& text);
    static std::string CombineTextWithColor(float r, float g, float b, float a, const std::string& text) {
        return CombineTextWithColor({r, g, b, a}, text);
    }
    static std::string GetColorCodeFromColor(Engine::Color color);
    // Also accepts 3, 4 or 6 digits. Returns a transparent colour if the code is invalid.
    static Engine::Color GetColorFromColorCode(const std::string& colorCode);

    // ---- texts
    static std::string GetThousandCommaText(int data);
    static std::string GetStringHMSTimeForScecond(int sec);  // 1:02:05
    static std::string GetStringMSTimeForSecond(int sec);    // 62:05
    static bool CheckHangul(const std::string& input);       // false if it contains an incomplete syllable
    static bool ExistSpecialChar(const std::string& input);
    // The width in columns: characters of most non-Latin scripts count as two.
    static int GetStringLength(const std::string& str);
    static std::string ByteToString(const std::vector<std::uint8_t>& strByte);  // both as UTF-8
    static std::vector<std::uint8_t> StringToByte(const std::string& str);

    // ---- dates as a number of 100 ns units since 1601
    static std::int64_t GetFileTimeUtcFromDateTimeUtc(Engine::DateTime dateTime);
    static Engine::DateTime GetDateTimeUtcFromFileTimeUtc(std::int64_t fileTime);

    // ---- the network; _ShowErrorPopUp: shows a popup if there is none
    struct NetworkNotice {
        std::function<void()> show;  // set by the game's screens
    };
    static bool CheckConnectNetwork(bool _ShowErrorPopUp = false);
    static void OpenUrl(const std::string& _szURL);  // https and store links only

    // ---- an object and its descendants, in document order; _HideFind: includes inactive ones
    static SceneObject* FindObject(SceneObject& _obj, const std::string& _strName, bool _HideFind);
    static std::vector<SceneObject*> FindObjectAll(SceneObject& _obj, const std::string& _strName,
                                                   bool _HideFind);
    static SceneObject* FindObjectWithTag(SceneObject& _obj, const std::string& _tagName);
    static int GetObjectCountWithTag(SceneObject& _obj, const std::string& _tagName, bool _HideFind);
    static bool GetObjectBoolWithTag(SceneObject& _obj, const std::string& _tagName);
    // Sets its active flag to _hide.
    static void HideObject(SceneObject& _obj, const std::string& _strName, bool _hide);
    static void ObjectActiveChange(Engine::Ref<SceneObject> _obj, bool _active);
    static void ObjectLayerChange(Engine::Ref<SceneObject> _obj, int _layer);
    static void DestroyChildObject(Engine::Ref<SceneObject> _obj);  // except those with the name of _obj
    static void FlipObject(SceneObject& _obj);

    // ---- text resources
    static std::string ReadTextFile(const std::string& _szFileName);  // empty if it does not exist
    static std::optional<std::string> ReadBytesFile(const std::string& _filePath);

    // ---- files on the device; for the game's own files, use EasyFile
    static bool CheckExistFile(const std::string& _path);
    // Loads a PNG or JPEG file as a sprite of that size. Returns null if it cannot be read.
    static Engine::Asset<Engine::Sprite> LoadTextureFromDevice(const std::string& _path, int _width,
                                                               int _height);
    static std::string GetPathForDocuments(const std::string& _fileName);  // next to the resource folder
    static std::string GetPathForResources();
    static std::string GetPathForStreamingAssets();
};

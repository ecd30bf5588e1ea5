// Adds to packages/utility/KX_Util.h what Brisel does not use: parsing, text checks, dates, scene objects and
// files of the device.
#pragma once
#include <string>
#include <vector>
#include "engine/base/DateTime.h"
#include "engine/base/Errors.h"
#include "engine/core/SceneObject.h"
#include "engine/render/Sprite.h"
#include "engine/resources/Resources.h"
#include "packages/utility/KX_Util.h"

namespace KX_Util {
using Engine::SceneObject;

// ---- numbers
float ParseToFloat(const std::string& strValue);  // throws if the text is invalid
int ParseToInt(const std::string& strValue);
int RandomRange(int min, int max);        // excludes max
float RandomRange(float min, float max);  // includes both ends
inline int RandomRangeForSeed(int) { return 0; }
template <class T>
T&& CheckNotNull(T&& value, const std::string& paramName = "") {
    if (!value) throw Engine::ArgumentNullError(paramName);
    return std::forward<T>(value);
}

// ---- texts
inline std::string CombineTextWithColor(float r, float g, float b, float a, const std::string& text) {
    return CombineTextWithColor({r, g, b, a}, text);
}
bool CheckHangul(const std::string& input);  // false if it contains an incomplete syllable
bool ExistSpecialChar(const std::string& input);
// The width in columns: characters of most non-Latin scripts count as two.
int GetStringLength(const std::string& str);
std::string ByteToString(const std::vector<std::uint8_t>& strByte);  // both as UTF-8
std::vector<std::uint8_t> StringToByte(const std::string& str);

// ---- dates as a number of 100 ns units since 1601
std::int64_t GetFileTimeUtcFromDateTimeUtc(Engine::DateTime dateTime);
Engine::DateTime GetDateTimeUtcFromFileTimeUtc(std::int64_t fileTime);

// ---- an object and its descendants, in document order; _HideFind: includes inactive ones
SceneObject* FindObject(SceneObject& _obj, const std::string& _strName, bool _HideFind);
std::vector<SceneObject*> FindObjectAll(SceneObject& _obj, const std::string& _strName, bool _HideFind);
SceneObject* FindObjectWithTag(SceneObject& _obj, const std::string& _tagName);
int GetObjectCountWithTag(SceneObject& _obj, const std::string& _tagName, bool _HideFind);
bool GetObjectBoolWithTag(SceneObject& _obj, const std::string& _tagName);
// Sets its active flag to _hide.
void HideObject(SceneObject& _obj, const std::string& _strName, bool _hide);
void ObjectActiveChange(Engine::Ref<SceneObject> _obj, bool _active);
void ObjectLayerChange(Engine::Ref<SceneObject> _obj, int _layer);
void DestroyChildObject(Engine::Ref<SceneObject> _obj);  // except those with the name of _obj
void FlipObject(SceneObject& _obj);

// ---- files on the device; for the game's own files, use EasyFile
bool CheckExistFile(const std::string& _path);
// Loads a PNG or JPEG file as a sprite of that size. Returns null if it cannot be read.
Engine::Asset<Engine::Sprite> LoadTextureFromDevice(const std::string& _path, int _width, int _height);
std::string GetPathForDocuments(const std::string& _fileName);  // next to the resource folder
std::string GetPathForResources();
std::string GetPathForStreamingAssets();
}  // namespace KX_Util

/*
 * Implements helpers for numbers, texts, dates, scene objects and device files, many of which only
 * forward to Util or the engine. The searches by name and tag and the changes to a whole tree
 * first take a flat list from Hierarchy, then filter it or change its objects. That list starts
 * with the given object itself and has parents before their children, so a search can return the
 * object it started from.
 */
#include "extras/utility/KX_Util.h"
#include "engine/base/Files.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "engine/core/Application.h"
#include "engine/render/LivePictures.h"
#include "engine/render/PictureTools.h"
#include "extras/utility/extension/SceneObjects.h"
#include "packages/logging/Log.h"
#include "packages/utility/Util.h"

using namespace Engine;
using VelmorGames::Utility::Util;
namespace UtilityExtension = VelmorGames::Utility::UtilityExtension;

// ---- numbers

float KX_Util::ParseToFloat(const std::string& strValue) {
    return Engine::ParseFloat(strValue).OrThrow(strValue);
}
int KX_Util::ParseToInt(const std::string& strValue) { return Engine::ParseInt(strValue).OrThrow(strValue); }

int KX_Util::RandomRange(int min, int max) { return Util::RandomRange(min, max); }
float KX_Util::RandomRange(float min, float max) { return Util::RandomRange(min, max); }

// ---- texts

bool KX_Util::CheckHangul(const std::string& input) { return Util::CheckHangul(input); }
bool KX_Util::ExistSpecialChar(const std::string& input) { return Util::ExistSpecialChar(input); }

int KX_Util::GetStringLength(const std::string& str) {
    int length = 0;
    for (std::string_view rest = str; !rest.empty();) {
        const char32_t character = TakeCharacter(rest);
        const bool isPair = character > 0xFFFF;  // two UTF-16 units, each two columns wide
        // The mask is zero for characters below U+0100, which take one column. "A가" gives 1 + 2 =
        // 3, and an emoji above U+FFFF gives 4.
        length += isPair ? 4 : character & 0x7F00 ? 2 : 1;
    }
    return length;
}

std::string KX_Util::ByteToString(const std::vector<std::uint8_t>& strByte) {
    // The bytes are copied unchanged, including zeros, without a check that they are valid UTF-8.
    return {strByte.begin(), strByte.end()};
}
std::vector<std::uint8_t> KX_Util::StringToByte(const std::string& str) { return {str.begin(), str.end()}; }

// ---- dates

std::int64_t KX_Util::GetFileTimeUtcFromDateTimeUtc(DateTime dateTime) { return dateTime.ToFileTime(); }
DateTime KX_Util::GetDateTimeUtcFromFileTimeUtc(std::int64_t fileTime) {
    return DateTime::FromFileTime(fileTime);
}

// ---- objects

// Collect the objects before changing them: activating one may change its children.
static void Collect(SceneObject& object, bool evenInactive, std::vector<SceneObject*>& objects) {
    // An inactive object is left out, but its children are still visited, and each is judged by
    // its own IsActive().
    if (evenInactive || object.IsActive()) objects.push_back(&object);
    for (const auto& child : object.Children()) Collect(*child, evenInactive, objects);
}
static std::vector<SceneObject*> Hierarchy(SceneObject& top, bool evenInactive) {
    std::vector<SceneObject*> objects;
    Collect(top, evenInactive, objects);
    return objects;
}

std::vector<SceneObject*> KX_Util::FindObjectAll(SceneObject& _obj, const std::string& _strName,
                                                 bool _HideFind) {
    auto found = Hierarchy(_obj, _HideFind);
    std::erase_if(found, [&](const SceneObject* object) { return object->Name() != _strName; });
    return found;
}

SceneObject* KX_Util::FindObject(SceneObject& _obj, const std::string& _strName, bool _HideFind) {
    const auto found = FindObjectAll(_obj, _strName, _HideFind);
    // Erasing keeps the order, so this is the first match in document order.
    return found.empty() ? nullptr : found.front();
}

SceneObject* KX_Util::FindObjectWithTag(SceneObject& _obj, const std::string& _tagName) {
    // Only active objects are searched, so GetObjectBoolWithTag can return false for a tag that
    // GetObjectCountWithTag finds with _HideFind.
    for (SceneObject* object : Hierarchy(_obj, false))
        if (object->Tag() == _tagName) return object;
    return nullptr;
}

int KX_Util::GetObjectCountWithTag(SceneObject& _obj, const std::string& _tagName, bool _HideFind) {
    const auto objects = Hierarchy(_obj, _HideFind);
    return static_cast<int>(std::count_if(objects.begin(), objects.end(), [&](const SceneObject* object) {
        return object->Tag() == _tagName;
    }));
}

bool KX_Util::GetObjectBoolWithTag(SceneObject& _obj, const std::string& _tagName) {
    return FindObjectWithTag(_obj, _tagName) != nullptr;
}

void KX_Util::HideObject(SceneObject& _obj, const std::string& _strName, bool _hide) {
    // Inactive objects are searched too; otherwise one that was hidden here could not be found
    // again to show it. If the name is missing, nothing happens.
    if (SceneObject* found = FindObject(_obj, _strName, true)) found->SetActive(_hide);
}

void KX_Util::ObjectActiveChange(Ref<SceneObject> _obj, bool _active) {
    if (!_obj) return;
    // The flag is set on every object of the tree, not just the top one, so descendants lose their
    // individual states.
    for (SceneObject* object : Hierarchy(*_obj, true)) object->SetActive(_active);
}

void KX_Util::ObjectLayerChange(Ref<SceneObject> _obj, int _layer) {
    if (_obj) UtilityExtension::ChangeLayersRecursively(_obj->transform, _layer);
}

void KX_Util::DestroyChildObject(Ref<SceneObject> _obj) {
    if (!_obj) return;
    // The list contains _obj itself, and the comparison of names is what spares it.
    for (SceneObject* object : Hierarchy(*_obj, true))
        if (object->Name() != _obj->Name()) object->Destroy();
}

void KX_Util::FlipObject(SceneObject& _obj) {
    // Only the sign of x changes, so a second call restores the object.
    const Vector3 scale = _obj.transform.LocalScale();
    _obj.transform.SetLocalScale(Vector3(-scale.x, scale.y, scale.z));
}

// ---- files on the device

static std::string GameFolder() { return App().device.ResourceFolder(); }

bool KX_Util::CheckExistFile(const std::string& _path) {
    std::error_code ignored;  // an unreadable path counts as missing
    // A folder is not a regular file, so it gives false as well.
    return std::filesystem::is_regular_file(_path, ignored);
}
Asset<Sprite> KX_Util::LoadTextureFromDevice(const std::string& _path, int _width, int _height) {
    // 128 << 20 is 134,217,728 pixels.
    constexpr std::size_t MAX_PIXELS = 128 << 20;  // photos of the player may be large
    if (_width <= 0 || _height <= 0) throw ArgumentError("no size for picture " + _path);
    // Pictures above the size limit of LivePictures are stored at a lower resolution.
    const float scale = std::min(1.0f, LivePictures::LARGEST / static_cast<float>(std::max(_width, _height)));
    const auto pixels = [&](int length) {
        // A very thin picture could be scaled to less than one pixel. With a scale of 0.25, a
        // width of 2 would become 0, so it is raised to 1.
        return std::max(1, static_cast<int>(static_cast<float>(length) * scale));
    };
    // A file that cannot be read becomes empty data here, so it takes the same path as a file that
    // is not a picture.
    const Bitmap picture = DecodePicture(ReadFile(_path).ValueOr(""), MAX_PIXELS);
    // The pixels are scaled down if necessary, but the size passed with them remains the requested
    // one.
    auto sprite = App().Get<LivePictures>().Add(Scaled(picture, pixels(_width), pixels(_height)),
                                                {static_cast<float>(_width), static_cast<float>(_height)});
    if (!sprite) Log::Warning("KX_Util", "No picture can be made of {0}", _path);
    return sprite;
}

std::string KX_Util::GetPathForDocuments(const std::string& _fileName) {
    const std::string folder = GameFolder();
    // The last part of the folder is replaced: "/data/game/res" and "a.png" give
    // "/data/game/a.png". Without a slash, rfind returns npos and the whole folder is kept.
    return folder.substr(0, folder.rfind('/')) + "/" + _fileName;
}
std::string KX_Util::GetPathForResources() { return GameFolder(); }
std::string KX_Util::GetPathForStreamingAssets() { return GameFolder() + "/StreamingAssets"; }

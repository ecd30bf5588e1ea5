// Information about the device.
#pragma once
#include <string>

namespace VelmorGames::Utility {
enum class RuntimePlatform { IPhone = 8, Android = 11, Desktop = 13 };

class SystemInformation {
public:
    static std::string Language();  // English name
    static RuntimePlatform Platform() { return RuntimePlatform::Desktop; }
    static std::string OSName();
    static int GraphicsMemorySize();  // megabytes, as is the next one; 0: unknown
    static int SystemMemorySize();
    static std::string ProcessorType();
    static int ShaderLevel() { return 30; }  // of OpenGL ES 3.0
    static bool FlagShadow() { return false; }
    static std::string EngineVersion();
    static std::string DeviceModel();  // with "_" instead of spaces

    static bool IsCountry(const std::string& language) { return Language() == language; }
    static bool IsMobileDevice() { return IsAndroid() || IsIPhone(); }
    static bool IsAndroid() { return Platform() == RuntimePlatform::Android; }
    static bool IsIPhone() { return Platform() == RuntimePlatform::IPhone; }
};
}  // namespace VelmorGames::Utility

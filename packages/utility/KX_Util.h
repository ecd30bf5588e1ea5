// Helpers shared by battle, menus and HUD: rounding, percentages, colours, number formats and the network.
// extras/utility/KX_Util.h has those that Brisel does not use.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include "engine/base/Math.h"

namespace KX_Util {
// ---- numbers
int GetRoundValue(float value);  // halves round to even
inline float GetPercentageValue(float defaultValue, float rate) { return defaultValue * rate * 0.01f; }

// ---- colours and rich text; a code is RRGGBBAA
std::string CombineTextWithColorCode(const std::string& colorCode, const std::string& text);
std::string CombineTextWithColor(Engine::Color color, const std::string& text);
std::string GetColorCodeFromColor(Engine::Color color);
// Also accepts 3, 4 or 6 digits. Returns a transparent colour if the code is invalid.
Engine::Color GetColorFromColorCode(const std::string& colorCode);

// ---- texts
std::string GetThousandCommaText(int data);
std::string GetStringHMSTimeForScecond(int sec);  // 1:02:05
std::string GetStringMSTimeForSecond(int sec);    // 62:05

// ---- the network; _ShowErrorPopUp: shows a popup if there is none
struct NetworkNotice {
    std::function<void()> show;  // set by the game's screens
};
bool CheckConnectNetwork(bool _ShowErrorPopUp = false);
void OpenUrl(const std::string& _szURL);  // only https, localhost and store links

// ---- text resources
std::string ReadTextFile(const std::string& _szFileName);  // empty if it does not exist
std::optional<std::string> ReadBytesFile(const std::string& _filePath);
}  // namespace KX_Util

/*
 * Formats numbers, times and colours as text, and passes network and file requests on to App(). A
 * Color is first written as a code and then joined to the text by Util. The functions keep no
 * state of their own, and most failures come back as a value: a transparent colour, false, empty
 * text or nullopt.
 */
#include "packages/utility/KX_Util.h"
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "engine/templates/Fields.h"
#include "packages/logging/Log.h"
#include "packages/utility/Util.h"

using namespace Engine;
using VelmorGames::Utility::Util;

// ---- numbers

int KX_Util::GetRoundValue(float value) { return Engine::Round(value); }

// ---- colours and rich text

std::string KX_Util::CombineTextWithColorCode(const std::string& colorCode, const std::string& text) {
    return Util::CombineTextWithColorCode(colorCode, text);
}

std::string KX_Util::CombineTextWithColor(Color color, const std::string& text) {
    return CombineTextWithColorCode(GetColorCodeFromColor(color), text);
}

std::string KX_Util::GetColorCodeFromColor(Color color) {
    // Cuts fractions off instead of rounding: a channel of 0.5 gives 127.5, thus 127, written as
    // 7F.
    const auto whole = [](float channel) { return Truncate(channel * 255); };
    return Format("{0:X2}{1:X2}{2:X2}{3:X2}", whole(color.r), whole(color.g), whole(color.b), whole(color.a));
}

Color KX_Util::GetColorFromColorCode(const std::string& colorCode) {
    std::string digits;
    // Short codes have each digit doubled: "f80" becomes "ff8800".
    for (const char digit : colorCode) digits.append(colorCode.size() < 5 ? 2 : 1, digit);
    Color color;
    if (ParseColor("#" + digits, color)) return color;
    Log::Error("KX_Util", "GetColorWithColorCode colorCode: " + colorCode);
    return {0, 0, 0, 0};
}

// ---- texts

std::string KX_Util::GetThousandCommaText(int data) { return Format("{0:#,0}", data); }
std::string KX_Util::GetStringHMSTimeForScecond(int sec) {
    // For 3725: 3725 / 3600 = 1, then 125 / 60 = 2, and 5 remain.
    return Format("{0}:{1:D2}:{2:D2}", sec / 3600, sec % 3600 / 60, sec % 60);
}
std::string KX_Util::GetStringMSTimeForSecond(int sec) { return Format("{0:D2}:{1:D2}", sec / 60, sec % 60); }

// ---- the network

bool KX_Util::CheckConnectNetwork(bool _ShowErrorPopUp) {
    if (App().device.Reachability() != Reachability::None) return true;
    if (const auto& show = App().Get<NetworkNotice>().show; _ShowErrorPopUp && show) show();
    return false;
}

void KX_Util::OpenUrl(const std::string& _szURL) { App().device.OpenUrl(_szURL); }

// ---- text resources

std::string KX_Util::ReadTextFile(const std::string& _szFileName) {
    // A missing file and an empty one look the same here; ReadBytesFile tells them apart.
    return ReadBytesFile(_szFileName).value_or("");
}

std::optional<std::string> KX_Util::ReadBytesFile(const std::string& _filePath) {
    // The order matters: if both a .txt and a .json exist, the .txt is returned.
    for (const char* ending : {".txt", ".tsv", ".xml", ".json"})
        if (auto text = App().resources.ReadFile(_filePath + ending)) return text;
    return std::nullopt;
}

/*
 * Draws random values and weighted indexes, and checks or converts short texts. The weighted
 * pickers share one path: a random target below or at the sum of the weights goes to FirstAbove,
 * which finds the entry where the running total passes it. All draws go through RandomRange to the
 * application's one generator, so an added or dropped draw shifts the results that follow.
 */
#include "packages/utility/Util.h"

#include <algorithm>
#include <numeric>
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "engine/device/WallClock.h"
#include "packages/logging/Log.h"

namespace VelmorGames::Utility {
namespace {
// Returns the first index at which the sum of the weights exceeds the target, in single precision.
template <class T>
int FirstAbove(const std::vector<T>& weights, float target) {
    float total = 0;
    for (std::size_t i = 0; i < weights.size(); ++i) {
        total += static_cast<float>(weights[i]);
        // With weights 10, 30, 60 and target 35 the totals are 10, then 40, so index 1 is
        // returned. The comparison is strict so that an entry of weight 0 is not picked when the
        // target is 0.
        if (total > target) return static_cast<int>(i);
    }
    // An empty list ends here too, with an index that does not exist; Choice relies on At to
    // reject it.
    return 0;
}

template <class T>
std::vector<float> Hundredths(const std::vector<T>& weights) {
    std::vector<float> hundredths;
    // Dividing all weights alike keeps their ratio: 2500 and 7500 become 25 and 75. The cast comes
    // first, so an integer 50 becomes 0.5 and not 0.
    for (const T weight : weights) hundredths.push_back(static_cast<float>(weight) / 100);
    return hundredths;
}

std::vector<int> VersionParts(const std::string& version) {
    std::vector<int> parts;
    for (const std::string_view part : Engine::Split(version, '.')) {
        // Parts are compared as numbers, not as text, so that 10 ranks above 9.
        parts.push_back(Engine::ParseInt(part).OrThrow(part));
    }
    return parts;
}
}  // namespace

float Util::RandomRange(float min, float max, float unit) {
    // Draws a whole number of units. From 0.5 to 2 by 0.5 the bounds are 1 and 4, and since the
    // integer draw excludes its maximum, the results are 0.5, 1 or 1.5.
    return static_cast<float>(RandomRange(FloatToInt(min / unit), FloatToInt(max / unit))) * unit;
}

int Util::RandomRange(int min, int max, int unit) {
    const auto units = [unit](int value) {
        // Rounds down for negative values too: -5 by 10 gives -1, where integer division would
        // give 0.
        return FloatToInt(static_cast<float>(value) / static_cast<float>(unit));
    };
    return RandomRange(units(min), units(max)) * unit;
}

int Util::RandomPercentageList(const std::vector<float>& percents) {
    const float roll = RandomRange(0.0f, 1.0f);
    return FirstAbove(percents, roll * Sum(percents));
}
int Util::RandomPercentageList(const std::vector<int>& percents) {
    const float roll = RandomRange(0.0f, 1.0f);
    return FirstAbove(percents, roll * static_cast<float>(Sum(percents)));
}
int Util::RandomPerTenThousandSignList(const std::vector<float>& percents) {
    return RandomPercentageList(Hundredths(percents));
}
int Util::RandomPerTenThousandSignList(const std::vector<int>& percents) {
    return RandomPercentageList(Hundredths(percents));
}

int Util::ChooseIndex(const std::vector<int>& rates) {
    // The draw excludes the sum. Weights 1 and 3 give targets 0 to 3: 0 selects index 0, the other
    // three select index 1.
    return FirstAbove(rates, static_cast<float>(RandomRange(0, Sum(rates))));
}

float Util::Sum(const std::vector<float>& array) { return std::accumulate(array.begin(), array.end(), 0.0f); }
int Util::Sum(const std::vector<int>& array) { return std::accumulate(array.begin(), array.end(), 0); }
int Util::FloatToInt(float value) { return Engine::Floor(value); }

std::string Util::CombineTextWithColorCode(const std::string& colorCode, const std::string& text) {
    return "<color=#" + colorCode + ">" + text + "</color>";
}

Engine::DateTime Util::UniversalToLocalDateTime(const std::string& utc) {
    constexpr std::string_view FORM = "0000-00-00T00:00:00.000Z";
    const bool fits = std::equal(utc.begin(), utc.end(), FORM.begin(), FORM.end(), [](char c, char form) {
        // Each 0 in FORM stands for any digit, and other characters must match exactly. A text of
        // another length fails as well. This tests only the shape; a month of 13 passes and is
        // left to FromIso.
        return form == '0' ? c >= '0' && c <= '9' : c == form;
    });
    const auto time = fits ? Engine::DateTime::FromIso(utc) : std::nullopt;
    return Engine::ToLocal(Engine::App().device, time.value_or(Engine::DateTime()));
}

bool Util::CheckHangul(const std::string& input) {
    bool isHangul = true;
    for (std::string_view rest = input; isHangul && !rest.empty();) {
        const std::string_view before = rest;
        const char32_t character = Engine::TakeCharacter(rest);
        // Other scripts, digits and an empty text pass. "가ㄴ" fails at its second character,
        // U+3134, which ends the loop.
        isHangul = character < 0x3130 || character > 0x318F;  // the range of single letters
        if (!isHangul || Log::Level() > Log::LogLevel::Verbose) continue;
        const bool syllable = character >= 0xAC00 && character <= 0xD7AF;
        Log::Verbose("Util", "rtnVal: {0} : {1}    {2}", before.substr(0, before.size() - rest.size()),
                     Engine::CategoryOf(character), syllable ? "한글완성형" : "한글아님");
    }
    Log::Verbose("Util", isHangul ? "isHangul: True" : "isHangul: False");
    return isHangul;
}

bool Util::ExistSpecialChar(const std::string& input) {
    constexpr std::u32string_view SPECIAL = U"\\|~`!#$%&*+/()=?»«@£§€{}.-;'<>_, ";
    for (std::string_view rest = input; !rest.empty();) {
        // Takes whole characters, not bytes, because signs such as € and « occupy several bytes in
        // UTF-8. A space counts as special too.
        if (SPECIAL.find(Engine::TakeCharacter(rest)) != SPECIAL.npos) return true;
    }
    return false;
}

bool Util::CheckVersion(const std::string& appVersion, const std::string& marketVersion) {
    const std::vector<int> app = VersionParts(appVersion), market = VersionParts(marketVersion);
    for (std::size_t i = 0; i < std::min(app.size(), market.size()); ++i) {
        // 1.10.0 against 1.9.5 is decided at the second part, 10 over 9, and the third is not
        // looked at.
        if (app[i] != market[i]) return app[i] > market[i];
    }
    return false;
}
}  // namespace VelmorGames::Utility

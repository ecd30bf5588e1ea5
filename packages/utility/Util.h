// Random numbers, pausing the game, and small text helpers. Random functions take one number each from the
// game's own generator, so runs with the same seed are equal.
#pragma once
#include <string>
#include <utility>
#include <vector>
#include "engine/base/DateTime.h"
#include "engine/base/Errors.h"
#include "engine/core/Application.h"

namespace VelmorGames::Utility {
class Util {
public:
    static int RandomRange(int min, int max) { return Engine::App().random.Range(min, max); }  // excludes max
    // Includes both ends.
    static float RandomRange(float min, float max) { return Engine::App().random.Range(min, max); }
    static bool RandomPercentage(float percent) { return static_cast<float>(RandomRange(0, 100)) < percent; }

    // Returns a random value by integer weights, and its index. The weights need not add up to 100.
    template <class T>
    static std::pair<T, int> Choice(const std::vector<int>& rates, const std::vector<T>& values) {
        const int index = ChooseIndex(rates);
        return {At(values, index), index};
    }
    template <class T>
    static T Choice(const std::vector<T>& values) {
        return At(values, RandomRange(0, static_cast<int>(values.size())));
    }
    static int Sum(const std::vector<int>& array);

    // Almost stops game time. Pauses are not counted: a single ResumeTime ends all of them.
    static void PauseTime() { Engine::App().time.scale = 0.00001; }
    static void ResumeTime() { Engine::App().time.scale = 1; }

    static std::string CombineTextWithColorCode(const std::string& colorCode, const std::string& text);

    // ---- unused in Brisel
    // Returns a multiple of the unit below max. It may be below min if min is not a multiple itself.
    static float RandomRange(float min, float max, float unit);
    static int RandomRange(int min, int max, int unit);
    static bool RandomBool(int unit) { return RandomRange(0, unit) % 2 == 0; }
    // Returns true with a probability of value / unit.
    static bool RandomBoolValue(int value, int unit) { return RandomRange(0, unit) < value; }
    // Returns a random index by weight, or 0 if all are 0.
    static int RandomPercentageList(const std::vector<float>& percents);
    static int RandomPercentageList(const std::vector<int>& percents);
    static int RandomPerTenThousandSignList(const std::vector<float>& percents);
    static int RandomPerTenThousandSignList(const std::vector<int>& percents);
    static float Sum(const std::vector<float>& array);

    static int FloatToInt(float value);  // rounds down
    static std::string PercentValueToString(float value) { return std::to_string(FloatToInt(value)); }
    // Accepts only the format "2024-03-07T09:05:01.250Z". Returns the start of year 1 for any other text.
    static Engine::DateTime UniversalToLocalDateTime(const std::string& utc);
    static bool CheckHangul(const std::string& input);  // false if it contains an incomplete syllable
    static bool ExistSpecialChar(const std::string& input);
    // Returns true if the app is newer than the version in the store. The first different part decides.
    static bool CheckVersion(const std::string& appVersion, const std::string& marketVersion);

    // Return true if the target equals any, or all, of two to five other values.
    template <class T, std::same_as<T>... Others>
    requires(sizeof...(Others) >= 2 && sizeof...(Others) <= 5) static bool Any(const T& target,
                                                                               const Others&... others) {
        return ((target == others) || ...);
    }
    template <class T, std::same_as<T>... Others>
    requires(sizeof...(Others) >= 2 && sizeof...(Others) <= 5) static bool All(const T& target,
                                                                               const Others&... others) {
        return ((target == others) && ...);
    }
    template <class T>
    static T&& CheckNotNull(T&& value) {
        if (!value) throw Engine::ArgumentNullError("");
        return std::forward<T>(value);
    }

private:
    static int ChooseIndex(const std::vector<int>& rates);
    template <class T>
    static T At(const std::vector<T>& values, int index) {
        if (index < 0 || index >= static_cast<int>(values.size())) {
            throw Engine::IndexOutOfRangeError("There is nothing to choose from");
        }
        return values[static_cast<std::size_t>(index)];
    }
};
}  // namespace VelmorGames::Utility

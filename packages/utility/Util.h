// Chance, the pause of the game, and small checks of texts. All draws come from the game's own random source,
// so equal runs draw alike; each function takes a single one.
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
    static int RandomRange(int min, int max) { return Engine::App().random.Range(min, max); }  // without max
    static float RandomRange(float min, float max) {
        return Engine::App().random.Range(min, max);
    }  // with both ends
    // A multiple of the unit below max; below min, too, if that is none itself.
    static float RandomRange(float min, float max, float unit);
    static int RandomRange(int min, int max, int unit);

    static bool RandomBool(int unit) { return RandomRange(0, unit) % 2 == 0; }
    static bool RandomPercentage(float percent) { return static_cast<float>(RandomRange(0, 100)) < percent; }
    static bool RandomBoolValue(int value, int unit) {
        return RandomRange(0, unit) < value;
    }  // value of unit times

    // An index, drawn by weights that need not add up to 100. The first one when all are 0.
    static int RandomPercentageList(const std::vector<float>& percents);
    static int RandomPercentageList(const std::vector<int>& percents);
    static int RandomPerTenThousandSignList(const std::vector<float>& percents);
    static int RandomPerTenThousandSignList(const std::vector<int>& percents);

    // A value drawn by whole-number rates, with its index.
    template <class T>
    static std::pair<T, int> Choice(const std::vector<int>& rates, const std::vector<T>& values) {
        const int index = ChooseIndex(rates);
        return {At(values, index), index};
    }
    template <class T>
    static T Choice(const std::vector<T>& values) {
        return At(values, RandomRange(0, static_cast<int>(values.size())));
    }

    static float Sum(const std::vector<float>& array);
    static int Sum(const std::vector<int>& array);

    // Game time all but stands still; one resume undoes any number of pauses.
    static void PauseTime() { Engine::App().time.scale = 0.00001; }
    static void ResumeTime() { Engine::App().time.scale = 1; }

    static int FloatToInt(float value);  // rounds down
    static std::string PercentValueToString(float value) { return std::to_string(FloatToInt(value)); }
    static std::string CombineTextWithColorCode(const std::string& colorCode, const std::string& text);

    // Reads exactly "2024-03-07T09:05:01.250Z"; anything else gives the first moment of year 1.
    static Engine::DateTime UniversalToLocalDateTime(const std::string& utc);
    static bool CheckHangul(const std::string& input);  // false when a consonant or vowel stands alone
    static bool ExistSpecialChar(const std::string& input);
    // Whether the app is newer than the market's version: the first unequal part decides.
    static bool CheckVersion(const std::string& appVersion, const std::string& marketVersion);

    // Whether the target equals one of, or all of, two to five others.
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

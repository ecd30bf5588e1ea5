// Colours shared by many texts, and tints from the rule tables.
#pragma once
#include <string>
#include "packages/utility/KX_Util.h"

namespace Brisel::Helper {
class ColorHelper {
public:
    // For amounts that the player can afford or still has, and for those that are missing.
    static constexpr Engine::Color Enough{1, 1, 1, 1}, Lacking{1, 0, 0, 1};
    static constexpr const char *EnoughCode = "#ffffff", *LackingCode = "#ff5842";
    // For values after the next upgrade.
    static constexpr const char* NextCode = "5DA9A3";

    // Returns white, which leaves the picture unchanged, if the code is invalid.
    static Engine::Color GetTint(const std::string& colorCode) {
        const Engine::Color tint = KX_Util::GetColorFromColorCode(colorCode);
        return tint.a > 0 ? tint : Engine::Color();
    }

    // ---- unused in Brisel
    // For items in notices, by grade.
    static constexpr const char *Grade4Code = "#F78EFF", *Grade5Code = "#FF5757", *Grade6Code = "#FFCC00";
    static std::string GetSlideNoticeEquipGradeColor(int grade) {
        return grade == 5 ? Grade5Code : grade == 6 ? Grade6Code : Grade4Code;
    }
};
}  // namespace Brisel::Helper

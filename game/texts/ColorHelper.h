// Colours that texts have in common, and those that the rule tables give to pictures.
#pragma once
#include <string>
#include "packages/utility/KX_Util.h"

namespace Brisel::Helper {
class ColorHelper {
public:
    // Of what he can pay or still has, and of what he lacks.
    static constexpr Engine::Color Enough{1, 1, 1, 1}, Lacking{1, 0, 0, 1};
    static constexpr const char *EnoughCode = "#ffffff", *LackingCode = "#ff5842";
    // Of what the next step of something will be worth.
    static constexpr const char* NextCode = "5DA9A3";
    // Of a thing that the notices tell, by its grade.
    static constexpr const char *Grade4Code = "#F78EFF", *Grade5Code = "#FF5757", *Grade6Code = "#FFCC00";

    static std::string GetSlideNoticeEquipGradeColor(int grade) {
        return grade == 5 ? Grade5Code : grade == 6 ? Grade6Code : Grade4Code;
    }
    // A damaged code leaves the picture as it is drawn.
    static Engine::Color GetTint(const std::string& colorCode) {
        const Engine::Color tint = KX_Util::GetColorFromColorCode(colorCode);
        return tint.a > 0 ? tint : Engine::Color();
    }
};
}  // namespace Brisel::Helper

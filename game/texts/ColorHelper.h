// Colours of notices, and those that the rule tables give to pictures.
#pragma once
#include <string>
#include "packages/utility/KX_Util.h"

namespace Brisel::Helper {
class ColorHelper {
public:
    static std::string GetSlideNoticeEquipGradeColor(int grade) {
        return grade == 5 ? "#FF5757" : grade == 6 ? "#FFCC00" : "#F78EFF";
    }
    // A damaged code leaves the picture as it is drawn.
    static Engine::Color GetTint(const std::string& colorCode) {
        const Engine::Color tint = KX_Util::GetColorFromColorCode(colorCode);
        return tint.a > 0 ? tint : Engine::Color();
    }
};
}  // namespace Brisel::Helper

// Colours of notices.
#pragma once
#include <string>

namespace Brisel::Helper {
class ColorHelper {
public:
    static std::string GetSlideNoticeEquipGradeColor(int grade) {
        return grade == 5 ? "#FF5757" : grade == 6 ? "#FFCC00" : "#F78EFF";
    }
};
}  // namespace Brisel::Helper

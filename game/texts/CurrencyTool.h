// Formats amounts for the player.
#pragma once
#include "engine/base/Format.h"
#include "game/texts/ColorHelper.h"

namespace Brisel::Helper {
class CurrencyTool {
public:
    static std::string ToString(int amount) { return Engine::Format("{0:N0}", amount); }

    // ---- unused in Brisel
    // Red if value exceeds comparedValue.
    static std::string ToColorString(int value, int comparedValue) {
        return Engine::Format("<color={0}>{1}</color>",
                              comparedValue < value ? ColorHelper::LackingCode : ColorHelper::EnoughCode,
                              ToString(value));
    }
};
}  // namespace Brisel::Helper

namespace Brisel::Define::GameDefine {
inline std::string ToItemAmountString(int amount) { return Helper::CurrencyTool::ToString(amount); }
}  // namespace Brisel::Define::GameDefine

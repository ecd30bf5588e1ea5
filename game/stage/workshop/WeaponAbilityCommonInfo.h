// One line on the card of an offered weapon: a stat, an explanation of it, or a special ability. Each kind of
// line may omit the text fields that it does not use.
#pragma once
#include <string>
#include <vector>
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class WeaponAbilityCommonInfo : public Engine::Component {
public:
    void SetAbility(MasterData::AbilityType abilityType, float value, const std::string& atkInfo);
    void SetAbilityValue(float value);
    void SetTextColor(float value);
    void SetSpecialExplain(const std::string& explain);

private:
    std::vector<Engine::Color> colors;  // for zero, negative and positive values
    Engine::Ref<Engine::Text> textAbilityName, textAbilityValue, textAtkExplain, textSpecialExplain;
    MasterData::AbilityType type = MasterData::AbilityType::None;

    BOOST_DESCRIBE_CLASS(WeaponAbilityCommonInfo, (Engine::Component), (), (),
                         (colors, textAbilityName, textAbilityValue, textAtkExplain, textSpecialExplain))
};
}  // namespace Brisel

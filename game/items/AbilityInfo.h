// A row that shows a stat: icon, name, value and limit. An explanation can replace name and value, or appear
// next to them.
#pragma once
#include <string>
#include <vector>
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class AbilityInfo : public Engine::Component {
public:
    void SetActive(bool active);
    void SetShowAbilitySprite(bool isShown) { showAbilitySprite = isShown; }  // also shows the limit
    // changeNameColor: the name takes the colour of the value.
    void SetAbilityName(MasterData::AbilityType abilityType, bool changeNameColor = false);
    void SetAbilityValue(float value);
    void SetTextColor(float value);
    void SetAbilityExplain(const std::string& text, bool showNameAndValue = false);

private:
    void ShowNameAndValue(bool isShown);

    std::vector<Engine::Color> colors;               // for zero, negative and positive values
    Engine::Ref<Engine::Text> textAbilityTmpSprite;  // may be missing
    Engine::Ref<Engine::SceneObject> lineObj;        // holds name and value; may be missing
    Engine::Ref<Engine::Text> textAbilityName, textAbilityValue, textExplain;
    MasterData::AbilityType type{};
    bool changableNameColor = false;
    bool showAbilitySprite = false;
    float maxAbilityValue = 0;  // 0: no limit
    std::string strMaxAbilityValue;

    BOOST_DESCRIBE_CLASS(AbilityInfo, (Engine::Component), (), (),
                         (colors, textAbilityTmpSprite, lineObj, textAbilityName, textAbilityValue,
                          textExplain))
};
}  // namespace Brisel

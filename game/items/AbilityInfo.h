// One stat on a row: its picture, its name, what it is worth and where it ends. A sentence may stand in its
// place, or beside it.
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
    void SetShowAbilitySprite(bool isShown) { showAbilitySprite = isShown; }  // its limit is then shown, too
    void SetAbilityName(MasterData::AbilityType abilityType, bool changeNameColor);
    void SetAbilityValue(float value);
    void SetTextColor(float value);
    void SetAbilityExplain(const std::string& text, bool showNameAndValue);

private:
    void ShowNameAndValue(bool isShown);

    std::vector<Engine::Color> colors;               // for nothing, for less, for more
    Engine::Ref<Engine::Text> textAbilityTmpSprite;  // may be missing
    Engine::Ref<Engine::SceneObject> lineObj;        // holds name and value; may be missing
    Engine::Ref<Engine::Text> textAbilityName, textAbilityValue, textExplain;
    MasterData::AbilityType type{};
    bool changableNameColor = false;  // the name takes the colour of the value
    bool showAbilitySprite = false;
    float maxAbilityValue = 0;  // 0: without a limit
    std::string strMaxAbilityValue;

    BOOST_DESCRIBE_CLASS(AbilityInfo, (Engine::Component), (), (),
                         (colors, textAbilityTmpSprite, lineObj, textAbilityName, textAbilityValue,
                          textExplain))
};
}  // namespace Brisel

// The bonuses of one weapon family: a line for each number of its weapons; the current one is highlighted.
#pragma once
#include <string>
#include <vector>
#include "engine/base/Math.h"
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
class FeatureSet : public Engine::Component {
public:
    void SetFeatureType(MasterData::EquipmentFeatureType family);
    void SetDataNew(const MasterData::WeaponFeatureSetTable& row, int setCount);

    void OnStart() override;

    // ---- unused in Brisel
    // Colours a line, and returns the text for one bonus of it. The caller adds the closing bracket.
    std::string SetAbilityInfo2(int i, int setCount, MasterData::AbilityType type, float value);

private:
    std::string BonusOf(const MasterData::WeaponFeatureSetTable& row, int size, bool isNow) const;

    std::vector<Engine::Color> colorAbility;  // other sizes; the current one without bonus, with bonus
    Engine::Ref<Engine::Text> textTitle, textFeature;
    std::vector<Engine::Ref<Engine::Text>> textAbilityInfos;  // for one weapon, for two, and so on

    BOOST_DESCRIBE_CLASS(FeatureSet, (Engine::Component), (), (),
                         (colorAbility, textTitle, textFeature, textAbilityInfos))
};
}  // namespace Brisel

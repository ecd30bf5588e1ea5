// A relic from a boss box, on a board in the colour of its grade.
#pragma once
#include <vector>
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"
#include "game/tables/Enums.h"

namespace Brisel {
class AbilityInfo;
class EquipmentIconInfo;

class BossBoxItemRelicInfo : public Engine::Component {
public:
    void SetData(MasterData::EquipmentType type, int equipmentIndex);

private:
    Engine::Ref<Engine::Image> imageBoardBg;
    Engine::Ref<EquipmentIconInfo> equipmentIconInfo;
    Engine::Ref<Engine::Text> textName, textFeatureInfo;
    std::vector<Engine::Ref<AbilityInfo>> abilityInfos;

    BOOST_DESCRIBE_CLASS(BossBoxItemRelicInfo, (Engine::Component), (), (),
                         (imageBoardBg, equipmentIconInfo, textName, textFeatureInfo, abilityInfos))
};
}  // namespace Brisel

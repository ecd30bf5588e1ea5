// The bonuses of the families to which a weapon belongs, for families of which the hero carries at least two
// weapons.
#pragma once
#include <vector>
#include "engine/core/Container.h"
#include "engine/core/SceneObject.h"
#include "game/player/Forward.h"
#include "game/player/records/EquipmentData.h"

namespace Brisel {
class FeatureSet;

class FeatureSetInfo : public Engine::Component {
public:
    void Init(const ViewModel::EquipmentData& item);
    void SetData();

private:
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    std::vector<Engine::Ref<FeatureSet>> featureSets;  // one for each family of a weapon
    ViewModel::EquipmentData equipmentData;

    BOOST_DESCRIBE_CLASS(FeatureSetInfo, (Engine::Component), (), (), (featureSets))
};
}  // namespace Brisel

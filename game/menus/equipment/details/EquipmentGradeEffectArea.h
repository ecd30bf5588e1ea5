#pragma once
#include "engine/core/Component.h"
#include "game/tables/Forward.h"

namespace Brisel {
class EquipmentGradeEffectInfo;

// The abilities that the grades of an item unlock.
class EquipmentGradeEffectArea : public Engine::Component {
public:
    void SetData(const MasterData::HeroEquipmentTable& row);

private:
    std::vector<Engine::Ref<EquipmentGradeEffectInfo>> gradeEffectInfos;

    BOOST_DESCRIBE_CLASS(EquipmentGradeEffectArea, (Engine::Component), (), (), (gradeEffectInfos))
};
}  // namespace Brisel

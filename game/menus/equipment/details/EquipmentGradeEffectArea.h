#pragma once
#include "engine/core/Component.h"
#include "game/tables/Forward.h"

namespace Brisel {
class EquipmentGradeEffectInfo;

// What a thing has opened with its grade, and what the next ones hide.
class EquipmentGradeEffectArea : public Engine::Component {
public:
    void SetData(const MasterData::HeroEquipmentTable& row);

private:
    std::vector<Engine::Ref<EquipmentGradeEffectInfo>> gradeEffectInfos;

    BOOST_DESCRIBE_CLASS(EquipmentGradeEffectArea, (Engine::Component), (), (), (gradeEffectInfos))
};
}  // namespace Brisel

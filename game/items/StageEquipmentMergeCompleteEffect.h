// Sparks in the colour of the new grade, where two weapons have just become one.
#pragma once
#include <vector>
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
class StageEquipmentMergeCompleteEffect : public Engine::Component {
public:
    void SetActive(bool active, int grade);

private:
    Engine::Task<> Play(int grade);

    Engine::Ref<Engine::Particles> particleImage;
    std::vector<Engine::Color> mergeGradeColor;  // from grade 2 on

    BOOST_DESCRIBE_CLASS(StageEquipmentMergeCompleteEffect, (Engine::Component), (), (),
                         (particleImage, mergeGradeColor))
};
}  // namespace Brisel

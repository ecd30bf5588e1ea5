// The effect after merging two weapons: a burst in the colour of the new grade, and the icon bounces.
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
    Engine::Ref<Engine::SceneObject> icon;
    std::vector<Engine::Color> mergeGradeColor;  // from grade 2 on

    BOOST_DESCRIBE_CLASS(StageEquipmentMergeCompleteEffect, (Engine::Component), (), (),
                         (particleImage, icon, mergeGradeColor))
};
}  // namespace Brisel

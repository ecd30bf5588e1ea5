// The light around an offer that would upgrade a held weapon, in the colour of the new grade. When the offer
// is bought, the light flies to that weapon.
#pragma once
#include <vector>
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"

namespace Brisel {
class StageEquipmentMergeAni : public Engine::Component {
public:
    void SetActive(bool active);
    void SetColor(int newGrade);
    void SetActiveEdgeEffectParent(bool active) { edgeEffectParent->SetActive(active); }
    void SetTarget(const Engine::SceneObject& place);
    void PlayFlyEffect(float seconds);

private:
    Engine::Ref<Engine::SceneObject> edgeEffectParent, targetTransform;
    std::vector<Engine::Ref<Engine::SceneObject>> edgeEffect;  // for grades 2 and higher
    Engine::Ref<Engine::Particles> flyEffect;
    int grade = 0;

    BOOST_DESCRIBE_CLASS(StageEquipmentMergeAni, (Engine::Component), (), (),
                         (edgeEffectParent, edgeEffect, flyEffect, targetTransform))
};
}  // namespace Brisel

/*
 * Shows the light around an offer and lets it fly to the weapon that the offer raises. SetColor
 * stores the grade that the flight later uses for its colour, and SetTarget places the marker
 * where it ends, so both have to come before PlayFlyEffect.
 */
#include "game/stage/workshop/StageEquipmentMergeAni.h"
#include "engine/animation/Tween.h"
#include "engine/render/Particles.h"
#include "engine/templates/ComponentType.h"
#include "game/items/Lookups.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(StageEquipmentMergeAni)

void StageEquipmentMergeAni::SetActive(bool active) {
    Owner().SetActive(active);
    SetActiveEdgeEffectParent(active);
    flyEffect->Owner().SetActive(false);
}

void StageEquipmentMergeAni::SetColor(int newGrade) {
    grade = newGrade;
    int edgeGrade = 2;  // the lowest result of a merge
    // The effects are compared with 2, 3, 4 and so on: grade 4 turns on the third one and turns
    // off the others.
    for (const auto& edge : edgeEffect) edge->SetActive(grade == edgeGrade++);
}

void StageEquipmentMergeAni::SetTarget(const SceneObject& place) {
    targetTransform->transform.SetPosition(place.transform.ToWorld(place.transform.LocalRect().Center()));
}

void StageEquipmentMergeAni::PlayFlyEffect(float seconds) {
    SceneObject& light = flyEffect->Owner();
    light.SetActive(true);
    // Back to the start, because an earlier flight leaves the light at its target.
    light.transform.SetAnchoredPosition({});
    flyEffect->color = flyEffect->endColor = Helper::Lookups::GetGradeColor(grade);
    flyEffect->Play();
    Tween(light).Position(targetTransform->transform.Position(), seconds).Ease(Ease::InQuad).RealTime();
}
}  // namespace Brisel

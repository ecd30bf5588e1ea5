/*
 * Shows or hides the hand by the row, and places and turns it beside the target.
 */
#include "game/tutorial/TutorialHandGuide.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "game/tables/shop/TutorialTable.h"

namespace Brisel {
using Engine::Vector2;
ENGINE_COMPONENT(TutorialHandGuide)

void TutorialHandGuide::SetData(const MasterData::TutorialTable& row, Vector2 targetPosition) {
    SetActive(row.ShowHandGuide);
    if (!row.ShowHandGuide) return;
    // Shown rows need two offsets, as at() throws if one is missing. A target at (100, 50) with
    // offset (20, -30) puts the hand at (120, 20).
    const Vector2 offset{row.GuideOffset.at(0), row.GuideOffset.at(1)};
    handTarget->transform.SetAnchoredPosition(targetPosition + offset);
    handTarget->transform.SetLocalEulerAngles({0, 0, row.GuideRotation});
}
}  // namespace Brisel

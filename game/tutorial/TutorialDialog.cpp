/*
 * Fills the dialog from a tutorial row and chooses its height by moving its anchors. SetData sets
 * the height anew for each row, so AvoidCovering has to come after it.
 */
#include "game/tutorial/TutorialDialog.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/popups/TutorialManager.h"
#include "game/tables/shop/TutorialTable.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Engine::Vector2;
ENGINE_COMPONENT(TutorialDialog)

// Fraction of the screen height, from the bottom. The dialog hangs a little below it.
static constexpr float LOWER_HEIGHT = 0.4f;

static void SetHeight(Engine::Transform& transform, float height) {
    transform.SetAnchors({0.5f, height}, {0.5f, height});
}

void TutorialDialog::SetData(const MasterData::TutorialTable& row) {
    // Zero means not yet read. It must be read before the first SetHeight, or a lowered position
    // would be kept as the default.
    if (_defaultHeight == 0) _defaultHeight = GetTransform().AnchorMin().y;
    const bool isInWorkshop = row.TutorialGroup == static_cast<int>(TutorialGroupType::StageRewardPopup);
    SetHeight(GetTransform(), isInWorkshop ? LOWER_HEIGHT : _defaultHeight);
    SetActive(row.TutorialType == MasterData::TutorialType::Dialog);
    textInfo->SetText(Helper::LocalizeHelper::FromTutorial(row.KeyDialog));
    nextMarkObj->SetActive(row.ShowDialogNextMark);
}

void TutorialDialog::AvoidCovering(const Engine::SceneObject& target) {
    constexpr float MARGIN = 60;
    const Engine::Transform& own = GetTransform();
    const Engine::Rect area = target.transform.LocalRect(), self = own.LocalRect();
    // Both edges are converted to the dialog's own space, where they can be compared with its
    // rectangle.
    const float bottom = own.ToLocal(target.transform.ToWorld(area.min)).y;
    const float top = own.ToLocal(target.transform.ToWorld(area.max)).y;
    // Only heights count, not sideways distance. If the dialog spans -100 to 100, a target from
    // 150 to 200 is too close, as 150 < 160.
    if (bottom < self.max.y + MARGIN && top > self.min.y - MARGIN) SetHeight(GetTransform(), LOWER_HEIGHT);
}
}  // namespace Brisel

#include "game/stage/idle/giftboxes/GiftBoxController.h"
#include "engine/templates/ComponentType.h"
#include "game/stage/idle/giftboxes/GiftBox.h"

namespace Brisel {
ENGINE_COMPONENT(GiftBoxController)

void GiftBoxController::SetActive(bool active) {
    Owner().SetActive(active);
    if (!active) return;
    _flowTime.Restart();
    CheckAll();
}

void GiftBoxController::CheckAll() {
    for (const auto& box : giftBoxList) box->CheckActiveGiftBox();
}

void GiftBoxController::OnStep() {
    constexpr float SECONDS = 10;
    if (!_flowTime.Step(SECONDS)) return;
    _flowTime.Restart();
    CheckAll();
}
}  // namespace Brisel

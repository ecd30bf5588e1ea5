#include "game/stage/idle/giftboxes/GiftBoxController.h"
#include "engine/templates/ComponentType.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/stage/idle/giftboxes/GiftBox.h"
#include "game/tables/Constants.h"

namespace Brisel {
ENGINE_COMPONENT(GiftBoxController)

void GiftBoxController::SetActive(bool active) {
    Owner().SetActive(active);
    if (!active) return;
    _flowTime.Restart();
    CheckAll();
}

// Idle play may run past midnight, so check for a new day, too.
void GiftBoxController::CheckAll() {
    _shopViewModel->CheckTodayTimeStamp();
    for (const auto& box : giftBoxList) box->CheckActiveGiftBox();
}

void GiftBoxController::OnStep() {
    if (_flowTime.Every(MasterData::Constants::GIFT_BOX_CHECK_TIME_TERM)) CheckAll();
}
}  // namespace Brisel

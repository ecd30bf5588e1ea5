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

// A strong hero plays on all night, and a new day begins for him as well.
void GiftBoxController::CheckAll() {
    _shopViewModel->CheckTodayTimeStamp();
    for (const auto& box : giftBoxList) box->CheckActiveGiftBox();
}

void GiftBoxController::OnStep() {
    if (_flowTime.Every(MasterData::Constants::GIFT_BOX_CHECK_TIME_TERM)) CheckAll();
}
}  // namespace Brisel

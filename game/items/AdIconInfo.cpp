/*
 * Follows the shop's "no ads" flag from OnStart on and shows exactly one of the two icons for it.
 */
#include "game/items/AdIconInfo.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "game/player/shop/ShopViewModel.h"

namespace Brisel {
ENGINE_COMPONENT(AdIconInfo)

void AdIconInfo::OnStart() {
    auto& shop = Engine::App().project.Resolve<ViewModel::ShopViewModel>();
    shop.IsNoAds.Subscribe(*this, [this](bool isNoAds) { UpdateInfo(isNoAds); });
}

void AdIconInfo::UpdateInfo(bool isNoAds) {
    adObj->SetActive(!isNoAds);
    noAdsObj->SetActive(isNoAds);
}
}  // namespace Brisel

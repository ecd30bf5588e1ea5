/*
 * Looks up the no-ads row of the shop table once, at the start, and shows its amount.
 */
#include "game/popups/purchases/NoAdsRewardInfo.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/tables/shop/Shop.h"
#include "game/tables/TableExtension.h"
#include "game/texts/CurrencyTool.h"

namespace Brisel {
ENGINE_COMPONENT(NoAdsRewardInfo)

void NoAdsRewardInfo::OnStart() {
    const auto* package = MasterData::Extension::TableExtension::GetShopTable(MasterData::ShopId::NoAds);
    // An amount of 0 is hidden as well.
    textAmount->SetActive(package->Amount > 1);
    textAmount->SetText(Define::GameDefine::ToItemAmountString(package->Amount));
}
}  // namespace Brisel

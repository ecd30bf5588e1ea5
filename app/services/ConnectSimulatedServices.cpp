/*
 * Gives the simulated store a function that builds its offers from the shop table. The table is
 * read when the store calls that function, not while the services are being connected.
 */
#include "app/services/ConnectSimulatedServices.h"
#include "engine/base/Format.h"
#include "game/services/IAPHelper.h"
#include "game/tables/shop/Shop.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
// The products and prices of the shop table.
static std::map<std::string, Engine::SimulatedStore::Offer> Catalogue() {
    std::map<std::string, Engine::StoreProductKind> kinds;
    for (const auto& [id, kind] : Helper::IAPHelper::GetInAppProducts()) kinds[id] = kind;
    std::map<std::string, Engine::SimulatedStore::Offer> offers;
    for (const MasterData::Shop* row : MasterData::Extension::TableExtension::GetShopTableList()) {
        // A row without a product id is not sold through the store.
        if (row->IapId.empty()) continue;
        // A price of 4.99 becomes "$4.99". If two rows share an id, the later one wins.
        offers[row->IapId] = {Helper::LocalizeHelper::FromShop(row->NameKey),
                              Engine::Format("${0:0.00}", row->PriceUsd), "USD", kinds[row->IapId]};
    }
    return offers;
}

void ConnectSimulatedServices(Engine::SimulatedProviders& services) {
    services.store.loadCatalogue = Catalogue;
}
}  // namespace Brisel

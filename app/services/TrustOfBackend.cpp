/*
 * Connects the simulated store and sign-in with the game's backend link. Texts are signed by the
 * link from the beginning; if the link later reports that there is no own backend, they are passed
 * on unsigned. The store's catalogue is filled from the shop table on each fetch.
 */
#include "app/services/TrustOfBackend.h"
#include "engine/base/Format.h"
#include "game/services/IAPHelper.h"
#include "game/tables/shop/Shop.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
static void FillCatalogue(Engine::SimulatedStore& store) {
    std::map<std::string, Engine::StoreProductKind> kinds;
    for (const auto& [id, kind] : Helper::IAPHelper::GetInAppProducts()) kinds[id] = kind;
    for (const MasterData::Shop* row : MasterData::Extension::TableExtension::GetShopTableList()) {
        if (row->IapId.empty()) continue;
        // Replaces the offer with the same id, but offers that are no longer in the table stay in
        // the catalogue.
        store.catalogue[row->IapId] = {Helper::LocalizeHelper::FromShop(row->NameKey),
                                       Engine::Format("${0:0.00}", row->PriceUsd), "USD", kinds[row->IapId]};
    }
}

static std::string TitleOf(const std::string& product) {
    for (const MasterData::Shop* row : MasterData::Extension::TableExtension::GetShopTableList())
        if (row->IapId == product) return Helper::LocalizeHelper::FromShop(row->NameKey);
    // A product that is not in the shop table is shown by its id.
    return product;
}

void LetBackendTrust(BackendLink& link, Engine::SimulatedProviders& services) {
    // The store brings old orders back before the player has signed in.
    services.SetSignature([&link](const std::string& text) { return link.Sign(text); });
    services.store.onFetch = [&services] { FillCatalogue(services.store); };
    link.onOwnBackend = [&services](BackendLink* backend) {
        // Null replaces the signature with a function that returns the text unchanged.
        if (!backend) return services.SetSignature([](const std::string& text) { return text; });
        services.store.titleOf = TitleOf;
    };
}
}  // namespace Brisel

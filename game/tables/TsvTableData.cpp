/*
 * Registers a loader for each row type in AllTables, then loads the tables in that order.
 * Initialize must run before Load, which goes through the managers collected there; without them,
 * Load reads nothing but still sets isLoaded.
 */
#include "game/tables/TsvTableData.h"
#include "game/tables/AllTables.h"
#include "game/tables/BaseManager.h"

namespace MasterData {
static_assert(boost::mp11::mp_size<AllTables>::value == TsvTableData::NumberOfTable);

namespace {
struct LoadState {
    std::vector<IMasterDataManager*> managers;
    bool isLoaded = false;
};
LoadState& State() { return Engine::App().Get<LoadState>(); }
}  // namespace

void TsvTableData::Initialize(const std::string& basePath) {
    State().managers.clear();
    // std::type_identity passes each row type as an empty tag, so no row is constructed.
    boost::mp11::mp_for_each<boost::mp11::mp_transform<std::type_identity, AllTables>>([&](auto table) {
        using Row = typename decltype(table)::type;
        State().managers.push_back(&Row::Manager().AddLoader(std::make_shared<LoadFromResources>(basePath)));
    });
}

void TsvTableData::Load() {
    for (IMasterDataManager* manager : State().managers) manager->Load();
    State().isLoaded = true;
}

bool TsvTableData::IsLoaded() { return State().isLoaded; }
}  // namespace MasterData

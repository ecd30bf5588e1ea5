#include "game/tables/TsvTableData.h"
#include <functional>
#include "game/tables/AllTables.h"
#include "game/tables/BaseManager.h"

namespace MasterData {
static_assert(boost::mp11::mp_size<AllTables>::value == TsvTableData::NumberOfTable);

namespace {
struct LoadState {
    std::vector<std::function<void()>> loads;  // one for each table
    bool isLoaded = false;
};
LoadState& State() { return Engine::App().Get<LoadState>(); }
}  // namespace

void TsvTableData::Initialize(const std::string& basePath) {
    State().loads.clear();
    boost::mp11::mp_for_each<boost::mp11::mp_transform<std::type_identity, AllTables>>([&](auto table) {
        using Row = typename decltype(table)::type;
        auto& manager = Row::Manager().AddLoader(std::make_shared<LoadFromResources>(basePath));
        State().loads.push_back([&manager] { manager.Load(); });
    });
}

void TsvTableData::Load() {
    for (const auto& load : State().loads) load();
    State().isLoaded = true;
}

bool TsvTableData::IsLoaded() { return State().isLoaded; }
}  // namespace MasterData

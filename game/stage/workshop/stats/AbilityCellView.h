// A row of the list of the hero's stats.
#pragma once
#include <vector>
#include "engine/ui/controls/ListView.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class AbilityInfo;

struct AbilityData {
    MasterData::AbilityType abilityType = MasterData::AbilityType::None;
    bool isChangeNameColor = false;
};

// Carries no value, only the stat and where to look up its total, so a row can be refreshed
// without new data.
struct AbilityCellData {
    AbilityData Datas;
    // Not owned. It must be set before SetData, which reads the total through it at once.
    const ViewModel::EquipmentViewModel* equipmentViewModel = nullptr;
};

class AbilityBaseCellView : public Engine::CellView {
public:
    virtual void SetData(const std::vector<AbilityCellData>&) {}  // unused in Brisel
    virtual void SetData(const AbilityCellData&, int) {}          // unused in Brisel
    virtual void SetData(const AbilityCellData&) {}
    // Empty, so the list can refresh all its cells alike and a cell without a value ignores the
    // call.
    virtual void UpdateAbilityValue() {}

    BOOST_DESCRIBE_CLASS(AbilityBaseCellView, (Engine::CellView), (), (), ())
};

class AbilityCellView : public AbilityBaseCellView {
public:
    using AbilityBaseCellView::SetData;
    void SetData(const AbilityCellData& row) override;
    void UpdateAbilityValue() override;

private:
    Engine::Ref<AbilityInfo> abilityInfo;
    // A copy, so the row does not depend on the list's vector, which is cleared on each reload.
    AbilityCellData data;

    BOOST_DESCRIBE_CLASS(AbilityCellView, (AbilityBaseCellView), (), (), (abilityInfo))
};
}  // namespace Brisel
